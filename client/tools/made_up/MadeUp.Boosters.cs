using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

public static partial class MadeUp
{
    /// <param name="buff">The effect's id, which is also the product's id.</param>
    /// <param name="price">In coins.</param>
    /// <param name="before">The price before the sale, or 0.</param>
    /// <param name="seconds">How long the booster remains free.</param>
    public static BoosterProduct Booster(int buff, int price, int before = 0, long seconds = 0) => new()
    {
        productId = buff,
        reward = Item(20 + buff),
        isTimeBuff = seconds > 0,
        buff = new() { buffId = buff, remainTime = seconds },
        productPrice = new()
        {
            priceType = VORNA_ENUM_ProductPrice.COIN,
            price = price,
            orgPrice = before,
            eventType = before > 0
                ? VORNA_ENUM_ProductEvent.SALE
                : VORNA_ENUM_ProductEvent.NONE
        }
    };

    /// <summary>The answer that opens the booster popup before a stage.</summary>
    public static DResponse BoosterShop(params List<BoosterProduct> products)
    {
        var response = new DResponse();
        response.responseMessage.Add(new VORNA.Network.Request.EnterBoosterShop { shopId = 1, productList = products });
        return response;
    }
}
