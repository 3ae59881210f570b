/*
 * Lets the player change the volumes and the side of the skill button during a pause, then resume,
 * retry or go to the lobby. PopupStart loads the texts and current volumes, and
 * SetInGameController hands over the stage that Leave later locks. Resuming goes through
 * ContinueStage; the two ways out end in Leave, a retry only after the booster popup has called
 * back. The side of the button is saved whichever of the three buttons is pressed.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The pause popup: volumes, the side of the skill button, and buttons to resume, retry or return to the lobby.</summary>
public sealed class DInGameOptionPopup : DPopupBase
{
    public static readonly PopupAddress<DInGameOptionPopup> Address = new("InGame/InGameOptionPopup");

    [Wired]
    public sealed class DInGameOptionPopupCollectEventUI
    {
        [Wired] internal GameObject _panel = null!;
        [Wired] internal Image _background = null!, _missionItem = null!;
        [Wired] internal DTextLabelController _description = null!;
    }

    [Wired] private Button _yesBtn = null!, _tryAgainBtn = null!, _gotoLobbyBtn = null!;
    [Wired]
    private Label _yesBtnText = null!, _titleText = null!, _tryAgainText = null!, _gotoLobbyText = null!,
        _bgmText = null!, _sfxText = null!;
    [Wired] private Slider _sfxSlider = null!, _bgmSlider = null!;
    [Wired] private DInGameOptionPopupSideMode? _sideMode;
    /// <summary>
    /// Optional, like _sideMode: a popup without the panel skips the event notice.
    /// </summary>
    [Wired] private DInGameOptionPopupCollectEventUI? _collectEventUI;
    [Wired] private GameObject _heartSpentNote = null!, _heartsFreeNote = null!;
    private DInGameController? _controller;

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickYes);
        _tryAgainBtn.OnClickAddListener(OnClickTryAgain);
        _gotoLobbyBtn.OnClickAddListener(OnClickGotoLobby);
        SetSliders();
        // Connected after SetSliders, so loading the first values can't come back as a change. The
        // false applies the volume while the slider moves without saving it; OnClickYes passes
        // true.
        _sfxSlider.Changed += volume => DSoundPlayer.SetSFXVolume(volume, false);
        _bgmSlider.Changed += volume => DSoundPlayer.SetBGMVolume(volume, false);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        var texts = StringDescriptor;
        _yesBtnText.Text = texts.GetString("Ingame_Continue_Button_Ok");
        _titleText.Text = texts.GetString("Ingame_Option_Words_pause");
        _tryAgainText.Text = texts.GetString("Ingame_Option_Words_retry");
        _gotoLobbyText.Text = texts.GetString("Ingame_Option_Words_lobby");
        _bgmText.Text = texts.GetString("Ingame_Option_Words_bgm");
        _sfxText.Text = texts.GetString("Ingame_Option_Words_sound");
        SetSliders();
        _sideMode?.Init();
        bool areHeartsFree = User.RPHeartInfo.CurrentValue.isTimeLimitedHeart;   // as it was when the stage began
        _heartSpentNote.SetActive(!areHeartsFree);
        _heartsFreeNote.SetActive(areHeartsFree);
    }

    private void SetSliders()
    {
        _sfxSlider.SetSilently(DSoundPlayer.GetSFXVolume());
        _bgmSlider.SetSilently(DSoundPlayer.GetBGMVolume());
    }

    public void SetInGameController(DInGameController? controller)
    {
        // Null is stored too, so a controller from an earlier opening isn't kept; the side switch
        // and the event notice are then left as they are.
        _controller = controller;
        if (controller == null) return;
        _sideMode?.SetInGameController(controller);
        if (_collectEventUI != null) InitCollectEventUI(controller);
    }

    public void InitCollectEventUI(DInGameController controller)
    {
        var notice = _collectEventUI!;
        var collectEvent = controller.EventManager.GetEvent<DInGameEvent_CollectItem>();
        // Set both ways, so that a panel shown for an earlier stage goes away when this one has no
        // collect event.
        notice._panel.SetActive(collectEvent != null);
        if (collectEvent == null) return;
        DCollectEventUtil.SetSprite(notice._background, collectEvent.BundleName, "Frame_Collect_Event_Option_Message_001", false);
        DCollectEventUtil.SetSprite(notice._missionItem, collectEvent.BundleName, "Img_Collect_Event_Booster_Message_001", false);
        notice._description.text = StringDescriptor.GetString("Event_CollectEvent_Desc_IngameOption");
    }

    /// <summary>Only resuming saves the volumes.</summary>
    public void OnClickYes()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        DSoundPlayer.SetSFXVolume(_sfxSlider.Value, true);
        DSoundPlayer.SetBGMVolume(_bgmSlider.Value, true);
        _sideMode?.Save();
        ContinueStage();
    }

    public void ContinueStage()
    {
        NetworkHandler.RequestContinueStage();
        Close();
        DCommonUI.Instance.SetActiveTopUI(false);
    }

    public void OnClickTryAgain()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _sideMode?.Save();
        // This popup isn't closed here. LeaveStage or OnClickGotoLobby does that when the booster
        // popup calls back, so the stage isn't locked before then.
        NetworkHandler.RequestEnterBoosterPopup(response =>
        {
            DFeverSystem.StopMusic();
            DBoosterPopup.Address.Open(response, LeaveStage, OnClickGotoLobby);
        }, null);
    }

    private void LeaveStage() => Leave(null);

    // The old stage stays paused and locked until it is unloaded, so that its time can't run out and it can't be resumed.
    private void Leave(Action? onClose)
    {
        _controller.Alive()?.LockUserInput = true;
        // Set before Close, so that the action is in place when the popup closes. A retry passes
        // null, which also clears an earlier action.
        _onClose = onClose;
        Close();
    }

    public void OnClickGotoLobby()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _sideMode?.Save();
        NetworkHandler.RequestQuitStage();
        DFeverSystem.StopMusic();
        // The scene change is handed to Leave rather than run here, so the stage's input is locked
        // before loading can begin.
        Leave(() => SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading));
    }
}
