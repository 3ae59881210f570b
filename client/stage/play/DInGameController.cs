using Vorna.Engine;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna;

/// <summary>Runs one stage. It owns the stage's components and states, and gives them access to each other.</summary>
public sealed partial class DInGameController : Component, IRestartable
{
    // Warmed up behind the loading screen.
    private static readonly Dictionary<string, int> PreLoadEffectCountDict = new() { [DEffectSymbolsInGameCommon.FeverLoop] = 1 };
    // prefixes of cue names
    private static readonly string[] PreLoadCues = ["SFX_Ingame_", "SFX_UI_Ingame_", "SFX_UI_Btn_Ingame_", "SFX_Skill_"];

    private readonly DInGameState[] _inGameStates =
    [
        new DInGameState_Init(), new DInGameState_Idle(), new DInGameState_Reaction(), new DInGameState_Skill(),
        new DInGameState_Spawn(), new DInGameState_LastBonus(), new DInGameState_GameOver(), new DInGameState_Edit()
    ];
    private readonly Dictionary<Type, DInGameState> _statesDict = [];
    private readonly DStateMachine _stateMachine = new();
    private readonly List<IInGameComponent> _inGameComponents = [];

    [Wired] private DInGameUIManager? _inGameUI;
    [Wired] private DSkillSceneSystem? _skillSceneSystem;

    private bool _isPaused, _isCutIn;

    /// <summary>Blocks input and skills while the board has no toy machine.</summary>
    public bool ChangeDusty = true;

    public DFactorManager FactorManager { get; private set; } = null!;
    public DGameManager GameManager { get; private set; } = null!;
    public DBoardManager BoardManager { get; private set; } = null!;
    public DSkillSystem SkillSystem { get; private set; } = null!;
    public DInGameGuideSystem InGameGuideSystem { get; private set; } = null!;
    public DInGameEventManager EventManager { get; private set; } = null!;
    /// <summary>Null when a board runs without the stage's UI.</summary>
    public DInGameUIManager? InGameUI => _inGameUI;
    public DSkillSceneSystem? SkillSceneSystem => _skillSceneSystem;
    public DInputBaseDetector? InputDetector { get; private set; }

    public MessageBroker MessageBroker { get; } = new();
    public DInGameFigureManager_Log InGameLog { get; }
    public DInGameFigureManager_MissionState MissionState { get; }
    public DIngameFigureManager_StageState StageState { get; }
    public DInGameFigureManager_StageCharacterStateList CharacterStageState { get; }
    public DInGameFigureManager_ExpPopup ExpPopupFigureManager { get; }

    public List<IInGameTimer> Timers { get; } = [];
    /// <summary>Blocks swipes, but not skills.</summary>
    public bool LockUserInput { get; set; } = true;
    /// <summary>The direction of the swipe being animated; None if a skill is moving the board.</summary>
    public Enum_Direction InputDirection { get; private set; } = Enum_Direction.None;
    public bool IsPause => _isPaused || _isCutIn;

    public static DInGameData InGameData => DDataManager.Instance.InGameData;

    public DInGameController()
    {
        foreach (var state in _inGameStates)
        {
            state.Initialize(this);
            _statesDict.Add(state.GetType(), state);
        }
        var figures = new DFigurePublisher<IInGameFigure>(MessageBroker);
        InGameLog = new(figures);
        MissionState = new(figures);
        StageState = new(figures);
        CharacterStageState = new(figures);
        ExpPopupFigureManager = new(figures);
    }

    /// <summary>Creates and warms up all components. The stage can start once this has ended.</summary>
    public IEnumerator<Wait> Initialize()
    {
        InputDetector = new GameObject("InputDetector", Transform).Add<DInputDetector>();
        FactorManager = InitComponent<DFactorManager>();
        GameManager = InitComponent<DGameManager>();
        BoardManager = InitComponent<DBoardManager>();
        SkillSystem = InitComponent<DSkillSystem>();
        InGameGuideSystem = InitComponent<DInGameGuideSystem>();
        EventManager = InitComponent<DInGameEventManager>();
        if (_inGameUI.Alive() is { } ui) _inGameComponents.Add(ui);
        if (_skillSceneSystem.Alive() is { } scenes) _inGameComponents.Add(scenes);
        foreach (var component in _inGameComponents) component.Init(this);
        foreach (var component in _inGameComponents) component.Link(this);

        var skill = InGameData.EquippedCharacterInfo?.SkillDescriptor;
        if (_skillSceneSystem.Alive() != null && skill != null)
            yield return Wait.For(_skillSceneSystem!.DoLoadData(skill.BundleName, skill.Scene));
        LockUserInput = true;
        if (_inGameUI != null) DApplicationVorna.At<DAndroidBackKeyControlSystem>().SetIngameController(this);
        NetworkClient.StageProgress = GetProgress;
        yield return Wait.For(PreLoadResources(skill));
    }

    private T InitComponent<T>() where T : Component, IInGameComponent, new()
    {
        var component = new GameObject(typeof(T).Name[1..], Transform).Add<T>();
        _inGameComponents.Add(component);
        return component;
    }

