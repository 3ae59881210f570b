namespace Vorna.Server;

sealed record NeighbourScore(int Par, double Power, double Lowest, double Step, double Spread);
sealed record NeighbourMoment(int Percent);

sealed partial class Rules
{
    public NeighbourScore NeighbourScore => Rows<NeighbourScore>()[0];
    public NeighbourMoment[] NeighbourMoments => Rows<NeighbourMoment>();
}

sealed partial class Player
{
    /// <summary>The score around which this week's neighbours play.</summary>
    public int Par { get; set; }
}

/// <summary>The simulated players. Their identities and scores are derived from the player's seed, their number and the clock.</summary>
static class Neighbours
{
    private const int LowestLevel = 2, ShownScoreStep = 10;

    private static readonly string[] Materials = ["Tin", "Wood", "Felt", "Vinyl"];
    private static readonly string[] Trades = ["Baker", "Miller", "Tailor", "Postie", "Potter", "Sailor", "Piper", "Farmer"];

    public static int Count => Materials.Length * Trades.Length;

    public static long[] Ids() => [.. Enumerable.Range(0, Count).Select(PersonId.OfNeighbour)];

    public static string NameOf(int number) => Materials[number / Trades.Length] + Trades[number % Trades.Length];

    public static Person Profile(Turn turn, int number)
    {
        var rules = turn.Rules;
        var toy = new Toy
        {
            Id = rules.Characters.Keys.Order().ElementAt(number % rules.Characters.Count),
            Level = Grown(rules.CharacterLevels.Keys.Max()),
            SkillLevel = Grown(rules.SkillLevels.Length),
        };
        toy.LevelCap = toy.Level;
        long best = Rounded(UsualScore(turn, number) * (1 + rules.NeighbourScore.Spread));
        bool isOnline = turn.RandomFor($"online {number}", turn.Now.ToUnixTimeSeconds() / 3600).Next(3) == 0;
        return new Person(PersonId.OfNeighbour(number), NameOf(number), LowestLevel + number, best, toy, isOnline);

        int Grown(int last) => 1 + (last - 1) * number / (Count - 1);
    }

    /// <summary>
    /// The par depends on the player's collection and not on their scores, so that playing well doesn't make the neighbours better.
    /// </summary>
    public static int ParFor(Turn turn)
    {
        var (rules, player) = (turn.Rules, turn.Player);
        double strength = rules.Characters.Keys.Average(id =>
        {
            int level = player.Toys.Find(toy => toy.Id == id)?.Level ?? 1;
            return Math.Pow(Toys.BlockScore(rules, id, level) / 100.0, rules.NeighbourScore.Power);
        });
        return (int)(rules.NeighbourScore.Par * strength * (100 + Levels.Of(rules, player.Level).ScoreBonus) / 100);
    }

    /// <summary>A neighbour's score so far in the week that starts on this Monday.</summary>
    public static Score ScoreOf(Turn turn, int number, DateTime monday)
    {
        var chance = turn.RandomFor($"score {number}", Calendar.WeekNumber(monday));
        double final = UsualScore(turn, number) * (1 + turn.Rules.NeighbourScore.Spread * (2 * chance.NextDouble() - 1));
        var (start, moments) = (Calendar.StartOf(turn, monday), turn.Rules.NeighbourMoments);

        // Half of them have a score from the week's first second, the others get one on Monday. The rest comes by Saturday.
        double firstDay = number % 2 == 0 ? 0 : chance.NextDouble();
        double[] days = [firstDay, .. moments.Skip(1).Select(_ => 1 + 5 * chance.NextDouble()).Order()];
        int reached = Array.FindLastIndex(days, day => start.AddDays(day) <= turn.Now);
        long id = PersonId.OfNeighbour(number);
        return reached < 0
            ? new Score(id, 0, 0)
            : new Score(id, Rounded(final * moments[reached].Percent / 100), start.AddDays(days[reached]).ToUnixTimeMilliseconds());
    }

    private static double UsualScore(Turn turn, int number) =>
        turn.Player.Par * turn.Rules.NeighbourScore.Lowest * Math.Pow(turn.Rules.NeighbourScore.Step, number);

    private static long Rounded(double score) => (long)(score / ShownScoreStep) * ShownScoreStep;
}
