using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>The toys that stand at the board together, each for a colour of its own.</summary>
static class Party
{
    /// <summary>The equipped toy first, then others by chance, the player's own or not, as many as there are colours for.</summary>
    public static List<VORNA_ST_AppearCharacterInGame> Draw(Turn turn) => Draw(turn, turn.Player.EquippedToy, []);

    /// <summary>Another toy in the lead, and some that come before chance has its say.</summary>
    public static List<VORNA_ST_AppearCharacterInGame> Draw(Turn turn, int lead, IEnumerable<int> invited)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        if (lead == 0)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_CHARACTER_NOT_FOUND);
        int[] others = [.. rules.Characters.Keys.Where(id => id != lead).Order()];
        turn.Chance.Shuffle(others);

        var party = new List<VORNA_ST_AppearCharacterInGame>();
        foreach (int id in invited.Prepend(lead).Union(others))
        {
            int color = rules.Colors[id].FirstOrDefault(color => !party.Exists(toy => toy.colorId == color));
            if (color == 0)
                continue;
            var own = player.Toys.Find(toy => toy.Id == id);
            party.Add(new VORNA_ST_AppearCharacterInGame
            {
                isOwned = own != null,
                characterId = id,
                colorId = color,
                slot = party.Count,
                blockScore = Toys.BlockScore(rules, id, own?.Level ?? 1),
            });
            if (party.Count == rules.Stage.Toys)
                break;
        }
        return party;
    }
}
