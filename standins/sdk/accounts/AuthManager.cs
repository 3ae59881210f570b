using System.Security.Cryptography;
using static Vorna.StandIn.AuthManagerAuthManagerError;
using static Vorna.StandIn.AuthProvider;
using static Vorna.StandIn.AuthUserDataMigrationOption;

namespace Vorna.StandIn;

/// <param name="Created">Seconds since 1970, like <paramref name="Expires"/>.</param>
sealed record Session(
    string UserKey, AuthProvider Provider, string ProviderKey, string ProviderToken, string AccessToken, long Created, long Expires);

/// <summary>
/// Signs in guests and messenger accounts. A stored session starts with its token but unauthorised, so the game must refresh it and
/// receives the credentials in every run.
/// </summary>
sealed partial class AuthManager(LocalSdk sdk) : SdkObject(sdk)
{
    private const string FileName = "session.json";

    private readonly AccountClient _service = new(sdk);
    private readonly GuestSecret _guest = new(sdk);
    private readonly Question<bool> _reset = new(sdk, unanswered: false);
    private readonly Question<AuthUserDataMigrationOption> _migration = new(sdk, unanswered: AuthMigrationUserCancel);
    private Lazy<Session?> _session = new(() => sdk.Files.Load<Session>(FileName));
    private bool _isAuthorized, _isAuthorizing;
    private nint _onCredentialsChanged;
    private int _signOuts;

    private Session? Session => _session.Value;

    public static AuthManager? GetInstance() => LocalSdk.Current?.Auth;

    public static void ReplyToReset(nint manager, bool shouldReset) => GetInstance()?._reset.Reply(shouldReset);

    public static void ReplyToMigration(nint manager, AuthUserDataMigrationOption option) => GetInstance()?._migration.Reply(option);

    public void SetCredentialsChangedCallback(nint receiver) => _onCredentialsChanged = receiver;
    public void SetAuthResetGuestUserHandler(nint receiver) => _reset.Handler = receiver;
    public void SetAuthUserDataMigrationOptionHandler(nint receiver) => _migration.Handler = receiver;

    public AuthProvider[] AvailableProviders() => [AuthProviderGuest, AuthProviderQUIB];
    public bool IsAuthorized() => _isAuthorized && Sdk.Now.ToUnixTimeSeconds() < Session!.Expires;
    public bool IsAuthorizing() => _isAuthorizing;
    public string GetUserKey() => Session?.UserKey ?? "";
    public AuthProvider GetProviderId() => Session?.Provider ?? AuthProviderNone;
    public string GetProviderKey() => Session?.ProviderKey ?? "";
    public string GetProviderToken() => Session?.ProviderToken ?? "";
    public string GetAccessToken() => Session?.AccessToken ?? "";
    public long GetAccessTokenCreatedTime() => Session?.Created ?? 0;
    public long GetAccessTokenExpireTime() => Session?.Expires ?? 0;

    /// <summary>Returns the session, or fails with this code if nobody is signed in.</summary>
    public Session RequireSession(Enum code) => IsAuthorized() ? Session! : throw new Refusal(code, "Nobody is signed in.");

    public string WithoutSecrets(string text) => new[] { GetAccessToken(), GetProviderToken() }
        .Where(secret => secret != "")
        .Aggregate(text, (rest, secret) => rest.Replace(secret, "***"));

    public Task SignIn(AuthProvider providerId) => Authorize(async () =>
    {
        if (!AvailableProviders().Contains(providerId))
            throw new Refusal(AuthError.AuthProviderNotSupportedError, $"Signing in with {providerId} is not supported.");
        await AgreeToTerms();
        return providerId == AuthProviderGuest ? await SignInGuest() : await SignInMessenger();
    });

    public Task Refresh() => Authorize(async () =>
    {
        var old = Session ?? throw new Refusal(AuthManagerNotAuthorizedError, "There is no session to refresh.");
        if (old.Provider == AuthProviderGuest)
            return await GuestSession(_guest.Get(copy: old.ProviderToken), old.UserKey);
        return MessengerSession(old.ProviderKey, await _service.SignIn(new(null, old.ProviderKey, old.UserKey)));
    });

    public void SignOut()
    {
        _signOuts++;
        if (Session is not { } ended) return;
        if (ended.Provider == AuthProviderGuest)
            _guest.Get(copy: ended.ProviderToken);   // the session may hold the last copy
        Sdk.Files.Delete(FileName);
        if (Sdk.Core.IsInitialized())
            Sdk.Worker.Begin(() => _service.SignOut(ended.AccessToken));
        Change(null);
    }

