/*
 * Starts the game as a separate process, plays it by a script and reads its memory and times from
 * the marks it prints. Measure cuts the script of a first stage into a way to the lobby and a
 * stage that is repeated, then has the same player come back several times. Play runs one such
 * script and pairs each printed mark with the time and memory at that moment. The benchmarks share
 * one Measure through a Lazy, so the game is played only once for all of them.
 */
using System.Diagnostics;

namespace Vorna.Bench;

/// <summary>The real program with its window and server, played by a script, starting from an empty data folder.</summary>
static class RoadBenchmarks
{
    private const int Stages = 4, Starts = 5;

    /// <summary>
    /// The frame comes from the game's output; the milliseconds since its start and the resident
    /// megabytes are taken here when the line arrives.
    /// </summary>
    private sealed record Mark(int Frame, double Milliseconds, double Megabytes);
    private sealed record Figures(double Largest, double Growth, double ToLobby);

    private static readonly Lazy<Figures> Measured = new(Measure);

    public static readonly Benchmark[] All =
    [
        new("resident memory in a stage", 400, "MB", () => Measured.Value.Largest),
        new("growth of resident memory from the second stage to the fourth", 15, "MB", () => Measured.Value.Growth),
        new("a returning player's way to the lobby, beyond its fixed waits", 1000, "ms", () => Measured.Value.ToLobby),
    ];

    private static Figures Measure()
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        string[] road = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "first-stage.txt"));
        // The two lines are the cut points. Both must be in the script, the lobby's first, or the
        // ranges below throw.
        int lobby = Array.IndexOf(road, "when Lobby_Canvas/Play"), result = Array.IndexOf(road, "when LastScorePopup/Close");
        // The mark goes in just before the wait for the result, so memory is read while the stage
        // is still there. The script's last two lines are left out, as the stage is to be
        // repeated.
        string[] stage = [.. road[lobby..result], "3000 mark stage", .. road[result..^2]];
        string[] stepped = ["--frames", "100000", "--window"];
        var again = Enumerable.Repeat(stage, Stages).SelectMany(lines => lines);
        // The way to the lobby comes once and the stage four times, which gives four marks: index
        // 1 is the second stage and 3 the fourth.
        var stages = Play(folder, [.. road[..lobby], .. again, "900 quit"], stepped);   // in the lobby, which may have news to tell

        // Loading takes no frames in a stepped run, so the frames counted are the game's deliberate waits.
        string[] comeBack = ["when Movie", "1 tap 320 500", "when Lobby_Canvas/Play", "1 mark lobby", "2 quit"];
        // At 60 frames a second, a mark at frame 300 means 5000 ms of waits.
        double waits = Play(folder, comeBack, stepped)[0].Frame * 1000 / 60.0;
        // These runs aren't stepped, so they take real time. They use the same folder, which makes
        // the player a returning one.
        var starts = Enumerable.Range(0, Starts).Select(_ => Play(folder, comeBack, ["--size", "640x1136"])[0].Milliseconds);
        // The starts happen only here, when Order goes through them, so the folder must not be
        // deleted earlier. Of five sorted times, index 2 is the median.
        double taken = starts.Order().ElementAt(Starts / 2);
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"  stages {string.Join(", ", stages.Select(mark => $"{mark.Megabytes:0}"))} MB; fixed waits {waits:0} ms");
        return new(stages.Max(mark => mark.Megabytes), stages[Stages - 1].Megabytes - stages[1].Megabytes, taken - waits);
    }

    /// <summary>
    /// Calls with the same folder share its data, while the input file is written anew each time.
    /// The fixed seed and clock make the runs alike.
    /// </summary>
    private static List<Mark> Play(string folder, string[] script, string[] options)
    {
        string input = Path.Combine(folder, "input.txt");
        File.WriteAllLines(input, script);
        string[] arguments =
        [
            Path.Combine(AppContext.BaseDirectory, "Vorna.dll"), "--data", Path.Combine(folder, "data"), "--input", input,
            "--skip-tutorial", "--seed", "1", "--clock", "2026-06-01T12:00", .. options,
        ];
        long start = Stopwatch.GetTimestamp();
#pragma warning disable RS0030 // starts the game itself; the path doesn't come from data
        using var game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
#pragma warning restore RS0030
        var marks = new List<Mark>();
        // Waits for each line and ends when the game closes its output.
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is not ["mark", _, var frame]) continue;
            // A Process keeps the values it has read; without this, later marks would repeat the
            // first memory figure.
            game.Refresh();
            marks.Add(new(int.Parse(frame), Stopwatch.GetElapsedTime(start).TotalMilliseconds, game.WorkingSet64 / 1048576.0));
        }
        game.WaitForExit();
        // A game that stops early prints fewer marks than its script holds, and its figures would
        // be misleading.
        return marks.Count == script.Count(line => line.Contains(" mark "))
            ? marks
            : throw new InvalidOperationException("The game didn't come to the end of its script.");
    }
}
