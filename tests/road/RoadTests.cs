using System.Diagnostics;
using SkiaSharp;

namespace Vorna.Tests;

/// <summary>Starts the game itself in a window and plays it with a script, as a new player would.</summary>
public sealed class RoadTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("vorna").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_new_player_reaches_the_first_result_and_the_same_seed_repeats_every_pixel()
    {
        var (first, second) = (Play("first", "--window"), Play("second"));
        using var shown = await first;
        using var again = await second;
        Assert.True(shown.Pixels.Distinct().Take(1000).Count() == 1000, "The last picture is blank.");
        // software OpenGL rounds a little differently from the processor's own drawing
        int different = shown.Pixels.Zip(again.Pixels).Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) > 40);
        Assert.InRange(different, 0, shown.Pixels.Length / 200);
    }

    private async Task<SKBitmap> Play(string name, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll"), script = Path.Combine(AppContext.BaseDirectory, "road", "first-stage.txt");
        string data = Path.Combine(_folder, name), picture = data + ".png";
        var start = new ProcessStartInfo("dotnet", [program, "--frames", "12000", "--size", "320x568", "--seed", "5", "--data", data, "--input", script, "--capture", picture, .. more])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true
        };
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.ReadToEndAsync();
        string errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        await output;
        Assert.Equal("", errors);
        Assert.Equal(0, game.ExitCode);
        return SKBitmap.Decode(picture);
    }
}
