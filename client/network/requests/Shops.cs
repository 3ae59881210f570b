/*
 * Builds the requests for the heart, coin and ruby shops and for the character gacha, and passes
 * them to Ask with the caller's callbacks. Entering a shop and asking for ratios leave Ask's lock
 * type at its default, while coin and ruby purchases and gacha draws pass
 * LOCK_TYPE.NETWORK_RESPONSE. Shop and product ids go on as the caller gives them, with no check
 * here.
 */
using static Vorna.DUIEventLockSystem;

namespace Vorna;

// The shops and the gacha.
public sealed partial class DNetworkHandler
{
    public PendingRequest RequestEnterHeartShop(Action<DResponse> onResEnterHeartShop, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqEnterHeartShop(), onResEnterHeartShop, onResError);

    /// <summary>
    /// No lock type is passed, so Ask's default applies, unlike in the coin and ruby purchases.
    /// </summary>
    public PendingRequest RequestBuyHeartInShop(Action<DResponse> onResBuyHeartInShop, int shopID,
        int productID, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyHeartInShop(shopID, productID), onResBuyHeartInShop, onResError);

    public PendingRequest RequestEnterCoinShop(Action<DResponse> onResEnterCoinShop, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterCoinShop(), onResEnterCoinShop, onError);

    public PendingRequest RequestBuyCoinInShop(Action<DResponse> onResBuyCoinInShop, int shopId, int productId,
        Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyCoinInShop(shopId, productId), onResBuyCoinInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    public PendingRequest RequestEnterRubyShop(Action<DResponse> onResEnterRubyShop, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterRubyShop(), onResEnterRubyShop, onError);

    /// <summary>
    /// The order carries just the two ids; currency, price and shopOrderId go with
    /// RequestBuyRubyInShop.
    /// </summary>
    public PendingRequest RequestOrderBuyRubyInShop(Action<DResponse> onResBuyRubyInShop, int shopId,
        int productId, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqOrderBuyRubyInShop(shopId, productId), onResBuyRubyInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    /// <summary>
    /// Five strings stand side by side, so two swapped arguments would still compile: keep them in
    /// the order that ReqBuyRubyInShop takes. The price is sent as the text received, neither
    /// parsed nor formatted here.
    /// </summary>
    public PendingRequest RequestBuyRubyInShop(Action<DResponse> onResBuyRubyInShop, int shopId, int productId,
        string currency, string price,
        string shopOrderId, string returnParam, string comment, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyRubyInShop(shopId, productId, currency, price, shopOrderId, returnParam, comment),
            onResBuyRubyInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    public PendingRequest RequestEnterCharacterStore(Action<DResponse> onEnterCharacterShop) =>
        Ask(NetworkClient.ReqEnterCharacterGachaShop(), onEnterCharacterShop);

    /// <summary>
    /// The ids come before the callbacks here, the other way round from the purchases above, and
    /// productId is a long.
    /// </summary>
    public PendingRequest RequestPickGachaInSHop(int shopId, long productId, Action<DResponse> onPickCharacterBox,
        Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqDoCharacterGachaInShop(shopId, productId), onPickCharacterBox, onError, LOCK_TYPE.NETWORK_RESPONSE);

    /// <summary>
    /// Takes the same pair of ids as the draw, so the ratios can be asked for the very product that
    /// RequestPickGachaInSHop would draw from.
    /// </summary>
    public PendingRequest RequestCharacterGachaRatio(int shopId, long productId, Action<DResponse> onResGachaRatio) =>
        Ask(NetworkClient.ReqCharacterGachaRatio(shopId, productId), onResGachaRatio);

    public PendingRequest RequestRandomItemRatio(int itemType, int itemId, Action<DResponse> onRandomItemRatio) =>
        Ask(NetworkClient.ReqRandomItemRatio(itemType, itemId), onRandomItemRatio);

    // Agreed names that nothing uses at present.
    public PendingRequest RequestPickCharacterBox(int shopId, int productId, Action<DResponse> onPickCharacterBox,
        Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqDoCharacterGachaInShop(shopId, productId), onPickCharacterBox, onError, LOCK_TYPE.NETWORK_RESPONSE);
}
