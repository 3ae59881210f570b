/*
 * Starts the program five times for a single frame each and gives the median of the times. Every
 * run is a process of its own, timed from before its creation until it has exited, so the
 * runtime's start and the shutdown are included. The runs share one data folder, which is empty
 * only for the first.
 */
using System.Diagnostics;

namespace Vorna.Bench;

/// <summary>How long the game takes to start.</summary>
static class StartBenchmarks
{
    public static readonly Benchmark[] All = [new("from the start of the program to its first picture", 1500, "ms", FirstPicture)];

    /// <summary>Starts the real program with its window and server, and has it quit after its first frame.</summary>
    static double FirstPicture()
    {
        string data = Directory.CreateTempSubdirectory("vorna").FullName;
        var costs = new double[5];
        for (int i = 0; i < costs.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
#pragma warning disable RS0030 // starts the game itself; the path doesn't come from data
            string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll");
            using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--data", data, "--window", "--frames", "1"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true
            })!;
#pragma warning restore RS0030
            game.WaitForExit();
            costs[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // A failed start could look like a very fast one, so it ends the measurement with the
            // program's own error text.
            if (game.ExitCode != 0)
                throw new InvalidOperationException("The game didn't start: " + game.StandardError.ReadToEnd());
        }
        Directory.Delete(data, recursive: true);
        // With 900, 950, 1000, 1100 and 2000 ms the result is 1000, so one slow first run doesn't
        // show.
        return costs.Order().ElementAt(costs.Length / 2);
    }
}
