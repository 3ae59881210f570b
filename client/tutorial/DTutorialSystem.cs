using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Runs one graph at a time: the phases of a new player's first minutes, and later the guides to single features. This file has the
/// graphs and the overlay; the others run the phases and control the practice stage.
/// </summary>
public sealed partial class DTutorialSystem : DSingleton<DTutorialSystem>, IRestartable
{
    /// <summary>The sorting order of the overlay's dim. Highlighted objects are lifted above it.</summary>
    public const int TutorialOrder = 3000;

    [Wired] private DTutorialSystemUI? _tutorialUI;

    private readonly Dictionary<string, TutorialStateGraph> _graphs = [];
    private readonly List<RegisterTutorial> _registerTutorials = [];
    private TutorialStateGraph? _curTutorial;
    private string _curTutorialName = "";

    /// <summary>Called once, when the running tutorial ends.</summary>
    public Action? onComplete { get; set; }
    public DTutorialNodeAttribute? NodeAttribute { get; private set; }
    public DLobbyController? LobbyController { get; private set; }
    public TutorialBaseNode? CurrentNode => _curTutorial?.Current;
    public DTutorialSystemUI Overlay => _tutorialUI!;
    public GameObject Dim => Overlay.Dim;
    public GameObject Finger => Overlay.Finger;

    /// <summary>The phases that the server still expects; null until it has sent them.</summary>
    public static NecessaryTutorialInfo? Remaining => User.RPNecessaryTutorialInfo.CurrentValue;

    protected override void OnCreated()
    {
        Initialized();
        GameObject.Persist();
        DPopupYesOrNo.OnTutorial = () => DTutorialPopup.Address.Open();
        _tutorialUI ??= Resources.Load<GameObject>("Prefabs/TutorialSystemUI")!.Instantiate().Get<DTutorialSystemUI>();
    }

    /// <summary>Every scene looks for this name, and makes a second system if it isn't there.</summary>
    public void Initialized() => GameObject.Name = "TutorialSystem";
    public void InitLobby(DLobbyController controller) => LobbyController = controller;

    public bool IsTutorialPlay() => _curTutorial != null;
    public void LoadStep(int step) => LoadTurtorial($"TutorialStep{step}");

    /// <summary>Replaces a running graph without finishing it: <see cref="onComplete"/> stays for the new one.</summary>
    public TutorialStateGraph LoadTurtorial(string resourceName, DTutorialNodeAttribute? attribute = null)
    {
        // The replaced graph's page may lie under other popups by now; the new graph opens its own, in front.
        if (_curTutorial != null) DTutorialPopup.Address.Active?.Close();
        Release();
        NodeAttribute = attribute ?? NodeAttribute;
        var graph = GraphOf(resourceName);
        (_curTutorial, _curTutorialName) = (graph, resourceName);
        graph.InitializeTutorial();
        return graph;
    }

    // A missing graph becomes an empty one, which finishes in the next frame.
    private TutorialStateGraph GraphOf(string name)
    {
        if (_graphs.TryGetValue(name, out var known)) return known;
        var made = Resources.Load<GameObject>($"Tutorial/{name}")?.Instantiate(Transform) ?? new GameObject(name, Transform);
        return _graphs[name] = made.GetOrAdd<TutorialStateGraph>();
    }

    // The first update is not part of LoadTurtorial, because callers add to onComplete after that call.
    protected override void OnFrame()
    {
        if (_curTutorial is { Current: null }) FinishTutorial();
        else _curTutorial?.UpdateTutorial(Clock.Delta);
    }

    public void MoveNextStep() => _curTutorial?.MoveNext();
    public void MovePrevStep() => _curTutorial?.MovePrev();
    public void MoveSubNextStep() => _curTutorial?.MoveSubNext();
    public void MoveStepFirst() => _curTutorial?.MoveStepFirst();

    /// <summary>Advances the guide of this name, if it is running.</summary>
    public void CheckTutorialFinish(string resourceName)
    {
        if (_curTutorialName == resourceName) MoveNextStep();
    }

    public void FinishTutorial()
    {
        Release();
        NodeAttribute = null;
        if (_curTutorial == null) return;
        var waiting = onComplete;
        (_curTutorial, _curTutorialName, onComplete) = (null, "", null);   // first: a callback may load the next graph
        waiting?.Invoke();
    }

    public void OnRestart()
    {
        onComplete = null;   // it belongs to a scene that is about to be unloaded
        FinishTutorial();
        _registerTutorials.Clear();
        IsOptionPopup = false;
    }

    private void Release()
    {
        StopRoutines();
        if (_curTutorial == null) return;
        CurrentNode?.Release();
        Overlay.HideAll();
    }

    /// <summary>Defers a guide until <see cref="CheckLoadTutorial"/> is called with its type.</summary>
    public void RegisterTutorial(EDRegisterTutorial registerType, string tutorial)
    {
        if (!_registerTutorials.Exists(entry => entry.tutorial == tutorial)) _registerTutorials.Add(new(registerType, tutorial));
    }

    /// <summary>Begins the first deferred guide of this type; false if there is none.</summary>
    public bool CheckLoadTutorial(EDRegisterTutorial registerType)
    {
        if (_registerTutorials.Find(entry => entry.registerType == registerType) is not { } first)
            return false;
        _registerTutorials.Remove(first);
        LoadTurtorial(first.tutorial);
        return true;
    }

    public void SetMainCamera(Camera? camera) => Overlay.SetMainCamera(camera);
    public void SetBlindKeep(bool active) => Overlay.SetBlindKeep(active);
    public void SetInputProtect(bool active) => Overlay.SetInputProtect(active);
    public void SetToolTip(bool active, string stringKey = "") => Overlay.SetToolTip(active, stringKey);
    public void SetInGameResultText(bool active, string stringKey = "") => Overlay.SetInGameResultText(active, stringKey);
    public void SetFingerEffect(float x, float y, float z, int order) => Overlay.SetFingerEffect(x, y, z, order);

    public void SetFingerActive(bool active, EDTutorialArrowDirect direct = EDTutorialArrowDirect.Top,
        string aniName = DTutorialSystemUI.Press) => Overlay.SetFingerActive(active, direct, aniName);

    /// <summary>Shows the finger and keeps it at the target, even if that moves or the window is resized.</summary>
    public void PointAt(Transform target, EDTutorialArrowDirect direct = EDTutorialArrowDirect.Top,
        string aniName = DTutorialSystemUI.Press, Vector3? offset = null)
    {
        SetFingerActive(true, direct, aniName);
        Overlay.Follow(target, offset ?? DTutorialSystemUI.BelowMiddle);
    }
}
