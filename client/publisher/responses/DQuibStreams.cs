/*
 * Carries what the SDK reports on its own to subscribers; the two handler classes also carry the
 * SDK's callback, through which a subscriber gives its answer.
 */
using Vorna.Sdk;

namespace VORNA.Quib;

// Events and questions that the SDK sends without being asked.

public sealed class DQuibAuthManagerCredentialsChangedStream
{
    public bool isSignedIn;
    public string? userKey;
    public AuthProvider providerId;
    public string? providerKey, providerToken;
}

public sealed class DQuibAuthResetGuestUserHandlerStream
{
    /// <summary>
    /// Whoever creates the object must set this, as AbstractQuibService does.
    /// </summary>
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
