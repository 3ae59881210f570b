using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Prepares a scene. It is on the scene's only root object with the tag "SceneHandler". After an asynchronous load,
/// <see cref="SceneController"/> runs these steps one after another.
/// </summary>
public abstract class SceneHandler : Component, IRestartable
{
    /// <summary>Root objects with this tag carry the handler of their scene.</summary>
    public const string RootTag = "SceneHandler";

    [Wired] protected Camera? _mainCamera;

    public string SceneName => GameObject.Scene?.Name ?? "";
    public List<IServerMessage> NotificationList { get; } = [];

    protected static DDailyActionProcessor DailyActionProcessor => App.DailyActionProcessor;

    /// <summary>The setup that every scene needs.</summary>
    public IEnumerator<Wait> Init(string sceneName)
    {
        App.SetEventSystemDragThreshold();
        ResourceSystem.InitailizeSceneLoad();
        yield break;
    }

    public virtual IEnumerator<Wait> DoRequestServer() { yield break; }
    public virtual IEnumerator<Wait> DoStartLoad() { yield break; }
    public virtual IEnumerator<Wait> DoBuffering() { yield break; }

    /// <param name="param">The <see cref="EyeCatchSceneData"/> of a loading scene, else null.</param>
    public virtual IEnumerator<Wait> DoFinishLoad(object? param)
    {
        PopupCameraFoucusOnMe();
        yield break;
    }

    /// <summary>Called when the scene has faded in.</summary>
    public virtual void AfterLoadingFadeOut() { }

    /// <summary>The scene is about to be unloaded.</summary>
    public virtual void OnPrevUnload() { }

    /// <summary>Called when the game was started directly in this scene.</summary>
    public virtual void LoadSelf() { }

    public void OnRestart() => StopRoutines();

    protected void PopupCameraFoucusOnMe()
    {
        PopupManager.SetMainCamera(_mainCamera);
        TutorialSystem.SetMainCamera(_mainCamera);
    }

    protected override void OnDestroyed() => NotificationList.Clear();
}
