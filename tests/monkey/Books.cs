/*
 * Checks that the game's shown data agrees with the player the server keeps. AssertBalance
 * compares the level, the equipped toy and the toys' progress first, then one count for each item
 * in the rules, for which CountOf finds the matching place in the game's data. Nothing here waits,
 * so the caller must let open requests finish first.
 */
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Tests;

/// <summary>Compares what the game shows with the server's stored player, not with the pushes that the server derives from it.</summary>
internal static class Books
{
    public static void AssertBalance(Turn server, DUserData shown)
    {
        var kept = server.Player;
        Assert.Equal(kept.Level, shown.Level);
        Assert.Equal(kept.Exp, shown.RPUserInfo.CurrentValue.exp);
        Assert.Equal(kept.EquippedToy, shown.EquippedCharacterId);
        Assert.Equal(
            kept.Toys.Select(toy => (toy.Id, toy.Level, toy.Exp, toy.SkillLevel, toy.SkillExp, toy.HomeStep)).Order(),
            shown.RPCharacterInfo.CurrentValue.characterList
                .Select(toy => (toy.id, toy.curLevel, toy.curExp, toy.skill.curLevel, toy.skill.curExp, toy.diorama.curStep)).Order());

        // Goes over the rules' items and not the player's, so an item that the player lacks is
        // checked too: the server's side is then 0, and the game must show 0.
        foreach (var (id, item) in server.Rules.Items)
        {
            int count = (VORNA_ENUM_Item)item.itemType switch
            {
                VORNA_ENUM_Item.COIN => kept.Coins,
                VORNA_ENUM_Item.RUBY => kept.Rubies,
                VORNA_ENUM_Item.HEART => kept.Hearts,
                _ => kept.Items.GetValueOrDefault(id),
            };
            int shownCount = CountOf(id, item, shown);
            // Equality alone would accept -5 on both sides.
            Assert.True(count >= 0 && count == shownCount, $"Of item {id} the server keeps {count}, and the game shows {shownCount}.");
        }
    }

    // All other kinds take effect at once, so the server must not store any.
    private static int CountOf(int id, VORNA_ST_GameItem item, DUserData shown)
    {
        var tickets = shown.RPTicketInfo.CurrentValue;
        // The order of the arms matters. A ticket with characterId 0 is read from the general
        // count, one with characterId 7 from the dictionary under 7. The category arm looks up by
        // buffId, so the ticket types above must be matched before it.
        return (VORNA_ENUM_Item)item.itemType switch
        {
            VORNA_ENUM_Item.COIN => shown.RPCoinInfo.CurrentValue.count,
            VORNA_ENUM_Item.RUBY => shown.RPRubyInfo.CurrentValue.count,
            VORNA_ENUM_Item.HEART => shown.RPHeartInfo.CurrentValue.count,
            VORNA_ENUM_Item.DIORAMA_ELEMENT => shown.GetDioramaElement(id).Value.count,
            VORNA_ENUM_Item.PREMIUM_GACHA_TICKET => tickets.premiumGachaTicket,
            VORNA_ENUM_Item.CHARACTER_TICKET when item.characterId == 0 => tickets.characterExpTicket,
            VORNA_ENUM_Item.CHARACTER_TICKET => tickets.characterExpTicketDict.GetValueOrDefault(item.characterId),
            VORNA_ENUM_Item.CHARACTER_SKILL_TICKET when item.characterId == 0 => tickets.characterSkillExpTicket,
            VORNA_ENUM_Item.CHARACTER_SKILL_TICKET => tickets.characterSkillExpTicketDict.GetValueOrDefault(item.characterId),
            _ when item.itemCategory == (int)VORNA_ENUM_ItemCategory.TICKET => tickets.boosterItemTicketDict.GetValueOrDefault(item.buffId),
            _ => 0,
        };
    }
}
