/*
 * Runs the server with a small made-up feature and checks what the server does around it: calendar
 * hooks, passing time, messages between players, kept errors and migrations. A test calls
 * ServeWith to start the server, LogIn to become a player and Ask to send a request. The Letters
 * hooks write strings to the list they are given, usually Recorded, so the order of calls can be
 * compared as text. Where a test must alter stored state, it sets Next on an Arranger, which runs
 * that action once during the next request.
 */
using Microsoft.Data.Sqlite;
using R3;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>What the server does for every feature, shown with a made-up one.</summary>
public sealed class FeatureTests : ServerTest
{
    /// <summary>
    /// The hour is in seconds, the unit of remainTime. It equals what Buffs.Start gives for a
    /// length of 1.
    /// </summary>
    private const int FreeHearts = 8, Hour = 3600;
    private const string FirstTable = "CREATE TABLE letters (userNo INTEGER NOT NULL)";

    /// <summary>
    /// Records its hooks. Its requests send a letter to the first player, and buy coins with an error whose changes are kept.
    /// </summary>
    private sealed class Letters(List<string> recorded, params string[] migrations) : Feature
    {
        /// <summary>
        /// Handed on as given, so a test can start the same data again with a longer list and see
        /// which entries run.
        /// </summary>
        public override string[] Migrations => migrations;

        public override void Serve(Requests requests)
        {
            // The first player must exist before this is asked, as Other(1) is taken to be
            // non-null. The message goes to that player and not to the one who asks.
            requests.On<VORNA_REQ_EnterCoinShop>((turn, _) =>
            {
                turn.Other(1)!.KeepForLobby(new VORNA_PUSH_StoreReviewNotify());
                turn.Store.Run("INSERT INTO letters (userNo) VALUES ($1)", 1);
                return new VORNA_RES_EnterCoinShop();
            });
            // Runs on the answer that the handler above has made. The 7 reaching the client shows
            // that such a change still counts.
            requests.After<VORNA_REQ_EnterCoinShop, VORNA_RES_EnterCoinShop>((_, _, answer) => answer.shopId = 7);
            requests.On<VORNA_REQ_BuyCoinInShop>((turn, _) =>
            {
                turn.Player.Coins += 5;
                turn.Error = ((VORNA_ENUM_ErrCode)20064, "{}");
                return new VORNA_RES_BuyCoinInShop();
            });
        }

        public override void OnNewPlayer(Turn turn) => recorded.Add("player");
        /// <summary>
        /// On the first call there is no last week, so the text has two spaces, as in "week  0".
        /// The weekly best is written down to show that the hook still sees the score of the week
        /// that ended.
        /// </summary>
        public override void OnNewWeek(Turn turn, DateTime? lastWeek) => recorded.Add($"week {lastWeek?.Day} {turn.Player.WeeklyBest}");
        public override void OnNewDay(Turn turn, DateTime? lastDay) => recorded.Add($"day {lastDay?.Day}");

        /// <summary>
        /// SQLite's count arrives as a boxed long, so it must be unboxed as long before it is
        /// narrowed. A direct cast to int would throw.
        /// </summary>
        public override void Describe(Turn turn, PlayerState state) =>
            state.Mail.friendMailCount = (int)(long)turn.Store.Run("SELECT count(*) FROM letters WHERE userNo = $1", turn.Player.UserNo)!;
    }

    /// <summary>
    /// Starts with four features instead of the full set, so the coin shop requests reach the
    /// handlers of Letters.
    /// </summary>
    private void ServeWith(params Feature[] features) =>
        Serve(new ServerOptions { Features = [new Account(), new Vorna.Server.Lobby(), new Stages(), new StageResults(), .. features] });

    [Fact]
    public void Every_request_of_the_protocol_has_a_handler()
    {
        // The names of unserved requests are collected before the check, so a failure lists them.
        // The header is left out because it is not expected to have a handler.
        var requests = new Requests(Feature.All);
        var all = ProtocolExporter.GetReqProtocolTypes().Values.Select(create => create());
        var unserved = all.Where(request => request is not VORNA_REQ_Header && !requests.Serves(request));
        Assert.Empty(unserved.Select(request => request.GetName()));
    }

