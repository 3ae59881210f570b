/*
 * Runs the collection popup: a list of toys, and above it the selected toy or its home. Enter asks
 * the server and opens the popup, SetupNetworkMessage takes over the wanted toy and view, and
 * PopupStart subscribes to the list and the player's data before it makes the first selection. A
 * selection goes to the list box and comes back as an event to OnSelect, which fills the titles
 * and both panels. Toys left behind gather in _cachedCharacter until their homes' assets are
 * unloaded. Equipping changes the list only after the server has agreed.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The player's toys. The list below selects one; that toy or its home is shown above.</summary>
public sealed class DCharacterManagementPopup : DPopupBase
{
    public static readonly PopupAddress<DCharacterManagementPopup> Address = new("CharacterManagement/CharacterManagementPopup");

    public enum CharacterManageViewMode { Character, ToyHouse }

    /// <summary>Which toy to select first, and in which view.</summary>
    public sealed class CharacterManageOpenInfo : ICustomMessage
    {
        /// <summary>
        /// Null leaves the choice to PopupStart.
        /// </summary>
        public Character? InitCharacter { get; set; }
        public CharacterManageViewMode ViewMode { get; set; }
    }

    [Wired] private DCharacterInvenListBox _characterListBox = null!;
    [Wired] private DCharacterInfoPanel _characterInfoPanel = null!;
    [Wired] private DDioramaInfoPanel _dioramaInfoPanel = null!;
    [Wired] private Label _title = null!, _subTitle = null!;
    [Wired] private Button _backBtn = null!, _myToySetBtn = null!, _viewGachaBtn = null!, _viewElementBtn = null!, _collectionBtn = null!;
    [Wired] private Button _viewToyHouseBtn = null!, _viewCharacterBtn = null!;
    [Wired] private GameObject _myToySetBtn_disabled = null!, _stepUpNotiIconHolder = null!, _gachaEventInfo = null!;
    [Wired] private Transform _smokeEffectHolder = null!;

    /// <summary>Toys that were selected earlier. Their homes' assets are unloaded at the next page change or close.</summary>
    private readonly Dictionary<int, DCharacterDescriptor> _cachedCharacter = [];
    private readonly HeldEffects _effects = new();
    private CharacterManageViewMode _viewMode;

    /// <summary>
    /// Good for one opening: PopupStart sets it back to null, so the next opening does not jump to
    /// the same toy.
    /// </summary>
    public Character? InitFocusCharacter { get; set; }
    /// <summary>
    /// PopupStart copies it to ViewMode and resets it to Character in a single tuple assignment,
    /// which reads the old value before writing.
    /// </summary>
    public CharacterManageViewMode InitViewMode { get; set; }
    public int SelectedCharacterId => _characterListBox.SelectedCharacterId;
    public int EquipCharacterId => User.EquippedCharacterId;

    /// <summary>
    /// Setting it also switches the panels, so change the view through it and not through the
    /// field. A value outside the enum is stored but leaves the panels as they were.
    /// </summary>
    public CharacterManageViewMode ViewMode
    {
        get => _viewMode;
        set
        {
            _viewMode = value;
            if (!Enum.IsDefined(value)) return;
            SetActiveCharacterInfoPanel(value == CharacterManageViewMode.Character);
        }
    }

    /// <summary>Opens the popup once the server has answered.</summary>
    public static void Enter(CharacterManageOpenInfo? openInfo = null) => NetworkHandler.RequestEnterCharacterInven(response =>
    {
        // The open info travels inside the response, where SetupNetworkMessage reads it back.
        response.customMessage = openInfo;
        Address.Open(response);
    }, null);

    public override bool IsCompacted() => true;

    protected override void OnAwake()
    {
        _backBtn.OnClickAddListener(Close);
        _myToySetBtn.OnClickAddListener(OnClickSetMyToy);
        _viewGachaBtn.OnClickAddListener(OnClickGacha);
        _viewElementBtn.OnClickAddListener(OnClickElements);
        _collectionBtn.OnClickAddListener(() => DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK));
        _viewToyHouseBtn.OnClickAddListener(() => ChangeView(CharacterManageViewMode.ToyHouse));
        _viewCharacterBtn.OnClickAddListener(() => ChangeView(CharacterManageViewMode.Character));
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // A response without open info leaves both settings as they are. This has to run before
        // PopupStart, which uses them up.
        if (response?.customMessage is CharacterManageOpenInfo info)
            (InitFocusCharacter, InitViewMode) = (info.InitCharacter, info.ViewMode);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _compositeDisposable.Clear();   // it may be open already
        _characterListBox.RegistPopup(this);
        // Keeps the panel five above the popup: order 100 puts it at 105.
        _characterInfoPanel.SetSortingOrder(order + 5);
        _characterListBox.Initialize();
        (ViewMode, InitViewMode) = (InitViewMode, CharacterManageViewMode.Character);

        // Subscribed before the first Focus below, because that selection must reach OnSelect to
        // fill the panels.
        _characterListBox.OnSelectCharacterAsObservable().Subscribe(OnSelect).AddTo(_compositeDisposable);
        _characterListBox.OnChangePageAsObservable().Subscribe(_ => ReleaseDioramaResources()).AddTo(_compositeDisposable);
        // The comparison is polled every frame, so the button follows both a new selection and a
        // newly equipped toy without either having to report it.
        Observable.EveryValueChanged(this, popup => popup.SelectedCharacterId != popup.EquipCharacterId)
            .Subscribe(ShowCanBeSet).AddTo(_compositeDisposable);
        SceneController.Instance.SceneMessageBroker.Receive<DoCharacterGachaInShop>()
            .Subscribe(_ => RefreshCharacterList()).AddTo(_compositeDisposable);
        User.RPEventInfo.Subscribe(events => _gachaEventInfo.SetActive(events.isGachaEvent)).AddTo(_compositeDisposable);
        // A reactive property hands over its current value on subscribing, so OnCharactersChanged
        // already runs once here, ahead of the first selection.
        User.RPCharacterInfo.Subscribe(_ => OnCharactersChanged()).AddTo(_compositeDisposable);

        var toys = User.RPCharacterInfo.CurrentValue;
        // The requested toy comes first, then the equipped one, then the first in the list's sort
        // order. If there is none of these, nothing is selected.
        if ((InitFocusCharacter ?? toys.equippedCharacter ?? _characterListBox.SortFunc().FirstOrDefault()) is { } first) Focus(first.id);
        InitFocusCharacter = null;
        StartRoutine(AfterPopupStart());
    }

    public void RefreshCharacterList()
    {
        _characterListBox.RefreshCharacterList();
        _characterListBox.FocusSelectCharacter();
    }

    public void SetLockRefresh(bool lockRefresh) => _characterInfoPanel.SetLockRefresh(lockRefresh);
    public void SetLevelUpMark(bool active) => _characterInfoPanel.SetLevelUpMark(active);

    /// <summary>
    /// A failed response has no result to show, so it only lifts the refresh lock; otherwise the
    /// panel would stay locked.
    /// </summary>
    public void ShowCharacterExpResult(DResponse response)
    {
        if (response.HasError) SetLockRefresh(false);
        else _characterInfoPanel.ShowCharacterExpResult(response);
    }

    public void ShowSkillExpResult(DResponse response)
    {
        if (response.HasError) SetLockRefresh(false);
        else _characterInfoPanel.ShowSkillExpResult(response);
    }

    /// <summary>Shows the toy or its home, and the tab button that switches to the other.</summary>
    public void SetActiveCharacterInfoPanel(bool active)
    {
        _characterInfoPanel.GameObject.SetActive(active);
        _dioramaInfoPanel.GameObject.SetActive(!active);
        _viewToyHouseBtn.GameObject.SetActive(active);
        _viewCharacterBtn.GameObject.SetActive(!active);
    }

    private void Focus(int characterId)
    {
        _characterListBox.SelectCharacter(characterId);
        _characterListBox.FocusCharacter(characterId);
    }

    private void OnCharactersChanged()
    {
        if (!IsActive) return;   // its scene is being unloaded
        // Looked up again by id, because the panel may still hold the toy's data from before the
        // change.
        if (_characterInfoPanel.CurrentCharacter is { } shown) RefreshCharacterInfo(shown.id);
        RefreshCharacterList();
    }

    private void OnSelect(int characterId)
    {
        // Read before the refresh, while the panel still holds the previous toy. Selecting the
        // same toy again ends here.
        var shown = _characterInfoPanel.CurrentCharacter;
        if (shown?.id == characterId) return;
        RefreshCharacterInfo(characterId);
        if (shown != null) _cachedCharacter[shown.id] = GameData.CharacterDescriptorManager.Get(shown.id);
        // A toy that is selected again must keep its assets. Selecting 3, 7 and then 3 again
        // leaves only 7 waiting to be unloaded.
        _cachedCharacter.Remove(characterId);
    }

    private void RefreshCharacterInfo(int characterId)
    {
        // An id the player does not own leaves the titles and panels unchanged.
        if (User.GetCharacter(characterId) is not { } character) return;
        var row = GameData.CharacterDescriptorManager.Get(characterId);
        DUIUtil.BindText(_title, row.NameKey);
        DUIUtil.BindText(_subTitle, row.ThemeKey);
        _characterInfoPanel.FillInfo(character, true);
        _dioramaInfoPanel.FillInfo(character);
        _stepUpNotiIconHolder.SetActive(character.IsAvailableStepUp());
    }

    private void ShowCanBeSet(bool canBeSet)
    {
        _myToySetBtn.GameObject.SetActive(canBeSet);
        _myToySetBtn_disabled.SetActive(!canBeSet);
    }

    private void ChangeView(CharacterManageViewMode mode)
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_Change");
        ViewMode = mode;
        // The panels have already switched at this point; the smoke only plays over the change.
        StartRoutine(ViewToyHouseDirection(null));
    }

    private IEnumerator<Wait> ViewToyHouseDirection(Action? finish)
    {
        var smoke = _effects.Play("Effect_MyToys_Change", _smokeEffectHolder, CanvasSortingOrder + 10);
        // The negated pattern also holds for null, so the wait ends at once if no effect could be
        // played.
        yield return Wait.Until(() => smoke is not { IsFinished: false, IsActive: true });
        finish?.Invoke();
    }

    private void OnClickSetMyToy()
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_Mount");
        // The button is hidden for the equipped toy, but only from the next polled frame on, so a
        // quick second click can still arrive here.
        if (SelectedCharacterId == EquipCharacterId)
            PopupManager.OpenToastMsg(StringDescriptor.GetString("Manage_Characters_Toast_IsSet"), duration: 0.5f);
        else
            NetworkHandler.RequestEquipCharacter(SelectedCharacterId, OnEquipped);
    }

    private void OnEquipped(DResponse response)
    {
        // An answer without the equip message counts as a failure: the error is shown and the list
        // keeps its present toy.
        if (response.GetResponseMessage<EquipCharacter>() is not { } equipped)
        {
            PopupManager.OpenErrorPopup(response);
            return;
        }
        _characterListBox.EquiCharacter(equipped.characterId);
        PopupManager.OpenToastMsg(StringDescriptor.GetString("Manage_Characters_Toast_Change"));
        // Passes the change on to listeners elsewhere in the scene, after the popup's own list has
        // been updated.
        SceneController.Instance.SceneMessageBroker.Publish(equipped);
    }

    private static void OnClickGacha()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DGachaPopup.Enter();
    }

    private static void OnClickElements()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestDioramaInven(response => DDioramaElementPopup.Address.Open(response), DFriendsPopup.OnErrorForFriend);
    }

    // One tutorial at most: if both are due, the ticket tutorial waits for the next opening.
    private IEnumerator<Wait> AfterPopupStart()
    {
        yield return Wait.Frame;
        if (App.HasNotify<DioramaStepUpTutorialNotify>()) DioramaStepUpTutorial();
        else CharacterExpTicketTutorial();
    }

    private void DioramaStepUpTutorial()
    {
        if (App.PopNotify<DioramaStepUpTutorialNotify>() is { } notify)
            BeginTutorial("TutorialToyHouseStepUp", notify.characterId);
    }

    private void CharacterExpTicketTutorial()
    {
        if (App.PopNotify<CharacterExpTicketTutorialNotify>() is { } notify)
            BeginTutorial("TutorialLevelUpTicket", notify.characterId);
    }

    private void BeginTutorial(string name, int characterId)
    {
        // The popup may have opened on another toy or on the home view, so both are set before the
        // tutorial loads.
        Focus(characterId);
        ViewMode = CharacterManageViewMode.Character;
        TutorialSystem.LoadTurtorial(name);
    }

    /// <summary>
    /// The toy on show is not in the dictionary, since OnSelect takes it out, so turning pages
    /// leaves its home loaded.
    /// </summary>
    private void ReleaseDioramaResources()
    {
        foreach (var toy in _cachedCharacter.Values) ResourceSystem?.UnloadDioramaResource(toy);
        _cachedCharacter.Clear();
    }

    public override void OnClose()
    {
        base.OnClose();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
    }

    public override void OnForceHide()
    {
        // A smoke routine that is still waiting ends here without calling its finish action.
        StopRoutines();
        _effects.ReturnAll();
    }

    public override void Dispose()
    {
        base.Dispose();
        // Called directly so that routines and effects end even if the popup was not force-hidden
        // before.
        OnForceHide();
        _characterInfoPanel.Dispose();
        _dioramaInfoPanel.Dispose();
        ReleaseDioramaResources();
    }

    // Agreed names that nothing uses at present.
    public void OnSelectionChangeStartEvent() => DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
}
