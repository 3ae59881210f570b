/*
 * Shows one booster in the booster popup and lets the player switch it on or off. Initialize fills
 * the slot from a product; after that, taps and the end of a free period change the selection, and
 * each change is reported to the popup through SelectItem. The price area shows one of three
 * things: a countdown while the booster is free for a time, the tickets left, or the normal price.
 * Changes to the player's coins or rubies recolour the icon and price. The glowing marks are
 * rented effects, which are given back when the slot is destroyed.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>A booster on offer: its effect, its price or remaining free time, and whether it is selected.</summary>
public sealed class DBoosterPopupItemSlot : Component
{
    private const string Empty = "Slot_Com_Item_Booster_001", Free = "Slot_Com_Item_Booster_002", Selected = "Slot_Com_Item_Booster_003";

    private static readonly Color UnaffordableColor = Color.Parse("#E0403A");

    [Wired] private Button _slotButton = null!;
    [Wired] private Image _slot = null!, _item = null!, _money = null!;
    [Wired] private GameObject _countObject = null!, _priceObject = null!, _eventApply = null!, _sale = null!;
    [Wired] private DTextLabelController _name = null!, _count = null!, _price = null!, _originPrice = null!;
    [Wired] private DSortingOrderComponent? _markSortingOrder;

    private DBoosterPopup _popup = null!;
    private uint _slotIndex;
    private BoosterProduct? _product;
    private bool _isSelect;
    /// <summary>
    /// Holds the moment at which the free time ends, as a UTC timestamp in seconds, and not a
    /// duration. What remains is this value minus the current timestamp.
    /// </summary>
    private long _remainTimeSeconds;
    private HeldEffect _markEffect, _tutorialMarkEffect;
    private Action? _tutorialAction;

    public VORNA_ENUM_ProductPrice PriceType => _product?.productPrice.priceType ?? VORNA_ENUM_ProductPrice.NONE;

    private bool IsAffordable => _product != null && BoosterPrice.MissingCurrency(_product) == null;

    protected override void OnCreated()
    {
        _slotButton.Clicked += OnClickSlotButton;
        _markSortingOrder ??= DSortingOrderComponent.AddSortingOrder(_item.GameObject);
        var player = User;
        // Affordability depends on both balances, so either one triggers a repaint. AddTo ends the
        // subscriptions together with the slot.
        player.RPCoinInfo.Subscribe(_ => ShowWhetherAffordable()).AddTo(this);
        player.RPRubyInfo.Subscribe(_ => ShowWhetherAffordable()).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        SetMark(false);
        SetTutorialMark(false, null);
    }

    /// <summary>
    /// A null product leaves an empty frame that ignores taps, and the popup is not told about it.
    /// For a real product the popup is told even if it is not selected.
    /// </summary>
    public void Initialize(DBoosterPopup popup, uint slotIndex, BoosterProduct? product, bool isSelect)
    {
        (_popup, _slotIndex, _product, _isSelect) = (popup, slotIndex, product, isSelect);
        _item.GameObject.SetActive(product != null);
        _priceObject.SetActive(product != null);
        _name.GameObject.SetActive(product != null);
        _countObject.SetActive(false);
        if (product == null)
        {
            SetSprite(_slot, Empty);
            _eventApply.SetActive(false);
            _sale.SetActive(false);
            SetMark(false);
            return;
        }

        // Must be set before SetItemSlot, which already writes the countdown for a free booster.
        _remainTimeSeconds = product.BuffEndsAt;
        SetItemSlot(product);
        // A booster in its free time starts out selected, whatever the caller asked for.
        if (product.isTimeBuff) _isSelect = true;
        // SetSlotBySelect also plays a sound, so an unselected slot skips it and only drops its
        // mark; SetItemSlot has already given it the unselected frame and price.
        if (_isSelect) SetSlotBySelect();
        else SetMark(false);
        _eventApply.SetActive(product.productPrice.eventType != VORNA_ENUM_ProductEvent.NONE);
        _sale.SetActive(product.productPrice.eventType == VORNA_ENUM_ProductEvent.SALE);
        _originPrice.text = DStringUtil.CommaNumberText(product.productPrice.orgPrice);
        _popup.SelectItem(slotIndex, product, _isSelect);
    }

    private void SetItemSlot(BoosterProduct product)
    {
        SetSprite(_slot, Free);
        if (GameData.ItemDescriptorManager.Get(product.reward) is { } item)
        {
            DSpriteUtil.SetSprite(_item, EDAssetBundle.SpriteAtlasCommonUI, item.ItemIcon, true);
            _name.text = StringDescriptor.GetString(item.ItemName);
        }
        SetItemPrice(product, 0);
    }

    /// <summary>
    /// Brings sound, frame, price and mark in line with _isSelect, which must be set beforehand.
    /// The product must not be null here.
    /// </summary>
    private void SetSlotBySelect()
    {
        DSoundPlayer.PlaySound(_isSelect ? "SFX_UI_Btn_Booster" : "SFX_UI_Btn_BoosterCancel");
        SetSprite(_slot, _isSelect ? Selected : Free);
        // A selected booster shows its ticket as already spent: with 3 tickets it reads 2 when
        // selected and 3 again when deselected. Without tickets the -1 has no effect, since
        // GetPrice then returns the price.
        SetItemPrice(_product!, _isSelect ? -1 : 0);
        SetMark(_isSelect);
    }

    private void ShowWhetherAffordable()
    {
        _item.Color = Color.White.WithAlpha(IsAffordable ? 1 : 0.4f);
        _price.Get<Label>()!.Color = IsAffordable ? TextStyle.Plum : UnaffordableColor;
    }

    /// <summary>
    /// A free booster shows a clock and the time left, and returns before tickets or price are
    /// looked at, so add doesn't matter for it.
    /// </summary>
    private void SetItemPrice(BoosterProduct product, int add)
    {
        ShowWhetherAffordable();
        if (product.isTimeBuff)
        {
            SetSprite(_money, "Icon_Com_watch_001");
            _price.text = DateUtil.GetRemainTimeBySeconds(_remainTimeSeconds - DateUtil.GetUtcTimeStamp(), true);
            return;
        }
        SetPriceSprite(product);
        _price.text = DStringUtil.CommaNumberText(GetPrice(product, add));
    }

    /// <summary>The price, or the number of tickets left if the player has any.</summary>
    private static int GetPrice(BoosterProduct product, int add) =>
        BoosterPrice.Tickets(product) is > 0 and var tickets ? tickets + add : product.productPrice.price;

    /// <summary>
    /// With tickets in hand the icon is that of the ticket whose BuffId matches the booster's. The
    /// reward must then have a descriptor, as its BuffId is read without a null check; if no ticket
    /// descriptor is found, the icon stays as it was.
    /// </summary>
    private void SetPriceSprite(BoosterProduct product)
    {
        if (BoosterPrice.Tickets(product) == 0) DUIUtil.SetPriceSprite(_money, product.productPrice.priceType, true);
        else if (GameData.ItemDescriptorManager.Get(VORNA_ENUM_ItemCategory.TICKET,
            GameData.ItemDescriptorManager.Get(product.reward)!.BuffId) is { } ticket)
            DSpriteUtil.SetSprite(_money, EDAssetBundle.SpriteAtlasCommonUI, ticket.ItemPaymenetIcon, true);
    }

    private void OnClickSlotButton()
    {
        if (_product == null) return;
        // Only switching on is checked against the player's means, so a selected booster can be
        // switched off even when the currency has run out meanwhile.
        if (!_isSelect && BoosterPrice.MissingCurrency(_product) is { } currency)
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
            BoosterPrice.ShowShortage(currency);
            return;
        }
        _isSelect = !_isSelect;
        SetSlotBySelect();
        _popup.SelectItem(_slotIndex, _product, _isSelect);
    }

    /// <summary>
    /// Rewrites the countdown on each fixed step, for free boosters only. Once nothing remains,
    /// EndTimeBuff clears isTimeBuff, so this branch ends the free time just once.
    /// </summary>
    protected override void OnFixedStep()
    {
        if (_product is not { isTimeBuff: true }) return;
        long remaining = _remainTimeSeconds - DateUtil.GetUtcTimeStamp();
        if (remaining > 0) _price.text = DateUtil.GetRemainTimeBySeconds(remaining, false);
        else EndTimeBuff(_product);
    }

    /// <summary>The free time is over, so it costs its normal price again.</summary>
    private void EndTimeBuff(BoosterProduct product)
    {
        // Must come first: SetSlotBySelect redraws the price, and would draw the clock again if
        // the flag were still set. The flag is changed on the product object itself, so other
        // holders of that object see it too.
        product.isTimeBuff = false;
        _isSelect = false;
        SetSlotBySelect();
        _eventApply.SetActive(false);
        _sale.SetActive(false);
        _popup.SelectItem(_slotIndex, product, false);
    }

    /// <param name="order">The popup's sorting order.</param>
    public void SetSortingOrder(int order)
    {
        // The rented emitter takes its order from the sorting component, so that component has to
        // be updated before it is read in the next line.
        _markSortingOrder!.SetSortingOrder(order, 5);
        _markEffect.Emitter?.SetSortingOrder(_markSortingOrder.SortingOrder + 5);
    }

    /// <summary>
    /// The mark needs an affordable product as well as the flag, so asking for it on an empty or
    /// unaffordable slot removes it.
    /// </summary>
    public void SetMark(bool flag, Action? action = null) => SetEffect(ref _markEffect, flag && IsAffordable, "Effect_Booster_Select", 5);

    /// <summary>Points the player to this booster; a tap on it then also runs the action.</summary>
    public void SetTutorialMark(bool flag, Action? action)
    {
        // The previous action is taken off the button first, so repeated calls don't pile up
        // handlers and a tap runs one tutorial action at most.
        if (_tutorialAction != null) _slotButton.Clicked -= _tutorialAction;
        _tutorialAction = flag && IsAffordable ? action : null;
        if (_tutorialAction != null) _slotButton.Clicked += _tutorialAction;
        SetEffect(ref _tutorialMarkEffect, flag && IsAffordable, "Effect_Tutorial_Booster_Select", 0);
    }

    /// <summary>
    /// Takes the field by reference because renting replaces its value. Hiding returns the effect
    /// to the effect system; showing while one is held reuses it and restarts it, instead of
    /// renting a second one that nobody would return.
    /// </summary>
    private void SetEffect(ref HeldEffect held, bool isShown, string name, int above)
    {
        if (!isShown)
        {
            held.Return();
            return;
        }
        if (!held.IsHeld) held = new(DEffectSystem.Instance.RentRenewal(EDAssetBundle.UICommonEffect, name, Vector3.Zero, 500));
        if (held.Emitter is not { } effect) return;
        effect.Transform.SetParent(Transform, keepWorld: false);
        (effect.Transform.LocalPosition, effect.Transform.LocalScale) = (new Vector3(0, 10, 0), Vector3.One);
        effect.PlayEffectEmitter(true, null);
        effect.SetSortingOrder(_markSortingOrder!.SortingOrder + above);
    }

    /// <summary>
    /// Tickets win over the product's own itemCount, which counts only when the player has no
    /// tickets.
    /// </summary>
    public int GetItemCount(BoosterProduct product) => BoosterPrice.Tickets(product) is > 0 and var tickets ? tickets : product.itemCount;

    private static void SetSprite(Image image, string name) => DSpriteUtil.SetSprite(image, EDAssetBundle.SpriteAtlasCommonUI, name);

    // Agreed names that nothing uses at present.
    /// <summary>Shows the number of tickets, unless it is 0.</summary>
    public void SetItemCount(BoosterProduct product, int add)
    {
        // With a count of 1 and an add of -1 the result is 0, so the counter is hidden, though its
        // text is still written.
        int count = GetItemCount(product) + add;
        _countObject.SetActive(count > 0);
        _count.text = $"{count}";
    }
}
