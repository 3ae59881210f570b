using System.Diagnostics;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using SkiaSharp;

namespace Vorna.Tests;

/// <summary>Starts the game itself in a window and plays it with a script, as a new player would.</summary>
public sealed class RoadTests : IDisposable
{
    /// <summary>What the game writes to the console when something goes wrong.</summary>
    internal const string Errors = @"(?m)^(Error|Assertion|Exception|VORNA_\w+): |Unhandled exception|can't be read";

    private readonly string _folder = Directory.CreateTempSubdirectory("vorna").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_new_player_reaches_the_first_result_and_the_same_seed_repeats_every_pixel()
    {
        string[] pictures = await Task.WhenAll(Play("first", 12000, FirstStage), Play("second", 12000, FirstStage));
        AssertShowsSomething(pictures[0]);
        Assert.Equal(File.ReadAllBytes(pictures[0]), File.ReadAllBytes(pictures[1]));
    }

    [Fact]
    public async Task Three_stages_in_a_row_leave_the_server_with_a_richer_player()
    {
        string[] lines = File.ReadAllLines(FirstStage);
        int way = Array.IndexOf(lines, "# the way into the stage"), result = Array.IndexOf(lines, "# the result, and home");
        string[] again = ["when LastScorePopup/Again", "60 tap LastScorePopup/Again", .. lines[way..result]];
        string script = Path.Combine(_folder, "three-stages.txt");
        File.WriteAllLines(script, [.. lines[..result], .. again, .. again, .. lines[result..]]);
        await Play("three", 30000, script);

        using var players = new SqliteConnection($"Data Source={Path.Combine(_folder, "three", "players.db")};Mode=ReadOnly;Pooling=False");
        players.Open();
        using var command = players.CreateCommand();
        command.CommandText =
            "SELECT state, (SELECT count(*) FROM stages), "
            + "(SELECT count(*) FROM reports WHERE request = 'VORNA_REQ_InGameLog') FROM players";
        using var row = command.ExecuteReader();
        Assert.True(row.Read());
        var player = JsonNode.Parse(row.GetString(0))!;
        Assert.Equal((3, 3), (row.GetInt32(1), row.GetInt32(2)));
        Assert.Null(player["Run"]);   // no stage is left open
        Assert.True((int)player["Coins"]! > 300);
        Assert.True((int)player["Level"]! > 1 || (int)player["Exp"]! >= 30);   // ten for each stage, and more for points
        Assert.True((int)player["BestScore"]! > 10000);
    }

    [Fact]
    public async Task The_tutorial_leads_a_new_player_to_the_lobby() => AssertShowsSomething(await Play("tutorial", 16000, Tutorial));

    [Fact]
    public async Task The_window_shows_the_way_in() => AssertShowsSomething(await Play("window", 700, FirstStage, "--window"));

    [Fact]
    public async Task A_second_game_on_the_same_folder_says_so_and_touches_nothing()
    {
        using var first = new Engine.FolderLock(_folder);
        var start =
            new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Vorna.dll"), "--frames", "600", "--data", _folder])
            {
                RedirectStandardError = true
            };
        using var second = Process.Start(start)!;
        Assert.Contains("Another game is running", await second.StandardError.ReadToEndAsync());
        await second.WaitForExitAsync();
        Assert.Equal(1, second.ExitCode);
        Assert.Single(Directory.GetFileSystemEntries(_folder));
    }

    private static void AssertShowsSomething(string picture)
    {
        using var shown = SKBitmap.Decode(picture);
        Assert.True(shown.Pixels.Distinct().Take(1000).Count() == 1000, "The last picture is blank.");
    }

    private static string Tutorial => Path.Combine(AppContext.BaseDirectory, "road", "tutorial.txt");
    private static string FirstStage => Path.Combine(AppContext.BaseDirectory, "road", "first-stage.txt");

    private async Task<string> Play(string name, int frames, string script, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll");
        string data = Path.Combine(_folder, name), picture = data + ".png";
        string[] skip = script == Tutorial ? [] : ["--skip-tutorial"];
        var start = new ProcessStartInfo("dotnet",
            [program, "--frames", $"{frames}", "--seed", "5", "--data", data, "--input", script, "--capture", picture, .. skip, .. more])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true
        };
        start.Environment.Remove("VORNA_gameServer");   // whatever the developer or another test has chosen
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.ReadToEndAsync();
        string errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        Assert.DoesNotContain("Warning: " + Engine.Log.MissingMark, await output);
        // The system's own libraries may grumble here as well, about a missing desktop for example.
        Assert.DoesNotMatch(Errors, errors);
        Assert.Equal(0, game.ExitCode);
        return picture;
    }
}
