using Vorna.Sdk;

namespace VORNA.Quib;

// What the SDK tells or asks by itself.

public sealed class DQuibAuthManagerCredentialsChangedStream
{
    public bool isSignedIn;
    public string? userKey;
    public AuthProvider providerId;
    public string? providerKey, providerToken;
}

public sealed class DQuibAuthResetGuestUserHandlerStream
{
    public AuthManager.AuthResetGuestUserHandlerCallbackDelegate callback = null!;
}

public sealed class DQuibAuthUserDataMigrationHandlerStream
{
    public string? existingUserKey;
    public AuthManager.AuthUserDataMigrationHandlerCallbackDelegate callback = null!;
}

public sealed class DQuibNetworkStream
{
    public NetworkResponse? response;
}
