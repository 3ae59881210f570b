/*
 * Follows a guest game as it is tied to a messenger account, and the choice that comes up when
 * that account already has a game. BeginLinking goes from the options to the messenger's sign-in,
 * and PassRestart waits out the restart that follows a completed link. HaveTwoGames sets up the
 * conflict on one server with two data folders. The tests compare user id and login type, which
 * together tell whose game goes on and how it is signed in.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

public sealed class MigrationTests : PublisherTest
{
    private static void BeginLinking()
    {
        PressOption("Account");
        Tap("CommonTitlePopup", "Yes");
        // Picks the first account on the sign-in screen. The same choice on two devices means the
        // same messenger account, which is what causes the conflict.
        Tap("PublisherScreen", "Choice0");
    }

    private static void PassRestart()
    {
        SkipMovie();
        UntilInLobby();
    }

    /// <summary>Mila has the messenger account; Theo is a guest on another device.</summary>
    private (long Mila, long Theo) HaveTwoGames()
    {
        EnterLobby("Mila");
        BeginLinking();
        PassRestart();
        // The id is read after the restart, when the link is complete, and before the device is
        // switched.
        long mila = Publisher.UserId;
        SwitchDevice();
        EnterLobby("Theo");
        return (mila, Publisher.UserId);
    }

    [Fact]
    public void A_guest_links_signs_out_and_finds_everything_on_another_device()
    {
        EnterLobby();
        long player = Publisher.UserId;
        BeginLinking();
        PassRestart();
        // Linking keeps the player's id and changes only the login type.
        Assert.Equal((player, VORNA_ENUM_Login.QUIB), (Publisher.UserId, Publisher.GetCurrLoginType()));
        Tap("CommonTitlePopup", "Yes");   // who can see the profile

        PressOption("Messages");
        UntilShown(Words("All_Option_Button_QuibMessageOff"));
        // For a linked player the Account button leads to signing out, not to linking.
        Tap("OptionPopup", "Account");
        Tap("CommonTitlePopup", "Yes");
        UntilShown(Words("Lobby_Common_Title_Logout"));
        Tap("CommonTitlePopup", "Yes");
        SkipMovie();
        UntilShown(Words("All_Common_Button_Guest"));

        // The new data folder is empty, so the player found below can only come from the server.
        SwitchDevice();
        Start();
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", "Yes");
        Tap("Canvas", "Messenger");
        Tap("PublisherScreen", "Choice0");
        Press("CommonTitlePopup", "Yes");
        UntilInLobby();
        Assert.Equal(player, Publisher.UserId);
        DMailBoxPopup.Address.Open();
        string reward = StringDescriptor.GetString("All_MailBox_Desc_MigrationReward");
        UntilShown(reward);
        // Exactly one text may hold the reward; a second would mean that linking was rewarded
        // twice.
        Assert.Single(Find.All<TextBlock>(), text => text.Text.Contains(reward));
    }

    [Theory]
    [InlineData("Guest")]
    [InlineData("Messenger")]
    public void Of_two_games_the_chosen_one_goes_on(string side)
    {
        var (mila, theo) = HaveTwoGames();
        BeginLinking();
        Until(() => DMigrationPopup.Address.IsOpen);
        // The order matters in this pattern: this device's game comes before the messenger's.
        Assert.Matches("This device.*Theo.*Quib.*Mila", Words(DMigrationPopup.Address.Active!));
        Tap(side, "Keep");
        PassRestart();
        // Whichever game is kept, the player ends up signed in with the messenger.
        Assert.Equal((side == "Guest" ? theo : mila, VORNA_ENUM_Login.QUIB), (Publisher.UserId, Publisher.GetCurrLoginType()));
    }

    [Fact]
    public void Cancelled_failed_or_killed_it_leaves_both_as_they_were()
    {
        var (mila, theo) = HaveTwoGames();
        BeginLinking();
        Tap("MigrationPopup", "Cancel");
        Until(() => !Proxy.IsAuthorizing());

        // The server refuses one migration request, so the retry gets as far as the choice.
        GameServer.Faults.Set("VORNA_REQ_UserDataMigration=error:20001 x1");
        BeginLinking();
        Until(() => !Proxy.IsAuthorizing());
        Tap("RetryPopup", "Yes");   // try again
        Tap("PublisherScreen", "Choice0");
        Until(() => DMigrationPopup.Address.IsOpen);

        // Ends the game while the choice is still open. The next start uses the same folder and
        // must find Theo as a guest, with nothing half linked.
        EndGame();
        Start();
        UntilInLobby();
        Assert.Equal((theo, VORNA_ENUM_Login.GUEST), (Publisher.UserId, Publisher.GetCurrLoginType()));
        BeginLinking();
        Tap("Messenger", "Keep");
        PassRestart();
        // Mila's game must have survived the cancel, the error and the kill as well.
        Assert.Equal(mila, Publisher.UserId);
    }

    [Fact]
    public void A_messenger_account_that_never_played_asks_nothing()
    {
        EnterLobby();
        long player = Publisher.UserId;
        Sdk!.Troubles.Set("Migration");
        BeginLinking();
        // No choice is tapped here, so a migration popup would keep the test from reaching the
        // lobby.
        PassRestart();
        Assert.Equal((player, VORNA_ENUM_Login.QUIB), (Publisher.UserId, Publisher.GetCurrLoginType()));
    }
}
