using System.Numerics;
using Quartzfen;
using R3;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// The application. It owns the systems that live as long as the game, and keeps the server's latest notification of each type until
/// the lobby shows it.
/// </summary>
public sealed class DApplicationVorna : DSingleton<DApplicationVorna>
{
    /// <summary>The size for which the interface is laid out.</summary>
    public static readonly Vector2 ReferenceResolution = new(640, 1136);
    public const int DefaultOrthoSize = 7;

    public static float DefaultAspect => ReferenceResolution.X / ReferenceResolution.Y;
    public static float CameraOrthoFactor => DefaultAspect * DefaultOrthoSize;

    private readonly List<IVornaComponent> _components = [];
    private readonly Dictionary<Type, IServerMessage> _notificationStorage = [];
    private readonly CompositeDisposable _subscriptions = [];

    /// <summary>The lobby has not yet shown its notices since the start, the last reset or the new day.</summary>
    public bool IsFirstEnterLobby { get; set; } = true;

    /// <summary>The scene that <see cref="ResetApp"/> loads. Tools that run without the SDK set their own.</summary>
    public string RestartScene { get; set; } = VornaSceneName.CorpLogo;
    public DDailyActionProcessor DailyActionProcessor { get; private set; } = null!;
    /// <summary>The stage to start next.</summary>
    public DInGameConfigure? InGameConfigure { get; set; }
    public VornaState State { get; } = new();
    public VornaStayLocation StayLocation => State.StayLocation;
    public bool IsOffline => !Device.IsNetworkReachable;
    public int NotifyCount => _notificationStorage.Count;

    /// <summary>The child system of that class or interface; null during shutdown.</summary>
    public static T At<T>() where T : class => Instance?.Component<T>()!;

    public T? Component<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    protected override void OnCreated()
    {
        InitializeOrvuLogger();
        CreateChild<DLocalStorage>();
        CreateChild<DAndroidBackKeyControlSystem>();
        CreateChild<DTextureCache>();
        CreateChild<DUIEventLockSystem>();
        CreateChild<DDioramaStageInfoCache>();
        CreateChild<DDioramaThumbnailManager>();
        CreateChild<DSnapShotManager>();
        CreateChild<DHeartControlSystem>();
        CreateChild<DMissionControlSystem>();
        CreateChild<DMailControlSystem>();
        CreateChild<DFriendsControlSystem>();
        CreateChild<DFriendRankingControlSystem>();
        CreateChild<DBuffControlSystem>();
        CreateChild<DHighScoreControlSystem>();
        CreateChild<DCompanyMissionControlSystem>();
        CreateChild<DEventControlSystem>();
        CreateChild<DTutorialControlSystem>();
        CreateChild<DStoreReviewController>();
        CreateChild<DAppNotificationController>();
        foreach (var component in _components) component.Init();

        DailyActionProcessor = new DDailyActionProcessor();
        DMATServiceProxy.Instance.StartActivity();
        DNetworkClient.ObservableNotificationStream.Subscribe(PutMessageToStorage).AddTo(_subscriptions);
        Resources.Load<GameObject>("Prefabs/UI/CommonUI_Canvas")?.Instantiate().Persist();
        DCommonUI.Instance.SetActiveTopUI(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _subscriptions.Dispose();
        DailyActionProcessor?.Dispose();
    }

    private void CreateChild<T>() where T : Component, IVornaComponent, new() =>
        _components.Add(new GameObject(typeof(T).Name[1..], Transform).Add<T>());

    public void PutMessageToStorage(IServerMessage notify) => _notificationStorage[notify.GetType()] = notify;
    public bool HasNotify<T>() where T : class, IServerMessage => _notificationStorage.ContainsKey(typeof(T));
    public T? PopNotify<T>() where T : class, IServerMessage => _notificationStorage.Remove(typeof(T), out var notify) ? (T)notify : null;
    public void ClearNotificationStorage() => _notificationStorage.Clear();

    public void UpdateState() => State.UpdateState();

    /// <summary>A press becomes a drag after half a centimetre.</summary>
    public void SetEventSystemDragThreshold()
    {
        if (PointerInput.Current is { } input) input.DragThreshold = (int)(Device.UnitsPerInch * 0.5f / 2.54f);
    }

    public void CheckStoreReview()
    {
        if (PopNotify<StoreReviewNotify>() != null) At<DStoreReviewController>().InvokeStoreReview();
    }

    /// <summary>Has the lobby show its pending notifications if an order has been completed.</summary>
    public void ForceExecuteAllByCompleteCompanyMission()
    {
        if (HasNotify<CompleteCompanyMissionNotify>()) NetworkClient.ReqForceExecuteMessageAll();
    }

    /// <summary>Leaves for the stage that the server has granted.</summary>
    public void PlayStage(DResponse response) => PlayStage(new DInGameConfigure_PlayStage(response));

    public void PlayStage(DInGameConfigure stage)
    {
        DailyActionProcessor.IsStageStarting = true;
        InGameConfigure = stage;
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Game, VornaSceneName.Loading);
    }

