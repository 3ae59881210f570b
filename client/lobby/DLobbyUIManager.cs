/*
 * Connects the lobby's canvases, cameras and panels in Init, which has to run before anything that
 * reaches the background or the ranking canvas, and afterwards redraws them from subscriptions.
 * Player data and events drive the marks, the face picture and the row of homes, while popup
 * messages drive ShowCanvases. The main canvas's Enabled flag also serves as the record of whether
 * the lobby is visible. PauseStageIfHidden reads it both when a popup changes it and when another
 * home comes to the middle.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Sets up the lobby's screen and keeps it in sync with the player's data. The buttons are in the other file.</summary>
public sealed partial class DLobbyUIManager : Component
{
    [Wired] private Camera _dioramaCam = null!;
    [Wired] private Canvas _backgroundCanvas = null!, _topOrderCanvas = null!;
    [Wired] private DLobbyBackground? _lobbyBackground;
    [Wired] private DLobbyDioramaViewController _dioramaViewController = null!;
    [Wired] private DLobbyEventBannerUI _eventBannerUI = null!;
    [Wired] private DLobbyQuestInfoUI _lobbyQuestInfoUI = null!;
    [Wired] private DLobbyCollectEventUI _collectEventUI = null!;
    [Wired] private DLobbyRankingUIManager _rankingUIManager = null!;
    [Wired] private DTapGauge _tapGauge = null!;
    [Wired] private Image _mailNewMark = null!, _alertCompanyMission = null!, _characterNewMark = null!, _faceImage = null!;
    [Wired] private GameObject _gachaEventInfo = null!;
    [Wired] private Label _characterLvText = null!;

    private Canvas _mainCanvas = null!, _rankingUICanvas = null!;
    private DLobbyController _lobbyController = null!;

    /// <summary>
    /// The wired field is optional, so this can be null until InitBackground has filled it.
    /// </summary>
    public DLobbyBackground LobbyBackground => _lobbyBackground!;
    public DTapGauge TapGauge => _tapGauge;
    public bool IsActiveRankingUI => _rankingUIManager.IsActive;

    public void Init(DLobbyController lobbyController)
    {
        _lobbyController = lobbyController;
        _mainCanvas = Get<Canvas>()!;
        _mainCanvas.Camera = lobbyController.MainCamera;
        _rankingUICanvas = _rankingUIManager.Get<Canvas>()!;
        InitButtons();
        PopupManager.OnPopupClear += ClearActivePopup;
        _tapGauge.GameObject.SetActive(false);
        GameObject.SetActive(true);
        // Comes before the character subscription below, whose handler refreshes the background as
        // soon as a value arrives.
        InitBackground();
        InitRankingUIManager();
        InitEventBanner();
        User.RPCharacterInfo.Subscribe(ShowEquippedCharacter).AddTo(this);

        var messages = SceneController.Instance.SceneMessageBroker;
        // The two filters count the popups, not the messages: with two of them open, closing one
        // leaves a count of 1 and the lobby stays hidden until it reaches 0.
        messages.Receive<OccurPopupOpen>().Where(_ => PopupManager.CompactedPopupCount > 0).Subscribe(_ => ShowCanvases(false)).AddTo(this);
        messages.Receive<OccurPopupClose>().Where(_ => PopupManager.CompactedPopupCount < 1).Subscribe(_ => ShowCanvases(true)).AddTo(this);
        _faceImage.FadeTo(1, 1);
        Subscribe();
    }

    /// <summary>
    /// The other subscriptions end with this component through AddTo; this plain event has to be
    /// detached by hand, or it would go on calling a destroyed object.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (PopupManager is { } popups) popups.OnPopupClear -= ClearActivePopup;
    }

    private void InitBackground()
    {
        _lobbyBackground ??= ResourceSystem.GetGameObjectResource(EDAssetBundle.LobbyObjects, "LobbyBackground")!
            .Instantiate(_backgroundCanvas.Transform).Get<DLobbyBackground>()!;
        _dioramaViewController.Init(this);
        _dioramaViewController.RegistLobbyBackground(_lobbyBackground);
        // The observable does not repeat past values, so the handler is attached before Init
        // starts to build the row and report its middle page.
        _lobbyBackground.OnChangeDioramaView.Subscribe(view =>
        {
            _dioramaViewController.Stage = view.Stage;
            // The row has just resumed the stage of its middle home without regard to popups, so a
            // hidden lobby has to pause it again.
            PauseStageIfHidden();
        }).AddTo(this);
        // Init creates the row's root if there is none, and ShowThrough then hangs the camera
        // under it and sets the camera's mask. The line after that needs this mask, to take the
        // row's layer away from the main camera.
        _lobbyBackground.Init(this);
        _lobbyBackground.ShowThrough(_dioramaCam);
        _lobbyController.MainCamera.Mask &= ~_dioramaCam.Mask;
    }

    private void InitRankingUIManager()
    {
        _rankingUIManager.Init(this);
        if (LocalStorage.IsNoMoreViewRanking()) _rankingUIManager.PlayCloseRankingUI();
        else _rankingUIManager.PlayOpenRankingUI();
    }

    private void InitEventBanner() => _eventBannerUI.Init();

    private void Subscribe()
    {
        DApplicationVorna.At<DMailControlSystem>().NewMail.Subscribe(_mailNewMark.GameObject.SetActive).AddTo(this);
        DApplicationVorna.At<DEventControlSystem>().IsAlertEvent.Subscribe(_alertCompanyMission.GameObject.SetActive).AddTo(this);
        // The prepended 0 makes the mark right from the start instead of after the first change;
        // the number itself is dropped and the storage is asked each time.
        LocalStorage.OnChangeNewCharacterCountAsObservable().Prepend(0).Select(_ => LocalStorage.IsExistNewCharacter())
            .Subscribe(_characterNewMark.GameObject.SetActive).AddTo(this);
        User.RPEventInfo.Subscribe(ShowEvents).AddTo(this);
        DApplicationVorna.At<DMissionControlSystem>().CheckMissionComplete();
    }

    /// <summary>
    /// Runs for each new event info. An attribute of another type, or none, makes the cast null,
    /// which hides the collecting panel and ends the method before its Init.
    /// </summary>
    private void ShowEvents(EventInfo info)
    {
        _gachaEventInfo.SetActive(info.isGachaEvent);
        var collecting = info.eventAttribute as MissionCollectItemEventAttribute;
        _collectEventUI.GameObject.SetActive(collecting != null);
        if (collecting == null) return;
        _collectEventUI.Init(collecting.assetBundle);
        if (collecting.eventId != null) DApplicationVorna.At<DEventControlSystem>().AddEventId(collecting.eventId);
    }

    /// <summary>
    /// While a stage is starting the update is dropped, not postponed, so the row, face and level
    /// wait for the next character info. Without an equipped character the row is still laid out
    /// again, but the old face and level remain.
    /// </summary>
    private void ShowEquippedCharacter(CharacterInfo info)
    {
        if (App.DailyActionProcessor.IsStageStarting) return;
        LobbyBackground.RefreshLobbyDiorama();
        if (info.equippedCharacter is not { } equipped) return;
        SetThumbnailAboveWaist(equipped.id);
        SetCharacterLevel(equipped.id);
    }

    public void SetThumbnailAboveWaist(int characterID) =>
        DSpriteUtil.SetFaceThumbnail(_faceImage, GameData.CharacterDescriptorManager.Get(characterID), Enum_Direction.Left);

    public void SetCharacterLevel(int characterID)
    {
        // If no such character is found, the previous level stays on show.
        if (User.GetCharacter(characterID) is { } character) _characterLvText.Text = $"Lv.{character.curLevel}";
    }

    /// <summary>Hides the lobby behind a popup that covers it. Its objects stay active, so that their timers keep running.</summary>
    public void ShowCanvases(bool flag)
    {
        _mainCanvas.Enabled = _backgroundCanvas.Enabled = _topOrderCanvas.Enabled = _dioramaCam.Enabled = flag;
        // The ranking is switched off as a whole object, whereas the canvases and the camera above
        // are only disabled as components.
        _rankingUICanvas.GameObject.SetActive(flag);
        // Has to follow the assignment to the main canvas, whose new state it reads.
        PauseStageIfHidden();
    }

    /// <summary>
    /// The row may destroy a home whose stage is still remembered here, hence the check with Alive.
    /// </summary>
    private void PauseStageIfHidden() => _dioramaViewController.Stage.Alive()?.PauseUpdate = !_mainCanvas.Enabled;

    /// <summary>When the last popup has closed, the equipped toy's home comes back to the middle.</summary>
    public void ClearActivePopup(Type closePopupType)
    {
        // During the tutorial the row stays where it is. Otherwise a row that is still busy
        // remembers the request and moves once it has settled.
        if (!TutorialSystem.IsTutorialPlay()) MoveToDioramaView(User.EquippedCharacterId);
    }

    public void MoveToDioramaView(int characterId) => LobbyBackground.MoveToDiorama(characterId);
    public void SetEnableMoveDioramaView(bool active) => LobbyBackground.SetEnableMoving(active);
    public void ChangeQuestInfo(int characterId, ToyMission? toyMission) => _lobbyQuestInfoUI.ChangeQuestInfo(characterId, toyMission);

    // Agreed names that nothing uses at present.
    public GameObject EventBtnGobj => _eventButton.GameObject;

    /// <summary>After a second, the event button's badge pops up and then wobbles.</summary>
    public IEnumerator<Wait> DoShowMissionCompleteMark(bool isActive)
    {
        const string appear = "mission_emo", idle = "mission_emo_1";
        // A mark that is already up is left alone, so a repeated call does not restart its
        // animation.
        if (isActive && _alertCompanyMission.GameObject.ActiveSelf) yield break;
        _alertCompanyMission.GameObject.SetActive(isActive);
        yield return Wait.Seconds(1);
        var player = _alertCompanyMission.Get<ClipPlayer>()!;
        player.Rewind(idle);
        // Waits for the first clip to end, so that the second does not cut it short.
        yield return Wait.For(player.Play(appear));
        player.Play(idle);
    }
}
