/*
 * Plays an invitation in two stages, each with its own button. The first opens the friends popup
 * with made-up invitations. The second makes sure that popup is open and lays a reward popup over
 * it, and closing the reward then refreshes the friends popup beneath.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Opens the friends, and plays what follows the invitation that reaches a reward.</summary>
public sealed class TestFriendInviteReward : Component
{
    private const int ACCOMPLISHED_COUNT = 10, Goal = 30;

    [Wired] private Button _testBtn = null!, _testBtn02 = null!;
    [Wired] private string POPUP_NAME = "", POPUP_PATH = DPopupContainer.PopupPath;

    public void OnClickTest()
    {
        // One short of the first step: 10 - 1 = 9 friends invited, with rewards at 10, 20 and 30.
        var invitations = MadeUp.Invitations(invited: ACCOMPLISHED_COUNT - 1, steps: (ACCOMPLISHED_COUNT, 20, Goal));
        PopupManager.OpenPopup(POPUP_NAME, invitations, path: POPUP_PATH);
    }

    public void OnClickInvite()
    {
        // The friends popup covers this script's buttons, so it can't have been opened by hand before.
        if (!PopupManager.IsOpenedPopup(POPUP_NAME)) OnClickTest();
        var achievement = new FriendInvitationAchievement { accomplishedCount = ACCOMPLISHED_COUNT - 1, conditionCount = Goal };
        var friends = PopupManager.GetActivePopup(POPUP_NAME) as DFriendsPopup;
        // The closure runs only when the reward is closed. The friends popup may be gone by then,
        // so both calls on it go through Alive().
        var popup = DRewardPopup.Address.Open(onClose: () =>
        {
            DFriendsPopup.InvitationInfo = achievement;
            friends.Alive()?.UpdateSpecialRewardList();
            friends.Alive()?.ShowClearStampAnim();
        });
        popup?.SetReward(MadeUp.TableReward(10002, 10), isConfirm: false);
        var texts = StringDescriptor;
        string thanks = texts.GetString("Lobby_Friends_Desc_InviteCountReward", ACCOMPLISHED_COUNT);
        popup?.SetCustomaText(thanks, texts.GetString("All_MailBox_Title_Mail_Massage_Pop_up"));
    }

    protected override void OnStarted()
    {
        _testBtn.OnClickAddListener(OnClickTest);
        _testBtn02.OnClickAddListener(OnClickInvite);
    }
}
