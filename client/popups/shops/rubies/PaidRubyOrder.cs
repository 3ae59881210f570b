using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>
/// An order of rubies that the store has been paid for. It's kept on the device until the game server's grant, so that no payment is lost.
/// </summary>
public sealed class PaidRubyOrder
{
    private const string StoredKey = "PAID_RUBY_ORDER";

    public int shopId, productId;
    public string currency = "", price = "", shopOrderId = "", returnParam = "", comment = "";

    public void Keep() => StoredRecords.Save(StoredKey, this);

    /// <summary>Asks again for a grant that never came. Another failure shows no error.</summary>
    public static void FinishOpen() => StoredRecords.Read<PaidRubyOrder>(StoredKey)?.RequestGrant(_ => ShowGranted(), refusal =>
    {
        if (refusal.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_ITEM_INVALID_PURCHASE_REQUEST) Forget();
    });

    public void RequestGrant(Action<DResponse> onGranted, Action<DResponse> onError) => NetworkHandler.RequestBuyRubyInShop(
        onGranted, shopId, productId, currency, price, shopOrderId, returnParam, comment, onError);

    public static void ShowGranted()
    {
        Forget();
        DSoundPlayer.PlaySound("SFX_UI_RubyGet");
        DShopPopup.ShowPurchaseSuccess();
    }

    private static void Forget()
    {
        StoredSettings.Remove(StoredKey);
        StoredSettings.Save();
    }
}
