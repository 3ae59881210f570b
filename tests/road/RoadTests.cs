/*
 * Runs the built game as a process of its own, mostly with an input script and a fixed seed, and
 * judges it by exit code, console output, last picture and the server's SQLite database. `Play`
 * does one such run in a data folder named after the player, so a second run under the same name
 * continues where the first ended. Between runs the tests read the saved state through `Ask`, or
 * change it with an UPDATE to skip days of play. Longer scripts are cut together from the script
 * files at their comment lines.
 */
using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using SkiaSharp;
using Vorna.Protocol;
using Vorna.Server;
using static Vorna.Protocol.VORNA_ENUM_Shop;

namespace Vorna.Tests;

/// <summary>Starts the game itself in a window and plays it with a script, as a new player would.</summary>
public sealed class RoadTests : IDisposable
{
    /// <summary>What the game writes to the console when something goes wrong.</summary>
    internal const string Errors = @"(?m)^(Error|Assert|Exception|VORNA_\w+): |Unhandled exception|can't be read";

    /// <summary>
    /// These are reward ids as the rules use them, not keys of a player's `Items`: a gift of reward
    /// 10006, for instance, is found there under 33.
    /// </summary>
    private const int Coins = 10001, Rubies = 10002, Hearts = 10003, Tokens = 10006;

    /// <summary>
    /// Expected amounts are computed from these default rules instead of being written out, so they
    /// hold as long as the game runs with the same defaults.
    /// </summary>
    private static readonly Rules Rules = new();

    private readonly string _folder = Directory.CreateTempSubdirectory("vorna").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_new_player_reaches_the_first_result_and_the_same_seed_repeats_every_pixel()
    {
        // The runs may overlap because their names give them separate folders, databases and
        // pictures. `Play` passes the same seed to both.
        string[] pictures = await Task.WhenAll(Play("first", 12000, FirstStage), Play("second", 12000, FirstStage));
        AssertShowsSomething(pictures[0]);
        Assert.Equal(File.ReadAllBytes(pictures[0]), File.ReadAllBytes(pictures[1]));
    }

    [Fact]
    public async Task Three_stages_in_a_row_leave_the_server_with_a_richer_player()
    {
        string[] lines = File.ReadAllLines(FirstStage);
        // Both comment lines must stand in the script word for word. If one is missing, `IndexOf`
        // gives -1 and cutting the range throws.
        int way = Array.IndexOf(lines, "# the way into the stage"), result = Array.IndexOf(lines, "# the result, and home");
        string[] again = ["when LastScorePopup/Again", "60 tap LastScorePopup/Again", .. lines[way..result]];
        string script = Path.Combine(_folder, "three-stages.txt");
        // The head already contains one stage. Two repeats, each entered through the Again button,
        // make three before the closing part runs once.
        File.WriteAllLines(script, [.. lines[..result], .. again, .. again, .. lines[result..]]);
        await Play("three", 30000, script);

        var player = JsonNode.Parse(Ask<string>("three", "SELECT state FROM players"))!;
        Assert.Equal(3, Ask<long>("three", "SELECT count(*) FROM stages"));
        Assert.Equal(3, Ask<long>("three", "SELECT count(*) FROM reports WHERE request = 'VORNA_REQ_InGameLog'"));
        Assert.Null(player["Run"]);   // no stage is left open
        Assert.True((int)player["Coins"]! > Rules.Start.Single(gift => gift.RewardId == Coins).Amount);
        // Either a higher level or three stages' worth of experience will do, so the check also
        // holds if rising a level lowers `Exp`.
        Assert.True((int)player["Level"]! > 1 || (int)player["Exp"]! >= 3 * Rules.Stage.Exp);
        Assert.True((int)player["BestScore"]! > 10000);
    }