    /// <summary>Discards all downloaded content and restarts the game.</summary>
    public void RequestDeleteAllCacheFiles()
    {
        DAssetBundleManager.Instance.ResetBundleCache();
        ResetApp();
    }

    /// <summary>Starts the game again from its first scene.</summary>
    public void ResetApp()
    {
        PopupManager.ForgetRetries();
        PopupManager.CloseAllPopup();   // without their callbacks
        PopupManager.ClearPopupManager();
        DCommonUI.Instance.SetActiveTopUI(false);
        DTopMostUI.Instance.CloseAll();
        DSoundPlayer.StopBGM(1);
        foreach (var component in Find.All<IRestartable>(inactive: true)) component.OnRestart();
        ResourceSystem.ForceUnloadAll();
        SceneController.Instance.LoadSceneImmediately(RestartScene);
        State.Restart();
        ClearNotificationStorage();
        IsFirstEnterLobby = true;
    }

    public void Quit()
    {
        DMATServiceProxy.Instance.StopActivity();
        Publisher.Dispose();
        NativePluginProxy.Instance.AppTerminate();
    }

    /// <summary>The engine's log messages, in the frame loop.</summary>
    public static Observable<LogCallback> LogCallbackAsObservable() =>
        Observable.FromEvent<LogEntry>(handler => Log.WrittenOnMain += handler, handler => Log.WrittenOnMain -= handler)
        .Select(entry => new LogCallback(entry.Text, entry.Stack, entry.Kind));

    public readonly record struct LogCallback(string Condition, string StackTrace, LogKind LogType);

    public static bool IsError(LogKind logType) => logType is LogKind.Error or LogKind.Assert or LogKind.Exception;

    // Reports errors to the publisher while the network and the service are available.
    private void InitializeOrvuLogger() => LogCallbackAsObservable().Subscribe(entry =>
    {
        if (!IsError(entry.LogType) || IsOffline) return;
        try
        {
            if (DQuibServiceController.ProxyEnabled)
                DQuibServiceProxy.Instance.SendOrvuLog(entry.LogType, entry.LogType.ToString(), entry.Condition, entry.StackTrace);
        }
        catch (Exception error)
        {
            Log.Warning("An error can't be reported: " + error.Message);   // logging an error here would loop forever
        }
    }).AddTo(_subscriptions);

    // Agreed names that nothing uses at present.
    public const float DefaultFixedTimeStep = 0.02f, MaximumAllowedTimeStep = 0.333333f;

    public void AttachFrameCanvas()
    {
        if (Resources.Load<GameObject>("Prefabs/Etc/FrameCanvas")?.Instantiate(Transform).Get<FrameCanvas>() is { } canvas)
            _components.Add(canvas);
    }

    public string GetRuntimePlatform() => Device.Platform;
}
