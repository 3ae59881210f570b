using Vorna.Protocol;

namespace Vorna.Server;

sealed partial class Rules
{
    public Product[] Products => Rows<Product>();
}

/// <summary>Something that one of the three shops sells.</summary>
sealed record Product(
    VORNA_ENUM_Shop Shop, int ProductId, string Icon, int RewardId, int Amount, int Bonus, int ExtraId, int ExtraAmount, int Price,
    VORNA_ENUM_ProductEvent Mark, string PaymentCode)
{
    public static IEnumerable<Product> Of(Rules rules, VORNA_ENUM_Shop shop) => rules.Products.Where(product => product.Shop == shop);

    /// <summary>Returns a product; refuses the request if the shop doesn't have it.</summary>
    public static Product Find(Rules rules, VORNA_ENUM_Shop shop, int productId) =>
        Of(rules, shop).FirstOrDefault(product => product.ProductId == productId)
            ?? throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_PRODUCT_ID);

    public VORNA_ST_Reward BaseReward(Rules rules) => Rewards.Of(rules, RewardId, Amount);
    public List<VORNA_ST_Reward> BonusRewards(Rules rules) => Bonus > 0 ? [Rewards.Of(rules, RewardId, Bonus)] : [];
    public List<VORNA_ST_Reward> ExtraRewards(Rules rules) => ExtraAmount > 0 ? [Rewards.Of(rules, ExtraId, ExtraAmount)] : [];

    /// <summary>Refuses the request if the player has no room for the product.</summary>
    public void CheckRoom(Turn turn)
    {
        if (Rewards.NoRoomError(turn, Rewards.Of(turn.Rules, RewardId, Amount + Bonus)) is { } full)
            throw full;
    }

    /// <summary>
    /// Gives the product. An extra that the player has to open, or has no room for, is sent by mail.
    /// </summary>
    public void Deliver(Turn turn)
    {
        Rewards.Give(turn, RewardId, Amount + Bonus);
        foreach (var extra in ExtraRewards(turn.Rules))
        {
            if (Boxes.IsBox(turn.Rules, ExtraId) || Rewards.NoRoomError(turn, extra) != null)
                Mail.SendGift(turn, VORNA_ENUM_Mail.PURCHASE_BONUS_REWARD, ExtraId, ExtraAmount,
                    new { shopType = Shop, productId = ProductId });
            else
                Rewards.Give(turn, ExtraId, ExtraAmount);
        }
    }
}
