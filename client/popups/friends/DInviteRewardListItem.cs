/*
 * Shows one invitation reward and whether its number has been reached. RefreshUI compares that
 * number with the static InvitationInfo, which has to be updated before the rows are refreshed.
 * ShowClearStampAnim is a routine that the friends popup starts for the row just reached.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>The reward for a number of invitations, stamped once that is reached.</summary>
public sealed class DInviteRewardListItem : DListBoxItem, IListItemViewData<DInviteRewardItemDescription>
{
    private const float PauseBeforeStamp = 0.5f;

    [Wired] private Image _itemIcon = null!;
    [Wired] private Label _rewardCount = null!, _inviteCount = null!;
    [Wired] private GameObject _rewardedMarkNode = null!, _reachedMilestone = null!;
    [Wired] private DStampUI _stamp = null!;
    private DInviteRewardItemDescription _desc = null!;

    public void SetData(DInviteRewardItemDescription desc)
    {
        _desc = desc;
        RefreshUI();
    }

    public void RefreshUI()
    {
        var step = _desc.RewardInfo;
        bool isReached = DFriendsPopup.InvitationInfo.accomplishedCount >= step.inviteCount;
        DUIUtil.SetRewardIcon(_itemIcon, step.reward);
        // A character reward shows no amount.
        _rewardCount.GameObject.SetActive(step.reward.rewardType != VORNA_ENUM_Reward.CHARACTER);
        (_rewardCount.Text, _inviteCount.Text) = ($"{step.reward.rewardAmount}", $"{step.inviteCount}");
        _rewardedMarkNode.SetActive(isReached);
        _reachedMilestone.SetActive(isReached);
    }

    public IEnumerator<Wait> ShowClearStampAnim()
    {
        // RefreshUI shows the mark of a reached step at once, so it is hidden for half a second
        // here and returns just before the stamp plays.
        _rewardedMarkNode.SetActive(false);
        yield return Wait.Seconds(PauseBeforeStamp);
        _rewardedMarkNode.SetActive(true);
        if (!_stamp.IsActive) yield break;   // the other tab is open by now
        _stamp.SetOrder(_desc.BaseOrder);
        _stamp.Play();
    }
}
