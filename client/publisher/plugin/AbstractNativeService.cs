/*
 * Gives a result for each operation of INativeService, so that a platform's class overrides just
 * what its plugin supports, and holds the handlers that wait for replies. RegisterCallback stores
 * a handler and returns the key that goes out with the request. When the reply brings the key
 * back, the subclass takes the handler out of handlerMap and passes it to InvokeCallback with the
 * JSON text.
 */
using Vorna;
using static Quartzfen.Constants.Android;

namespace Quartzfen;

/// <summary>The defaults for a platform without a plugin: commands do nothing, and queries give a fixed value.</summary>
public abstract class AbstractNativeService : INativeService
{
    protected readonly Dictionary<string, EventHandler> handlerMap = [];
    protected bool initialized;

    public virtual void OnEvent(string msg) { }
    public virtual void Initialize() => initialized = true;
    public virtual bool IsInitialized() => initialized;
    public virtual void AppTerminate() { }
    public virtual void AppReview(string identifier) { }
    public virtual bool ShareInfo(ShareData data) => false;
    public virtual string CountryCode() => "";
    public virtual int NetworkState() => (int)Constants.NetworkState.NONE;
    public virtual double NetworkSignalStrength() => 1;
    public virtual bool SendNotification(NotificationData data) => true;
    public virtual void CancelNotification(int notificationId) { }
    public virtual void cancelAllNotifications() { }
    public virtual void GrantRuntimePermissions(List<Permission> permissions, EventHandler handler) { }
    /// <summary>
    /// Empty means that no permission is missing, so a caller has nothing to ask the player for.
    /// </summary>
    public virtual List<Permission> HasPermissions(List<Permission> permissions) => [];
    public virtual void AlertDialog(EventHandler handler, AlertDialogData data) { }
    public virtual void Dispose() => initialized = false;

    /// <summary>The key that the plugin echoes in its reply. It is the same for all handlers.</summary>
    protected string RegisterCallback(EventHandler handler)
    {
        // EventHandler doesn't override ToString, so the key is its type name,
        // "Quartzfen.EventHandler". Registering a second handler before the first is answered
        // would replace the first.
        string key = handler.ToString()!;
        handlerMap[key] = handler;
        return key;
    }

    /// <summary>
    /// With a null handler the text isn't even parsed, so bad JSON throws only when somebody waits
    /// for it.
    /// </summary>
    protected static void InvokeCallback<T>(string jsonText, EventHandler? handler) where T : class =>
        handler?.Invoke(JSON.FromJsonEx<T?>(jsonText) ?? throw new System.Text.Json.JsonException("The reply is empty."));
}
