using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Single replaces all loaded scenes, Additive comes beside them.</summary>
public enum Enum_LoadSceneMode { Single, Additive }

/// <summary>
/// Moves between the game's scenes and has the handler of each prepare it. It must exist before the first scene is loaded.
/// </summary>
public sealed class SceneController : DSingleton<SceneController>
{
    private readonly Dictionary<string, SceneHandler> _sceneHandlerDict = [];

    /// <summary>Tells of each scene's handler when the scene is ready, and of popups that open and close.</summary>
    public MessageBroker SceneMessageBroker { get; } = new();

    /// <summary>The scene that was last loaded across frames; null after a start right in a scene.</summary>
    public string? PrevSceneName { get; set; }

    /// <summary>The player has asked to try a failed download again, so that it needn't be confirmed once more.</summary>
    public bool IsRetryConnect { get; set; }

    /// <summary>The handler of the active scene.</summary>
    public SceneHandler? CurrSceneHandler => GetSceneHandler<SceneHandler>(Scenes.Active.Name);

    protected override void OnCreated()
    {
        Scenes.Loaded += OnSceneLoaded;
        Scenes.Unloaded += OnSceneUnloaded;
        SceneMessageBroker.Receive<SceneHandler?>().Subscribe(_ => DApplicationVorna.Instance.UpdateState());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Loaded -= OnSceneLoaded;
        Scenes.Unloaded -= OnSceneUnloaded;
    }

    /// <summary>The new scene is there from the next frame on, and its handler's steps don't run.</summary>
    public void LoadSceneImmediately(string sceneName)
    {
        Scenes.Load(sceneName);
        SceneMessageBroker.Publish(GetSceneHandler<SceneHandler>(sceneName));
    }

    public void LoadSceneAsync(string sceneName, Enum_LoadSceneMode mode, Action? onCompleted = null) =>
        StartRoutine(DoLoadScene(sceneName, mode, null, onCompleted));

    /// <summary>Loads a scene that bridges the wait; that one loads the next scene and calls back.</summary>
    public void LoadSceneWithEyeCatch(string sceneName, string eyeCatchSceneName,
        Enum_LoadSceneMode mode = Enum_LoadSceneMode.Single, Action? onCompleted = null) =>
        StartRoutine(DoLoadScene(eyeCatchSceneName, mode, new EyeCatchSceneData(sceneName, onCompleted), null));

    private IEnumerator<Wait> DoLoadScene(string sceneName, Enum_LoadSceneMode mode, EyeCatchSceneData? param, Action? onCompleted)
    {
        PrevSceneName = sceneName;
        var load = mode == Enum_LoadSceneMode.Single
            ? Scenes.Load(sceneName, acrossFrames: true)
            : Scenes.LoadBeside(sceneName, acrossFrames: true);
        yield return Wait.For(load);
        if (mode == Enum_LoadSceneMode.Additive && load.Scene != null) Scenes.SetActive(load.Scene);

        if (GetSceneHandler<SceneHandler>(sceneName) is not { } handler) yield break;
        yield return Wait.For(handler.Init(sceneName));
        yield return Wait.For(handler.DoRequestServer());
        yield return Wait.For(handler.DoStartLoad());
        yield return Wait.For(handler.DoBuffering());
        yield return Wait.For(handler.DoFinishLoad(param));
        onCompleted?.Invoke();
        SceneMessageBroker.Publish<SceneHandler?>(handler);
    }

    /// <summary>
    /// For a scene in which the game was started: its steps without the server's. Does nothing after any load across frames.
    /// </summary>
    public IEnumerator<Wait> LoadSceneSelf(SceneHandler handler, object? param = null)
    {
        if (!string.IsNullOrEmpty(PrevSceneName)) yield break;
        string sceneName = Scenes.Active.Name;
        _sceneHandlerDict[sceneName] = handler;
        handler.LoadSelf();
        yield return Wait.For(handler.Init(sceneName));
        yield return Wait.For(handler.DoStartLoad());
        yield return Wait.For(handler.DoBuffering());
        yield return Wait.For(handler.DoFinishLoad(param));
        handler.AfterLoadingFadeOut();
        SceneMessageBroker.Publish<SceneHandler?>(handler);
    }

    /// <summary>The scene goes at the next frame.</summary>
    public void UnloadScene(string sceneName)
    {
        GetSceneHandler<SceneHandler>(sceneName)?.OnPrevUnload();
        if (IsLoadedScene(sceneName)) Scenes.Unload(sceneName);
    }

    public T? GetSceneHandler<T>(string sceneName) where T : SceneHandler => (T?)_sceneHandlerDict.GetValueOrDefault(sceneName);
    public Scene? GetSceneByName(string sceneName) => Scenes.Get(sceneName);
    public bool IsLoadedScene(string name) => Scenes.IsLoaded(name);

    private void OnSceneLoaded(Scene scene)
    {
        var root = scene.RootObjects.SingleOrDefault(root => root.Tag == SceneHandler.RootTag);
        if (root?.Get<SceneHandler>() is { } handler) _sceneHandlerDict[scene.Name] = handler;
    }

    private void OnSceneUnloaded(Scene scene) => _sceneHandlerDict.Remove(scene.Name);
}
