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
        string[] pictures = await Task.WhenAll(Play("first", 12000), Play("second", 12000));
        AssertShowsSomething(pictures[0]);
        Assert.Equal(File.ReadAllBytes(pictures[0]), File.ReadAllBytes(pictures[1]));
    }

    [Fact]
    public async Task The_window_shows_the_way_in() => AssertShowsSomething(await Play("window", 700, "--window"));

    private static void AssertShowsSomething(string picture)
    {
        using var shown = SKBitmap.Decode(picture);
        Assert.True(shown.Pixels.Distinct().Take(1000).Count() == 1000, "The last picture is blank.");
    }

    private async Task<string> Play(string name, int frames, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll"), script = Path.Combine(AppContext.BaseDirectory, "road", "first-stage.txt");
        string data = Path.Combine(_folder, name), picture = data + ".png";
        var start = new ProcessStartInfo("dotnet", [program, "--frames", $"{frames}", "--seed", "5", "--data", data, "--input", script, "--capture", picture, .. more])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true
        };
        start.Environment.Remove("VORNA_gameServer");   // whatever the developer or another test has chosen
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.ReadToEndAsync();
        string errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        await output;
        Assert.Equal("", errors);
        Assert.Equal(0, game.ExitCode);
        return picture;
    }
}
