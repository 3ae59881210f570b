using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using static Vorna.Sdk.AuthProvider;
using static Vorna.Sdk.AuthUserDataMigrationOption;

namespace Vorna.Tests;

public sealed class SignInTests : SdkTest
{
    private static string Key => Auth.getUserKey()!;

    private static int LogIn(string userKey, string token) => Ask(Client.ReqLogin(0, userKey, token, new VORNA_ST_DeviceInfo())).ErrorCode;

    private string NewGuest(string installation)
    {
        Start(installation);
        Assert.Equal(0, SignIn(AuthProviderGuest));
        return Key;
    }

    [Fact]
    public void The_game_server_accepts_only_a_valid_token_of_the_same_account()
    {
        const int refused = (int)VORNA_ENUM_ErrCode.ERR_QUIB_VERIFY_INVALIDTOKEN;
        string key = NewGuest("home"), token = Auth.getAccessToken()!;
        Assert.Equal(0, LogIn(key, token));
        Assert.Equal(refused, LogIn(key, "guest"));
        Assert.Equal(refused, LogIn(key, SignIn("thief").Token!));
        Assert.NotEqual(key, Server.Accounts.SignIn(new(GuestSecret: "thief", UserKey: key))!.UserKey);
        Assert.DoesNotContain(token, File.ReadAllText(Path.Combine(Data, "accounts.json")));

        Time.Now += TimeSpan.FromDays(31);
        Assert.Equal((false, refused), (Auth.isAuthorized(), LogIn(key, token)));
        Assert.Equal(0, Refresh());
        Assert.Equal(0, LogIn(key, token = Auth.getAccessToken()!));
        Auth.signOut();
        Loop.Advance(1);
        Assert.Equal(refused, LogIn(key, token));
    }

    [Theory]
    [InlineData(true, "agreed", 0)]
    [InlineData(true, "guessed", (int)VORNA_ENUM_ErrCode.ERR_QUIB_VERIFY_INVALIDTOKEN)]
    [InlineData(false, "agreed", (int)VORNA_ENUM_ErrCode.ERR_QUIB_VERIFY_INVALIDTOKEN)]
    public void Only_a_developers_server_accepts_the_agreed_token(bool servesDevelopers, string token, int error)
    {
        Serve(new() { ServesDevelopers = servesDevelopers, DeveloperToken = "agreed" });
        Assert.Equal(error, LogIn("anybody", token));
    }

    [Fact]
    public void A_stored_session_must_be_refreshed_and_reports_its_credentials_first()
    {
        string key = NewGuest("home");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Data, "home", "session.json")));
        Start();
        Assert.Equal((false, true), (Auth.isAuthorized(), Auth.getAccessToken() != ""));
        Auth.setCredentialsChangedCallback((isSignedIn, userKey, provider, _, _) =>
            Recorded.Add($"{isSignedIn} {userKey} {(int)provider}"));

        Auth.refresh((isSuccess, _) => Recorded.Add($"answer {isSuccess}"), true);
        Assert.Equal(-61953, Refresh());
        Auth.signOut();
        Loop.Advance(2);
        Assert.Equal([$"True {key} 1", "answer True", "False  0"], Recorded);
    }

    [Theory]
    [InlineData("home/guest.json")]
    [InlineData("home/session.json")]
    [InlineData("accounts.json")]
    public void A_guest_survives_a_damaged_file(string file)
    {
        string key = NewGuest("home");
        File.WriteAllText(Path.Combine(Data, file), "{\"secret\":nul");
        Serve(new() { Port = new Uri(Server.GameAddress).Port });
        Assert.Equal(key, NewGuest("home"));
    }

    [Fact]
    public void A_linked_account_is_found_from_elsewhere_and_its_installation_gets_a_new_guest()
    {
        string key = NewGuest("home");
        Assert.Equal((0, key), (SignIn(AuthProviderQUIB), Key));
        Auth.signOut();
        Assert.NotEqual(key, NewGuest("home"));

        File.WriteAllText(Path.Combine(Data, "accounts.json"), "");
        Serve(new() { Port = new Uri(Server.GameAddress).Port });
        Start("away");
        Assert.Equal(0, SignIn(AuthProviderQUIB));
        Assert.Equal(key, Key);
        Assert.Equal(AuthProviderQUIB, Auth.getProviderId());
    }

    [Theory]
    [InlineData((int)AuthLoadExistingUserData, 0, false, 0)]
    [InlineData((int)AuthMigrateCurrentUserData, 0, true, -545)]
    [InlineData((int)AuthMigrationUserCancel, -62019, true, 0)]
    public void A_guest_who_meets_an_existing_account_is_asked(int reply, int code, bool staysGuestsAccount, int refreshElsewhere)
    {
        string existing = NewGuest("away");
        SignIn(AuthProviderQUIB);
        string guest = NewGuest("home");
        Assert.False(Server.Accounts.IsChoosingBetween(guest, existing));
        Auth.setCredentialsChangedCallback((isSignedIn, _, _, _, _) => Assert.True(isSignedIn));
        Auth.setAuthUserDataMigrationOptionHandler((key, answer) =>
        {
            Assert.True(Server.Accounts.IsChoosingBetween(Key, key!));
            answer((AuthUserDataMigrationOption)reply);
            answer(AuthLoadExistingUserData);
        });

        Assert.Equal((code, staysGuestsAccount ? guest : existing), (SignIn(AuthProviderQUIB), Key));
        Start("away");
        Assert.Equal(refreshElsewhere, Refresh());
    }

    [Fact]
    public void A_question_that_is_never_answered_counts_as_cancelled()
    {
        Start(change: options => options with { ReplyTimeout = TimeSpan.Zero });
        SignIn(AuthProviderGuest);
        StandIn.Troubles.Set("Migration");
        Auth.setAuthUserDataMigrationOptionHandler((_, _) => { });
        int code = 0;
        Auth.signIn(AuthProviderQUIB, (_, error) => code = error!.getCode(), dispatchCallbackOnMainThread: false);
        Assert.True(SpinWait.SpinUntil(() => code != 0, 10_000));
        Assert.Equal((-62019, AuthProviderGuest), (code, Auth.getProviderId()));
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 0, -61955)]
    [InlineData(true, 25, 0)]
    public void A_guest_is_reset_only_with_consent_and_not_too_soon(bool consents, int hours, int code)
    {
        string key = NewGuest("home");
        Time.Now += TimeSpan.FromHours(hours);
        StandIn.Troubles.Set("ResetGuest");
        Auth.setAuthResetGuestUserHandler(reply => reply(consents));
        Assert.Equal((code, hours == 0), (SignIn(AuthProviderGuest), Key == key));
    }

    [Fact]
    public void Each_refusal_has_its_code()
    {
        Start();
        Choose = _ => null;
        Assert.Equal(-514, SignIn(AuthProviderGoogle));
        Assert.Equal(-62081, SignIn(AuthProviderQUIB));
        StandIn.Troubles.Set("signIn=error:-62080 x1");
        StandIn.Troubles.Set("Terms");
        Assert.Equal(-62080, SignIn(AuthProviderGuest));
        Assert.Equal(-61954, SignIn(AuthProviderGuest));
        StandIn.Troubles.Clear();
        Stop();
        Assert.Equal(-3842, SignIn(AuthProviderGuest));
        Assert.Throws<ArgumentException>(() => StandIn.Troubles.Set("singIn=twice"));
    }
}
