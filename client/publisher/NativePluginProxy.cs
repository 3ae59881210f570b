using Vorna.Engine;

namespace Quartzfen;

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

    public string GetCountryCode() => "";

    public void AppTerminate() => Loop.Quit();
}
