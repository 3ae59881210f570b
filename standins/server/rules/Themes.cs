namespace Vorna.Server;

/// <summary>Each week belongs to the toys of one material.</summary>
static class Themes
{
    private static readonly string[] Keys = ["Toy_Theme_Tin", "Toy_Theme_Wood", "Toy_Theme_Felt", "Toy_Theme_Vinyl"];

    /// <summary>0 for tin, then wood, felt and vinyl.</summary>
    public static int OfWeek(Turn turn) => Calendar.WeekNumber(Calendar.Today(turn)) % Keys.Length;

    public static List<int> ToysOfWeek(Turn turn) => [.. turn.Rules.Materials[Keys[OfWeek(turn)]]];
}
