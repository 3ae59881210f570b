using Vorna.Engine;

namespace Quartzfen;

public enum Permission { READ_PHONE_STATE = 9, WRITE_EXTERNAL_STORAGE = 23, GET_ACCOUNTS = 5 }

public static class Constants
{
    public enum ResponseCode { SUCCESS, FAIL }
}

public readonly record struct PluginResponse(Constants.ResponseCode responseCode);

/// <summary>What the game asks of the system beyond the engine.</summary>
public sealed class NativePluginProxy : Component
{
    private static NativePluginProxy? _instance;

    public static NativePluginProxy Instance
    {
        get
        {
            if (_instance.Alive() is { } known) return known;
            var holder = new GameObject("QuartzfenPlugin");
            holder.Persist();
            return _instance = holder.Add<NativePluginProxy>();
        }
    }

    public void Initialize() { }

    /// <summary>Those that have not been granted. On a desktop, there is nothing to grant.</summary>
    public List<Permission> HasPermissions(List<Permission> permissions) => [];
    public void GrantRuntimePermissions(List<Permission> permissions, Action<PluginResponse> handler) =>
        handler(new(Constants.ResponseCode.SUCCESS));

    public string GetCountryCode() => "";

    /// <summary>Shows a message of the system so many seconds from now.</summary>
    public void SendNotification(int notificationId, string channelId, string contentTitle, string contentText,
        string? contentSubText, int delay) =>
        Log.Message($"In {delay} s: {contentTitle} {contentText}");

    public void CancelNotification(int notificationId) { }

    public void AppTerminate() => Loop.Quit();
}
