namespace Vorna.Server;

sealed partial class Player
{
    /// <summary>Toys that the tables don't have at present. They come back when the tables have them again.</summary>
    public List<Toy> UnknownToys { get; set; } = [];
}

/// <summary>Sets aside toys that were removed from the tables, so that their owners can go on playing.</summary>
static class UnknownToys
{
    public static void SortOut(Turn turn)
    {
        var (player, known) = (turn.Player, turn.Rules.Characters);
        var toys = player.Toys.Concat(player.UnknownToys).ToLookup(toy => known.ContainsKey(toy.Id));
        (player.Toys, player.UnknownToys) = ([.. toys[true]], [.. toys[false]]);
        if (player.EquippedToy == 0 || known.ContainsKey(player.EquippedToy)) return;
        player.EquippedToy = (player.Toys.FirstOrDefault() ?? Toys.Add(turn, turn.Rules.FirstToys[0].CharacterId)).Id;
    }
}
