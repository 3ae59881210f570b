using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Gives players things and takes them; the one place where a reward, an item or a price means something.</summary>
static class Rewards
{
    public static VORNA_ST_Reward Give(Turn turn, int rewardId, int amount)
    {
        var reward = turn.Rules.Rewards[rewardId];
        if (reward.rewardType == (int)VORNA_ENUM_Reward.CHARACTER)
            Toys.Add(turn, reward.idValue);
        else
            GiveItem(turn, reward.idValue, amount);
        return new VORNA_ST_Reward
        {
            rewardId = rewardId,
            rewardType = reward.rewardType,
            rewardAmount = amount,
            idValue = reward.idValue,
            rewardAttribute = "",
        };
    }

    /// <summary>An item as a reward record, for items that no row of the reward table names.</summary>
    public static VORNA_ST_Reward Item(int itemId, int amount) =>
        new() { rewardType = (int)VORNA_ENUM_Reward.ITEM, rewardAmount = amount, idValue = itemId, rewardAttribute = "" };

    public static void GiveItem(Turn turn, int itemId, int amount)
    {
        var (player, item) = (turn.Player, turn.Rules.Items[itemId]);
        switch ((VORNA_ENUM_Item)item.itemType)
        {
            case VORNA_ENUM_Item.COIN: player.Coins = Sum(player.Coins, amount, turn.Rules.Setting("CoinMax")); break;
            case VORNA_ENUM_Item.RUBY: player.Rubies = Sum(player.Rubies, amount, turn.Rules.Setting("RubyMax")); break;
            case VORNA_ENUM_Item.HEART: player.Hearts = Sum(player.Hearts, amount, turn.Rules.Setting("HeartMax")); break;
            case VORNA_ENUM_Item.USER_EXP: Levels.Grow(turn, amount); break;
            case var _ when item.buffId > 0 && turn.Rules.Buffs[item.buffId].durationType == (int)VORNA_ENUM_BuffDuration.TIME:
                Buffs.Start(turn, item.buffId, amount);
                break;
            default: player.Items[itemId] = Sum(player.Items.GetValueOrDefault(itemId), amount, int.MaxValue); break;
        }
    }

    public static void Pay(Turn turn, VORNA_ENUM_ProductPrice currency, int price)
    {
        var player = turn.Player;
        switch (currency)
        {
            case VORNA_ENUM_ProductPrice.COIN when player.Coins >= price: player.Coins -= price; break;
            case VORNA_ENUM_ProductPrice.COIN: throw new Refusal(VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_COIN);
            case VORNA_ENUM_ProductPrice.RUBY when player.Rubies >= price: player.Rubies -= price; break;
            case VORNA_ENUM_ProductPrice.RUBY: throw new Refusal(VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_RUBY);
            default: throw new InvalidOperationException($"Nothing can be paid in {currency} yet.");
        }
    }

    /// <summary>Takes one of an item, if the player has it.</summary>
    public static bool TakeItem(Turn turn, int itemId)
    {
        int count = turn.Player.Items.GetValueOrDefault(itemId);
        if (count < 1)
            return false;
        turn.Player.Items[itemId] = count - 1;
        return true;
    }

    public static VORNA_ST_ProductPrice Price(VORNA_ENUM_ProductPrice currency, int price) =>
        new() { eventType = (int)VORNA_ENUM_ProductEvent.NONE, priceType = (int)currency, price = price, orgPrice = price };

    private static int Sum(int held, int amount, int most) => (int)Math.Max(held, Math.Min((long)held + amount, most));
}
