/*
 * Shows the rewards from an achievement level notification in one centred row; opening the popup
 * only plays the sound, so whoever opens it has to call InitNotify to fill the row.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The gifts that a new level has just brought.</summary>
public sealed class DLevelupRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DLevelupRewardPopup> Address = new("Reward/LevelupRewardPopup");

    private const int MAX_REWARD_COUNT = 3;
    private const float HalfStep = 80;

    [Wired] private Button _closeButton = null!;
    [Wired] private List<DLoginEventRewardItem> _rewardItems = [];

    protected override void OnAwake() => _closeButton.OnClickAddListener(OnClickClose);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    /// <summary>
    /// Rewards past the third are cut off here. ShowInRow hides the items that get no reward.
    /// </summary>
    public void InitNotify(AchievementLevelEventRewardNotify notify) =>
        DLoginEventRewardItem.ShowInRow(_rewardItems, [.. notify.rewardList.Take(MAX_REWARD_COUNT)], HalfStep);

    public void OnClickClose() => Close();
}