    [Fact]
    public void Each_day_and_week_begins_once_though_the_clock_is_set_back()
    {
        ServeWith(new Letters(Recorded, FirstTable));
        LogIn();
        Ask<ClearStage>(Clear(Play(), 100));
        // The clock starts on the 3rd, in the week of the 1st. Seven days on, the 10th brings a
        // week and a day. Going back to the 3rd and on to the 10th again brings nothing, and the
        // 11th brings "day 10".
        foreach (int days in (int[])[7, -7, 7, 1])
        {
            Time.Now += TimeSpan.FromDays(days);
            Ask<Ping>(Client.ReqPing());
        }
        Assert.Equal(["player", "week  0", "day ", "week 1 100", "day 3", "day 10"], Recorded);
    }

    [Fact]
    public void A_start_with_a_clock_that_was_years_ahead_stops_neither_calendar_nor_buffs()
    {
        var (decade, day) = (TimeSpan.FromDays(3650), TimeSpan.FromDays(1));
        var arranger = new Arranger();
        ServeWith(new Letters(Recorded, FirstTable), arranger);
        LogIn();
        Time.Now += decade;
        // The buff is started while the clock is ten years ahead, so its end lies there too. It
        // must still have one hour left once the clock is back.
        arranger.Next = turn => Buffs.Start(turn, FreeHearts, 1);
        Ask<Ping>(Client.ReqPing());
        Time.Now -= decade;
        Ask<Ping>(Client.ReqPing());
        Assert.Equal(Hour, User.RPHeartInfo.CurrentValue.remainTime);
        Time.Now += day;
        Ask<Ping>(Client.ReqPing());
        // The last "day 3" shows that going back moved the stored day to the real date without
        // calling a hook. Had the far day stayed, the next real day would have gone unnoticed.
        Assert.Equal(["player", "week  0", "day ", "week 1 0", "day 3", "day 3"], Recorded);
    }

    [Fact]
    public void Whoever_an_earlier_version_has_kept_in_a_far_year_gets_out_with_their_buffs()
    {
        var arranger = new Arranger();
        ServeWith(new Letters(Recorded, FirstTable), arranger);
        LogIn();
        var far = Time.Now.AddYears(1000);
        // The day is stored as a midnight, while the buff ends an hour after the full time. The
        // two are therefore 1 to 25 hours apart, which is the range accepted below.
        arranger.Next = turn => (turn.Player.Day, turn.Player.Buffs[FreeHearts]) = (far.Date, far.AddHours(1));
        // The first ping stores the far dates, and the second meets them as a player's saved
        // state.
        Ask<Ping>(Client.ReqPing());
        Ask<Ping>(Client.ReqPing());
        Assert.InRange(User.RPHeartInfo.CurrentValue.remainTime, Hour, 25 * Hour);
    }

    [Fact]
    public void While_the_clock_is_lost_the_time_goes_on_from_the_last_request()
    {
        var arranger = new Arranger();
        ServeWith(new Letters(Recorded, FirstTable), arranger);
        LogIn();
        arranger.Next = turn => Buffs.Start(turn, FreeHearts, 1);
        Ask<Ping>(Client.ReqPing());
        var (now, lost) = (Time.Now, Time.Now.AddYears(-10));
        // With the clock ten years back, the first login still finds 60 minutes. Twenty minutes on
        // that wrong clock leave 40. When the right clock returns 30 minutes after the start, 30
        // are left, so the wrong clock's minutes are not taken off twice.
        foreach (var (time, minutesLeft) in new[] { (lost, 60), (lost.AddMinutes(20), 40), (now.AddMinutes(30), 30) })
        {
            Time.Now = time;
            LogIn();
            Assert.Equal(minutesLeft * 60, User.RPHeartInfo.CurrentValue.remainTime);
        }
    }

