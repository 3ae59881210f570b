/*
 * Confirms the purchase of one capsule and carries it out. The caller opens the popup and then
 * calls SetPurchaseGacha, which stores the product and shop that the purchase and odds buttons
 * send to the server. A successful pull closes this popup and hands the response to the result
 * popup. A failed one either closes it, when the toy's skill is already at its maximum, or leaves
 * it open beneath an error popup.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Asks whether to buy one capsule, and buys it.</summary>
public sealed class DConfirmPuchasePopoup : DPopupBase
{
    public static readonly PopupAddress<DConfirmPuchasePopoup> Address = new("ConfirmPuchasePopoup");

    [Wired] private Label _purchaseText = null!, _priceText = null!;
    [Wired] private Button _closeButton = null!, _purchaseButton = null!, _gachaRatioButton = null!;
    [Wired] private Image _priceIcon = null!, _capsuleTop = null!, _capsuleBottom = null!;

    private int _shopId;
    private CharacterGachaProduct _product = null!;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(OnClickClose);
        _purchaseButton.OnClickAddListener(OnClickPurchase);
        _gachaRatioButton.OnClickAddListener(OnClickGachRatioList);
    }

    /// <summary>
    /// Has to run before any button but the close button is used, since _product is null until
    /// then.
    /// </summary>
    public void SetPurchaseGacha(CharacterGachaProduct product, int shopId)
    {
        (_product, _shopId) = (product, shopId);
        var look = GachaLook.Of(product.gachaType);
        _purchaseText.Text = StringDescriptor.GetString("All_Gacha_Desc_Purchase2", look.Title);
        (_capsuleTop.Sprite, _capsuleBottom.Sprite) = (look.CapsuleHalf("top"), look.CapsuleHalf("bottom"));

        var price = product.productPrice;
        string amount = DStringUtil.CommaNumberText(price.price);
        // Only real money gets a currency sign in the text, so a price of 500 reads "¥ 500"; for
        // other currencies the icon tells what is paid.
        _priceText.Text = price.priceType == VORNA_ENUM_ProductPrice.CASH ? $"¥ {amount}" : amount;
        GachaLook.ShowCurrency(_priceIcon, price.priceType);
    }

    private void OnClickClose() => CloseWithSoundCancel();

    private void OnClickPurchase()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestPickGachaInSHop(_shopId, _product.productId, OnPicked, OnError);
    }

    private void OnPicked(DResponse response)
    {
        // A reply can arrive without the pull's result in it. That is shown as an error, and this
        // popup stays open.
        if (!response.HasResponseMessage<DoCharacterGachaInShop>())
        {
            PopupManager.OpenErrorPopup(response);
            return;
        }
        Close();
        DGachaResultPopup.Open(response: response)?.PlayGachaMechine();
    }

    private void OnError(DResponse response)
    {
        // This error still counts as a finished purchase, so the popup closes and tickets are
        // shown in place of a toy; the error popup appears only if ShowTicketsInstead reports
        // false.
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_SKILL_LEVEL)
        {
            Close();
            // The capsule was paid for, so what is on offer may have changed.
            if (response.GetResponseMessage<DoCharacterGachaInShop>() is { } pull)
                DGachaPopup.Address.Active?.RefreshGachaButton(pull.productList);
            if (!DGachaResultPopup.ShowTicketsInstead(response)) PopupManager.OpenErrorPopup(response);
        }
        else if (PopupManager.OpenErrorPopup(response) is DCommonPopup question)
        {
            question._onYes += Close;   // after its own action, which opens the shop
        }
    }

    private void OnClickGachRatioList()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Read before the request, so that the list is labelled with the kind that was tapped even
        // if _product is replaced before the reply arrives.
        var type = _product.gachaType;
        NetworkHandler.RequestCharacterGachaRatio(_shopId, _product.productId,
            response => DGachaRatioPopup.Address.Open(response, priority: 100)?.SetGachaList(type));
    }
}
