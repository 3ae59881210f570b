/*
 * Lists the steps of the collecting event with their rewards, and opens at the player's current
 * step. InitializeList prepares the list and hands over to RefreshRewardList, which adds one row
 * per reward, marks the current one and moves the contents to it. Each row's SetData draws itself
 * from a description that reads through to the reward entry.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DCollectEventRewardViewListBox : DListBoxUI<DCollectEventRewardViewListItem, DCollectEventRewardViewListDescription>
{
    /// <summary>For testing layouts: <see cref="CurrentStep"/> replaces the player's step.</summary>
    [Wired] public bool TestCurrentStep;
    /// <summary>
    /// Counts from 1 and is clamped to the number of rewards. It has no effect while
    /// TestCurrentStep is off.
    /// </summary>
    [Wired] public int CurrentStep = 1;

    public void InitializeList(string bundleName, List<MissionCollectItemReward> rewards, int currentStep)
    {
        Initialize();
        if (rewards.Count > 0) RefreshRewardList(bundleName, rewards, currentStep);
    }

    /// <summary>
    /// Steps count from 1 and list indices from 0, so the scroll position fits the marked row only
    /// if the rewards are sorted by step without gaps. With TestCurrentStep on, the list must not
    /// be empty, as Math.Clamp throws when its maximum is below its minimum.
    /// </summary>
    public void RefreshRewardList(string bundleName, List<MissionCollectItemReward> rewards, int currentStep)
    {
        if (TestCurrentStep) currentStep = Math.Clamp(CurrentStep, 1, rewards.Count);
        foreach (var entry in rewards) AddItem(new(bundleName, entry, entry.step == currentStep));
        // Clamped, or the list would visibly spring back from beyond its end.
        float wanted = -GetPositionByIndex(currentStep - 1, RowsAbove(currentStep, rewards.Count)).Y;
        // The inner Max covers contents shorter than the viewport: heights of 500 and 800 would
        // give an upper bound of -300, below the lower bound of 0, and Math.Clamp would throw.
        ContentsTrans.AnchoredPosition = new Vector2(0, Math.Clamp(wanted, 0, Math.Max(0, ContentsTrans.Height - ViewPortSizeFactor)));
        RefreshList();
    }

    /// <summary>
    /// Stays 0 for short lists and for the first three steps, then is 3, and grows by half a row
    /// for each step within the last three. With 10 steps, step 4 gives 3, step 8 gives 3.5 and
    /// step 10 gives 4.5.
    /// </summary>
    private static float RowsAbove(int step, int count) => count < 7 || step < 4 ? 0 : 3 + Math.Max(0, step - (count - 3)) * 0.5f;
}

public sealed class DCollectEventRewardViewListDescription(string bundleName, MissionCollectItemReward entry, bool isCurrent)
    : DListBoxItemDescription
{
    /// <summary>
    /// The whole bundle name. GetStringKey cuts the number out of it, while SetSprite needs it
    /// complete.
    /// </summary>
    public string BundleNumber => bundleName;
    public bool IsRewarded => entry.isRewarded;
    public int Step => entry.step;
    public int CollectCount => entry.conditionCount;
    public Reward? Reward => entry.reward;
    public bool IsCurrentStepReward => isCurrent;
}

public sealed class DCollectEventRewardViewListItem : DListBoxItem, IListItemViewData<DCollectEventRewardViewListDescription>
{
    [Wired] private GameObject _normalBackground = null!, _currentBackground = null!, _clearMark = null!;
    [Wired] private Label _stepTitle = null!, _itemCount = null!, _rewardAmount = null!;
    [Wired] private Image _rewardImage = null!;
    [Wired] private DCollectEventRewardViewListItemBundleUI _bundleUI = null!;

    public void SetData(DCollectEventRewardViewListDescription description)
    {
        _normalBackground.SetActive(!description.IsCurrentStepReward);
        _currentBackground.SetActive(description.IsCurrentStepReward);
        _clearMark.SetActive(description.IsRewarded);
        _stepTitle.Text = StringDescriptor.GetString(
            DCollectEventUtil.GetStringKey(description.BundleNumber, "Event_CollectEvent_Title_{0}_RewardTitle"), description.Step);
        _itemCount.Text = $"{description.CollectCount}";
        _bundleUI.Init(description.BundleNumber);

        // A missing reward and one with id 0 are treated alike: the icon is disabled and the
        // amount blank. Both are set in either case, so a row given another description keeps
        // nothing of the last one.
        var reward = description.Reward is { rewardId: not 0 } given ? given : null;
        _rewardImage.Enabled = reward != null;
        _rewardAmount.Text = reward == null ? "" : $"X{reward.rewardAmount}";
        if (reward != null) DUIUtil.SetRewardIcon(_rewardImage, reward);
    }
}
