/*
 * Fills the row of a friend who can be invited and carries the invitation through: the button
 * opens the confirm popup, its OK runs Invite, and the server's answer starts a chain of reward
 * popups. The steps after the press work on the friend's description and not on the row.
 */
using Vorna.Engine;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Somebody who doesn't play, and the reward for inviting them.</summary>
public sealed class DQuibFriendsListItem : DFriendsListItem
{
    [Wired] private RowButton _requestButton = null!;
    [Wired] private GameObject _recommand = null!, _rewardNode = null!;
    [Wired] private Image _rewardIcon = null!;
    [Wired] private Label _rewardText = null!;

    protected override void OnCreated() => _requestButton.OnClickAddListener(OnClickRequest);

    public override void SetData(DFriendsListItemDescription desc)
    {
        base.SetData(desc);
        var friend = desc.NotPlayerFriend;
        _name.Text = DRankingUIUtil.ShownName(friend.profileName);
        LoadFriendPicture(friend.thumbnailUrl, friend.userKey);
        _recommand.SetActive(friend.isRecommended);
        // The flag decides both halves: a friend who can't be invited gets a disabled button that
        // reads as a state.
        _requestButton.Show(friend.canInvite, friend.canInvite ? "Lobby_Friends_Button_Request" : "Lobby_Friends_Button_Received");
        _rewardNode.SetActive(GameData.ContentsSetDescriptorManager.FriendInvitationReward());
        DUIUtil.SetRewardIcon(_rewardIcon, desc.BaseReward);
        _rewardText.Text = $"+{desc.BaseReward.rewardAmount}";
    }

    private void OnClickRequest()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Copied to a local, because the callback runs later and the field could by then hold
        // another friend.
        var desc = _desc;
        DQuibFriendsInviteConfirmPopup.Address.Open()?.SetQuibInviteInfo(desc.NotPlayerFriend, () => Invite(desc));
    }

    private static void Invite(DFriendsListItemDescription desc)
    {
        var friend = desc.NotPlayerFriend;
        NetworkHandler.RequestInviteQuibFriend(OnInvited, DFriendsPopup.OnErrorForFriend, friend.userKey, friend.providerKey);

        void OnInvited(DResponse answer)
        {
            // Set before the redraw, since SetData chooses the button's state and text from this
            // flag.
            friend.canInvite = false;
            desc.Redraw();
            ShowRewards(answer.GetResponseMessage<InviteQuibFriend>()!, desc.FriendPopup);
        }
    }

    /// <summary>One popup after another: the invitation's reward, that of a step, and a newly completed stamp card.</summary>
    private static void ShowRewards(InviteQuibFriend answer, DFriendsPopup friends)
    {
        var step = answer.specialReward;
        // A rewardId of 0 means that no step was reached. The first popup then closes straight
        // into Count; with any other id it closes into ShowStep, whose popup closes into Count.
        bool hasReachedStep = step.reward.rewardId != 0;
        DRewardPopup.Address.Open(onClose: hasReachedStep ? ShowStep : Count)?.SetReward(answer.defaultReward, isConfirm: false);

        void ShowStep()
        {
            var popup = DRewardPopup.Address.Open(onClose: Count);
            popup?.SetReward(step.reward, isConfirm: false);
            popup?.SetCustomaText(StringDescriptor.GetString("Lobby_Friends_Desc_InviteCountReward", step.inviteCount),
                StringDescriptor.GetString("All_MailBox_Title_Mail_Massage_Pop_up"));
        }

        void Count()
        {
            // The friends popup may have gone while the reward popups were open, so it is checked
            // again before each use.
            friends.Alive()?.UpdateSpecialRewardList();
            if (hasReachedStep) friends.Alive()?.ShowClearStampAnim();
            // Comes last, so that the stamp card's popup doesn't cover the rewards before it.
            if (App.PopNotify<MissionQuibStampEventRewardNotify>() != null)
                DRewardNotiPopup.Address.Open()?.SetCompleteStampEventMissionNotify();
        }
    }
}
