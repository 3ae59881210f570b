using Vorna.Engine;

namespace Vorna;

/// <summary>Opens the friends, and plays what follows the invitation that reaches a reward.</summary>
public sealed class TestFriendInviteReward : Component
{
    private const int ACCOMPLISHED_COUNT = 6;

    [Wired] private Button _testBtn = null!, _testBtn02 = null!;

    public void OnClickTest() => DFriendsPopup.Address.Open(MadeUp.Invitations());

    public void OnClickInvite()
    {
        if (!DFriendsPopup.Address.IsOpen) OnClickTest();
        var popup = DRewardPopup.Address.Open(onClose: Stamp);
        popup?.SetReward(MadeUp.Item(31, 2), isConfirm: false);
        var texts = DDataManager.Instance.GameData.StringDescriptorManager;
        popup?.SetCustomaText(texts.GetString("Lobby_Friends_Desc_InviteCountReward", ACCOMPLISHED_COUNT), "");
    }

    protected override void OnStarted()
    {
        _testBtn.OnClickAddListener(OnClickTest);
        _testBtn02.OnClickAddListener(OnClickInvite);
    }

    private static void Stamp()
    {
        DFriendsPopup.InvitationInfo = new() { accomplishedCount = ACCOMPLISHED_COUNT - 1, conditionCount = 12 };
        DFriendsPopup.Address.Active?.UpdateSpecialRewardList();
        DFriendsPopup.Address.Active?.ShowClearStampAnim();
    }
}
