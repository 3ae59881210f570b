using Vorna.Protocol;
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna.Server;

sealed record CapsuleOffer(int ProductId, VORNA_ENUM_CharacterGacha Kind, VORNA_ENUM_ProductPrice PriceType, int Price);
sealed record CapsuleGrade(string Grade, double Weight, bool IsStar);
sealed record CapsuleRule(int FewToys, int Doubles, int StarWeeks, int LastStarRewardId, int LastStarAmount);

sealed partial class Rules
{
    public CapsuleOffer[] CapsuleOffers => Rows<CapsuleOffer>();
    public CapsuleGrade[] CapsuleGrades => Rows<CapsuleGrade>();
    public CapsuleRule CapsuleRule => Rows<CapsuleRule>()[0];
}

sealed partial class Player
{
    /// <summary>Toy capsules since the last one that held a new toy.</summary>
    public int DoublesInARow { get; set; }

    /// <summary>What has come out of the star capsule since it was refilled.</summary>
    public SortedSet<int> StarsDrawn { get; set; } = [];

    /// <summary>The week in which the player last looked at the capsules.</summary>
    public DateTime CapsulesSeen { get; set; }
}

/// <summary>What this player's next capsule can hold. The list that is shown and the draw both come from here.</summary>
static class CapsuleOdds
{
    /// <summary>The odds add up to 1, or are all 0 when the star capsule is empty.</summary>
    public static List<(int ToyId, double Odds)> Of(Turn turn, VORNA_ENUM_CharacterGacha kind)
    {
        List<(int ToyId, double Weight)> weights = kind switch
        {
            SELECT => [.. Themes.ToysOfWeek(turn).Select(id => (id, 1.0))],
            PICKUP =>
                [.. All(turn).Where(id => GradeOf(turn, id).IsStar).Select(id => (id, turn.Player.StarsDrawn.Contains(id) ? 0.0 : 1))],
            _ => [.. InToyCapsule(turn).Select(id => (id, GradeOf(turn, id).Weight))],
        };
        double sum = weights.Sum(toy => toy.Weight);
        return weights.ConvertAll(toy => (toy.ToyId, sum > 0 ? toy.Weight / sum : 0));
    }

    public static bool IsEmpty(Turn turn, VORNA_ENUM_CharacterGacha kind) => !Of(turn, kind).Exists(toy => toy.Odds > 0);

    public static int Draw(Turn turn, VORNA_ENUM_CharacterGacha kind)
    {
        var toys = Of(turn, kind).FindAll(toy => toy.Odds > 0);
        double lot = turn.Chance.NextDouble();
        foreach (var (id, odds) in toys)
        {
            lot -= odds;
            if (lot < 0) return id;
        }
        return toys[^1].ToyId;   // only reached through rounding
    }

    private static List<int> InToyCapsule(Turn turn)
    {
        var (player, rule) = (turn.Player, turn.Rules.CapsuleRule);
        var missing = All(turn).FindAll(id => !player.Toys.Exists(toy => toy.Id == id));
        bool isDue = player.Toys.Count < rule.FewToys || player.DoublesInARow >= rule.Doubles;
        return isDue && missing.Count > 0 ? missing : All(turn);
    }

    /// <summary>The rarest first.</summary>
    private static List<int> All(Turn turn) => [.. turn.Rules.Characters.Keys.OrderBy(id => GradeOf(turn, id).Weight).ThenBy(id => id)];

    private static CapsuleGrade GradeOf(Turn turn, int id) =>
        turn.Rules.CapsuleGrades.First(row => row.Grade == turn.Rules.Characters[id].grade);
}