    public string GetCookieStringForWeb() => $"access_token={RequireSession(AuthManagerNotAuthorizedError).AccessToken}";

    private async Task Authorize(Func<Task<Session>> signIn)
    {
        if (!Sdk.Core.IsInitialized())
            throw new Refusal(AuthManagerOsprellSDKNotInitializedError, "The SDK is not initialised.");
        if (Sdk.Core.IsOfflineMode())
            throw new Refusal(ApiError.NetworkError, "The SDK is offline.");
        if (_isAuthorizing)
            throw new Refusal(AuthManagerIsAuthorizingError, "A sign-in is under way already.");
        _isAuthorizing = true;
        try
        {
            int signOuts = _signOuts;
            var session = await signIn();
            if (signOuts != _signOuts)
                throw new Refusal(AuthManagerNotAuthorizedError, "The player has signed out meanwhile.");
            Sdk.Files.Save(FileName, session);   // if saving fails, the next start just signs in again
            Change(session);
        }
        finally
        {
            _isAuthorizing = false;
        }
    }

    private async Task<Session> SignInGuest()
    {
        if (Sdk.Troubles.IsOn(Switch.ResetGuest) && await _reset.Ask(AskAboutReset))
            _guest.Reset();
        var old = Session is { Provider: AuthProviderGuest } ? Session : null;
        return await GuestSession(_guest.Get(copy: old?.ProviderToken), old?.UserKey);
    }

    private async Task<Session> GuestSession(string secret, string? userKey)
    {
        var grant = await _service.SignIn(new(secret, null, userKey));
        return new Session(grant.UserKey, AuthProviderGuest, grant.UserKey, secret, grant.Token!, grant.Created, grant.Expires);
    }

    private async Task<Session> SignInMessenger()
    {
        var accounts = Sdk.Data.People.Where(person => person.Role == Role.Account).ToList();
        int choice = await Sdk.Show(PageKind.Accounts, Sdk.Translate("accounts.title"), Sdk.Translate("accounts.text"),
                [.. accounts.Select(account => account.Name)])
            ?? throw new Refusal(CredentialsProviderError.CredentialsProviderAuthAdapterUserCanceledError, "No account was chosen.");

        string messenger = accounts[choice].ProviderKey;
        var guest = Session is { Provider: AuthProviderGuest } ? Session : null;
        var request = new SignIn(guest?.ProviderToken, messenger, guest?.UserKey);
        if (guest != null && Sdk.Troubles.IsOn(Switch.Migration))
            await _service.SignIn(new(null, messenger, null));   // gives the messenger user a separate account
        var grant = await _service.SignIn(request);
        if (grant.Token != null) return MessengerSession(messenger, grant);

        var option = await _migration.Ask(loan => AskAboutMigration(loan.Of(grant.UserKey)));
        if (option is not (AuthLoadExistingUserData or AuthMigrateCurrentUserData))
            throw new Refusal(IdentityProviderError.IdentityProviderUserCanceledMigrationError, "Neither account was chosen.");
        return MessengerSession(messenger, await _service.SignIn(request with { KeepsCurrent = option == AuthMigrateCurrentUserData }));
    }

    private static Session MessengerSession(string messenger, Grant grant) => new(grant.UserKey, AuthProviderQUIB, messenger,
        RandomNumberGenerator.GetHexString(32, lowercase: true), grant.Token!, grant.Created, grant.Expires);

    private unsafe void AskAboutReset(Loan loan) => ((delegate* unmanaged[Cdecl]<void>)_reset.Handler)();

    private unsafe void AskAboutMigration(nint userKey) => ((delegate* unmanaged[Cdecl]<nint, void>)_migration.Handler)(userKey);

    private unsafe void Change(Session? session)
    {
        (_session, _isAuthorized) = (new Lazy<Session?>(session), session != null);
        if (_onCredentialsChanged == 0) return;
        var (userKey, provider, providerKey, providerToken) = (GetUserKey(), GetProviderId(), GetProviderKey(), GetProviderToken());
        Sdk.Worker.Notify(loan => ((delegate* unmanaged[Cdecl]<int, nint, int, nint, nint, void>)_onCredentialsChanged)(
            session != null ? 1 : 0, loan.Of(userKey), (int)provider, loan.Of(providerKey), loan.Of(providerToken)));
    }
}
