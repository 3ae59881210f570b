/*
 * Ties the parts of the stage's UI to one controller and acts as their common front. OnCreated
 * fills the text pools, Init stores the controller, and Link sets up the parts, the character
 * slots and the side, after which pausing is allowed. Skin changes go through ChangeSkin to Wear,
 * which switches both image sets and passes the skin on to the parts. PauseInGame serves the focus
 * check of each frame as well as OnPaused, and closing its popup resumes play.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The UI around the board during a stage. It sets up its parts, switches their skins and sides, and pauses the stage.</summary>
public sealed partial class DInGameUIManager : Component, IInGameComponent, IInGameUISideComponent
{
    /// <summary>One set of background images.</summary>
    [Wired]
    public sealed class DInGameUISkin
    {
        /// <summary>
        /// Kept apart from each other because the skill skin combines the background of one set
        /// with the button image of the other.
        /// </summary>
        [Wired] internal RectTransform _background = null!, _skillBtnImg = null!;
        [Wired] private Image _bgWall = null!;

        public Image BgWall => _bgWall;

        public void SetActive(bool active)
        {
            _background.GameObject.SetActive(active);
            _skillBtnImg.GameObject.SetActive(active);
        }
    }

    [Wired] private DInGameUISkin _defaultSkin = new(), _feverSkin = new();
    [Wired] private DFeverUI _feverUI = null!;
    [Wired] private DInGameTimeBoardUI _timeBoard = null!;
    [Wired] private DInGameScoreBoardUI _scoreBoard = null!;
    [Wired] private DInGamePhaseEffectDisplayer _phaseEffectDisplayer = null!;
    [Wired] private DInGameCollectEventUI _collectEventUI = null!;
    [Wired] private DInGameToastMsg _toastMsg = null!;
    [Wired] private GameObject _gameOverBackground = null!, _toyKingUIObject = null!, _toyKingTextObject = null!;
    [Wired] private GameObject? _skillSceneTopFrame, _skillSceneBottomFrame;

    public DInGameLastBonusUIManager LastBonusUIManager = null!;
    public DInGameConveyorBelt ConveyerBelt = null!;
    public DInGameSkillButton SkillButton = null!;
    public DInGameCountdown Countdown = null!;
    /// <summary>The stage's characters, the player's own first.</summary>
    public List<DCharacterSlot> NpcSlots = [];
    /// <summary>Covers the board and the skill button while nothing may be pressed.</summary>
    public GameObject FieldBlind = null!;
    public RectTransform SkillButtonPanel = null!, ComboWidgetPlace = null!, ComboScorePlace = null!;

    /// <summary>
    /// Adding a component doesn't move it; it takes its side at the next ToggleSideMode.
    /// </summary>
    private readonly List<IInGameUISideComponent> _sideComponents = [];
    /// <summary>
    /// The panel's place for the left side, from which both sides are worked out.
    /// </summary>
    private Vector3 _skillButtonPanelLocalPos;
    /// <summary>
    /// False until Link has set up the parts. It is tested first wherever a pause is considered, so
    /// that the controller isn't used before it is there.
    /// </summary>
    private bool _canPause;
    private Action? _onOptionClose;

    public DInGameController InGameController { get; private set; } = null!;
    public DInGameStartDirection StartDirection { get; private set; } = null!;
    public DInGameTimeBoardUI TimeBoard => _timeBoard;
    public DFeverUI FeverUI => _feverUI;
    public DInGameCollectEventUI CollectEventUI => _collectEventUI;
    /// <summary>
    /// Built at first use, with one entry for each value of the enum. ChangeSkin looks its action
    /// up here, so a replaced entry takes effect.
    /// </summary>
    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    protected override void OnCreated() => InitUIPool();

    public void Init(DInGameController controller)
    {
        InGameController = controller;
        Countdown.GameObject.SetActive(true);
        FieldBlind.SetActive(false);
    }

    public void Link(DInGameController controller)
    {
        StartDirection = Get<DInGameStartDirection>()!;
        // The belt comes before the fever UI, so that it receives the first fever event.
        IInGameUIComponent[] parts =
        [
            SkillButton, ConveyerBelt, StartDirection, _timeBoard, _timeBoard.TimeGear, _scoreBoard,
            _phaseEffectDisplayer, _feverUI, LastBonusUIManager, _collectEventUI
        ];
        // Two passes, so that every part has been through Init before the first Link, and a part
        // may rely on the others there.
        foreach (var part in parts) part.Init(controller);
        foreach (var part in parts) part.Link(controller);
        // Has to follow the Link pass, because seating the waiting characters uses the references
        // that the start direction gets in it.
        InitSlots(controller);
        _canPause = true;
        AddSideComponent(this);
        // Must be read before the first toggle, which may mirror the panel.
        _skillButtonPanelLocalPos = SkillButtonPanel.LocalPosition;
        // Applies the player's saved side to this manager and to whatever has been registered so
        // far.
        ToggleSideMode(DOptionData.SkillButtonSide);
        SetActivePauseButton(false);
        InitCollectEvent(controller.EventManager.GetEvent<DInGameEvent_CollectItem>());
    }

    public void Dispose() { }

    private void InitCollectEvent(DInGameEvent_CollectItem? collectEvent)
    {
        // Without the event its UI stays hidden and the walls keep their usual sprites.
        _collectEventUI.GameObject.SetActive(collectEvent != null);
        if (collectEvent == null) return;
        _collectEventUI.OnUI(collectEvent);
        // Both walls are dressed now, so a later skin change only has to switch objects on and
        // off.
        DCollectEventUtil.SetSprite(_defaultSkin.BgWall, collectEvent.BundleName, "Bg_InGame_CollectEvent_Wall_001", false);
        DCollectEventUtil.SetSprite(_feverSkin.BgWall, collectEvent.BundleName, "Bg_InGame_CollectEvent_Wall_Fever_003", false);
    }

    private void InitSlots(DInGameController controller)
    {
        var characters = controller.GameManager.CharacterInfos;
        // With fewer than two characters there is nobody besides the player's own, so the slots
        // are left as they are.
        if (characters.Count < 2) return;
        // Slots and characters are paired by index and the surplus of either is left out: 3 slots
        // and 5 characters give 3 pairs.
        for (int i = 0; i < Math.Min(NpcSlots.Count, characters.Count); i++)
        {
            NpcSlots[i].Initialize(controller.FactorManager.FeverSystem, characters[i]);
            characters[i].Slot = NpcSlots[i];
        }
        // Comes after the loop, because the seating reads the Slot that the loop has assigned.
        if (controller.GameManager.DustyRotationQueue.Count > 0) StartDirection.PutAppearNPC();
    }

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    private void Wear(InGameUISkin skin)
    {
        // Normal shows only the default set and Fever only the fever set. Skill passes both tests,
        // so both sets are on until the block below takes parts away.
        _defaultSkin.SetActive(skin != InGameUISkin.Fever);
        _feverSkin.SetActive(skin != InGameUISkin.Normal);
        if (skin == InGameUISkin.Skill)
        {
            (InGameController.FactorManager.IsFever() ? _defaultSkin : _feverSkin)._background.GameObject.SetActive(false);
            // The skill skin thus keeps the fever set's button image in either case, while its
            // background is the fever one during fever and the default one otherwise.
            _defaultSkin._skillBtnImg.GameObject.SetActive(false);
        }
        _feverUI.ChangeSkin(skin);
        _timeBoard.ChangeSkin(skin);
        _scoreBoard.ChangeSkin(skin);
        _collectEventUI.ChangeSkin(skin);
    }

    public void AddSideComponent(IInGameUISideComponent component) => _sideComponents.Add(component);

    /// <summary>Moves all side-dependent parts to the given side.</summary>
    public void ToggleSideMode(Enum_Direction direction)
    {
        foreach (var component in _sideComponents) component.ToggleSide(direction);
    }

    public void ToggleSide(Enum_Direction direction)
    {
        // Starts from the saved place and not from the current one, so repeated calls with the
        // same side don't flip the panel back and forth.
        SkillButtonPanel.LocalPosition = Mirrored(_skillButtonPanelLocalPos, direction);
        SkillButton.SetCharacterImageFlipX(direction);
    }

    /// <summary>
    /// Negates X for any direction but Left: a place at X 120 stays there for Left and goes to -120
    /// for Right. Y and Z are kept.
    /// </summary>
    internal static Vector3 Mirrored(Vector3 place, Enum_Direction direction) =>
        direction == Enum_Direction.Left ? place : place with { X = -place.X };

    /// <summary>Pauses the stage and opens the pause popup, unless something uninterruptible is in progress.</summary>
    public void PauseInGame()
    {
        var controller = InGameController;
        // Locked input also covers the start sequence, which unlocks it at its end. A missing
        // configuration doesn't forbid pausing; only one with CanPause false does.
        if (!_canPause || controller.LockUserInput || controller.IsCurrState<DInGameState_LastBonus>()
            || controller.IsCurrState<DInGameState_GameOver>()
            || App.InGameConfigure is { CanPause: false }) return;
        // The popup may still be open from when the window was minimised.
        if (DInGameOptionPopup.Address.IsOpen) return;
        controller.Pause();
        controller.StopGuide();
        NetworkHandler.RequestPauseStage();
        // Made at the first pause and reused. It undoes the two steps above, and it holds the
        // controller of that first pause, so the manager must keep the same one.
        _onOptionClose ??= () =>
        {
            controller.Resume();
            controller.ReservePlayGuide();
        };
        if (DInGameOptionPopup.Address.Open(onClose: _onOptionClose) is { } popup)
            popup.SetInGameController(controller);
    }

    // Pauses when the window loses the focus. This is retried every frame, because the countdown and skills can't be paused.
    protected override void OnFrame()
    {
        // The skill state is tested only here, not in PauseInGame. While the window stays
        // unfocused the calls go on, and the open popup is what makes the later ones return early.
        if (_canPause && (!Input.HasFocus || DTopMostUI.Instance.IsActiveAppQuitUI())
            && !InGameController.IsCurrState<DInGameState_Skill>())
            PauseInGame();
    }

    protected override void OnPaused(bool paused)
    {
        // Nothing is opened while the loop is ending. Otherwise the checks in PauseInGame decide.
        if (!Loop.IsEnding) PauseInGame();
    }

    public void SetActivePauseButton(bool active) => _scoreBoard.SetActivePauseButton(active);
    public void SetPauseButton(bool enable) => _scoreBoard.SetEnablePauseButton(enable);
    public void UpdateCoin() => _scoreBoard.UpdateCoin();
    public void SetToastMsg(string msg) => _toastMsg.SetContents(msg, 1.5f);

    // Agreed names that nothing uses at present.
    public DInGameUISkin DefaultSkin => _defaultSkin;
    public DInGameUISkin FeverSkin => _feverSkin;

    public void SetActiveSkillSceneFrame(bool isActive)
    {
        // The frames are optional, but they are used only as a pair: if one is missing, the other
        // isn't switched either.
        if (_skillSceneTopFrame == null || _skillSceneBottomFrame == null) return;
        _skillSceneTopFrame.SetActive(isActive);
        _skillSceneBottomFrame.SetActive(isActive);
    }

    /// <summary>Reloads the scene.</summary>
    public void GotoGame()
    {
        ScreenFade.Fade(Color.Black, 1, 0, 0.8f);
        SceneController.Instance.LoadSceneImmediately(VornaSceneName.Game);
    }
}
