using Vorna.Engine;

namespace Quartzfen;

/// <summary>The least that a scene needs to use the plugin.</summary>
public sealed class NativePluginExample : Component
{
    public NativePluginProxy NativePlugin => NativePluginProxy.Instance;

    protected override void OnStarted() => NativePlugin.Initialize();
}