    // Shows everything once that would stutter on first use, and fills the board's path caches.
    private IEnumerator<Wait> PreLoadResources(DSkillDescriptor? skill)
    {
        foreach (string start in PreLoadCues) Sound.Prepare(start);
        yield return Wait.For(ResourceSystem.TextResource.LoadAllAsync(EDAssetBundle.CommonSkillInfo));
        if (skill is { ExistRange: true }) SkillSystem.ImportSkillInfoData(skill);
        var effects = new List<DEffectEmitter>();
        foreach (var (name, count) in PreLoadEffectCountDict)
        {
            for (int i = 0; i < count; i++)
                if (DEffectSystem.Instance.RentRenewal(EDAssetBundle.InGameCommonEffect, name, default, 500) is { } effect)
                    effects.Add(effect);
            if (effects.Count > 0) effects[^1].PlayEffectEmitter(false, null);
        }
        var block = BoardManager.ActorManager.Rent<DNormalBlockActor>();
        var toyMachine = BoardManager.ActorManager.Rent<DDustyBlockActor>();
        (toyMachine?.Model as DDustyBlockModel)?.ShowInnerCount(true);
        InGameUI?.ActiveComboUI(this);
        yield return Wait.Frame;
        foreach (var effect in effects) DEffectSystem.Instance.Return(effect);
        if (block != null) BoardManager.ActorManager.Return(block);
        if (toyMachine != null) BoardManager.ActorManager.Return(toyMachine);
        InGameUI?.InactiveComboUI();

        foreach (var field in BoardManager.BoardFields)
            for (var direction = Enum_Direction.Left; direction < Enum_Direction.Count; direction++)
                for (int size = 1; size <= 2; size++) BoardManager.BlockCoach.LogicalSweepTest(field.GetCoord(), size, direction);
    }

    protected override void OnFrame() => _stateMachine.Update();

    protected override void OnDestroyed()
    {
        foreach (var component in _inGameComponents) component.Dispose();
        if (_inGameUI != null) DApplicationVorna.At<DAndroidBackKeyControlSystem>()?.SetIngameController(null);
        if (NetworkClient is { } client && client.StageProgress == GetProgress) client.StageProgress = null;
        if (DDataManager.Instance is not { } data) return;
        // The tables' selectors outlive the stage and would keep its last board.
        foreach (var row in data.GameData.BlockDescriptorManager.BlockColorSelectionDescriptorManager.Values())
            row.ColorSelector.Initialize(null!, 0);
    }

    // It exists until the end of the frame, and mustn't open its pause popup again.
    public void OnRestart() => LockUserInput = true;

    private (VORNA_ST_StageState State, VORNA_ST_StageScore Score) GetProgress() =>
        (StageState.Get(), GameManager.GetCurrentStageScore());

    public void SetState<T>() where T : DInGameState => _stateMachine.SetState(_statesDict[typeof(T)]);
    public bool IsCurrState<T>() where T : DInGameState => _stateMachine.CurrState is T;
    public DInGameState? GetCurrState() => _stateMachine.CurrState as DInGameState;
    public DInGameState? GetPrevState() => _stateMachine.PrevState as DInGameState;

    public void SetEnableInput(bool enable)
    {
        InputDetector?.SetEnableInput(enable);
        InputDetector?.ResetInput();
    }

    public bool GetEnableInput() => InputDetector?.GetEnableInput() == true;
    public int DetectInputDirection() => InputDetector?.DetectInputDirection() ?? -1;
    public void SetInputDirect(Enum_Direction direction) => InputDirection = direction;

    public void ResetInput()
    {
        InputDirection = Enum_Direction.None;
        InputDetector?.ResetInput();
    }

    /// <summary>Whether a swipe would be accepted now.</summary>
    public bool IsEnableTouch() =>
        IsCurrState<DInGameState_Idle>() && BoardManager.IsCheckAllBlockState<DBlockState_Idle>() && GetEnableInput();

    public void AddTimer(IInGameTimer timer) => Timers.Add(timer);

    public void Pause()
    {
        _isPaused = true;
        UpdateTimers();
    }

    public void Resume()
    {
        _isPaused = false;
        UpdateTimers();
    }

    /// <summary>A cut-in and the player can both pause the stage; it resumes when neither does.</summary>
    public void PauseForCutIn(bool isCutIn)
    {
        _isCutIn = isCutIn;
        UpdateTimers();
    }

    private void UpdateTimers()
    {
        foreach (var timer in Timers)
            if (IsPause) timer.Pause();
            else timer.Resume();
        if (InGameData.IsDetermineContinue) HoldFeverAndBelt();
    }

    // After the time is up, a last trick is still played, while these two keep their state for a possible continue.
    private void HoldFeverAndBelt()
    {
        Pause<DFeverSystem>();
        Pause<DInGameConveyorBelt>();
    }

    /// <summary>Pauses only the timers of exactly that class.</summary>
    public void Pause<T>() where T : IInGameTimer
    {
        foreach (var timer in Timers)
            if (timer.GetType() == typeof(T)) timer.Pause();
    }

    public void Resume<T>() where T : IInGameTimer
    {
        foreach (var timer in Timers)
            if (timer.GetType() == typeof(T)) timer.Resume();
    }

    /// <summary>Adds to the stage's statistics, from which all reports to the server are made.</summary>
    public void PublishInGameFigure(IInGameFigure figure) => MessageBroker.Publish(figure);
}
