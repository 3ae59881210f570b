/*
 * Shows the equipped character and the boosters on offer before a stage, and keeps track of what
 * the player selects. SetupNetworkMessage stores the shop message and fills the texts, character
 * and slots; PopupStart subscribes to character changes, and OnCompleteOpenAnim checks the price
 * of the selection. The selection lives in User, not in the popup: SetItemList writes the
 * products, SelectItem writes the choices, and Selected reads them back for the price check and
 * for Play. SetupNetworkMessage runs again on the open popup after an event has ended, so its
 * steps must stand repeating.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// The last step before a stage: choosing the toy and the boosters. Starting the stage and the event panel are in the other files of
/// this class.
/// </summary>
public sealed partial class DBoosterPopup : DPopupBase
{
    public static readonly PopupAddress<DBoosterPopup> Address = new("BoosterPopup/BoosterPopup");

    private const string Tutorial = "TutorialBoosterItem";
    /// <summary>
    /// These belong together: 4 columns by 2 rows make 8 slots. Change one and the others must
    /// follow, or SetItemList's indexes no longer fit the grid.
    /// </summary>
    public const int BOOSTER_ITEM_COUNT = 8, BOOSTER_ITEM_HORIZONTAL_COUNT = 4, BOOSTER_ITEM_VERTICAL_COUNT = 2;

    [Wired]
    private DTextLabelController _titleText = null!, _characterLevel = null!, _characterName = null!,
        _characterToonName = null!, _charcterSkillDescription = null!,
        _scoreBonusText = null!, _characterScoreBonus = null!, _itemDescription = null!, _userNoText = null!,
        _backBtnText = null!, _playBtnText = null!, _myToyBtnText = null!;
    [Wired] private SkeletonGraphic _equippedCharacter = null!;
    [Wired] private DBoosterPopupItemSlot _itemSlot = null!;
    [Wired] private RectTransform _itemSlotPanel = null!;
    [Wired] private Button _backButton = null!, _playButton = null!, _myToyButton = null!, _editButton = null!;

    /// <summary>
    /// Keyed by slot index, 0 to 7, which is also the index of the slot's info in User. Slots are
    /// reused when a new message arrives.
    /// </summary>
    private readonly Dictionary<uint, DBoosterPopupItemSlot> _itemSlotObjects = [];
    private EnterBoosterShop _message = null!;

    /// <summary>The server has granted the stage, and a heart flies to the button.</summary>
    public bool IsPlayingDirection { get; private set; }

    protected override void OnAwake()
    {
        _backButton.OnClickAddListener(OnClickClose);
        _playButton.OnClickAddListener(OnClickPlayGame);
        _myToyButton.OnClickAddListener(OnClickMyToyButton);
        _editButton.OnClickAddListener(() => PopupManager.OpenPopup("EditWindow"));
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        _message = response!.GetResponseMessage<EnterBoosterShop>()!;
        _titleText.text = StringDescriptor.GetString("Lobby_Booster_Popup_Title");
        _scoreBonusText.text = StringDescriptor.GetString("Loading_Words_ToyScore");
        _itemDescription.text = StringDescriptor.GetString("Lobby_Booster_Popup_ItemDesc");
        _userNoText.GameObject.SetActive(false);
        // With nothing equipped the character labels are left alone; the subscription in
        // PopupStart fills them once User has a character.
        if (User.RPCharacterInfo.CurrentValue.equippedCharacter is { } equipped) SetCharacterInfo(equipped);
        SetItemList(_message.productList);
        DCommonUI.Instance.SetActiveTopUI(true);
        InitCollectEventPopup(response);
    }

    private void SetCharacterInfo(Character character)
    {
        var row = GameData.CharacterDescriptorManager.Get(character.id);
        _characterLevel.text = $"Lv.{character.curLevel}";
        _characterName.text = row.Name;
        _characterToonName.text = row.Theme;
        if (GameData.SkillDescriptorManager.Find(character.skill.id) is { DescKey: not "" } skill)
            _charcterSkillDescription.text = skill.GetDescription(skill.DescKey);
        _characterScoreBonus.text = $"{character.blockScore}";
        DUIUtil.SetCharacterSpine(_equippedCharacter, character.id, row.InGameAni1);
        _equippedCharacter.Transform.LocalScale = new Vector3(0.45f, 0.45f, 1);
        DSpineUtil.SetFlip(_equippedCharacter, Enum_Direction.Right);
    }

    /// <summary>
    /// Sets up all eight slots however many products there are. With 5 products, slots 5 to 7 get a
    /// null product and are deselected.
    /// </summary>
    private void SetItemList(List<BoosterProduct> products)
    {
        var columns = DNumberUtil.GetSpaceFactors(BOOSTER_ITEM_HORIZONTAL_COUNT);
        var rows = DNumberUtil.GetSpaceFactors(BOOSTER_ITEM_VERTICAL_COUNT);
        for (int i = 0; i < BOOSTER_ITEM_COUNT; i++)
        {
            uint index = (uint)i;
            // A slot is made only if there is none at this index or the old one is no longer
            // alive.
            if (_itemSlotObjects.GetValueOrDefault(index).Alive() is not { } slot)
            {
                _itemSlotObjects[index] = slot = _itemSlot.GameObject.Instantiate(_itemSlotPanel).Get<DBoosterPopupItemSlot>()!;
                slot.GameObject.SetActive(true);
            }
            slot.GameObject.Name = $"ItemSlot_{i + 1}";
            var size = ((RectTransform)slot.Transform).Size;
            // Fills row by row: with four columns, i = 5 gives row 1, column 1.
            var (row, column) = Math.DivRem(i, columns.Count);
            // Factors count in half slots, and the extra 10 widens only the vertical step. With a
            // height of 100, a row factor of 1 gives (100 + 10) * -0.5 = -55.
            slot.Transform.LocalPosition = new Vector3(size.X * 0.5f * columns[column], (size.Y + 10) * -0.5f * rows[row], 0);

            var product = products.ElementAtOrDefault(i);
            // User must have the new product, and any deselection, before Initialize below reads
            // the selection back.
            User.AddBoosterPopupItemSlotInfo(index, product);
            // a booster that is no longer offered must not stay selected
            if (product == null) User.SetSelectBoosterPopupItemSlot(index, false);
            slot.Initialize(this, index, product, product != null && User.IsSelectBoosterPopupItemSlot(index));
        }
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Without this reset, a popup started again would find the hit flag still true and skip
        // the wait for the effect.
        IsPlayingDirection = _isFinishPlayHitEffect = false;
        // The character is redrawn from two sources: the equip message brings its own id, while
        // the property below uses the id in User and also draws once on subscribing.
        SceneController.Instance.SceneMessageBroker.Receive<EquipCharacter>()
            .Subscribe(message => ShowCharacter(message.characterId)).AddTo(_compositeDisposable);
        User.RPCharacterInfo.Subscribe(_ => ShowCharacter(User.EquippedCharacterId)).AddTo(_compositeDisposable);
        _backBtnText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.BACK)!;
        _playBtnText.text = StringDescriptor.GetString("Lobby_Button_Play");
        _myToyBtnText.text = StringDescriptor.GetString("Manage_Characters_Button_MyToy");
        foreach (var slot in _itemSlotObjects.Values) slot.SetSortingOrder(order);

        // Without a waiting tutorial notice the method ends here, so a step meant for every start
        // belongs above this line.
        if (App.PopNotify<BoosterItemTutorialNotify>() == null) return;
        TutorialSystem.RegisterTutorial(EDRegisterTutorial.BoosterItem, Tutorial);
        TutorialSystem.CheckLoadTutorial(EDRegisterTutorial.BoosterItem);
    }

    private void ShowCharacter(int id)
    {
        // An id that User has no character for leaves the display as it was.
        if (User.GetCharacter(id) is { } character) SetCharacterInfo(character);
    }

    public override void OnCompleteOpenAnim()
    {
        base.OnCompleteOpenAnim();
        // The selection is kept in User, so boosters may already be selected, and too dear, when
        // the popup opens. The result isn't needed, as nothing follows that depends on it.
        DetermineOpenCoinPopup();
    }

    /// <summary>If the selected boosters cost too much, shows that and returns true.</summary>
    public bool DetermineOpenCoinPopup()
    {
        // The selection is priced as a whole: boosters of 300 and 400 coins are each within 500
        // coins, but together they aren't. Coins are compared first, so if both currencies are
        // short, rubies come up only at a later check.
        if (BoosterPrice.MissingCurrency(Selected.Select(slot => slot.Product)) is not { } currency)
            return false;
        // Closing the shop runs the check again, so the question returns until the player can pay
        // or says no. Saying no drops the whole selection, and the slots are rebuilt to show it.
        BoosterPrice.ShowShortage(currency, () => DetermineOpenCoinPopup(), () =>
        {
            User.ResetSelectedBoosterProductIds();
            SetItemList(_message.productList);
        });
        return true;
    }

    /// <summary>
    /// Read from User at each use, so it follows the latest choices. SetItemList deselects slots
    /// without a product, which lets Play read each Product's id without a null check.
    /// </summary>
    private static IEnumerable<DBoosterPopupItemSlotInfo> Selected => User.GetBoosterPopupItemSlotInfos().Where(slot => slot.IsSelect);

    /// <summary>Called when a slot is selected or deselected.</summary>
    public void SelectItem(uint slotIndex, BoosterProduct product, bool isSelect)
    {
        // Deselecting brings back the general text, even if other boosters are still selected.
        _itemDescription.text = isSelect && GameData.ItemDescriptorManager.Get(product.reward) is { } booster
            ? DUIUtil.GetItemDescription(booster)
            : StringDescriptor.GetString("Lobby_Booster_Popup_ItemDesc");
        User.SetSelectBoosterPopupItemSlot(slotIndex, isSelect);
    }

    /// <summary>Points the player to the boosters that cost a ticket.</summary>
    public void SetTutorialMark(bool flag, Action? action)
    {
        foreach (var slot in TicketSlots) slot.SetTutorialMark(flag, action);
    }

    public IEnumerable<DBoosterPopupItemSlot> TicketSlots =>
        _itemSlotObjects.Values.Where(slot => slot.PriceType == VORNA_ENUM_ProductPrice.BOOSTER_ITEM_TICKET);

    private void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        foreach (var slot in _itemSlotObjects.Values) slot.SetMark(false);
        // InitCollectEventPopup added the event's id when the popup was filled; left in place, it
        // would go out with a later request.
        Events.ResetEventIds();
        Close();
    }

    public override void OnClose()
    {
        base.OnClose();
        TutorialSystem.CheckTutorialFinish(Tutorial);
    }

    private void OnClickMyToyButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DCharacterManagementPopup.Enter();
    }

    /// <summary>Called by the weekly theme's button, if the template has one.</summary>
    [ByName]
    public void OnClickWeeklyThemeButton() =>
        NetworkHandler.ReqEnterWeeklyThemeLobby(response =>
            PopupManager.OpenPopup("WeeklyThemePopup", response, path: DPopupContainer.PopupPath + "WeeklyThemePopup/"));
}
