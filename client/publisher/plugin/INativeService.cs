/*
 * The contract between NativePluginProxy and a platform's service: queries return their result
 * directly, while the operations that take an EventHandler deliver theirs later, through OnEvent.
 */
using static Quartzfen.Constants.Android;

namespace Quartzfen;

public interface INativeService : IDisposable
{
    void OnEvent(string msg);
    void Initialize();
    bool IsInitialized();
    void AppTerminate();
    void AppReview(string identifier);
    bool ShareInfo(ShareData data);
    string CountryCode();
    int NetworkState();
    double NetworkSignalStrength();
    bool SendNotification(NotificationData data);
    void CancelNotification(int notificationId);
    void cancelAllNotifications();
    /// <summary>
    /// On Android it returns before the player has decided; the handler gets the decision.
    /// </summary>
    void GrantRuntimePermissions(List<Permission> permissions, EventHandler handler);

    /// <summary>Despite the name, returns the permissions that have not been granted.</summary>
    List<Permission> HasPermissions(List<Permission> permissions);

    void AlertDialog(EventHandler handler, AlertDialogData data);
}
