using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorna.Sdk;

/// <summary>
/// Its three persistent handlers always run on the main thread. The handler that is set at that moment is the one called.
/// </summary>
public unsafe partial class AuthManager
{
    public delegate void AuthManagerCredentialsChangedCallbackDelegate(
        bool isSignedIn, string? userKey, AuthProvider providerId, string? providerKey, string? providerToken);
    public delegate void AuthResetGuestUserHandlerCallbackDelegate(bool shouldResetGuestUser);
    public delegate void AuthResetGuestUserHandlerDelegate(AuthResetGuestUserHandlerCallbackDelegate resetCallback);
    public delegate void AuthUserDataMigrationHandlerCallbackDelegate(AuthUserDataMigrationOption option);
    public delegate void AuthUserDataMigrationHandlerDelegate(
        string? existingUserKey, AuthUserDataMigrationHandlerCallbackDelegate callback);

    private static volatile AuthManagerCredentialsChangedCallbackDelegate? _credentialsChangedCallback;
    private static volatile AuthResetGuestUserHandlerDelegate? _guestResetHandler;
    private static volatile AuthUserDataMigrationHandlerDelegate? _authUserDataMigrationHandler;

    public void setCredentialsChangedCallback(AuthManagerCredentialsChangedCallbackDelegate? callback)
    {
        _credentialsChangedCallback = callback;
        _setCredentialsChangedCallback(
            (nint)(delegate* unmanaged[Cdecl]<int, nint, int, nint, nint, void>)&WrapperAuthManagerCredentialsChangedCallback);
    }

    public void setAuthResetGuestUserHandler(AuthResetGuestUserHandlerDelegate? resetHandler)
    {
        _guestResetHandler = resetHandler;
        _setAuthResetGuestUserHandler((nint)(delegate* unmanaged[Cdecl]<void>)&WrapperAuthResetGuestUserHandler);
    }

    public void setAuthUserDataMigrationOptionHandler(AuthUserDataMigrationHandlerDelegate? handler)
    {
        _authUserDataMigrationHandler = handler;
        _setAuthUserDataMigrationOptionHandler((nint)(delegate* unmanaged[Cdecl]<nint, void>)&WrapperAuthUserDataMigrationHandler);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WrapperAuthManagerCredentialsChangedCallback(
        int isSignedIn, nint userKeyPtr, int providerId, nint providerKeyPtr, nint providerTokenPtr) => CallbackRegistry.Receive(() =>
    {
        string? userKey = NativeText.Read(userKeyPtr);
        string? providerKey = NativeText.Read(providerKeyPtr);
        string? providerToken = NativeText.Read(providerTokenPtr);
        ThreadDispatcherHelper.Dispatcher.Dispatch(
            () => _credentialsChangedCallback?.Invoke(isSignedIn != 0, userKey, (AuthProvider)providerId, providerKey, providerToken));
    });

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WrapperAuthResetGuestUserHandler() => CallbackRegistry.Receive(() =>
    {
        if (_guestResetHandler != null)
            ThreadDispatcherHelper.Dispatcher.Dispatch(() => _guestResetHandler?.Invoke(ReplyToReset));
    });

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WrapperAuthUserDataMigrationHandler(nint existingUserKeyPtr) => CallbackRegistry.Receive(() =>
    {
        string? existingUserKey = NativeText.Read(existingUserKeyPtr);
        if (_authUserDataMigrationHandler != null)
            ThreadDispatcherHelper.Dispatcher.Dispatch(() => _authUserDataMigrationHandler?.Invoke(existingUserKey, ReplyToMigration));
    });

    private static void ReplyToReset(bool shouldResetGuestUser) => _resetGuestUserHandlerCallback(manager: 0, shouldResetGuestUser);

    private static void ReplyToMigration(AuthUserDataMigrationOption option) => _authUserDataMigrationHandlerCallback(manager: 0, option);
}
