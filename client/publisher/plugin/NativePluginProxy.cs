/*
 * Gives scenes one shared component through which they reach the platform's INativeService.
 * Instance finds or creates the object to which the plugin sends its replies, and calls on the
 * component are forwarded to NativeService. Replies travel the other way: they arrive at OnEvent
 * and are passed to the same service, which finds the waiting handler.
 */
using Vorna.Engine;
using static Quartzfen.Constants.Android;

namespace Quartzfen;

/// <summary>The system features that the game uses through the studio's plugin.</summary>
public sealed class NativePluginProxy : Component
{
    private static NativePluginProxy? _instance;

    public static NativePluginProxy Instance
    {
        get
        {
            // The cached component counts only while Alive() returns it; otherwise the lookup
            // below runs again.
            if (_instance.Alive() is { } known) return known;
            // The plugin addresses its replies to this name, so an existing object is reused and a
            // new one must carry exactly this name.
            var holder = Vorna.Engine.Find.ByName(Constants.BRIDGE_OBJECT) ?? new GameObject(Constants.BRIDGE_OBJECT);
            holder.Persist();
            return _instance = holder.GetOrAdd<NativePluginProxy>();
        }
    }

    /// <summary>
    /// Constructing the service doesn't touch Java yet: the facade is made by the first Initialize
    /// or the first call that needs it.
    /// </summary>
    public INativeService NativeService { get; internal set; } = new NativeService_Android();

    /// <summary>
    /// It is reached by name, so renaming it would cut off the replies.
    /// </summary>
    [ByName] public void OnEvent(string msg) => NativeService.OnEvent(msg);

    public void Initialize() => NativeService.Initialize();
    public void AppTerminate() => NativeService.AppTerminate();
    public string GetCountryCode() => NativeService.CountryCode();

    /// <summary>Shows a system notification after a delay in seconds.</summary>
    public void SendNotification(int notificationId, string channelId, string contentTitle, string contentText,
        string? contentSubText, int delay) =>
        NativeService.SendNotification(new(notificationId, channelId, contentTitle, contentText, contentSubText ?? "", delay));

    public void CancelNotification(int notificationId) => NativeService.CancelNotification(notificationId);

    /// <summary>Despite the name, returns the permissions that have not been granted.</summary>
    public List<Permission> HasPermissions(List<Permission> permissions) => NativeService.HasPermissions(permissions);

    public void GrantRuntimePermissions(List<Permission> permissions, EventHandler handler) =>
        NativeService.GrantRuntimePermissions(permissions, handler);

    /// <summary>
    /// The title comes last here but first in AlertDialogData. All four are strings, so the
    /// compiler wouldn't notice a swap.
    /// </summary>
    public void AlertDialog(EventHandler handler, string contents, string okBtnText, string cancelBtnText, string title) =>
        NativeService.AlertDialog(handler, new(title, contents, okBtnText, cancelBtnText));

    // Agreed names that nothing uses at present.
    public bool IsInitialized() => NativeService.IsInitialized();
    public void AppReview(string identifier) => NativeService.AppReview(identifier);
    public bool ShareInfo(string title, string message, string imagePath) => NativeService.ShareInfo(new(title, message, imagePath));
    public int GetNetworkState() => NativeService.NetworkState();
    public double GetNetworkSignalStrength() => NativeService.NetworkSignalStrength();
    public void CancelAllNotifications() => NativeService.cancelAllNotifications();
}
