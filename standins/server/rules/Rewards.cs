using System.Text.Json;
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Gives and takes rewards, items and currency. Only this class interprets them.</summary>
static class Rewards
{
    /// <summary>Gives a reward immediately. Whatever exceeds the player's limit is lost.</summary>
    public static VORNA_ST_Reward Give(Turn turn, int rewardId, int amount)
    {
        var reward = Of(turn.Rules, rewardId, amount);
        if (reward.rewardType == (int)VORNA_ENUM_Reward.CHARACTER)
            Toys.Add(turn, reward.idValue);
        else
            GiveItem(turn, reward.idValue, amount);
        return reward;
    }

    /// <summary>Gives a reward that the player has claimed; refuses the request unless there is room for all of it.</summary>
    public static VORNA_ST_Reward GiveWhole(Turn turn, VORNA_ST_Reward reward) =>
        NoRoomError(turn, reward) is { } full ? throw full : Give(turn, reward.rewardId, reward.rewardAmount);

    /// <summary>The error for a reward that the player has no room for; null if there is room.</summary>
    public static Refusal? NoRoomError(Turn turn, VORNA_ST_Reward reward)
    {
        if (reward.rewardType != (int)VORNA_ENUM_Reward.ITEM) return null;
        var (player, rules) = (turn.Player, turn.Rules);
        var (room, code) = (VORNA_ENUM_Item)rules.Items[reward.idValue].itemType switch
        {
            VORNA_ENUM_Item.COIN => (rules.Setting("CoinMax") - player.Coins, VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_COIN),
            VORNA_ENUM_Item.RUBY => (rules.Setting("RubyMax") - player.Rubies, VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_RUBY),
            VORNA_ENUM_Item.HEART => (rules.Setting("HeartMax") - player.Hearts, VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_HEART),
            _ => (int.MaxValue - player.Items.GetValueOrDefault(reward.idValue), VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_ITEM),
        };
        return reward.rewardAmount > room ? new Refusal(code, JsonSerializer.Serialize(ForErrorText(reward))) : null;
    }

    /// <summary>Converts a row of the reward table to its protocol record, without giving anything.</summary>
    public static VORNA_ST_Reward Of(Rules rules, int rewardId, int amount) => new()
    {
        rewardId = rewardId,
        rewardType = rules.Rewards[rewardId].rewardType,
        rewardAmount = amount,
        idValue = rules.Rewards[rewardId].idValue,
        rewardAttribute = "",
    };

    /// <summary>Sums rewards by kind, in order of first appearance.</summary>
    public static List<VORNA_ST_Reward> Summed(Rules rules, IEnumerable<VORNA_ST_Reward> rewards) =>
        [.. rewards.GroupBy(reward => reward.rewardId).Select(kind => Of(rules, kind.Key, kind.Sum(reward => reward.rewardAmount)))];

    /// <summary>The members of a reward that the game reads from the JSON in an error's text.</summary>
    public static object ForErrorText(VORNA_ST_Reward reward) =>
        new { reward.rewardId, reward.rewardType, reward.rewardAmount, reward.idValue };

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
            case VORNA_ENUM_Item.TOY_EXP: Toys.Grow(turn, player.Toys.Single(toy => toy.Id == player.EquippedToy), amount); break;
            case VORNA_ENUM_Item.ITEM_GACHA:
                foreach (var content in Boxes.Draw(turn, itemId, amount))
                    Give(turn, content.rewardId, content.rewardAmount);
                break;
            case var _ when Buffs.RunsOut(turn.Rules, item):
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

    /// <summary>Takes an amount of an item, if the player has enough.</summary>
    public static bool TakeItem(Turn turn, int itemId, int amount = 1)
    {
        int count = turn.Player.Items.GetValueOrDefault(itemId);
        if (count < amount) return false;
        turn.Player.Items[itemId] = count - amount;
        return true;
    }

    public static VORNA_ST_ProductPrice Price(VORNA_ENUM_ProductPrice currency, int price) =>
        new() { eventType = (int)VORNA_ENUM_ProductEvent.NONE, priceType = (int)currency, price = price, orgPrice = price };

    private static int Sum(int held, int amount, int most) => (int)Math.Max(held, Math.Min((long)held + amount, most));
}
