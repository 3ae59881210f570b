/*
 * Draws one product card and holds what the cards of the different shops have in common when
 * buying. A list item calls SetActive on each of its slots and then initialises those that have a
 * product. A subclass calls InitSlot first, then the setters for the mark, rewards and price, and
 * implements OnClickBuy, where AskToBuy opens the confirmation and OnResError takes the failures.
 * Slots are filled again and again, so each setter has to undo what the previous product left
 * behind.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// The card of one product. A purchase copies what it needs from the slot when it starts, since the slot may show another product
/// by the time the answer comes.
/// </summary>
public abstract class DShopListProductSlot : Component
{
    /// <summary>
    /// A store price sits at x 0 instead of 15, since it has no payment icon beside it. In a sale
    /// the original price moves from y 4 to 10 and its height shrinks from 32 to 24, as a second
    /// label appears with it.
    /// </summary>
    private static readonly Vector2 PRICE_ORIGIN_POS = new(15, 4), PRICE_PAYMENT_POS = new(0, 4), PRICE_SALE_POS = new(15, 10);
    private static readonly Vector2 PRICE_ORIGIN_SIZE = new(100, 32), PRICE_SALE_SIZE = new(100, 24), BesideExtra = new(-55, 0);

    [Wired] private Button _buyButton = null!;
    [Wired] protected Image _itemIcon = null!;
    [Wired] private Image _extraItemIcon = null!, _eventImage = null!, _paymentIcon = null!;
    [Wired] private Label _rewardText = null!, _bonusText = null!, _extraRewardText = null!, _extraNameText = null!, _eventText = null!;
    [Wired] private Label _priceText = null!, _saleText = null!;
    [Wired] private DUITextController _sysPriceText = null!;
    [Wired] private RectTransform _itemIconNode = null!;
    [Wired] private GameObject _extraItemIconNode = null!, _activeBg = null!, _inactiveBg = null!;

    /// <summary>
    /// Set by InitSlot, and replaced when the slot gets another product. Code that runs after an
    /// answer should use a copy of the id made at the click.
    /// </summary>
    protected int _shopID;
    protected DShopPopup _shopPopup = null!;

    /// <summary>The price's colour in the template, kept before the first price changes it.</summary>
    protected Color PRICE_SALE_COLOR;

    protected override void OnCreated() => _buyButton.OnClickAddListener(OnClickBuy);

    public abstract void OnClickBuy();

    /// <summary>An inactive slot is shown empty and can't be pressed.</summary>
    public void SetActive(bool active)
    {
        // Just the backgrounds change. A slot that is left over keeps the labels and fields of its
        // last product, because FillSlots doesn't initialise it.
        _activeBg.SetActive(active);
        _inactiveBg.SetActive(!active);
    }

    public virtual void InitSlot<T>(int shopID, T product, DShopPopup shopPopup)
    {
        // A missing popup marks the first call. Later the label may already be white from
        // SetPriceForm, and reading it then would lose the template's colour. Overrides must
        // therefore call this before they set a price.
        if (_shopPopup == null) PRICE_SALE_COLOR = _priceText.Color;
        (_shopID, _shopPopup) = (shopID, shopPopup);
    }

    /// <summary>For errors of a purchase.</summary>
    public void OnResError(DResponse response)
    {
        var error = (VORNA_ENUM_ErrCode)response.ErrorCode;
        // These errors mean that the list on screen is out of date, so it is fetched again once
        // the player closes the message. The message is the name of the code, such as
        // "ERR_EVENT_FINISHED".
        if (error is VORNA_ENUM_ErrCode.ERR_EVENT_STARTED or VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED
            or VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID)
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
            PopupManager.OpenCommonPopup($"{error}", () => _shopPopup.Alive()?.RefreshCurrShopItemList());
        }
        else
            PopupManager.OpenErrorPopup(response);
    }

    /// <summary>Opens the confirmation, in which the caller still has to set the price.</summary>
    protected static DPurchaseCommonPopup AskToBuy(Reward baseReward, List<Reward> bonusRewards, List<Reward> extraRewards, Action onYes)
    {
        // The callback is assigned last because opening clears it. The caller gets the popup back
        // to add the price.
        var popup = DPurchaseCommonPopup.Address.Open()!;
        popup.SetPurchase(baseReward, bonusRewards, extraRewards);
        popup._onYes = onYes;
        return popup;
    }

    protected void SetEventMark(VORNA_ENUM_ProductEvent eventType)
    {
        // An event type without a mark gives an empty sprite name, which hides the image and
        // leaves the text alone.
        var (sprite, word) = eventType switch
        {
            VORNA_ENUM_ProductEvent.EVENT => ("Icon_Com_Shop_Event_001", "All_Shop_Words_Event"),
            VORNA_ENUM_ProductEvent.BEST => ("Icon_Com_Shop_Best_001", "All_Shop_Words_Best"),
            VORNA_ENUM_ProductEvent.SALE => ("Icon_Com_Shop_Sale_001", "All_Shop_Words_Sale"),
            VORNA_ENUM_ProductEvent.BONUS => ("Icon_Com_Shop_Bonus_001", "All_Shop_Words_Bonus"),
            _ => ("", ""),
        };
        _eventImage.GameObject.SetActive(sprite != "");
        if (sprite == "") return;
        DSpriteUtil.SetSprite(_eventImage, EDAssetBundle.SpriteAtlasCommonUI, sprite);
        _eventText.Text = StringDescriptor.GetString(word);
    }

    protected void SetRewardInfo(Reward baseReward, List<Reward> bonusRewardList, List<Reward> extraRewardList)
    {
        // The bonus is 0 for a null or empty list and for a first reward of 0 or less. With a base
        // of 100 and a bonus of 20 the card shows 120, and the text below splits it into 100 and
        // 20.
        long bonus = bonusRewardList is [{ rewardAmount: > 0 } first, ..] ? first.rewardAmount : 0;
        _rewardText.Text = DStringUtil.CommaNumberText(baseReward.rewardAmount + bonus);
        _bonusText.GameObject.SetActive(bonus > 0);
        _bonusText.Text = BonusText(baseReward, DStringUtil.CommaNumberText(baseReward.rewardAmount), DStringUtil.CommaNumberText(bonus));

        var extra = extraRewardList is [{ rewardAmount: > 0 } shown, ..] ? shown : null;
        // An extra reward adds its own icon and amount, and moves the main icon aside by 55.
        // Without one the main icon goes back to zero, as the previous product may have moved it.
        _extraItemIconNode.SetActive(extra != null);
        _extraNameText.GameObject.SetActive(extra != null && bonus == 0);   // it has the place of the bonus
        _itemIconNode.AnchoredPosition = extra != null ? BesideExtra : Vector2.Zero;
        if (extra == null) return;
        DUIUtil.SetRewardIcon(_extraItemIcon, extra);
        _extraRewardText.Text = $"{extra.rewardAmount}";
        _extraNameText.Text = $"+ {DUIUtil.GetRewardName(extra)}";
    }

    private static string BonusText(Reward baseReward, string amount, string bonus)
    {
        var texts = StringDescriptor;
        // A reward that has no item descriptor gives null here and takes the last arm, for example
        // "100 + 20".
        return GameData.ItemDescriptorManager.Get(baseReward)?.ItemType switch
        {
            VORNA_ENUM_Item.RUBY => texts.GetString("Lobby_Shop_Desc_Ruby_Item_1", amount, bonus),
            VORNA_ENUM_Item.COIN => texts.GetString("Lobby_Shop_Desc_Coin_Item_1", amount, bonus),
            VORNA_ENUM_Item.HEART => texts.GetString("Lobby_Shop_Desc_Heart_Item_1", amount, bonus),
            _ => $"{amount} + {bonus}",
        };
    }

    protected void SetPrice(ProductPrice price)
    {
        SetEventMark(price.eventType);
        SetPriceForm(price.eventType, price.priceType, price.orgPrice, price.price);
    }

    /// <param name="storePrice">Shown instead of the numbers when the product is paid in the store.</param>
    protected void SetPriceForm(
        VORNA_ENUM_ProductEvent eventType, VORNA_ENUM_ProductPrice priceType, int orgPrice, int price, string storePrice = "")
    {
        // CASH is paid in the store and never takes the sale layout, even if its event type is
        // SALE. The event mark is set separately and still appears.
        bool isCash = priceType == VORNA_ENUM_ProductPrice.CASH, isSale = !isCash && eventType == VORNA_ENUM_ProductEvent.SALE;
        _sysPriceText.GameObject.SetActive(isCash);
        _paymentIcon.GameObject.SetActive(!isCash);
        _priceText.GameObject.SetActive(!isCash);
        _saleText.GameObject.SetActive(isSale);
        if (isCash)
        {
            _sysPriceText.Text = storePrice;
            Place(_sysPriceText, PRICE_PAYMENT_POS, PRICE_ORIGIN_SIZE);
            return;
        }

        DUIUtil.SetPriceSprite(_paymentIcon, priceType);
        // Position, size and colour are set for both cases, so that a slot which showed a sale
        // returns to normal.
        Place(_priceText, isSale ? PRICE_SALE_POS : PRICE_ORIGIN_POS, isSale ? PRICE_SALE_SIZE : PRICE_ORIGIN_SIZE);
        // In a sale with orgPrice 200 and price 150, _priceText shows 200 in the template's colour
        // and _saleText shows 150. Otherwise _saleText is hidden and _priceText shows orgPrice in
        // white.
        _priceText.Color = isSale ? PRICE_SALE_COLOR : Color.White;
        (_priceText.Text, _saleText.Text) = ($"{orgPrice}", $"{price}");
    }

    private static void Place(Component text, Vector2 position, Vector2 size)
    {
        // The text must belong to the UI, since the cast throws for any other transform.
        var rect = (RectTransform)text.Transform;
        (rect.AnchoredPosition, rect.Size) = (position, size);
    }
}
