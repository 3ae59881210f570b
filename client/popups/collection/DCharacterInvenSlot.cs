/*
 * Draws one toy's card and follows the list box's selection and equip events. Initialize ties the
 * slot to its page and passes the toy to RefreshFrame, which drops the previous subscriptions,
 * picks the filled or the empty frame, and for a toy subscribes again and fills the card. A click
 * only goes up through the page to the list box; the mark is set in OnSelect, when the list
 * reports the selection.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One toy's card in the collection, or an empty slot.</summary>
public sealed class DCharacterInvenSlot : Component
{
    [Wired] private Button _slotBtn = null!;
    [Wired] private Image _portrait = null!, _ground = null!, _frame = null!, _plate = null!;
    [Wired] private Label _levelText = null!, _stepText = null!;
    [Wired] private GameObject _existFrame = null!, _emptyFrame = null!, _myToyMark = null!, _selectMark = null!, _maxLevelMark = null!;
    [Wired] private GameObject _newIcon = null!, _themeIcon = null!, _lockIcon = null!, _stepUpIcon = null!, _buffIcon = null!;
    [Wired] private List<GameObject> _stars = [];

    private DCharacterInvenListItem _ownerItem = null!;
    private IDisposable? _equipDisposable, _selectDisposable;

    public Character? Character { get; private set; }

    // Wired directly: the usual half-second lock between clicks would make browsing the toys feel stuck.
    protected override void OnCreated() => _slotBtn.Clicked += OnClickSlot;
    protected override void OnDestroyed() => OnDeactivate();

    public void Initialize(DCharacterInvenListItem owner, Character? character)
    {
        // Has to be set before RefreshFrame, which finds the list box through it.
        _ownerItem = owner;
        // The slot may have shown another toy before. RefreshFrame does not touch these two marks,
        // so they are cleared here.
        SetMark(false);
        SetTheme(false);
        RefreshFrame(character);
    }

    public void RefreshFrame(Character? character)
    {
        Character = character;
        // Comes before the return for an empty slot. Otherwise the old subscriptions would live on
        // and OnSelect would read a null Character.
        OnDeactivate();
        _existFrame.SetActive(character != null);
        _emptyFrame.SetActive(character == null);
        if (character == null) return;

        var list = (DCharacterInvenListBox)_ownerItem.Holder!;
        _equipDisposable = list.OnEquipCharacterAsObservable().Subscribe(id => SetEquip(id == character.id));
        _selectDisposable = list.OnSelectCharacterAsObservable().Subscribe(OnSelect);

        ShowCard(character);
        SetEquip(character.IsEquiped());
        _newIcon.SetActive(LocalStorage.IsContainNewCharacter(character.id));
        _levelText.Text = $"Lv.{character.curLevel}";
        _lockIcon.SetActive(character.IsLocked());
        // A locked toy at its maximum level shows the lock only.
        _maxLevelMark.SetActive(!character.IsLocked() && character.IsMaxLevel());

        bool canStepUp = character.IsAvailableStepUp(), isBuilt = character.diorama.IsMaxStep();
        ShowStepIcon(canStepUp);
        _buffIcon.SetActive(isBuilt);
        // The number gives way to either icon: the one for a possible step up or the one for a
        // finished home.
        _stepText.GameObject.SetActive(!canStepUp && !isBuilt);
        _stepText.Text = $"{character.diorama.curStep}";
    }

    public void OnDeactivate()
    {
        _equipDisposable?.Dispose();
        _selectDisposable?.Dispose();
    }

    public void SetMark(bool isShown) => _selectMark.SetActive(isShown);
    public void SetEquip(bool isShown) => _myToyMark.SetActive(isShown);
    public void ShowStepIcon(bool isShown) => _stepUpIcon.SetActive(isShown);
    public void SetTheme(bool isShown) => _themeIcon.SetActive(isShown);

    private void ShowCard(Character character)
    {
        var row = GameData.CharacterDescriptorManager.Get(character.id);
        // Grade 0 gives one star. With five stars wired, grade 7 would give 8 and is cut to 5. The
        // list must not be empty, as Math.Clamp throws when the maximum is below the minimum.
        int stars = Math.Clamp((int)character.grade + 1, 1, _stars.Count);
        DSpriteUtil.SetCharacterHalfThumbnail(_portrait, character.id, Enum_Direction.Right);
        _ground.Sprite = Resources.Load<Sprite>($"capsules/slots/back_{row.BlockColorList[0].ColorName}");
        _frame.Sprite = Resources.Load<Sprite>($"capsules/slots/frame-{stars}");
        _plate.Sprite = Resources.Load<Sprite>($"capsules/slots/plate-{stars}");
        for (int i = 0; i < _stars.Count; i++) _stars[i].SetActive(i < stars);
    }

    private void OnSelect(int characterId)
    {
        bool isMine = characterId == Character!.id;
        SetMark(isMine);
        // Only the first selection of a new toy gets past this line; later ones find it already
        // confirmed.
        if (!isMine || !LocalStorage.IsContainNewCharacter(characterId)) return;
        LocalStorage.MarkConfirmCharacter(characterId);
        _newIcon.SetActive(false);
    }

    private void OnClickSlot()
    {
        if (Character == null || DApplicationVorna.At<DUIEventLockSystem>().IsLock) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _ownerItem.SelectSlot(this);
    }
}
