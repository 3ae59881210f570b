/*
 * Draws a product card from a ShopProduct, whichever shop it comes from. Show is the entry point:
 * it switches between the filled and the empty look, then sets the icon, event mark, rewards and
 * price in turn. The card keeps no product, so it can be shown again with another one, and each
 * step resets what the last product may have changed. Presses are left to whoever listens to
 * BuyButton.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>How a product looks in the shop. What pressing it does is up to the <see cref="DShopListProductSlot"/> beside it.</summary>
public sealed class ShopCard : Component
{
    /// <summary>
    /// A sale moves the original price from y 4 to 10 and lowers its height from 32 to 24. A store
    /// price has no entry, because its label keeps the place it has in the template.
    /// </summary>
    private static readonly Vector2 PRICE_ORIGIN_POS = new(15, 4), PRICE_SALE_POS = new(15, 10);
    private static readonly Vector2 PRICE_ORIGIN_SIZE = new(100, 32), PRICE_SALE_SIZE = new(100, 24), BesideExtra = new(-44, 0);

    [Wired] private Button _buyButton = null!;
    [Wired] private Image _itemIcon = null!, _extraItemIcon = null!, _eventImage = null!, _paymentIcon = null!;
    [Wired] private Label _rewardText = null!, _bonusText = null!, _extraRewardText = null!, _eventText = null!;
    [Wired] private Label _priceText = null!, _saleText = null!;
    [Wired] private DUITextController _sysPriceText = null!;
    [Wired] private RectTransform _itemIconNode = null!;
    [Wired] private GameObject _extraItemIconNode = null!, _activeBg = null!, _inactiveBg = null!;
    /// <summary>
    /// Wired separately, so it doesn't have to be read from _priceText before the first price
    /// changes that label.
    /// </summary>
    [Wired] private Color PRICE_SALE_COLOR = Color.White;

    /// <summary>
    /// The card adds no listener of its own. The component beside it has to.
    /// </summary>
    public Button BuyButton => _buyButton;

    private static DGameData GameData => DDataManager.Instance.GameData;

    /// <summary>Without a product it is an empty place that can't be pressed.</summary>
    public void Show(ShopProduct? product)
    {
        _activeBg.SetActive(product != null);
        _inactiveBg.SetActive(product == null);
        // With no product the remaining parts keep their old contents, and only the backgrounds
        // tell that the place is empty.
        if (product == null) return;
        DUIUtil.SetItemIcon(_itemIcon, product.IconName);
        SetEventMark(product.Price.eventType);
        SetRewardInfo(product.BaseReward, product.BonusRewardList, product.ExtraRewardList);
        SetPriceForm(product.Price, product.StorePrice);
    }

    private void SetEventMark(VORNA_ENUM_ProductEvent eventType)
    {
        var (sprite, word) = eventType switch
        {
            VORNA_ENUM_ProductEvent.EVENT => ("Icon_Com_Shop_Event_001", "All_Shop_Words_Event"),
            VORNA_ENUM_ProductEvent.BEST => ("Icon_Com_Shop_Best_001", "All_Shop_Words_Best"),
            VORNA_ENUM_ProductEvent.SALE => ("Icon_Com_Shop_Sale_001", "All_Shop_Words_Sale"),
            VORNA_ENUM_ProductEvent.BONUS => ("Icon_Com_Shop_Bonus_001", "All_Shop_Words_Bonus"),
            _ => ("", ""),
        };
        // Hidden for event types without a mark, so a mark from the previous product doesn't stay.
        _eventImage.GameObject.SetActive(sprite != "");
        if (sprite == "") return;
        DSpriteUtil.SetSprite(_eventImage, EDAssetBundle.SpriteAtlasCommonUI, sprite);
        _eventText.Text = GameData.StringDescriptorManager.GetString(word);
    }

    private void SetRewardInfo(Reward baseReward, List<Reward> bonusRewardList, List<Reward> extraRewardList)
    {
        // Counts the first bonus if it is above 0. A null or empty list gives 0, and the main
        // number is then the base amount alone.
        long bonus = bonusRewardList is [{ rewardAmount: > 0 } first, ..] ? first.rewardAmount : 0;
        _rewardText.Text = DStringUtil.CommaNumberText(baseReward.rewardAmount + bonus);
        _bonusText.GameObject.SetActive(bonus > 0);
        _bonusText.Text = BonusText(baseReward, DStringUtil.CommaNumberText(baseReward.rewardAmount), DStringUtil.CommaNumberText(bonus));

        // The extra reward follows the same rule as the bonus: the first entry, if its amount is
        // above 0.
        var extra = extraRewardList is [{ rewardAmount: > 0 } shown, ..] ? shown : null;
        _extraItemIconNode.SetActive(extra != null);
        // Moved aside by 44 to make room for the extra icon, and back to zero when there is none.
        _itemIconNode.AnchoredPosition = extra != null ? BesideExtra : Vector2.Zero;
        if (extra == null) return;
        DUIUtil.SetRewardIcon(_extraItemIcon, extra);
        _extraRewardText.Text = $"{extra.rewardAmount}";
        // The bonus label serves two purposes. With a base of 100 and a bonus of 20 it keeps the
        // split of the sum, and the extra reward shows just its icon and amount. With no bonus it
        // was hidden above, so it is shown again here with the extra reward's name.
        if (bonus > 0) return;
        _bonusText.GameObject.SetActive(true);
        _bonusText.Text = $"+ {DUIUtil.GetRewardName(extra)}";
    }

    private static string BonusText(Reward baseReward, string amount, string bonus)
    {
        var texts = GameData.StringDescriptorManager;
        // Without an item descriptor the type is null and the plain form is used, such as "100 +
        // 20".
        return GameData.ItemDescriptorManager.Get(baseReward)?.ItemType switch
        {
            VORNA_ENUM_Item.RUBY => texts.GetString("Lobby_Shop_Desc_Ruby_Item_1", amount, bonus),
            VORNA_ENUM_Item.COIN => texts.GetString("Lobby_Shop_Desc_Coin_Item_1", amount, bonus),
            VORNA_ENUM_Item.HEART => texts.GetString("Lobby_Shop_Desc_Heart_Item_1", amount, bonus),
            _ => $"{amount} + {bonus}",
        };
    }

    private void SetPriceForm(ProductPrice price, string storePrice)
    {
        // A cash price is never laid out as a sale, since the store's text replaces both numbers.
        bool isCash = price.priceType == VORNA_ENUM_ProductPrice.CASH, isSale = !isCash && price.eventType == VORNA_ENUM_ProductEvent.SALE;
        _sysPriceText.GameObject.SetActive(isCash);
        _paymentIcon.GameObject.SetActive(!isCash);
        _priceText.GameObject.SetActive(!isCash);
        _saleText.GameObject.SetActive(isSale);
        // Written for every product. For one paid in the game the label is hidden, so the text
        // isn't seen.
        _sysPriceText.Text = storePrice;
        if (isCash) return;

        DUIUtil.SetPriceSprite(_paymentIcon, price.priceType);
        var place = (RectTransform)_priceText.Transform;
        (place.AnchoredPosition, place.Size) = isSale ? (PRICE_SALE_POS, PRICE_SALE_SIZE) : (PRICE_ORIGIN_POS, PRICE_ORIGIN_SIZE);
        // In a sale from 200 to 150, _priceText shows 200 in the sale colour and _saleText shows
        // 150. Otherwise only orgPrice is visible, in white.
        _priceText.Color = isSale ? PRICE_SALE_COLOR : Color.White;
        (_priceText.Text, _saleText.Text) = ($"{price.orgPrice}", $"{price.price}");
    }
}
