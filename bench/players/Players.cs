/*
 * Plays whole stages with simulated players and prints how their figures spread. Run has each kind
 * play with several newcomers, each in a folder of its own. The Play that takes a folder starts a
 * server for one newcomer and goes through login, lobby, shop and stage for each round; the
 * private Play drives a single stage frame by frame and returns its statistics. Play and
 * Percentile also serve the comparisons of tricks and yields.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;

namespace Vorna.Bench;

/// <summary>
/// Checks the balance: simulated players of several kinds play their first stages against the local server. <c>./run bench players 20
/// 10</c> runs twenty new players of each kind for ten stages each.
/// </summary>
static class Players
{
    /// <summary>
    /// Each column carries its heading, number format and source, so a new figure needs just one
    /// more entry here.
    /// </summary>
    private static readonly (string Name, string Format, Func<PlayedStage, double> Of)[] Columns =
    [
        ("score", "0", stage => stage.Score), ("coins", "0", stage => stage.Coins), ("combos", "0", stage => stage.Combos),
        ("longest", "0", stage => stage.LongestCombo),
        ("fevers", "0.0", stage => stage.Fevers), ("big bites", "0", stage => stage.BigBites),
        ("bubbles", "0", stage => stage.Bubbles), ("rainbows", "0", stage => stage.Rainbows),
        ("tricks", "0", stage => stage.Casts), ("last bonus", "0", stage => stage.LastBonus),
        ("gained s", "0", stage => stage.Gained), ("empty fields", "0", stage => stage.EmptyFields),
        ("dead time s", "0.0", stage => stage.DeadTime),
    ];

    public static void Run(int newcomers, int stages, string[] kinds)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        // Taken before the console is silenced, since the results must still reach the real
        // output.
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);   // silences the game's log
        try
        {
            foreach (var player in StagePlayer.All.Where(player => kinds.Length == 0 || kinds.Contains(player.Name)))
            {
                var played = new List<PlayedStage>();
                // The newcomer's index is also the seed, so every kind of player meets the same
                // series of seeds.
                for (int i = 0; i < newcomers; i++) played.AddRange(Play(player, Path.Combine(folder, $"{player.Name} {i}"), i, stages));
                Print(table, player.Name, played);
                for (int i = 0; i < stages; i++)
                {
                    // Play returns a newcomer's stages in order, so the position tells the stage:
                    // of ten stages each, index 23 is the fourth stage of the third newcomer.
                    var those = played.Where((_, at) => at % stages == i);
                    double Median(Func<PlayedStage, double> figure) => Percentile(those, 0.5, figure);
                    table.WriteLine($"  after stage {i + 1}, median: level {Median(stage => stage.Level)}, "
                        + $"toy's level {Median(stage => stage.ToyLevel)}, "
                        + $"{Median(stage => stage.Purse)} coins, {Median(stage => stage.Stones)} magic stones");
                }
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>
    /// Takes an actual figure without interpolating: of 20 sorted figures, 0.5 picks index 10, the
    /// eleventh. The fraction must be below 1 and there must be at least one stage, or the index
    /// falls outside the array.
    /// </summary>
    public static double Percentile(IEnumerable<PlayedStage> played, double fraction, Func<PlayedStage, double> of)
    {
        double[] figures = [.. played.Select(of).Order()];
        return figures[(int)(fraction * figures.Length)];
    }

    private static void Print(TextWriter table, string name, List<PlayedStage> played)
    {
        table.WriteLine($"\n{name + ", 10 %, median, 90 %",-32} {string.Join(' ', Columns.Select(column => $"{column.Name,9}"))}");
        foreach (double fraction in (double[])[0.1, 0.5, 0.9])
        {
            var row = Columns.Select(column => Percentile(played, fraction, column.Of).ToString(column.Format, null));
            table.WriteLine($"{"",-32} {string.Join(' ', row.Select(cell => $"{cell,9}"))}");
        }
    }

    /// <summary>Plays a new player's first stages.</summary>
    /// <param name="prepare">May change which toys take part.</param>
    /// <param name="feature">Is added to the server's features.</param>
    public static List<PlayedStage> Play(StagePlayer player, string folder, int seed, int stages, bool casts = true,
        Action<DInGameData>? prepare = null, Feature? feature = null)
    {
        Directory.CreateDirectory(folder);
        var features = feature == null ? Feature.All : [.. Feature.All, feature];
        // One server lives through all the stages, so levels and coins carry over from one to the
        // next, while the client's loop is opened and closed for each.
        using var server = LocalServer.Start(folder, new ServerOptions { Seed = seed, Time = Streams.Time, Features = features });
        var played = new List<PlayedStage>();
        for (int i = 0; i < stages; i++)
        {
            Loop.Open();
            Storage.Use(folder);
            Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 0, 0, 0, TimeSpan.Zero).AddHours(i));   // an hour later the hearts are back
            // Gives each stage its own seed: newcomer 3 plays the stage at index 4 with 3004. Up
            // to 1000 stages, no two newcomers share one.
            Chance.Seed(seed * 1000 + i);
            Screen.Resize(640, 1136);
            GameData.InitializeFromAsset();
            var client = NetworkClient;
            client.Initialize(server.GameAddress);
            var me = server.Accounts.SignIn(new SignIn("me"))!;
            Ask(client.ReqLogin(0, me.UserKey, me.Token!, new VORNA_ST_DeviceInfo()));
            Ask(client.ReqEnterLobby());
            var shop = Ask(client.ReqEnterBoosterShop([])).GetResponseMessage<EnterBoosterShop>()!;
            // The shop has to be entered first, because the request to play carries the id that it
            // returned.
            var stage = new DInGameConfigure_PlayStage(Ask(client.ReqPlayStage(shop.shopId, [], [])));
            // Comes after the server's answer has become a stage configuration and before the
            // scene opens, so the scene starts with the changed data.
            prepare?.Invoke(InGameData);
            LocalGameScene.Open(stage);
            Loop.Advance(5);
            played.Add(Play(player, Find.First<DInGameController>()!, casts));
            Loop.Close();
        }
        return played;
    }

    private static PlayedStage Play(StagePlayer player, DInGameController stage, bool casts)
    {
        while (stage.LockUserInput) Step();
        // Created once input is unlocked, so the opening of the stage counts neither as dead time
        // nor as empty fields.
        var seen = new PlayedStage(stage);
        Routines.Start(player.Play(stage, casts));
        // The player runs as a routine beside this loop, which moves the time on until the game is
        // over.
        while (!stage.IsCurrState<DInGameState_GameOver>())
        {
            Step();
            // Turns down the offer to continue once its popup has fully opened. The simulated
            // player knows nothing of popups, so it has to be done here.
            if (stage.IsCurrState<DInGameState_Idle>()
                && DInGameContinuePopup.Address.Active is { IsOpenComplete: true } offer)
                offer.OnClickCloseButton();
        }
        seen.End();
        Loop.Advance(5);   // waits for the server's result
        // Read after the loop has advanced, so that the stage's rewards are included.
        var user = User;
        (seen.Level, seen.ToyLevel, seen.Purse) =
            (user.Level, user.GetCharacter(user.EquippedCharacterId)!.curLevel, user.RPCoinInfo.CurrentValue.count);
        seen.Stones = user.GetDioramaElement(stage.CharacterStageState.Get()[0].colorId + 10).CurrentValue.count;
        return seen;
    }

    /// <summary>
    /// One frame at 30 frames per second of game time, however long the computer takes for it.
    /// </summary>
    private static void Step() => Loop.Advance(1, 1 / 30f);

    /// <summary>
    /// Requests are answered while the loop advances, so the answer has to come within these two
    /// frames. The caller gets it unchecked, errors included.
    /// </summary>
    private static DResponse Ask(Observable<DResponse> request)
    {
        DResponse? answer = null;
        request.Subscribe(given => answer = given);
        Loop.Advance(2);
        return answer!;
    }
}
