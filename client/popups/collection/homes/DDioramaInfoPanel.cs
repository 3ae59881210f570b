/*
 * Shows a toy's home and keeps it current. FillInfo stores the toy, builds the animated preview
 * and subscribes to the count of the stone that the home needs; the subscription calls
 * RefreshInfo, which writes the texts. The preview is built only while the panel is active, so
 * OnEnabled catches up on a toy that was set while it was hidden. Dispose lets go of the
 * subscription, the preview and the toy, and a later FillInfo starts afresh.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A toy's home in the collection: animated in a window, with what its next step needs or what the finished one gives.</summary>
public sealed class DDioramaInfoPanel : Component
{
    public const int InfoPanelDioramaTextureSize = 512;

    [Wired] private RawImage _dioramaPreviewTarget = null!;
    [Wired] private Button _previewBtn = null!, _stepDetailBtn = null!, _stepUpBtn = null!;
    [Wired] private GameObject _stepUpDisableBtn = null!, _needStepUpLayer = null!, _maxStepLayer = null!;
    [Wired] private GameObject _levelCompleteMark = null!, _elemCompleteMark = null!;
    [Wired] private DStepGauge _stepGauge = null!;
    [Wired] private Label _stepText = null!, _levelText = null!, _elemText = null!, _buffDescription = null!;
    [Wired] private Label _stepLabel = null!, _buffTitle = null!;
    [Wired] private Image _characterIcon = null!, _elementIcon = null!, _buffIcon = null!;

    private SnapShotController? _snapShotController;
    private DDioramaStage? _currentDiorama;
    /// <summary>
    /// Null before the first FillInfo and after Dispose; refreshes and button actions are then
    /// skipped, though the buttons still play their sound.
    /// </summary>
    private Character? _cachedCharacterData;
    private IDisposable? _elementObserverDisposable;

    protected override void OnCreated()
    {
        _previewBtn.OnClickAddListener(OnClickPreview);
        _stepDetailBtn.OnClickAddListener(OnClickStepDetail);
        _stepUpBtn.OnClickAddListener(OnClickStepUp);
        DUIUtil.BindText(_stepLabel, "Manage_DioramaStepUp_Words_Step");
        DUIUtil.BindText(_buffTitle, "Manage_Characters_Words_DioramaBuff");
    }

    protected override void OnEnabled() => CreateDioramaSnapShot();
    /// <summary>
    /// The controller is only hidden here and kept, so that showing the panel again can reuse it.
    /// </summary>
    protected override void OnDisabled() => _snapShotController.Alive()?.GameObject.SetActive(false);
    protected override void OnDestroyed() => Dispose();

    public void FillInfo(Character character)
    {
        // Stored first, because CreateDioramaSnapShot reads the toy from this field.
        _cachedCharacterData = character;
        CreateDioramaSnapShot();
        RegistSubscriber(character);
    }

    /// <summary>The subscription to the stone count fires at once and after each change, and refreshes all texts.</summary>
    private void RegistSubscriber(Character character)
    {
        // The previous toy may need another stone. Without this, its subscription would go on
        // refreshing the panel and one more would be added with each call.
        _elementObserverDisposable?.Dispose();
        _elementObserverDisposable = User.GetDioramaElement(character.diorama.elementId).Subscribe(_ => RefreshInfo());
    }

    public void RefreshInfo()
    {
        // Takes the player's latest data for the toy, or keeps the object at hand if the lookup
        // finds none.
        if (_cachedCharacterData is { } shown) FillDioramaInfo(_cachedCharacterData = User.GetCharacter(shown.id) ?? shown);
    }

    /// <summary>
    /// Runs from the popup and again from OnDestroyed; the second time the cleared fields leave no
    /// controller to dispose.
    /// </summary>
    public void Dispose()
    {
        _elementObserverDisposable?.Dispose();
        _snapShotController.Alive()?.Dispose();
        (_snapShotController, _currentDiorama, _cachedCharacterData) = (null, null, null);
    }

    /// <summary>Builds the home only while the panel shows, and keeps it while home and step stay the same.</summary>
    private void CreateDioramaSnapShot()
    {
        if (!IsActive || _cachedCharacterData is not { diorama: var home } character) return;
        _snapShotController ??= DApplicationVorna.At<DSnapShotManager>().GetController();
        _snapShotController.GameObject.SetActive(true);
        // Home 12 at step 3 is kept when the same toy is filled in again, but is built anew once
        // its step is 4.
        if (_currentDiorama.Alive() is { } shown && shown.DescriptData!.Id == home.id && shown.CurrentStep == home.curStep)
            return;
        _currentDiorama =
            DioramaWindow.Show(_dioramaPreviewTarget, _snapShotController, character, InfoPanelDioramaTextureSize, withCharacter: true);
    }

    /// <summary>
    /// An unfinished home shows its needs and a finished one its buff. A finished home without a
    /// buff shows neither layer.
    /// </summary>
    private void FillDioramaInfo(Character character)
    {
        var home = character.diorama;
        _stepText.Text = $"{home.curStep}/{home.maxStep}";
        _stepGauge.FillStep(home.curStep, home.maxStep, false);
        _needStepUpLayer.SetActive(!home.IsMaxStep());
        _maxStepLayer.SetActive(home.IsMaxStep() && home.hasBuff());
        _stepUpBtn.GameObject.SetActive(character.IsAvailableStepUp());
        _stepUpDisableBtn.SetActive(!character.IsAvailableStepUp());
        if (!home.IsMaxStep()) ShowNeeds(character, home);
        else if (home.hasBuff()) ShowBuff(home.BuffDescriptor);
    }

    private void ShowNeeds(Character character, Diorama home)
    {
        _characterIcon.Sprite = GameData.CharacterDescriptorManager.Get(character.id).ThumbnailFace;
        _levelText.Text = $"Lv.{home.requiredCharacterLevel}";
        _levelCompleteMark.SetActive(home.IsSatisfiedRequireCharacterLevel(character.curLevel));
        DUIUtil.SetLargeIcon(_elementIcon, home.ElementDescriptor.ItemIcon);
        // Holding 12 stones of a needed 30 reads 12/30. The count is read afresh, so it matches
        // the change that caused the refresh.
        _elemText.Text = $"{User.GetDioramaElement(home.elementId).Value.count}/{home.needElementCount}";
        _elemCompleteMark.SetActive(home.IsCompletedElemCondition());
    }

    private void ShowBuff(DDioramaBuffDescriptor buff)
    {
        _buffDescription.Text = StringDescriptor.GetString(buff.BuffDescKey, buff.BuffValue);
        DUIUtil.SetLargeIcon(_buffIcon, buff.BuffIconName);
    }

    private void OnClickPreview()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        if (_cachedCharacterData is { } toy) DDioramaPreviewPopup.Address.Open()?.SetupPreview(toy, DioramaPreviewPopupType.OK);
    }

    private void OnClickStepDetail()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        if (_cachedCharacterData is not { } toy) return;
        NetworkHandler.RequestDioramaStepUpReward(response =>
        {
            // The answer may come after the panel was hidden or destroyed; the reward popup then
            // stays closed.
            if (this.Alive() is { IsActive: true }) DStepRewardPopup.Address.Open(response);
        }, null, toy.diorama.id);
    }

    private void OnClickStepUp()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Open may return null, in which case no toy is handed over.
        if (_cachedCharacterData is { } toy) DStepUpPopup.Address.Open()?.SetTargetCharacter(toy);
    }
}
