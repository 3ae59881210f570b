using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>Memory over fifty stages, with a visit to every popup after each. It takes some minutes: <c>./run bench fifty</c>.</summary>
static class LongSessionBenchmarks
{
    private const int Stages = 50, Toys = 12;
    private const double Megabyte = 1 << 20;

    /// <summary>In megabytes: the peak and median resident memory in the stage, and the heap after the popups.</summary>
    private sealed record StageMemory(double Peak, double Resident, double Managed);

    private static readonly Lazy<StageMemory[]> Rounds = new(Play);

    public static readonly Benchmark[] All =
    [
        new("fifty stages: most resident memory in a stage", 400, "MB", () => Rounds.Value.Max(round => round.Peak), OnRequest: true),
        new("fifty stages: growth of resident memory", 5, "MB", () => Growth(round => round.Resident), OnRequest: true),
        new("fifty stages: growth of the managed heap", 1, "MB", () => Growth(round => round.Managed), OnRequest: true),
    ];

    // Compares each toy's last stage with its stage two rounds earlier. The first round still compiles code and loads assets.
    private static double Growth(Func<StageMemory, double> figure) =>
        Rounds.Value[^Toys..].Average(figure) - Rounds.Value[^(3 * Toys)..^(2 * Toys)].Average(figure);

    private static StageMemory[] Play()
    {
        using var session = new LongSession();
        var rounds = new StageMemory[Stages];
        for (int i = 0; i < Stages; i++)
        {
            double[] resident = [.. session.PlayStage().Select(bytes => bytes / Megabyte).Order()];
            session.VisitPopups();
            var round = rounds[i] =
                new(resident[^1], resident[resident.Length / 2], GC.GetTotalMemory(forceFullCollection: true) / Megabyte);
            Console.WriteLine($"  stage {i + 1}: {round.Resident:0} MB resident, {round.Peak:0} at most, {round.Managed:0.00} managed");
        }
        var unseen = Resources.LoadAll<GameObject>(DPopupContainer.PopupPath.TrimEnd('/'))
            .Where(template => template.Get<DPopupBase>() != null).Select(Bundle.NameOf).Except(session.SeenPopups);
        Console.WriteLine($"  {session.SeenPopups.Count} popups seen; not seen: {string.Join(", ", unseen)}");
        return rounds;
    }
}
