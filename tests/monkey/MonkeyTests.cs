/*
 * Drives the whole game with random input and checks that it recovers. One theory roams in this
 * process against a faulty server; the other kills the real program at random moments and then
 * opens its data here. Both run inside WithTrail, which must set the seed, the monkey and the
 * faults before Begin starts the game and hooks them to the server. Continue follows the inputs:
 * it releases delayed requests, checks the log and restarts a game that has ended. GoToLobby then
 * brings the game to rest, and CheckBooks compares it with the server and the ledger.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using Xunit.Sdk;

namespace Vorna.Tests;

/// <summary>After any input, the lobby can still be reached and shows what the server has stored.</summary>
public sealed class MonkeyTests : TutorialTest
{
    private const int InputsPerSeed = 2000, InputsOfAnOuting = 400, KillsOfASeed = 5;

    /// <summary>
    /// The order is a preference: GoToLobby takes the first name here that is reachable, so with
    /// Yes and Cancel on screen it presses Cancel.
    /// </summary>
    private static readonly string[] ExitButtons = ["Cancel", "Close", "Back", "Done", "Skip", "Guest", "Yes", "Ok", "No"];

    /// <summary>Takes every new player past the tutorial, with half of the toys and plenty of everything.</summary>
    private sealed class RichPlayer : Feature
    {
        public override void OnNewPlayer(Turn turn)
        {
            turn.Player.TutorialPhases.Clear();
            // Toy 1 is always there; each other toy has an even chance.
            foreach (int id in turn.Rules.Characters.Keys.Where(id => id == 1 || turn.Chance.Next(2) == 0))
            {
                var toy = Toys.Add(turn, id);
                toy.Level = turn.Chance.Next(2) == 0 ? 1 : 10;
                toy.LevelCap = Toys.NextGate(turn.Rules, toy.Level - 1);
            }
            // Comes before the amounts are set, so they replace whatever growing may have changed.
            Levels.Grow(turn, turn.Chance.Next(3000));
            (turn.Player.Coins, turn.Player.Rubies, turn.Player.Hearts) = (300_000, 2000, 20);
            foreach (var (id, item) in turn.Rules.Items)
            {
                var category = (VORNA_ENUM_ItemCategory)item.itemCategory;
                if (category == VORNA_ENUM_ItemCategory.ELEMENT) turn.Player.Items[id] = 300;
                if (category == VORNA_ENUM_ItemCategory.TICKET) turn.Player.Items[id] = 5;
            }
        }
    }

    private sealed class OnRequestAttribute : TheoryAttribute
    {
        /// <summary>
        /// A value that isn't a whole number counts as unset and skips the test too. KILLS=0 still
        /// runs one seed, since KillSeeds never yields fewer.
        /// </summary>
        public OnRequestAttribute() => Skip = Setting("KILLS") == null ? "Takes real time; VORNA_MONKEY_KILLS asks for it." : null;
    }

    /// <summary>
    /// Concurrent, since the fault hook writes to it as requests arrive, and these can overlap.
    /// </summary>
    private readonly ConcurrentQueue<string> _trail = [];
    private Monkey _monkey = null!;
    private FlakyServer _faults = null!;
    private Ledger _ledger = new();
    private int _seed;
    /// <summary>
    /// Adjust reads it when it builds the server's options, so the kill test clears it before its
    /// first Begin. Its players then start in the tutorial.
    /// </summary>
    private bool _isRich = true;
    /// <summary>
    /// The stack trace of the first such warning, kept until Continue can fail the test with it.
    /// </summary>
    private string? _lostWork;

    public MonkeyTests()
    {
        Device.Browser = _ => true;
        Log.Written += NoteWarning;
    }

    /// <summary>
    /// SEED=7 with INPUTS=5000 gives the seeds 7 and 8: the division drops the remainder. Without
    /// INPUTS there is one seed, with 400 inputs.
    /// </summary>
    public static TheoryData<int> Seeds =>
        [.. Enumerable.Range(Setting("SEED") ?? 1, Math.Max(1, (Setting("INPUTS") ?? 0) / InputsPerSeed))];

    /// <summary>
    /// KILLS=12 gives two seeds of five kills each, so ten kills.
    /// </summary>
    public static TheoryData<int> KillSeeds =>
        [.. Enumerable.Range(Setting("SEED") ?? 1, Math.Max(1, (Setting("KILLS") ?? 0) / KillsOfASeed))];

    [Theory, MemberData(nameof(Seeds))]
    public void A_monkey_roams_the_game_while_the_server_makes_trouble(int seed) => WithTrail(seed, () =>
    {
        // Moves the clock on by 0 to 671 hours, before Begin, so that the game starts at the new
        // time.
        Clock.MoveTo(Clock.UtcNow.AddHours(new Random(seed).Next(24 * 28)));   // varies the week's events and the day's sales
        Begin();
        GoToLobby();
        int inputs = Math.Min(Setting("INPUTS") ?? InputsOfAnOuting, InputsPerSeed);
        for (int input = 1; input <= inputs; input++)
        {
            // Set again for each input, because GoToLobby turns the faults off and leaves them
            // off.
            _faults.IsOff = _seed % 4 == 0;   // some seeds run without faults, to get further
            _monkey.Act();
            Continue();
            // The books are checked after each full outing: 1000 inputs are checked after 400 and
            // after 800.
            if (input % InputsOfAnOuting != 0) continue;
            GoToLobby();
            CheckBooks();
        }
    });

    [OnRequest, MemberData(nameof(KillSeeds))]
    public void A_game_that_is_killed_is_whole_at_its_next_start(int seed) => WithTrail(seed, () =>
    {
        _isRich = false;
        var random = new Random(seed);
        for (int kill = 0; kill < KillsOfASeed; kill++)
        {
            _ledger = new Ledger();   // it doesn't see what the real program does
            // The first run follows the recorded tutorial; later ones go on from the data it left,
            // with a random script.
            PlayAndKill(kill == 0 ? Path.Combine(AppContext.BaseDirectory, "road", "tutorial.txt") : WriteScript(random), random);
            // Opens the folder that the killed program was writing to.
            Storage.Use(Data);
            Begin();
            GoToLobby();
            CheckBooks();
            Assert.Empty(Directory.GetFiles(Data, "*.damaged", SearchOption.AllDirectories));
            // The next round's program uses the same folder, so the game and the server in this
            // process must let go of it first.
            Restart(isStarted: false);
            StopGameServer();
        }
    });

    protected override ServerOptions Adjust(ServerOptions options) => base.Adjust(options with
    {
        Seed = _seed,
        Time = Streams.Time,
        Content = ContentFolder.File("server"),
        Features = _isRich ? [.. Feature.All, new RichPlayer()] : Feature.All,
    });

    public override void Dispose()
    {
        Log.Written -= NoteWarning;
        // Faults go off first, so that requests arriving after the release aren't held again. The
        // release itself comes before the base class shuts down, since a held request waits until
        // its gate opens.
        _faults.IsOff = true;
        _faults.Release(all: true);
        base.Dispose();
    }

    private static int? Setting(string name) =>
        int.TryParse(Environment.GetEnvironmentVariable("VORNA_MONKEY_" + name), out int number) ? number : null;

    private void NoteWarning(LogEntry entry)
    {
        if (entry.Kind == LogKind.Message) return;
        _trail.Enqueue("  ! " + entry.Text);
        // The handler runs where the entry is written, so the stack trace still shows who tried to
        // start the routine. Only the first is kept.
        if (entry.Text.Contains("can't start a routine")) _lostWork ??= Environment.StackTrace;
    }

    private void WithTrail(int seed, Action test)
    {
        (_seed, _monkey, _faults) = (seed, new Monkey(seed, _trail.Enqueue), new FlakyServer(seed, _trail.Enqueue));
        Chance.Seed(seed);
        // Only failed assertions get the trail added; other exceptions pass through as they are.
        try { test(); }
        catch (XunitException failure)
        {
            Assert.Fail($"{failure.Message}\nWhat led there:\n{string.Join('\n', _trail.TakeLast(60))}");
        }
    }

    private void Begin()
    {
        StartGame();
        _faults.Attach(GameServer.Faults);
        // The lambda reads the field at each call, so answers go to the current ledger even after
        // the kill test replaces it.
        GameServer.Faults.Answered = (name, key, body, answer) => _ledger.Write(name, key!, body, answer);
    }

    private void Continue()
    {
        // When the game is ending, even requests that aren't due are let go, so none is left
        // waiting during the shutdown. The restart comes last, so the checks still cover the
        // session that ended.
        _faults.Release(all: Loop.IsEnding);
        LogWatch.Check();
        Assert.True(_lostWork == null, $"Something was meant to go on after it had closed:\n{_lostWork}");
        if (Loop.IsEnding) Restart(isStarted: true);
    }

    private void Restart(bool isStarted)
    {
        _trail.Enqueue("the game has ended");
        // Time is put back after EndGame, so the next session goes on from the same moment.
        var now = Clock.UtcNow;
        EndGame();
        Clock.SetUtc(now);
        if (isStarted) Begin();
    }

    /// <summary>With the faults off and using only the pointer, leaves every screen until Play opens the booster popup.</summary>
    private void GoToLobby()
    {
        _trail.Enqueue("to the lobby");
        _faults.IsOff = true;
        // Starts from the same seed at each visit, apart from the monkey's own generator.
        var random = new Random(_seed);
        bool hasPlayed = false;
        for (int step = 0; step < 600; step++)
        {
            Continue();
            Loop.Advance(7, 0.1f);
            var reachable = Hand.Reachable();
            var play = IsInLobby && Front == null ? reachable.Find(control => control.Name == "Play") : null;
            // Stays true once the booster popup has been seen. Being in the lobby isn't enough:
            // Play must have worked, and the popup must be closed again.
            hasPlayed |= DBoosterPopup.Address.IsOpen;
            var wayOut = ExitButtons.Select(name => reachable.Find(control => control.Name == name && !Monkey.EndsTheGame(control)))
                .OfType<GameObject>().FirstOrDefault();

            // The first case that fits wins. The random draws keep a choice that leads nowhere
            // from being repeated for all 600 steps: one time in eight the guide is ignored, and
            // one time in four a way out is passed over for another control.
            if (TutorialSystem.IsTutorialPlay() && random.Next(8) > 0) FollowTutorial();
            else if (play != null && hasPlayed && NetworkClient.RequestCount == 0) return;
            else if (play != null) _monkey.Press(play);
            else if (Front?.GetBelow<TextField>() is { } field && Front.PopupName == "NicknamePopup" && random.Next(3) == 0)
                field.Value = "Mila" + random.Next(1000);
            else if (wayOut != null && random.Next(4) > 0) _monkey.Press(wayOut);
            else _monkey.PressSomething();
        }
        string popups = string.Join(", ", PopupManager.ActivePopupList.Select(popup => popup.PopupName));
        Assert.Fail($"Stuck in {Scenes.Active.Name}. Popups: {popups}. Guide: {Graph}/{Node}. "
            + $"Locked: {DApplicationVorna.At<DUIEventLockSystem>().IsLock}.");
    }

    private void CheckBooks()
    {
        Turn? kept = null;
        // The callback picks up the server's turn, and the ping gives the server a request to
        // handle. The wait also needs RequestCount to be 0, because an open request could still
        // change one side of the comparison.
        Arrange(turn => kept = turn);
        NetworkClient.ReqPing();
        Until(() => kept != null && NetworkClient.RequestCount == 0);
        Books.AssertBalance(kept!, User);
        _ledger.AssertBalance(kept!);
    }

    /// <summary>
    /// A script for the real program: it presses the buttons that lead from stage to stage, and taps and swipes in between.
    /// </summary>
    private string WriteScript(Random random)
    {
        string[] onward = ["Close", "Go", "Yes", "BoosterPopup/Play", "Lobby_Canvas/Play"];
        string script = Path.Combine(Data, "script.txt");
        // Inputs come every 30 frames, at 10, 40 and so on up to 89980, which fits the 90000
        // frames that PlayAndKill allows. About a quarter are taps; swipes start at 320, 700.
        File.WriteAllLines(script,
        [
            .. onward.Select(name => "whenever " + name),
            .. Enumerable.Range(0, 3000).Select(i => random.Next(4) == 0
                ? $"{30 * i + 10} tap {random.Next(640)} {random.Next(1136)}"
                : $"{30 * i + 10} swipe 320 700 {random.Next(640)} {random.Next(400, 1000)}"),
        ]);
        return script;
    }

    private void PlayAndKill(string script, Random random)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.dll");
        var start = new ProcessStartInfo("dotnet",
            [program, "--frames", "90000", "--data", Data, "--input", script, "--clock", $"{Clock.UtcNow:O}"])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        // The child process would otherwise inherit this variable from the test.
        start.Environment.Remove("VORNA_gameServer");
        using var game = Process.Start(start)!;
        // Both streams are read all the time; a full pipe would block the game.
        game.BeginOutputReadLine();
        var errors = game.StandardError.ReadToEndAsync();
        // A draw of 0.5 gives 3.5 seconds. The loop calls Refresh because TotalProcessorTime is
        // cached, and it also stops if the game exits by itself.
        var life = TimeSpan.FromSeconds(7 * random.NextDouble());   // processor time, so that it gets equally far on a busy machine
        _trail.Enqueue($"killed after {life}");
        while (!game.WaitForExit(10) && game.TotalProcessorTime < life) game.Refresh();
        game.Kill();
        // Kill doesn't wait for the end, and the data may be opened only when the process is gone.
        game.WaitForExit();
        Assert.DoesNotMatch(RoadTests.Errors, errors.Result);
        Clock.MoveTo(Clock.UtcNow.AddHours(1));   // later than any time that the killed game has reached
    }
}
