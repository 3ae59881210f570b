/*
 * Builds a stage's parts as child objects and drives its state machine. OnCreated makes the states
 * first; Initialize then creates the parts, calls Init on all of them and only then Link, and must
 * have run before a state that uses the parts is entered. From then on OnFrame updates the current
 * state, and SetState switches to another. Destruction disposes the parts in the order in which
 * they were made.
 */
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

/// <summary>Runs one stage: owns its parts and its states, and is how the parts reach one another.</summary>
public sealed class DInGameController : Component
{
    /// <summary>
    /// Keyed by exact class. One instance per class serves the whole stage, so whatever a state
    /// keeps in its fields outlasts its exit.
    /// </summary>
    private readonly Dictionary<Type, DInGameState> _statesDict = [];
    private readonly DStateMachine _stateMachine = new();
    private readonly List<IInGameComponent> _inGameComponents = [];

    [Wired] private DInGameUIManager? _inGameUI;

    public DFactorManager FactorManager { get; private set; } = null!;
    public DGameManager GameManager { get; private set; } = null!;
    public DBoardManager BoardManager { get; private set; } = null!;
    public DSkillSystem SkillSystem { get; private set; } = null!;
    public DInGameEventManager EventManager { get; private set; } = null!;
    public DInGameUIManager? InGameUI => _inGameUI;
    public DInputBaseDetector? InputDetector { get; private set; }
    public MessageBroker MessageBroker { get; } = new();
    public List<IInGameTimer> Timers { get; } = [];

    public bool LockUserInput { get; set; } = true;
    public Enum_Direction InputDirection { get; private set; } = Enum_Direction.None;
    public bool IsPause { get; private set; }
    /// <summary>What happens when the time is up.</summary>
    public Action? EndConditionTimeAction { get; set; }

    protected override void OnCreated()
    {
        foreach (var state in (DInGameState[])[new DInGameState_Init(), new DInGameState_Idle(), new DInGameState_Reaction(), new DInGameState_Skill(), new DInGameState_Spawn(), new DInGameState_LastBonus(), new DInGameState_GameOver()])
        {
            // This only stores the controller in the state, so it does no harm that the parts
            // don't exist yet.
            state.Initialize(this);
            _statesDict.Add(state.GetType(), state);
        }
    }

    /// <summary>Makes all parts. The stage can be started when it has ended.</summary>
    public IEnumerator<Wait> Initialize()
    {
        InputDetector = new GameObject("InputDetector", Transform).Add<DInputDetector>();
        FactorManager = InitComponent<DFactorManager>();
        GameManager = InitComponent<DGameManager>();
        BoardManager = InitComponent<DBoardManager>();
        SkillSystem = InitComponent<DSkillSystem>();
        EventManager = InitComponent<DInGameEventManager>();
        // The part properties are all set by now, so an Init can reach any other part, but only
        // those made earlier have been initialised: GameManager's Init can count on FactorManager,
        // not on BoardManager.
        foreach (var component in _inGameComponents) component.Init(this);
        foreach (var component in _inGameComponents) component.Link(this);
        yield return Wait.Frame;
    }

    private T InitComponent<T>() where T : Component, IInGameComponent, new()
    {
        // The object is named after the class without its first letter: DBoardManager becomes
        // "BoardManager".
        var component = new GameObject(typeof(T).Name[1..], Transform).Add<T>();
        _inGameComponents.Add(component);
        return component;
    }

    protected override void OnFrame() => _stateMachine.Update();

    protected override void OnDestroyed()
    {
        foreach (var component in _inGameComponents) component.Dispose();
    }

    /// <summary>
    /// Throws when the class isn't among the states made in OnCreated.
    /// </summary>
    public void SetState<T>() where T : DInGameState => _stateMachine.SetState(_statesDict[typeof(T)]);
    public bool IsCurrState<T>() where T : DInGameState => _stateMachine.CurrState is T;
    public DInGameState? GetCurrState() => _stateMachine.CurrState as DInGameState;
    public DInGameState? GetPrevState() => _stateMachine.PrevState as DInGameState;

    public void SetEnableInput(bool enable)
    {
        InputDetector?.SetEnableInput(enable);
        InputDetector?.ResetInput();
    }

    /// <summary>
    /// -1 means no swipe, and is also the answer while there is no detector yet.
    /// </summary>
    public int DetectInputDirection() => InputDetector?.DetectInputDirection() ?? -1;
    public void SetInputDirect(Enum_Direction direction) => InputDirection = direction;

    public void ResetInput()
    {
        InputDirection = Enum_Direction.None;
        InputDetector?.ResetInput();
    }

    public void AddTimer(IInGameTimer timer) => Timers.Add(timer);

    /// <summary>
    /// Sets the flag and tells the registered timers, but OnFrame goes on, so a state that should
    /// stand still has to check IsPause itself.
    /// </summary>
    public void Pause()
    {
        IsPause = true;
        foreach (var timer in Timers) timer.Pause();
    }

    public void Resume()
    {
        IsPause = false;
        foreach (var timer in Timers) timer.Resume();
    }

    public void PublishInGameFigure(IInGameFigure figure) => MessageBroker.Publish(figure);

    public void ReservePlayGuide() { }
    public void PlayGuideImmediate() { }
    public void StopGuide() { }
    public void StopAndReservePlayGuide() { }
    public bool IsPlayingGuide() => false;
}
