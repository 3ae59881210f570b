/*
 * Runs the lobby's buttons. InitButtons joins them to their handlers and sets their captions; the
 * simpler handlers play a click and open a popup. Equipping the toy in the middle first plays an
 * animation under a lock and then sends a request, while the Play button asks the server before
 * the booster popup opens. The Refresh methods and SetQuestMarkActive fit the buttons to the
 * dioramas and the equipped toy, and must be called again when those change.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

public sealed partial class DLobbyUIManager
{
    /// <summary>
    /// The first state is the turn of the key, played when a toy is being equipped. The two idle
    /// states are its resting poses, idle_1 for an equipped toy and idle_0 for another.
    /// </summary>
    private const string CHARACTER_CHANGE_BTN_ANI_ON = "Lobby_MyToySet", CHARACTER_CHANGE_BTN_ANI_ON_IDLE = "Lobby_MyToySet_idle_1",
        CHARACTER_CHANGE_BTN_ANI_OFF_IDLE = "Lobby_MyToySet_idle_0";
    private const float ToastSeconds = 0.5f;

    [Wired] private Button _eventButton = null!, _mailBoxButton = null!, _playButton = null!, _characterButton = null!;
    [Wired] private Button _gachaButton = null!, _characterChangeBtn = null!, _missionButton = null!;
    [Wired] private Button _prevDioramaButton = null!, _nextDioramaButton = null!;
    [Wired] private Button _leftQuestMarkButton = null!, _rightQuestMarkButton = null!;
    [Wired] private DTextLabelController _eventBtnText = null!, _mailBtnText = null!, _playBtnText = null!, _gachaBtnText = null!;
    [Wired] private DTextLabelController _charChangeBtnText = null!;

    // The equip button is a wind-up key. Its caption is a child of the key, and is rotated back to stay level.
    [Wired] private Animator _characterChangeBtnAni = null!;
    /// <summary>
    /// Switched on only while the key turns, to keep the caption level; at rest the caption gets
    /// one of the two fixed angles below.
    /// </summary>
    [Wired] private DStayHorizontalityUI _characterChangeTextStayHorizonUI = null!;
    [Wired] private Vector3 _noEquipBtnTextRotation = new(0, 0, -0.15f), _equipBtnTextRotation = new(0, 0, 77.5f);

    /// <summary>
    /// Null when no diorama stands in the middle, so users of it must handle that case.
    /// </summary>
    private int? CenterCharacterId => LobbyBackground.CenterDioramaView()?.CharacterID;

    /// <summary>
    /// Meant to run once for each lobby UI, because a second run would add the listeners again.
    /// </summary>
    private void InitButtons()
    {
        _eventButton.OnClickAddListener(OnClickEventButton);
        _mailBoxButton.OnClickAddListener(OnClickMailBoxButton);
        _characterButton.OnClickAddListener(OnClickCharacterButton);
        _characterChangeBtn.OnClickAddListener(OnClickCharacterChangeButton);
        _missionButton.OnClickAddListener(OnClickMissionButton);
        _playButton.OnClickAddListener(OnClickPlayButton);
        _gachaButton.OnClickAddListener(OnClickGachaButton);
        // The first argument is the direction, 1 for the previous page and -1 for the next. The
        // lambdas read LobbyBackground at the click, not while the buttons are being set up.
        _prevDioramaButton.OnClickAddListener(() => LobbyBackground.MoveDioramaPage(1, 1));
        _nextDioramaButton.OnClickAddListener(() => LobbyBackground.MoveDioramaPage(-1, 1));
        _leftQuestMarkButton.OnClickAddListener(() => LobbyBackground.OnClickLeftQuestMark());
        _rightQuestMarkButton.OnClickAddListener(() => LobbyBackground.OnClickRightQuestMark());

        _charChangeBtnText.text = StringDescriptor.GetString("Lobby_Common_Button_LobbyToySet");
        _mailBtnText.text = StringDescriptor.GetString("All_MailBox_Button");
        _eventBtnText.text = StringDescriptor.GetString("All_Gacha_Words_GachaEvent");
        _gachaBtnText.text = StringDescriptor.GetString("Lobby_Button_Gacha");
        _playBtnText.text = StringDescriptor.GetString("Lobby_Button_Play");
    }

    public void SetQuestMarkActive(bool left, bool right)
    {
        _leftQuestMarkButton.GameObject.SetActive(left);
        _rightQuestMarkButton.GameObject.SetActive(right);
    }

    public void RefreshDioramaMoveButtons()
    {
        // With one diorama or none there is no other page, so both buttons are hidden.
        bool canPage = LobbyBackground.DioramaViews.Count > 1;
        _prevDioramaButton.GameObject.SetActive(canPage);
        _nextDioramaButton.GameObject.SetActive(canPage);
    }

    public void RefreshCharacterChangeBtn()
    {
        // Without a diorama in the middle the id is null and matches no toy's id, so the key rests
        // in its unequipped pose.
        bool isEquipped = CenterCharacterId == User.EquippedCharacterId;
        _characterChangeBtnAni.Play(isEquipped ? CHARACTER_CHANGE_BTN_ANI_ON_IDLE : CHARACTER_CHANGE_BTN_ANI_OFF_IDLE);
        // Each angle belongs to one resting pose of the key, so pose and angle must change
        // together or the caption ends up tilted.
        _characterChangeTextStayHorizonUI.Transform.LocalAngles = isEquipped ? _equipBtnTextRotation : _noEquipBtnTextRotation;
    }

    private static void PlayClick() => DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);

    public void OnClickMailBoxButton()
    {
        PlayClick();
        DMailBoxPopup.Address.Open();
    }

    public void OnClickEventButton()
    {
        PlayClick();
        DEventPopup.Address.Open();
    }

    public void OnClickMissionButton()
    {
        PlayClick();
        // The click is heard in either case, but the popup opens only while the plate shows a
        // mission and not the toy's name.
        if (_lobbyQuestInfoUI.IsActiveQuestInfo) DMissionPopup.Address.Open();
    }

    public void OnClickCharacterButton()
    {
        PlayClick();
        DCharacterManagementPopup.Enter();
    }

    public void OnClickGachaButton()
    {
        PlayClick();
        DGachaPopup.Enter();
    }

    public void OnClickCharacterChangeButton()
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_Mount");
        // With no toy in the middle the click ends here, after its sound.
        if (CenterCharacterId is not { } characterId) return;
        // A toy that is already equipped needs neither the animation nor a request, so only the
        // toast appears.
        if (characterId == User.EquippedCharacterId) ShowToast("Manage_Characters_Toast_IsSet");
        else StartRoutine(Equip(characterId));
    }

    // The toy is fixed at the click, because the lock blocks buttons but not swipes.
    private IEnumerator<Wait> Equip(int characterId)
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        // Held for the animation alone. The release stands in finally because a lock left behind
        // by a failure would keep the buttons blocked; the request is sent after it.
        locks.SetLock(LOCK_TYPE.WILD_CARD);
        try
        {
            _characterChangeTextStayHorizonUI.SetActive(true);
            yield return Wait.For(_characterChangeBtnAni.Play(CHARACTER_CHANGE_BTN_ANI_ON));
        }
        finally { locks.ReleaseLock(LOCK_TYPE.WILD_CARD); }
        _characterChangeTextStayHorizonUI.SetActive(false);
        // Checked a second time because the equipped toy may have changed while the animation ran,
        // and then no request is needed.
        if (characterId == User.EquippedCharacterId) ShowToast("Manage_Characters_Toast_IsSet");
        else NetworkHandler.RequestEquipCharacter(_ => ShowToast("Manage_Characters_Toast_Change"), OnRefused, characterId);

        // By now the key has already turned to its equipped pose, so a refusal has to bring it
        // back in line with the toy that is really equipped. The lobby may be gone when the answer
        // comes; the refresh is then skipped, but the error is still reported.
        void OnRefused(DResponse response)
        {
            this.Alive()?.RefreshCharacterChangeBtn();
            DFriendsPopup.OnErrorForFriend(response);
        }
    }

    private static void ShowToast(string key) => PopupManager.OpenToastMsg(StringDescriptor.GetString(key), duration: ToastSeconds);

    public void OnClickPlayButton()
    {
        PlayClick();
        // The popup opens only when the server agrees, since its answer is what the popup is
        // opened with.
        NetworkHandler.RequestEnterBoosterPopup(OpenBoosterPopup, OnErrorBoosterPopup);
    }

    /// <summary>Opens the booster popup without a click, for example after the equipped toy has changed.</summary>
    public void RequestBoosterPopup() => NetworkHandler.RequestEnterBoosterPopup(OpenBoosterPopup, null);

    private static void OpenBoosterPopup(DResponse response) => DBoosterPopup.Address.Open(response);

    private void OnErrorBoosterPopup(DResponse response)
    {
        bool isFinished = response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED;
        // The message is parsed whatever the error code is, and the null check below covers one
        // that holds no finished event.
        var finished = DNetworkClient.ParseErrorMessage<DFinishedEvent>(response.ErrorMessage);
        // Either sign hides the collect note: the error code, or a message that names the collect
        // event. If only the message names it, the note goes away but the player gets the general
        // error popup, because the popup is chosen by the code alone.
        if (isFinished || finished?.eventType == VORNA_ENUM_Event.MISSION_COLLECT_ITEM) _collectEventUI.GameObject.SetActive(false);
        if (isFinished)
            PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Common_Title_Alert"),
                StringDescriptor.GetString("Event_CollectEvent_Desc_EventEndPopUp"));
        else
            PopupManager.OpenErrorPopup(response);
    }
}
