using Vorna.Engine;

namespace Quartzfen;

/// <summary>A minimal example of using the plugin in a scene.</summary>
public sealed class NativePluginExample : Component
{
    public NativePluginProxy NativePlugin => NativePluginProxy.Instance;

    protected override void OnStarted() => NativePlugin.Initialize();

    // These do nothing: they are placeholders for a scene's own code.
    public void Init() { }
    public void GrantPermissions() { }
    public void HasPermissions() { }
}