    [Fact]
    public void What_another_player_did_comes_with_the_next_answer_and_its_notify_with_one_lobby_entry()
    {
        // The feature gets a list of its own, because Recorded is to hold the notifies alone.
        ServeWith(new Letters([], FirstTable));
        LogIn();
        LogIn("somebody else");
        Assert.Equal(7, Ask<EnterCoinShop>(Client.SendRequest(new VORNA_REQ_EnterCoinShop())).shopId);
        using var notices = DNetworkClient.ObservableNotificationStream.Subscribe(notice => Recorded.Add(notice.GetType().Name));
        LogIn();
        Assert.Equal(1, User.RPMailInfo.CurrentValue.friendMailCount);

        Time.Now += TimeSpan.FromDays(1);
        Ask<EnterLobby>(Client.ReqEnterLobby());
        Assert.DoesNotContain(nameof(StoreReviewNotify), Recorded);   // the new day would drop it
        Ask<EnterLobby>(Client.ReqEnterLobby());
        // A third entry shows that the message was used up by the second, since Single fails on a
        // repeat.
        Ask<EnterLobby>(Client.ReqEnterLobby());
        Assert.Single(Recorded, nameof(StoreReviewNotify));
    }

    [Fact]
    public void An_error_can_count_and_carry_messages()
    {
        ServeWith(new Letters([], FirstTable));
        LogIn();
        int coins = User.RPCoinInfo.CurrentValue.count;
        var answer = Ask(new VORNA_REQ_BuyCoinInShop());
        Assert.Equal(20064, answer.ErrorCode);
        Assert.Equal("{}", answer.ErrorMessage);
        // The first check reads what came with the refusal. The one after the new login reads what
        // was stored, so both the answer and the saved state must hold the five coins.
        Assert.Equal(coins + 5, User.RPCoinInfo.CurrentValue.count);
        Assert.NotNull(answer.GetResponseMessage<BuyCoinInShop>());
        LogIn();
        Assert.Equal(coins + 5, User.RPCoinInfo.CurrentValue.count);
    }

    [Fact]
    public void A_player_from_an_older_file_meets_later_features_and_each_migration_runs_once()
    {
        // Without pooling, disposing of the connection really closes the file before the server
        // opens it.
        using (var file = new SqliteConnection($"Data Source={Path.Combine(Data, "players.db")};Pooling=false"))
        {
            file.Open();
            using var oldest = new SqliteCommand("""
                CREATE TABLE players (userNo INTEGER PRIMARY KEY AUTOINCREMENT, userKey TEXT NOT NULL UNIQUE, nickname TEXT, state TEXT);
                CREATE TABLE answers (userNo INTEGER, request TEXT, key INTEGER, answer BLOB, PRIMARY KEY (userNo, request));
                INSERT INTO players VALUES (1, 'me', 'Mia', '{"UserNo":1,"Nickname":"Mia","Session":"00","Coins":77}');
                """, file);
            oldest.ExecuteNonQuery();
        }
        ServeWith(new Letters(Recorded, FirstTable));
        Assert.Equal(("Mia", 77), (LogIn().nickname, User.RPCoinInfo.CurrentValue.count));

        // The first migration would fail if it ran again, as the table exists by now. A count of
        // exactly 1 shows that the added one ran, and once.
        ServeWith(new Letters(Recorded, FirstTable, "INSERT INTO letters VALUES (1)"));
        LogIn();
        Assert.Equal(1, User.RPMailInfo.CurrentValue.friendMailCount);
        // OnNewPlayer ran for a player who was in the file before the feature was, and not again
        // after the second start.
        Assert.Single(Recorded, "player");
    }

    [Fact]
    public void A_request_that_no_feature_serves_is_refused()
    {
        ServeWith();
        LogIn();
        Assert.Equal(10002, Ask(new VORNA_REQ_EnterRubyShop()).ErrorCode);
    }

    [Fact]
    public void Every_rule_can_be_read()
    {
        var rules = new Rules();
        // Reading through reflection calls each getter, so a rule that throws or gives null fails
        // here and not in the middle of a game.
        Assert.All(typeof(Rules).GetProperties(), rule => Assert.NotNull(rule.GetValue(rules)));
    }
}
