using static Vorna.DUIEventLockSystem;

namespace Vorna;

// The shops and the gacha.
public sealed partial class DNetworkHandler
{
    public void RequestEnterHeartShop(Action<DResponse> onResEnterHeartShop, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqEnterHeartShop(), onResEnterHeartShop, onResError);

    public void RequestBuyHeartInShop(Action<DResponse> onResBuyHeartInShop, int shopID, int productID, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyHeartInShop(shopID, productID), onResBuyHeartInShop, onResError);

    public void RequestEnterCoinShop(Action<DResponse> onResEnterCoinShop, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterCoinShop(), onResEnterCoinShop, onError);

    public void RequestBuyCoinInShop(Action<DResponse> onResBuyCoinInShop, int shopId, int productId, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyCoinInShop(shopId, productId), onResBuyCoinInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    public void RequestEnterRubyShop(Action<DResponse> onResEnterRubyShop, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterRubyShop(), onResEnterRubyShop, onError);

    public void RequestOrderBuyRubyInShop(Action<DResponse> onResBuyRubyInShop, int shopId, int productId, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqOrderBuyRubyInShop(shopId, productId), onResBuyRubyInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    public void RequestBuyRubyInShop(Action<DResponse> onResBuyRubyInShop, int shopId, int productId, string currency, string price,
        string shopOrderId, string returnParam, string comment, Action<DResponse>? onResError) =>
        Ask(NetworkClient.ReqBuyRubyInShop(shopId, productId, currency, price, shopOrderId, returnParam, comment),
            onResBuyRubyInShop, onResError, LOCK_TYPE.NETWORK_RESPONSE);

    public void RequestEnterCharacterStore(Action<DResponse> onEnterCharacterShop) =>
        Ask(NetworkClient.ReqEnterCharacterGachaShop(), onEnterCharacterShop);

    public void RequestPickGachaInSHop(int shopId, long productId, Action<DResponse> onPickCharacterBox, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqDoCharacterGachaInShop(shopId, productId), onPickCharacterBox, onError);

    public void RequestPickCharacterBox(int shopId, int productId, Action<DResponse> onPickCharacterBox, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqDoCharacterGachaInShop(shopId, productId), onPickCharacterBox, onError);

    public void RequestCharacterGachaRatio(int shopId, long productId, Action<DResponse> onResGachaRatio) =>
        Ask(NetworkClient.ReqCharacterGachaRatio(shopId, productId), onResGachaRatio);

    public void RequestRandomItemRatio(int itemType, int itemId, Action<DResponse> onRandomItemRatio) =>
        Ask(NetworkClient.ReqRandomItemRatio(itemType, itemId), onRandomItemRatio);
}
