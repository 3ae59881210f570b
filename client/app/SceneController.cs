using Vorna.Engine;

namespace Vorna;

/// <summary>Moves between the game's scenes.</summary>
public sealed class SceneController : DSingleton<SceneController>
{
    /// <summary>Tells of each scene's handler when the scene is ready, and of popups that open and close.</summary>
    public MessageBroker SceneMessageBroker { get; } = new();

    /// <summary>The handler of the active scene.</summary>
    public SceneHandler? CurrSceneHandler { get; private set; }

    /// <summary>Loads a scene behind another one that bridges the wait.</summary>
    public void LoadSceneWithEyeCatch(string sceneName, string eyeCatchSceneName) { }

    public void LoadSceneImmediately(string sceneName) { }
}
