using Vorna.Engine;

namespace Quartzfen;

/// <summary>The least that a scene needs to use the plugin.</summary>
public sealed class NativePluginExample : Component
{
    public NativePluginProxy NativePlugin => NativePluginProxy.Instance;

    protected override void OnStarted() => NativePlugin.Initialize();

    // These do nothing: they are the places for a scene's own code.
    public void Init() { }
    public void GrantPermissions() { }
    public void HasPermissions() { }
}
