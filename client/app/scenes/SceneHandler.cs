using Vorna.Engine;

namespace Vorna;

/// <summary>Prepares a scene; it stands on the scene's root object.</summary>
public abstract class SceneHandler : Component
{
    public string SceneName { get; private set; } = "";
}
