using System.Globalization;

namespace Vorna.Bench;

/// <summary>
/// Has daily players play thirty days, each against a server of their own, and prints the medians as the table of docs/design.md:
/// <c>./run bench month 21</c> for twenty-one players at each pace.
/// </summary>
static class Month
{
    private const int Days = 30;
    private static readonly int[] Paces = [5, 15];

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
        ("coins a day", months => On(months, evening => evening.Coins / Days, 30)),
        ("rubies a day", months => On(months, evening => evening.Rubies / Days, 30)),
    ];

    public static void Run(int players)
    {
        var paces = Array.ConvertAll(Paces, stages => Enumerable.Range(0, players).AsParallel().Select(i => Play(i, stages)).ToArray());
        Console.WriteLine($"| | {string.Join(" | ", Paces.Select(stages => $"{stages} stages a day"))} |");
        Console.WriteLine("|---|---|---|");
        foreach (var (name, cell) in Rows)
            Console.WriteLine($"| {name} | {string.Join(" | ", paces.Select(cell))} |");
    }

    private static Evening[] Play(int seed, int stages)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        try
        {
            using var player = new DailyPlayer(folder, seed);
            return [.. Enumerable.Range(0, Days).Select(_ => player.PlayDay(stages))];
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static string On(Evening[][] months, Func<Evening, int> figure, params int[] days) =>
        string.Join(" / ",
            days.Select(day => Median(months, month => figure(month[day - 1])).ToString("N0", CultureInfo.InvariantCulture)));

    private static string First(Evening[][] months, Func<Evening, bool> isReached)
    {
        int day = Median(months, month => 1 + month.TakeWhile(evening => !isReached(evening)).Count());
        return day > Days ? "later" : $"{day}";
    }

    private static int Median(Evening[][] months, Func<Evening[], int> figure) =>
        months.Select(figure).Order().ElementAt(months.Length / 2);
}
