/*
 * Simulates a month for many players of each habit and prints a Markdown table of medians, then
 * the requests that were not sent. Run lets Play produce one Evening per day for each seed, in
 * parallel, and collects the request names in a shared bag. The result is indexed by habit, player
 * and day; each entry of Rows turns one habit's months into a cell through On or First, which both
 * rest on Median.
 */
using System.Collections.Concurrent;
using System.Globalization;

namespace Vorna.Bench;

/// <summary>
/// Has daily players play thirty days, each against a server of their own, and prints the medians as the table of docs/design.md:
/// <c>./run bench month 21</c> for twenty-one players of each habit.
/// </summary>
static class Month
{
    /// <summary>
    /// Days count from 1, as in the table. Day 1 must not be among them, since an absent day
    /// repeats the evening before.
    /// </summary>
    private sealed record Habit(string Name, int Stages, params int[] DaysAway);

    private const int Days = 30;

    private static readonly Habit[] Habits =
    [
        new("5 stages a day", 5),
        new("15 stages a day", 15),
        new("5 a day, away on days 12 to 21", 5, [.. Enumerable.Range(12, 10)]),
    ];

    /// <summary>
    /// Coins and rubies are running totals, so the value of day 30 divided by the days gives the
    /// daily average, rounded down.
    /// </summary>
    private static readonly (string Name, Func<Evening[][], string> Cell)[] Rows =
    [
        ("level on day 1 / 7 / 30", months => On(months, evening => evening.Level, 1, 7, 30)),
        ("toys on day 1 / 7 / 30", months => On(months, evening => evening.Toys, 1, 7, 30)),
        ("day of the twelfth toy", months => First(months, evening => evening.Toys == DailyPlayer.AllToys)),
        ("favourite's level on day 7 / 30", months => On(months, evening => evening.FavouriteLevel, 7, 30)),
        ("day of the first perfect trick", months => First(months, evening => evening.HasPerfectTrick)),
        ("day of the first home at step 3 / 4 / 5",
            months => string.Join(" / ", Enumerable.Range(3, 3).Select(step => First(months, evening => evening.HomeStep >= step)))),
        ("steps built of 48", months => On(months, evening => evening.Steps, 30)),
        ("orders done of 10", months => On(months, evening => evening.Orders, 30)),
        ("usual score on day 1 / 30", months => On(months, evening => evening.Score, 1, 30)),
        ("per cent of friends ahead on day 1 / 7 / 30", months => On(months, evening => evening.FriendsAhead, 1, 7, 30)),
        ("toys at a gate on day 7 / 21", months => On(months, evening => evening.AtGate, 7, 21)),
        ("hearts on day 1 / 7 / 21", months => On(months, evening => evening.Hearts, 1, 7, 21)),
        ("coins a day", months => On(months, evening => evening.Coins / Days, 30)),
        ("rubies a day", months => On(months, evening => evening.Rubies / Days, 30)),
    ];

    /// <summary>False if a request was never sent, and no reason for that is known.</summary>
    public static bool Run(int players)
    {
        // Filled by several players at once, hence a concurrent collection; names occur many times
        // and are made distinct later.
        var asked = new ConcurrentBag<string>();
        // Habits run one after another, their players in parallel. Each habit gets the same seeds
        // 0 to players - 1, so the columns compare like with like. The order in which players
        // finish does not matter, because Median sorts.
        var columns = Array.ConvertAll(Habits,
            habit => Enumerable.Range(0, players).AsParallel().Select(seed => Play(seed, habit, asked)).ToArray());
        Console.WriteLine($"| | {string.Join(" | ", Habits.Select(habit => habit.Name))} |");
        Console.WriteLine("|---|" + string.Concat(Habits.Select(_ => "---|")));
        foreach (var (name, cell) in Rows)
            Console.WriteLine($"| {name} | {string.Join(" | ", columns.Select(cell))} |");

        Console.WriteLine($"\n{asked.Distinct().Count()} kinds of request were answered. Never sent:");
        foreach (var (reason, names) in UnsentRequests.Known)
            Console.WriteLine($"- {reason}: {string.Join(", ", names)}");
        var unexplained = UnsentRequests.Unexplained(asked);
        if (unexplained.Count > 0)
            Console.WriteLine($"- WITHOUT A REASON: {string.Join(", ", unexplained)}");
        return unexplained.Count == 0;
    }

    private static Evening[] Play(int seed, Habit habit, ConcurrentBag<string> asked)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        try
        {
            // Disposed on leaving the try block, before the finally deletes the folder, so the
            // server has let go of its files by then.
            using var player = new DailyPlayer(folder, seed);
            var evenings = new List<Evening>();
            for (int day = 1; day <= Days; day++)
            {
                bool isAway = habit.DaysAway.Contains(day);
                if (isAway)
                    player.StayAway();
                // An absent day repeats the last evening, which keeps the list at one entry per
                // day; On relies on this when it looks up day - 1.
                evenings.Add(isAway ? evenings[^1] : player.PlayDay(habit.Stages));
            }
            // Reached after a complete month; an exception on the way leaves this player's
            // requests out.
            foreach (string name in player.Asked)
                asked.Add(name);
            return [.. evenings];
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>
    /// Each day's median is taken on its own, so the figures of one cell may come from different
    /// players.
    /// </summary>
    private static string On(Evening[][] months, Func<Evening, int> figure, params int[] days) =>
        string.Join(" / ",
            days.Select(day => Median(months, month => figure(month[day - 1])).ToString("N0", CultureInfo.InvariantCulture)));

    private static string First(Evening[][] months, Func<Evening, bool> isReached)
    {
        // Counts the evenings before the goal: six without it give day 7. A player who does not
        // get there counts 30 and lands on 31, so with 21 players, 11 such make the median 31 and
        // the cell "later".
        int day = Median(months, month => 1 + month.TakeWhile(evening => !isReached(evening)).Count());
        return day > Days ? "later" : $"{day}";
    }

    /// <summary>
    /// With 21 players this is the eleventh value, with 4 the third, the upper of the middle two.
    /// No players at all would throw.
    /// </summary>
    private static int Median(Evening[][] months, Func<Evening[], int> figure) =>
        months.Select(figure).Order().ElementAt(months.Length / 2);
}
