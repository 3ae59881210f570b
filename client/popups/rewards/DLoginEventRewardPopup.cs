/*
 * Shows the login rewards in a centred row of items that are cloned from one template when the
 * popup awakes, so InitEventReward has to come after that.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The reward for logging in today.</summary>
public sealed class DLoginEventRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DLoginEventRewardPopup> Address = new("Reward/LoginEventRewardPopup");

    private const int MAX_REWARD_COUNT = 3;

    [Wired] private GameObject _rewardOriginal = null!;
    [Wired] private Button _closeButton = null!;

    /// <summary>Half of the distance from one reward to the next.</summary>
    [Wired] private float _space = 70;
    private readonly List<DLoginEventRewardItem> _rewardItems = [];

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(CloseWithSoundCancel);
        // The template serves only as a pattern and never shows a reward itself; ShowInRow decides
        // which of its clones are visible.
        _rewardOriginal.SetActive(false);
        for (int i = 0; i < MAX_REWARD_COUNT; i++)
            _rewardItems.Add(_rewardOriginal.Instantiate(_rewardOriginal.Transform.Parent).Get<DLoginEventRewardItem>()!);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    /// <summary>
    /// The list isn't cut here: ShowInRow stops at the number of items, so of five rewards the
    /// first three are shown.
    /// </summary>
    public void InitEventReward(LoginConnectEventRewardNotify eventReward) =>
        DLoginEventRewardItem.ShowInRow(_rewardItems, eventReward.rewardList, _space);
}