    [Fact]
    public async Task A_new_player_goes_through_the_tutorial_a_stage_and_every_feature_and_the_books_are_right()
    {
        const string Name = "whole";
        const int Stones = 14, CapsuleTickets = 33, PracticeTickets = 31, FreeHearts = 8;
        // Reads the database anew on each call, so `pupil`, `before`, `after` and `guided` are
        // separate snapshots taken between runs.
        Player Books() => JsonSerializer.Deserialize(Ask<string>(Name, "SELECT state FROM players"), PlayerText.Default.Player)!;

        AssertShowsSomething(await Play(Name, 16000, Tutorial));
        var pupil = Books();
        Assert.Empty(pupil.TutorialPhases);
        Assert.Equal(("Lina", 1), (pupil.Nickname, pupil.Toys.Count));
        Assert.Equal(Rules.Present.Single(gift => gift.RewardId == Tokens).Amount, pupil.Items[CapsuleTickets]);

        // However the stage goes, it brings level 2 with its gift and the first wishes.
        Ask<long>(Name, $"UPDATE players SET state = json_set(state, '$.Exp', {Rules.UserLevels[0].Exp - 1}) RETURNING userNo");
        // The runs from here on get set clocks, 12:10, 12:20 and 12:30 of one day, so time moves
        // forward from run to run without a change of date.
        await Play(Name, 12000, StageWithTricks(), "--clock", "2026-06-01T12:10Z");
        var before = Books();
        // `Ask` returns the first row, so the descending order picks the newest log.
        string log = Ask<string>(Name, "SELECT content FROM reports WHERE request = 'VORNA_REQ_InGameLog' ORDER BY no DESC");
        Assert.NotEmpty(JsonNode.Parse(log)!["skillInfo"]!["characterCountDict"]!.AsObject());
        Assert.Null(before.Run);
        Assert.True(before.Coins > pupil.Coins && before.WeeklyBest > 10000);
        Assert.Equal(before.WeeklyBest, Ask<long>(Name, "SELECT points FROM scores WHERE userNo = 1"));
        Assert.True(IsPushOn(Name));

        // What some days of play would bring.
        Ask<long>(Name, $"""
            UPDATE players SET state = json_set(state, '$.Level', 5, '$.Toys[0].Level', 10, '$.Items."{Stones}"', 50) RETURNING userNo
            """);
        AssertShowsSomething(await Play(Name, 12000, RoundTrip, "--clock", "2026-06-01T12:20Z"));
        var after = Books();

        // The first product of each of the three shops; the round-trip script has to buy just
        // these for the sums below to come out.
        Product[] bought = [.. ((VORNA_ENUM_Shop[])[COIN, HEART, RUBY]).Select(shop => Product.Of(Rules, shop).First())];
        // Step 1 of the first toy's home both pays a reward and costs stones, so it appears among
        // the gifts and in the check of the remaining stones.
        var (login, levelGift, step) = (Rules.LoginDays[0], Rules.LevelGifts[0], Rules.Homes[before.Toys[0].Id].DioramaStepList[1]);
        (int Reward, int Amount)[] given =
        [
            (login.RewardId, login.Amount), (levelGift.RewardId, levelGift.Amount), (step.RewId, step.RewNum),
            .. bought.Select(product => (product.RewardId, product.Amount + product.Bonus)),
        ];
        // Adds up the sources of one reward, because login, level, home step and purchases may
        // give the same kind. A reward that none of them gave counts as 0.
        int Given(int reward) => given.Where(gift => gift.Reward == reward).Sum(gift => gift.Amount);
        Assert.Equal(before.Coins + Given(Coins), after.Coins);
        Assert.Equal(before.Rubies + Given(Rubies) - bought.Sum(product => product.Price), after.Rubies);
        // Hearts below `Charged` are expected to have refilled to that number before gifts are
        // added; a larger stock is kept, not cut down.
        Assert.Equal(Math.Max(before.Hearts, Rules.Heart.Charged) + Given(Hearts), after.Hearts);
        // One ticket is spent on the way, and gifts of tokens arrive under the same item.
        Assert.Equal(before.Items[CapsuleTickets] - 1 + Given(Tokens), after.Items[CapsuleTickets]);
        Assert.Equal(2, after.Toys.Count);
        Assert.Equal(2, after.Toys[0].HomeStep);
        // The 50 is the number of stones the UPDATE above put there.
        Assert.Equal(50 - step.EleNum, after.Items[Stones]);
        Assert.Contains(FreeHearts, after.Buffs.Keys);
        Assert.Equal((true, false), (before.AreWishesUnseen, after.AreWishesUnseen));
        Assert.Single(after.HeartsGiven);
        // Exactly one tie may have changed its state. Looking up the old state also means that a
        // tie absent from `before` makes the test fail.
        Assert.Single(after.Ties, tie => tie.Value.State != before.Ties[tie.Key].State);
        Assert.True(after.IsCollecting);
        Assert.Equal(1, after.StartedOrder);
        Assert.False(IsPushOn(Name));

        // The round trip has already done what some guides show.
        Ask<long>(Name, $"""
            UPDATE players SET state = json_set(state, '$.Items."{PracticeTickets}"', 3, '$.KnownGuides', json('[]')) RETURNING userNo
            """);
        await Play(Name, 12000, Guides, "--clock", "2026-06-01T12:30Z");
        var guided = Books();
        // Sorting makes the order in which the guides appeared irrelevant, while a missing or
        // repeated one still breaks the equality.
        Assert.Equal(Enum.GetValues<Guide>(), guided.KnownGuides.Order());
        Assert.Equal((guided.Toys[1].Id, 3), (guided.EquippedToy, guided.Toys[0].HomeStep));
        Assert.True(guided.Toys[1].Level > 1);
    }

    [Fact]
    public async Task The_window_shows_the_way_in() => AssertShowsSomething(await Play("window", 700, FirstStage, "--window"));

