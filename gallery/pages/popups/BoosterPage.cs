/*
 * Builds a booster shop response with six products for a made-up player and opens the booster
 * popup on it. The products differ in price, sale and free time, so that one popup shows several
 * kinds of offer.
 */
using VORNA.Network;
using VORNA.Network.Request;
using Vorna.Protocol;

namespace Vorna.Gallery;

public sealed class BoosterPage : GamePopupPage
{
    public override string About => "the way into a stage: a toy and boosters, some of them with tickets or for free";

    protected override void Open()
    {
        MadeUpPlayer.Enter(coins: 2600);
        // Set before the popup opens, so that it finds three tickets under key 3.
        DDataManager.Instance.UserData.RPTicketInfo.CurrentValue.boosterItemTicketDict[3] = 3;
        var response = new DResponse();
        response.responseMessage.Add(new EnterBoosterShop
        {
            shopId = 1,
            productList =
            [
                Booster(1, 21, 500), Booster(2, 22, 500, sale: 700), Booster(3, 23, 500), Booster(4, 24, 800),
                Booster(5, 25, 1200, free: 95), Booster(6, 26, 1000)
            ]
        });
        Popups.OpenPopup("BoosterPopup", response, path: DBoosterPopup.Folder);
    }

    /// <summary>
    /// Derives the flags from the amounts: sale 700 gives orgPrice 700 and the SALE event, and free
    /// 95 makes a time buff with 95 remaining. The buff id is the item less 20, so item 25 gets
    /// buff 5.
    /// </summary>
    private static BoosterProduct Booster(int id, int item, int price, int sale = 0, long free = 0) => new()
    {
        productId = id, reward = new Reward { rewardType = VORNA_ENUM_Reward.ITEM, idValue = item, rewardAmount = 1 }, isTimeBuff = free > 0,
        buff = new Buff { buffId = item - 20, remainTime = free },
        productPrice = new ProductPrice
        {
            priceType = VORNA_ENUM_ProductPrice.COIN, price = price, orgPrice = sale, eventType = sale > 0 ? VORNA_ENUM_ProductEvent.SALE : VORNA_ENUM_ProductEvent.NONE
        }
    };
}
