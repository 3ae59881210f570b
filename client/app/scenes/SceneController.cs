using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Single replaces all loaded scenes, Additive keeps them.</summary>
public enum Enum_LoadSceneMode { Single, Additive }

/// <summary>Loads the game's scenes and runs their handlers' preparation steps. It must exist before the first scene is loaded.</summary>
public sealed class SceneController : DSingleton<SceneController>, IRestartable
{
    private readonly Dictionary<string, SceneHandler> _sceneHandlerDict = [];

    /// <summary>Publishes each scene's handler when the scene is ready, and messages for popups that open and close.</summary>
    public MessageBroker SceneMessageBroker { get; } = new();

    /// <summary>The scene that was last loaded asynchronously; null if there hasn't been one.</summary>
    public string? PrevSceneName { get; set; }

    /// <summary>The player chose to retry a failed download, so it needs no second confirmation.</summary>
    public bool IsRetryConnect { get; set; }

    /// <summary>The handler of the active scene.</summary>
    public SceneHandler? CurrSceneHandler => GetSceneHandler<SceneHandler>(Scenes.Active.Name);

    protected override void OnCreated()
    {
        Scenes.Loaded += OnSceneLoaded;
        Scenes.Unloaded += OnSceneUnloaded;
        SceneMessageBroker.Receive<SceneHandler?>().Subscribe(_ => App.UpdateState());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Loaded -= OnSceneLoaded;
        Scenes.Unloaded -= OnSceneUnloaded;
    }

    public void OnRestart() => StopRoutines();

    /// <summary>Switches to the scene in the next frame, without running its handler's steps.</summary>
    public void LoadSceneImmediately(string sceneName)
    {
        Scenes.Load(sceneName);
        SceneMessageBroker.Publish(GetSceneHandler<SceneHandler>(sceneName));
    }

    public void LoadSceneAsync(string sceneName, Enum_LoadSceneMode mode, Action? onCompleted = null) =>
        StartRoutine(DoLoadScene(sceneName, mode, null, onCompleted));

    /// <summary>Loads a loading scene, which in turn loads the target scene and calls back.</summary>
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
    /// Runs the handler's steps, except the server request, for a scene that the game was started in. Does nothing once any scene has
    /// been loaded asynchronously.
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

    /// <summary>The scene is unloaded in the next frame.</summary>
    public void UnloadScene(string sceneName)
    {
        GetSceneHandler<SceneHandler>(sceneName)?.OnPrevUnload();
        if (IsLoadedScene(sceneName)) Scenes.Unload(sceneName);
    }

    public T? GetSceneHandler<T>(string sceneName) where T : SceneHandler => (T?)_sceneHandlerDict.GetValueOrDefault(sceneName);
    public bool IsLoadedScene(string name) => Scenes.IsLoaded(name);

    private void OnSceneLoaded(Scene scene)
    {
        var root = scene.RootObjects.SingleOrDefault(root => root.Tag == SceneHandler.RootTag);
        if (root?.Get<SceneHandler>() is { } handler) _sceneHandlerDict[scene.Name] = handler;
    }

    private void OnSceneUnloaded(Scene scene) => _sceneHandlerDict.Remove(scene.Name);

    // Agreed names that nothing uses at present.
    public Scene? GetSceneByName(string sceneName) => Scenes.Get(sceneName);
}
