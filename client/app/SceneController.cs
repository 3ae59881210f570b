namespace Vorna;

/// <summary>Moves between the game's scenes.</summary>
public sealed class SceneController : DSingleton<SceneController>
{
    /// <summary>The handler of the active scene.</summary>
    public SceneHandler? CurrSceneHandler { get; private set; }

    public void LoadSceneImmediately(string sceneName) { }
}
