using Vorna.Engine;
using VORNA.Network.Request;
using Vorna.Protocol;
using Vorna.Server;
using Vorna.Tests.Server;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Tests.Publisher;

public sealed class MigrationTests : PublisherTest
{
    private static void BeginLinking()
    {
        PressOption("Account");
        Tap("CommonTitlePopup", "Yes");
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
        long mila = Services.UserId;
        TakeAnotherDevice();
        EnterLobby("Theo");
        return (mila, Services.UserId);
    }

    [Fact]
    public void AGuestLinksSignsOutAndFindsEverythingOnAnotherDevice()
    {
        EnterLobby();
        long player = Services.UserId;
        BeginLinking();
        PassRestart();
        Assert.Equal((player, VORNA_ENUM_Login.QUIB), (Services.UserId, Services.GetCurrLoginType()));
        Tap("CommonTitlePopup", "Yes");   // who can see the profile

        PressOption("Messages");
        UntilShown("Messages: off");
        Tap("OptionPopup", "Account");
        Tap("CommonTitlePopup", "Yes");
        UntilShown("Signed out");
        Tap("CommonTitlePopup", "Yes");
        SkipMovie();
        UntilShown("Guest");

        TakeAnotherDevice();
        Start();
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", "Yes");
        Tap("Canvas", "Messenger");
        Tap("PublisherScreen", "Choice0");
        Press("CommonTitlePopup", "Yes");
        UntilInLobby();
        Assert.Equal(player, Services.UserId);
        DMailBoxPopup.Address.Open();
        string reward = DDataManager.Instance.GameData.StringDescriptorManager.GetString("All_MailBox_Desc_MigrationReward");
        UntilShown(reward);
        Assert.Single(Find.All<TextBlock>(), text => text.Text.Contains(reward));
    }

    [Theory]
    [InlineData("Guest")]
    [InlineData("Messenger")]
    public void OfTwoGamesTheChosenOneGoesOn(string side)
    {
        var (mila, theo) = HaveTwoGames();
        BeginLinking();
        Until(() => DMigrationPopup.Address.IsOpen);
        Assert.Matches("This device.*Theo.*Quib.*Mila", Words(DMigrationPopup.Address.Active!));
        Tap(side, "Keep");
        PassRestart();
        Assert.Equal((side == "Guest" ? theo : mila, VORNA_ENUM_Login.QUIB), (Services.UserId, Services.GetCurrLoginType()));
    }

    [Fact]
    public void CancelledFailedOrKilledItLeavesBothAsTheyWere()
    {
        var (mila, theo) = HaveTwoGames();
        BeginLinking();
        Tap("MigrationPopup", "Cancel");
        Until(() => !Proxy.IsAuthorizing());

        GameServer.Faults.Set("VORNA_REQ_UserDataMigration=error:20001 x1");
        BeginLinking();
        Until(() => !Proxy.IsAuthorizing());
        Tap("CommonTitlePopup", "Yes");   // try again
        Tap("PublisherScreen", "Choice0");
        Until(() => DMigrationPopup.Address.IsOpen);

        EndGame();
        Start();
        UntilInLobby();
        Assert.Equal((theo, VORNA_ENUM_Login.GUEST), (Services.UserId, Services.GetCurrLoginType()));
        BeginLinking();
        Tap("Messenger", "Keep");
        PassRestart();
        Assert.Equal(mila, Services.UserId);
    }

    [Fact]
    public void AMessengerAccountThatNeverPlayedAsksNothing()
    {
        EnterLobby();
        long player = Services.UserId;
        Sdk!.Troubles.Set("Migration");
        BeginLinking();
        PassRestart();
        Assert.Equal((player, VORNA_ENUM_Login.QUIB), (Services.UserId, Services.GetCurrLoginType()));
    }
}

public sealed class LinkingRuleTests : ServerTest
{
    [Fact]
    public void NobodyLooksAtOrTakesAnAccountThatIsNotTheirs()
    {
        var accounts = Serve().Accounts;
        LogIn("other");
        accounts.SignIn(new SignIn("other", "robin"));
        LogIn("me");
        AssertRefused(Client.ReqUserDataMigration(KeyOf("other")));
        AssertRefused(Client.ReqForceUserDataMigration(KeyOf("other")));
        AssertRefused(Client.ReqForceUserDataMigration(KeyOf("me")));   // it isn't linked

        accounts.SignIn(new SignIn("me", "robin"));
        string key = Ask<UserDataMigration>(Client.ReqUserDataMigration(KeyOf("other"))).confirmKey;
        AssertRefused(Client.ReqConfirmUserDataMigration("guessed", KeyOf("other")));
        Ask<ConfirmUserDataMigration>(Client.ReqConfirmUserDataMigration(key, KeyOf("other")));
        AssertRefused(Client.ReqConfirmUserDataMigration(key, KeyOf("other")));

        static void AssertRefused(R3.Observable<DResponse> request) => Assert.Equal((int)ERR_INVALID_USERKEY, Ask(request).ErrorCode);
    }
}
