/*
 * Lets the player change settings that take effect at once but are stored when the popup closes.
 * OnAwake wires the controls once, while PopupStart reloads them from the current settings,
 * registers the storing and asks the server for the message state. Both server answers about
 * messages end in OnMessageState, which redraws that button. The remaining buttons open boards or
 * other popups, or ask for confirmation before they act.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The player's settings, with buttons for the account, the publisher's boards and the tutorial.</summary>
public sealed class DOptionPopup : DPopupBase
{
    public static readonly PopupAddress<DOptionPopup> Address = new("Option/OptionPopup");

    private const float LoneButtonWidth = 368, UnavailableAlpha = 0.45f;

    [Wired] private Slider _sfxSlider = null!, _bgmSlider = null!;
    [Wired] private DSlideOnOffUI _pushSwitch = null!;
    [Wired] private Button _notifyBtn = null!, _eventBtn = null!, _helpBtn = null!, _tutorialBtn = null!, _languageBtn = null!;
    [Wired] private Button _quibMessageBtn = null!, _clearResourceBtn = null!, _moneyInfoBtn = null!;
    [Wired] private Button _quibLoginBtn = null!, _closeBtn = null!;
    [Wired] private Label _quibMessageText = null!, _quibLoginText = null!, _closeText = null!, _versionText = null!, _rewardAmount = null!;
    [Wired] private Image _quibMessageImage = null!, _rewardIcon = null!;
    [Wired] private GameObject _migrationReward = null!;
    /// <summary>
    /// The message label's colour as designed, from which both off looks are made.
    /// </summary>
    private Color _plainTextColor;
    /// <summary>
    /// The server's last word on messages. It is false until the first answer, so the button starts
    /// as off.
    /// </summary>
    private bool _isQuibMessageOn;

    private static bool IsGuest => Publisher.GetCurrLoginType() == VORNA_ENUM_Login.GUEST;
    private static bool HasMessenger => DQuibServiceProxy.Instance.GetProviderId() == AuthProvider.AuthProviderQUIB;
    /// <summary>
    /// Right means on. The switch's setup, its refresh and its callback all rely on this mapping.
    /// </summary>
    private static Enum_Direction PushSide => OptionData.IsPushOn ? Enum_Direction.Right : Enum_Direction.Left;

    protected override void OnAwake()
    {
        // Dragging passes false as the second argument; StoreSettings passes true with the final
        // volume on closing.
        _sfxSlider.Changed += volume => DSoundPlayer.SetSFXVolume(volume, false);
        _bgmSlider.Changed += volume => DSoundPlayer.SetBGMVolume(volume, false);
        Wire(_notifyBtn, OnClickNotify);
        Wire(_eventBtn, OnClickEvent);
        Wire(_helpBtn, OnClickHelp);
        Wire(_tutorialBtn, OnClickTutorial);
        Wire(_languageBtn, OnClickLanguage);
        Wire(_quibMessageBtn, OnClickQuibMessageOption);
        Wire(_clearResourceBtn, OnClickClearResource);
        Wire(_moneyInfoBtn, OnClickMoneyInfo);
        Wire(_quibLoginBtn, OnClickQuibLogin);
        // Not wired through Wire, which would add the OK sound to a cancel.
        _closeBtn.OnClickAddListener(OnClickClose);

        _pushSwitch.ModeText.text = StringDescriptor.GetString("All_Option_Words_PushAlert");
        _pushSwitch.Init(OnDirectedPushOnOff, PushSide,
            StringDescriptor.GetCommonString(COMMON_STRING_KEY.OFF)!, StringDescriptor.GetCommonString(COMMON_STRING_KEY.ON)!);
        _closeText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _versionText.Text = StringDescriptor.GetString("All_Option_Desc_Version", VersionInfo.ServiceVersion);
        // Must be read before the first UpdateQuibMessageOnOff, which overwrites the label's
        // colour.
        _plainTextColor = _quibMessageText.Color;
        _moneyInfoBtn.GameObject.SetActive(OptionData.GetServiceCountryCode() == "JP");
        // With the country code JP both buttons show and this one keeps its width. Elsewhere the
        // money button is hidden and this one is set to 368.
        if (!_moneyInfoBtn.GameObject.ActiveSelf) ((RectTransform)_clearResourceBtn.Transform).Width = LoneButtonWidth;
        _clearResourceBtn.GameObject.SetActive(Device.Platform == "Android");

        // Plays the sound before the action, so the handlers wired here needn't play it
        // themselves.
        static void Wire(Button button, Action action) => button.OnClickAddListener(() =>
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
            action();
        });
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _sfxSlider.SetSilently(DSoundPlayer.GetSFXVolume());
        _bgmSlider.SetSilently(DSoundPlayer.GetBGMVolume());
        _pushSwitch.SetSlideModeUI(PushSide);
        _compositeDisposable.Add(Disposable.Create(StoreSettings));   // on any close, since a language change restarts the game

        _migrationReward.SetActive(IsGuest);
        _quibLoginText.Text = StringDescriptor.GetString(IsGuest ? "All_Option_Button_QuibLogin" : "All_Option_Button_QuibLogout");
        // Only guests are offered the reward for linking an account, so it is looked up for them
        // alone.
        if (IsGuest)
        {
            var reward = GameData.GlobalDescriptorManager.MigrationRewardInfo();
            DUIUtil.SetRewardIcon(_rewardIcon, reward);
            _rewardAmount.Text = DUIUtil.GetRewardAmount(reward);
        }

        // Draws the last known state now, so the button is right for the login even before the
        // answer.
        UpdateQuibMessageOnOff();
        NetworkHandler.RequestEnterOptionLobby(response =>
            OnMessageState(response.GetResponseMessage<EnterOptionLobby>()!.isBlockedQuibMessage));
    }

    public void UpdateQuibMessageOnOff()
    {
        bool isOn = _isQuibMessageOn && HasMessenger;
        _quibMessageText.Text = StringDescriptor.GetString(isOn ? "All_Option_Button_QuibMessageOn" : "All_Option_Button_QuibMessageOff");
        // There are three looks: white with an outline when on, the plain colour when off, and the
        // plain colour at 0.45 alpha when the login has no messenger.
        var offColor = HasMessenger ? _plainTextColor : _plainTextColor with { A = UnavailableAlpha };
        (_quibMessageText.Color, _quibMessageText.OutlineWidth) = isOn ? (Color.White, 0.1f) : (offColor, 0);
        _quibMessageImage.Sprite = DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI,
            isOn ? "Btn_Com_XSmall_Bluegreen_001" : "Btn_Com_XSmall_Bluegreen_Off_001");
    }

    public void OnDirectedPushOnOff(Enum_Direction direction)
    {
        if (direction == PushSide) return;   // called while the switch is being set up
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Changes the setting in memory only; StoreSettings saves it on closing.
        OptionData.IsPushOn = direction == Enum_Direction.Right;
    }

    public void OnClickQuibMessageOption()
    {
        // Without the messenger a tap makes its sound, but no request is sent.
        if (!HasMessenger) return;
        // The server does the switching, and the button follows the state in its answer instead of
        // flipping locally.
        NetworkHandler.RequestToggleBlockedQuibMessage(response =>
            OnMessageState(response.GetResponseMessage<ToggleBlockedQuibMessage>()!.isBlockedQuibMessage));
    }

    public void OnClickNotify() => Publisher.ShowNoticeBoard();
    public void OnClickHelp() => Publisher.ShowHelpBoard();
    public void OnClickEvent() => DEventBannerPopup.Address.Open();
    public void OnClickLanguage() => DLanguagePopup.Address.Open()?.SetConfirmStyle(true);
    public void OnClickMoneyInfo() => DMoneyInfoPopup.Address.Open();

    public void OnClickClearResource() =>
        Confirm("All_Common_Title_Guide", "All_Option_Popup_ResourceReset", App.RequestDeleteAllCacheFiles);

    public void OnClickTutorial()
    {
        Confirm("All_Option_Button_Tutorial", "All_Option_Desc_TutorialStart",
            () => TutorialSystem.RequestPlayPracticeTutorialStage(true));
        // Closes the options as soon as the question is open, without waiting for the player's
        // reply.
        Close();
    }

    public void OnClickQuibLogin()
    {
        // A guest goes straight to linking an account; anyone else is asked before being signed
        // out.
        if (IsGuest) Publisher.TryMigration();
        else Confirm("Lobby_Common_Title_QuibLogout", "Lobby_Common_Desc_QuibLogout", Publisher.SignOut);
    }

    public void OnClickClose() => CloseWithSoundCancel();

    private void OnMessageState(bool isBlocked)
    {
        // The server reports blocking, the reverse of what the button shows: blocked false means
        // messages on.
        _isQuibMessageOn = !isBlocked;
        if (!IsDestroyed) UpdateQuibMessageOnOff();
    }

    private static void Confirm(string titleKey, string textKey, Action onYes) => PopupManager.OpenCommonTitlePopup(
        StringDescriptor.GetString(titleKey), StringDescriptor.GetString(textKey), onYes, type: DCommonTitlePopup.E_TYPE.CONFIRM);

    /// <summary>
    /// Sets the current volumes again with true, then saves the options. It is static and touches
    /// no widget, so it doesn't depend on the popup's state while that closes.
    /// </summary>
    private static void StoreSettings()
    {
        DSoundPlayer.SetSFXVolume(DSoundPlayer.GetSFXVolume(), true);
        DSoundPlayer.SetBGMVolume(DSoundPlayer.GetBGMVolume(), true);
        DDataManager.Instance?.OptionData.SaveData();
    }
}
