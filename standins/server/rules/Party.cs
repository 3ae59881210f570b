using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>The toys that appear in a stage together, each with its own colour.</summary>
static class Party
{
    /// <summary>The equipped toy first, then random toys, one for each remaining colour: owned ones, then visitors.</summary>
    public static List<VORNA_ST_AppearCharacterInGame> Draw(Turn turn) => Draw(turn, turn.Player.EquippedToy, []);

    /// <summary>Draws a party with a given leader and some fixed members before the random ones.</summary>
    public static List<VORNA_ST_AppearCharacterInGame> Draw(Turn turn, int lead, IEnumerable<int> invited)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        if (lead == 0) throw new Refusal(VORNA_ENUM_ErrCode.ERR_CHARACTER_NOT_FOUND);
        int[] others = [.. rules.Characters.Keys.Where(id => id != lead).Order()];
        turn.Chance.Shuffle(others);

        var party = new List<VORNA_ST_AppearCharacterInGame>();
        foreach (int id in invited.Prepend(lead).Union(others))
        {
            int color = rules.Colors[id].FirstOrDefault(color => !party.Exists(toy => toy.colorId == color));
            if (color == 0) continue;
            var own = player.Toys.Find(toy => toy.Id == id);
            party.Add(new VORNA_ST_AppearCharacterInGame
            {
                isOwned = own != null,
                characterId = id,
                colorId = color,
                blockScore = Toys.BlockScore(rules, id, own?.Level ?? 1),
            });
            if (party.Count == rules.Stage.Toys) break;
        }
        // The player's toys come first, but aren't drawn more often.
        party = [.. party.OrderByDescending(toy => toy.isOwned)];
        foreach (var (i, toy) in party.Index()) toy.slot = i;
        return party;
    }
}
