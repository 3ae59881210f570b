/*
 * Draws the contents of boxes and tells the client what a box can hold. Both work from the same
 * BoxContent rows, where Percent separates fixed contents from random ones: Draw rolls for each
 * box, and Odds only lists the rows.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>
/// One possible content of a box. A Percent of 100 or more makes it fixed; a lower one is its
/// weight among the random contents.
/// </summary>
sealed record BoxContent(int ItemId, int RewardId, int Amount, double Percent);

sealed partial class Rules
{
    public BoxContent[] BoxContents => Rows<BoxContent>();
}

/// <summary>Surprise boxes and parcels: items that are opened when received, and never stored.</summary>
sealed class Boxes : Feature
{
    private const double Always = 100;

    public override void Serve(Requests requests) => requests.On<VORNA_REQ_RandomItemRatio>(Odds);

    /// <summary>
    /// The reward's idValue is looked up as an item only once its type says that it is one.
    /// </summary>
    public static bool IsBox(Rules rules, int rewardId) =>
        rules.Rewards[rewardId] is { rewardType: (int)VORNA_ENUM_Reward.ITEM } reward
        && rules.Items[reward.idValue].itemType == (int)VORNA_ENUM_Item.ITEM_GACHA;

    /// <summary>Opens that many boxes. Each gives all its fixed contents and one of the random ones.</summary>
    public static List<VORNA_ST_Reward> Draw(Turn turn, int itemId, int count)
    {
        var rows = Array.FindAll(turn.Rules.BoxContents, row => row.ItemId == itemId);
        var chances = Array.FindAll(rows, row => row.Percent < Always);
        var drawn = new List<BoxContent>();
        for (int i = 0; i < count; i++)
        {
            drawn.AddRange(rows.Except(chances));
            if (chances.Length == 0) continue;
            // Scaled by the sum, so the weights needn't add up to 100. With weights 10 and 30 and
            // a roll of 0.5, the lot is 20; it falls to 10, then to -20, so the second is drawn.
            double lot = turn.Chance.NextDouble() * chances.Sum(row => row.Percent);
            foreach (var row in chances)
            {
                lot -= row.Percent;
                if (lot >= 0) continue;
                drawn.Add(row);
                break;
            }
        }
        return Rewards.Summed(turn.Rules, drawn.Select(row => Rewards.Of(turn.Rules, row.RewardId, row.Amount)));
    }

    private static IMessage Odds(Turn turn, VORNA_REQ_RandomItemRatio request)
    {
        var rows = Array.FindAll(turn.Rules.BoxContents, row => row.ItemId == request.itemId);
        // An item without contents is refused before its row is looked up.
        if (rows.Length == 0 || turn.Rules.Items[request.itemId].itemType != request.itemType)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_ITEMTYPE);
        int sure = rows.Count(row => row.Percent >= Always);
        // The number of contents one box gives: 2 fixed and 5 random rows make 3.
        return new VORNA_RES_RandomItemRatio
        {
            gachaNum = sure < rows.Length ? sure + 1 : sure,
            itemList = [.. rows.Select(row => new VORNA_ST_GachaItem
            {
                gachaType = (int)(row.Percent < Always ? VORNA_ENUM_ItemGacha.RANDOM : VORNA_ENUM_ItemGacha.FIXED),
                ratio = row.Percent,
                reward = Rewards.Of(turn.Rules, row.RewardId, row.Amount),
            })],
        };
    }
}