    [Fact]
    public async Task A_second_game_on_the_same_folder_says_so_and_touches_nothing()
    {
        // The test itself holds the lock in place of a first game, so no second window or timing
        // is involved.
        using var first = new Engine.FolderLock(_folder);
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll");
        var start = new ProcessStartInfo("dotnet", [program, "--frames", "600", "--data", _folder]) { RedirectStandardError = true };
        using var second = Process.Start(start)!;
        // Standard error is read to its end before waiting for the exit; the other way round, a
        // full pipe could block the game for good.
        Assert.Contains("Another game is running", await second.StandardError.ReadToEndAsync());
        await second.WaitForExitAsync();
        Assert.Equal(1, second.ExitCode);
        // The one entry is what the lock left there, so the refused game has created neither data
        // nor settings.
        Assert.Single(Directory.GetFileSystemEntries(_folder));
    }

    private static void AssertShowsSomething(string picture)
    {
        using var shown = SKBitmap.Decode(picture);
        // `Take` ends the count early: a picture passes as soon as 1000 different colours are
        // found, and 999 are too few.
        Assert.True(shown.Pixels.Distinct().Take(1000).Count() == 1000, "The last picture is blank.");
    }

    private static string Tutorial => Path.Combine(AppContext.BaseDirectory, "road", "tutorial.txt");
    private static string FirstStage => Path.Combine(AppContext.BaseDirectory, "road", "first-stage.txt");
    private static string RoundTrip => Path.Combine(AppContext.BaseDirectory, "road", "round-trip.txt");
    private static string Guides => Path.Combine(AppContext.BaseDirectory, "road", "guides.txt");

    /// <summary>The first stage for a returning player, with a press on the trick button now and then.</summary>
    private string StageWithTricks()
    {
        string[] lines = File.ReadAllLines(FirstStage);
        int lobby = Array.IndexOf(lines, "# the ranking has opened by itself"), result = Array.IndexOf(lines, "# the result, and home");
        // The cut below drops what precedes the lobby, and with it the "whenever" lines there, so
        // these are collected and put in front again.
        var popups = lines.Where(line => line.StartsWith("whenever", StringComparison.Ordinal));
        // Between the script's random swipes: a round of further ones, so that the gauge fills, and a press on the trick's button.
        string[] round =
        [
            "swipe 320 700 170 700", "swipe 320 700 320 550", "swipe 320 700 470 700", "swipe 320 700 320 850", "tap 82 1068",
        ];
        // Produces 17 rounds of five lines, 40 apart: i = 0 gives "180 swipe 320 700 170 700", i =
        // 4 gives "340 tap 82 1068", and i = 84 ends the series with a tap at 3540.
        var tricks = Enumerable.Range(0, 85).Select(i => $"{180 + 40 * i} {round[i % round.Length]}");
        string script = Path.Combine(_folder, "tricks.txt");
        File.WriteAllLines(script, [.. popups, .. lines[lobby..result], .. tricks, .. lines[result..]]);
        return script;
    }

    private bool IsPushOn(string name)
    {
        var settings = JsonNode.Parse(File.ReadAllText(Path.Combine(_folder, name, "settings.json")))!;
        // The setting's value is a string that itself contains JSON, hence the second parse.
        return (bool)JsonNode.Parse((string)settings[DOptionData.SAVE_KEY]!)!["isPushOn"]!;
    }

    /// <summary>The first value of a query on the server's database.</summary>
    private T Ask<T>(string name, string sql)
    {
        // Without pooling, disposing the connection really closes the file, so the next run and
        // the deletion of the folder don't meet an open database.
        using var players = new SqliteConnection($"Data Source={Path.Combine(_folder, name, "players.db")};Pooling=False");
        players.Open();
        using var command = players.CreateCommand();
        command.CommandText = sql;
        // The type must match exactly: SQLite delivers integers as `long`, so `Ask<int>` would
        // fail. No row gives null and fails too, which is why the UPDATE statements end in
        // RETURNING.
        return Assert.IsType<T>(command.ExecuteScalar());
    }

    private async Task<string> Play(string name, int frames, string script, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll");
        // The picture lies beside the data folder, as in "first.png" next to "first", and a later
        // run of the same name replaces it.
        string data = Path.Combine(_folder, name), picture = data + ".png";
        // Scripts are recognised by their path, so one composed by a test always starts past the
        // tutorial.
        string[] skip = script == Tutorial || script == Guides ? [] : ["--skip-tutorial"];
        var start = new ProcessStartInfo("dotnet",
            [program, "--frames", $"{frames}", "--seed", "5", "--data", data, "--input", script, "--capture", picture, .. skip, .. more])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true
        };
        start.Environment.Remove("VORNA_gameServer");   // ignores the developer's or another test's setting
        using var game = Process.Start(start)!;
        // Both streams are drained at the same time. Reading one to its end first could leave the
        // game stuck on a full pipe of the other.
        var output = game.StandardOutput.ReadToEndAsync();
        string errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        Assert.DoesNotContain("Warning: " + Engine.Log.MissingMark, await output);
        // System libraries may print warnings here too, for example about a missing desktop.
        Assert.False(Regex.IsMatch(errors, Errors), errors);
        Assert.Equal(0, game.ExitCode);
        return picture;
    }
}
