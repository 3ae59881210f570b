/*
 * Checks the buttons around the lobby: their badges, the way to a stage and the list of buffs. The
 * constructor prepares a player for whom everything is present before entering, so a test mostly
 * takes a reason away and looks whether its mark goes too. The tests about playing script or count
 * the server's requests and then look at which popups are open.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class LobbyButtonTests : LobbyTest
{
    public LobbyButtonTests()
    {
        MadeUp.PlayerWithEverything();
        Enter();
    }

    [Fact]
    public void Badges_go_when_their_reason_does()
    {
        string[] buttons = ["mailButton", "eventButton", "characterButton"];
        // The filter runs anew at each call, so the assertions see the badges as they are at that
        // moment. They go in the order of the array, which lets buttons[1..] and buttons[2..]
        // stand for what is left.
        IEnumerable<string> Badged() => buttons.Where(name => Part(name).Find("Badge")!.ActiveSelf);
        Assert.Equal(buttons, Badged());
        DApplicationVorna.At<DMailControlSystem>().OpenGiftMail();
        Assert.Equal(buttons[1..], Badged());
        User.UpdateData(new EventInfo());
        Assert.Equal(buttons[2..], Badged());
        // Toy 9 is marked as new and never confirmed, yet confirming toy 3 is enough to clear the
        // badge. New toys the player doesn't own must not count.
        LocalStorage.AddNewCharacter(9);   // of another account
        LocalStorage.MarkConfirmCharacter(3);
        Assert.Empty(Badged());
    }

    [Fact]
    public void The_way_to_the_friends_has_a_badge_until_their_request_has_been_seen()
    {
        var badge = Part("rankingButton").Find("Badge")!;
        User.UpdateData(new FriendInfo { isInvited = true });
        Assert.True(badge.ActiveSelf);
        DApplicationVorna.At<DFriendsControlSystem>().OpenedFriendInvitationTab();
        Assert.False(badge.ActiveSelf);
    }

    [Fact]
    public void Play_takes_the_note_of_an_event_away_that_has_ended()
    {
        // The note has to be there first, or its absence after the refusal would prove nothing.
        Assert.NotNull(Lobby.GetBelow<DLobbyCollectEventUI>());
        Server.Respond = _ => (200, ScriptedServer.Body((int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED));
        Press(Lobby, "Play");
        Assert.Null(Lobby.GetBelow<DLobbyCollectEventUI>());
        Assert.True(PopupManager.IsOpenedPopup("CommonTitlePopup"));
    }

    [Fact]
    public void Who_plays_with_a_new_toy_goes_on_to_the_boosters()
    {
        var popup = DEquipCharacterChangePopup.Address.Open()!;
        popup.SetLobbyUI(Lobby.LobbyUI);
        popup.SetEquipCharacter(changeCharacterId: 1, currentCharacterId: 5);
        popup.OnClickChangeCharacterPlay();
        // Waits for a second request, since the boosters are asked for after the toy has been
        // equipped. The first one must be the change to toy 1.
        Until(() => Server.Requests.Count > 1);
        Assert.Equal(1, Assert.IsType<VORNA_REQ_EquipCharacter>(Server.Requests.First().Message).characterId);
        Until(() => DBoosterPopup.Address.IsOpen && !DEquipCharacterChangePopup.Address.IsOpen);
    }

    [Fact]
    public void The_list_of_buffs_counts_down_and_folds_at_a_press_elsewhere()
    {
        Press(Lobby, "buffButton");
        var time = Lobby.GetAllBelow<DLobbyBuffListBoxItem>()[0].GameObject.Find("Time")!.Get<Label>()!;
        Loop.Advance(120);
        // After two seconds the remaining time is in the fifties of seconds. Comparing only the
        // tens digit leaves room for a frame more or less.
        Assert.StartsWith("41M 5", time.Text);
        // A swipe with no way is a tap. This one falls on a place that keeps the list open, the
        // next on one that closes it.
        Swipe(new(200, 900), 0);
        Assert.NotNull(Lobby.GetBelow<DLobbyBuffListBox>());
        Swipe(new(20, 300), 0);
        Assert.Null(Lobby.GetBelow<DLobbyBuffListBox>());

        // The button's press is also a press outside the list. If both closed and opened it, the
        // second round would leave the list open.
        foreach (bool opens in new[] { true, false })   // its button opens and closes it
        {
            Loop.Advance(40);
            Swipe(new(38, 1008), 0);
            Loop.Advance(40);
            Assert.Equal(opens, Lobby.GetBelow<DLobbyBuffListBox>() != null);
        }

        // Heart data without a running free time takes away the last reason for the button, which
        // then hides.
        User.UpdateData(new HeartInfo());
        Assert.False(Part("buffButton").ActiveSelf);
    }
}
