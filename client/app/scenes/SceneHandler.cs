using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Prepares a scene. It stands on the scene's one root object with the tag "SceneHandler". When <see cref="SceneController"/> has
/// loaded the scene across frames, it runs these steps in their order, each to its end.
/// </summary>
public abstract class SceneHandler : Component
{
    /// <summary>Root objects with this tag carry the handler of their scene.</summary>
    public const string RootTag = "SceneHandler";

    [Wired] protected Camera? _mainCamera;

    public string SceneName => GameObject.Scene?.Name ?? "";
    public List<IServerMessage> NotificationList { get; } = [];

    protected static DNetworkClient NetworkClient => DNetworkClient.Instance;
    protected static DDailyActionProcessor DailyActionProcessor => DApplicationVorna.Instance.DailyActionProcessor;

    /// <summary>What every scene needs, whatever the game was started in.</summary>
    public IEnumerator<Wait> Init(string sceneName)
    {
        DApplicationVorna.Instance.SetEventSystemDragThreshold();
        DResourceSystem.Instance.InitailizeSceneLoad();
        yield break;
    }

    public virtual IEnumerator<Wait> DoRequestServer() { yield break; }
    public virtual IEnumerator<Wait> DoStartLoad() { yield break; }
    public virtual IEnumerator<Wait> DoBuffering() { yield break; }

    /// <param name="param">The <see cref="EyeCatchSceneData"/> of a scene that bridges a wait, else null.</param>
    public virtual IEnumerator<Wait> DoFinishLoad(object? param)
    {
        PopupCameraFoucusOnMe();
        yield break;
    }

    /// <summary>The scene has come into view.</summary>
    public virtual void AfterLoadingFadeOut() { }

    /// <summary>The scene is about to be unloaded.</summary>
    public virtual void OnPrevUnload() { }

    /// <summary>The scene was opened by itself.</summary>
    public virtual void LoadSelf() { }

    protected void PopupCameraFoucusOnMe()
    {
        DPopupManager.Instance.SetMainCamera(_mainCamera);
        DTutorialSystem.Instance.SetMainCamera(_mainCamera);
    }

    protected override void OnDestroyed() => NotificationList.Clear();
}
