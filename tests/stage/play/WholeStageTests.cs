/*
 * Plays stages in the real game scene against a local server and compares what the client reports
 * with what could be seen. A test calls Enter, which logs in and begins to record requests, then
 * StartStage with the server's answer to AskToPlay. From there PlayToTheEnd plays at random, or
 * RunOutOfTime leads straight to the offer to continue. Faults set on the server make single
 * requests fail, and WaitFor finds the popup that should follow. GoToLobby leaves the result,
 * which is needed before another stage is started.
 */
using Microsoft.Data.Sqlite;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

/// <summary>Stages in their own scene, from the server's answer to their result, played at random.</summary>
public sealed class WholeStageTests : ServerTest
{
    /// <summary>
    /// Requests in the order they were sent, from the end of Enter on. Asked looks for the last one
    /// of a type and throws if there is none.
    /// </summary>
    private readonly List<IMessage> _asked = [];
    /// <summary>
    /// Set by StartStage and replaced with each new stage; the helpers that play need it.
    /// </summary>
    private DInGameController _stage = null!;

    private DBoardManager Board => _stage.BoardManager;
    private T Asked<T>() where T : IMessage => _asked.OfType<T>().Last();

    private sealed class AtLevelFive : Feature
    {
        public override void OnNewPlayer(Turn turn) => turn.Player.Level = 5;

        // Otherwise the lobby would show its new-day message, which blocks the stage.
        public override void CatchUp(Turn turn) => turn.Player.IsNewDayUntold = false;
    }

    private LocalServer Enter(ServerOptions? options = null)
    {
        var server = Serve(options);
        LogIn();
        Ask<EnterLobby>(Client.ReqEnterLobby());
        // Subscribed after the lobby is entered, so that the requests for logging in are not
        // recorded.
        Client.RequestAction += _asked.Add;
        return server;
    }

    private void StartStage(DResponse answer)
    {
        // Five frames let the scene create its controller. Input stays locked during the opening,
        // so the time is advanced in steps of 0.1 seconds until the player could swipe.
        LocalGameScene.Open(new DInGameConfigure_PlayStage(answer));
        Loop.Advance(5);
        _stage = Find.First<DInGameController>()!;
        while (_stage.LockUserInput) Loop.Advance(1, 0.1f);
    }

    /// <summary>Lets the time of a stage run out at a score for which the game offers more.</summary>
    private void RunOutOfTime()
    {
        StartStage(AskToPlay());
        User.UpdateBestScore(100);
        _stage.FactorManager.IncreaseScore(DScoreSystem.Enum_Score.Match, 70);
        // Uses up all sixty seconds at once, with 70 points against a best score of 100. The score
        // has to be set first, as it belongs to the result.
        _stage.FactorManager.DecreaseCondition(60);
    }

    private void PlayToTheEnd()
    {
        // Random moves stop when three seconds or less are left. The rest passes without input,
        // for at most 600 steps of 0.1 seconds, until the last reaction and bonus are over.
        var player = new RandomPlayer(_stage);
        while (_stage.FactorManager.GetConditionValue()!.Value > 3) player.Play(1);
        for (int i = 0; i < 600 && !_stage.IsCurrState<DInGameState_GameOver>(); i++) Loop.Advance(1, 0.1f);
        Assert.True(_stage.IsCurrState<DInGameState_GameOver>());
        Loop.Advance(3);
    }

    /// <summary>Closes the result's popups until the lobby is reached.</summary>
    private static void GoToLobby()
    {
        for (int i = 0; !Scenes.IsLoaded(VornaSceneName.Lobby) || Scenes.IsLoaded(VornaSceneName.Loading); i++)
        {
            // A hundred rounds of ten steps of 0.1 seconds allow a hundred seconds of game time,
            // so a result that hangs fails instead of looping forever.
            Assert.True(i < 100, "The result doesn't lead to the lobby.");
            Loop.Advance(10, 0.1f);
            if (PopupManager.ActivePopupList is not [.., { IsOpenComplete: true } popup]) continue;
            // False declines another try; true would ask for a new stage instead of leading to the
            // lobby.
            if (popup is DInGameLastScorePopup score) score.OnCloseEvent?.Invoke(false);
            popup.Close();
        }
        Loop.Advance(60);
        while (PopupManager.ActivePopupList.Count > 0)   // the lobby's notices
        {
            PopupManager.CloseAllPopup();
            Loop.Advance(10, 0.1f);
        }
    }

    /// <summary>
    /// A stage is asked for with the id of a booster shop, so the shop has to be entered first. The
    /// empty lists mean that no booster is taken along.
    /// </summary>
    private static DResponse AskToPlay() => Ask(Client.ReqPlayStage(Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([])).shopId, [], []));

    [Fact]
    public void A_neighbours_points_grow_with_the_toys_as_a_players_do()
    {
        Enter();
        StartStage(AskToPlay());
        // Read after the stage has started and compared with the power in the server's own rule,
        // so that both sides count alike.
        Assert.Equal((float)Rules.NeighbourScore.Power, DInGameFactor.DUSTY_MERGING_SCORE_FACTOR_B);
    }

    [Fact]
    public void What_is_reported_is_what_was_played()
    {
        Enter();
        StartStage(AskToPlay());
        // Has to be created after the start, as it needs the stage, and before the first move, or
        // it would miss blocks and points.
        var seen = new Spectator(_stage);
        PlayToTheEnd();

        var clear = Asked<VORNA_REQ_ClearStage>();
        var (score, missions) = (clear.stageScore, clear.stageMissionState);
        Assert.Equal(Client.StageSeq, clear.stageSeq);
        // The total must equal both the points seen and the sum of its three parts.
        Assert.Equal((seen.Points, seen.Points), (score.totalScore, score.matchScore + score.comboBonus + score.lastBonus));
        Assert.Equal((seen.Coins, seen.BestCombo), (clear.stageState.gainCoin, score.maxCombo));

        Assert.Equal(seen.Blocks<DNormalBlockActor>(),
            missions.stepBlockMakeCountDictByStep.Values.Sum(step => step.stepBlockCountDict.Values.Sum()));
        Assert.Equal((seen.Blocks<DBubbleBlockActor>(), seen.Blocks<DRainbowBlockActor>()),
            (missions.bubbleBlockGenerateCountDict.Values.Sum(), missions.rainbowBlockGenerateCount));
        Assert.Equal((seen.Taps, seen.Fevers), (missions.bubbleBlockUseCountDict.Values.Sum(), missions.feverCount));
        // The machine still on the board at the end has not been removed, hence one less: if three
        // were seen, two removals are reported.
        Assert.Equal((seen.ToyMachineMoves, seen.Blocks<DDustyBlockActor>() - 1),
            (missions.dustyMoveCount, missions.dustyRemoveCountDict.Values.Sum()));
        // The same merges are counted once by colour and once by step, so both sums must agree.
        Assert.Equal(missions.normalBlockMergeWithDustyCountDictByColor.Values.Sum(),
            missions.stepBlockMergeWithDustyCountDictByStep.Values.Sum(step => step.stepBlockCountDict.Values.Sum()));

        var own = Assert.Single(clear.stageCharacterStateList);
        var equipped = InGameData.EquippedCharacterInfo!;
        Assert.Equal((equipped.Id, equipped.ColorDescriptor!.Id), (own.characterId, own.colorId));

        for (int i = 0; i < 200 && !PopupManager.IsOpenedPopup("LastScorePopup"); i++) Loop.Advance(1, 0.1f);
        // The log is looked up after the score popup has been closed by its button.
        Press(PopupManager.GetActivePopup("LastScorePopup")!, "Close");
        var log = Asked<VORNA_REQ_InGameLog>();
        Assert.Equal((60, seen.Seconds), (log.timeInfo.startPlayTime, log.timeInfo.totalPlayTime));
        Assert.Equal(4, log.characterInfo.npcCharacterList.Count);
        Assert.Equal(clear.stageState.gainCoin, log.coinInfo.countDict[5]);
        // About one report for every ten seconds played, give or take one: 65 seconds allow five
        // to seven.
        Assert.InRange(CountReports("VORNA_REQ_PlayingStage"), seen.Seconds / 10 - 1, seen.Seconds / 10 + 1);
    }

    [Fact]
    public void Played_stages_bring_the_things_of_each_collecting_event_and_move_every_measure()
    {
        Enter(new ServerOptions { Features = [new AtLevelFive(), .. Feature.All] });
        var measures = new Rules().Measures.ToList();
        var bundles = new HashSet<string>();
        // With a fixed seed the random moves, and so the number of stages needed, repeat from run
        // to run.
        Chance.Seed(7);
        // Ends early once three bundles have been seen and no measure is left; twelve stages are
        // the limit.
        for (int i = 0; i < 12 && (bundles.Count < 3 || measures.Count > 0); i++)
        {
            // Each round plays two weeks later, so that the rounds can meet different events.
            Time.Now += TimeSpan.FromDays(14);
            Ask(Client.ReqEnterEventLobby());
            Ask(Client.ReqJoinMissionCollectItemEvent());
            StartStage(AskToPlay());
            PlayToTheEnd();
            var report = Asked<VORNA_REQ_ClearStage>();
            var collecting = Ask<GetMissionCollectItemEventInfo>(Client.ReqGetMissionCollectItemEventInfo()).eventInfo;
            Assert.Equal(report.stageMissionState.collectEventItemCountDict.Values.Sum(), collecting.rewardInfo.collectCount);
            if (collecting.rewardInfo.collectCount > 0) bundles.Add(collecting.assetBundle);
            // The measures are given the server's answer beside the report. Here just its coins
            // are made up, from those the stage has reported.
            var paid = new VORNA_RES_ClearStage { stageStateResult = new() { coinReward = Rewards.Item(1, report.stageState.gainCoin) } };
            // A measure is struck off once a stage has moved it above zero. Those still in the
            // list at the end were never moved.
            measures.RemoveAll(measure => Measures.Of(measure, report, paid) > 0);
            GoToLobby();
        }
        Assert.Empty(measures);
        Assert.Equal(3, bundles.Count);
    }

    [Fact]
    public void A_seed_repeats_a_stage_however_many_were_played_before()
    {
        Enter();
        var answer = AskToPlay();
        var ends = new List<string>();
        var stages = new List<WeakReference>();
        for (int i = 0; i < 3; i++)
        {
            if (i > 0) AskToPlay();   // the server wants a new stage, but the characters stay
            // Seeded directly before the start, after the request, so that nothing done earlier
            // can shift the sequence of random numbers.
            Chance.Seed(7);
            StartStage(answer);
            // A weak reference doesn't keep the stage alive. Of the three, the last is still held
            // by the field _stage; the first two must be free for collection.
            stages.Add(new(_stage));
            PlayToTheEnd();
            ends.Add(JSON.ToJson(Asked<VORNA_REQ_ClearStage>().stageScore) + JSON.ToJson(Asked<VORNA_REQ_ClearStage>().stageMissionState));
            GoToLobby();
        }
        Assert.Equal(ends[0], ends[1]);
        Assert.Equal(ends[0], ends[2]);
        GC.Collect();
        Assert.Single(stages, stage => stage.IsAlive);   // the earlier stages have been collected
    }

    [Fact]
    public void A_server_lost_at_the_end_is_asked_again_and_the_result_is_kept()
    {
        var server = Enter();
        server.Faults.Set("VORNA_REQ_EnterStageContinueShop=dropped");
        server.Faults.Set("VORNA_REQ_ClearStage=dropped");
        RunOutOfTime();

        // The lost request for the offer has to raise a question, and the last bonus must not
        // begin before it is answered.
        var question = WaitFor<DCommonTitlePopup>();
        Assert.False(_stage.IsCurrState<DInGameState_LastBonus>());
        server.Faults.Clear();
        // Clearing removes both faults, so the one for the result is set again. The repeated
        // request for the offer now succeeds, and the next loss comes after the offer is declined.
        server.Faults.Set("VORNA_REQ_ClearStage=dropped");
        question.OnClickYes();
        WaitFor<DInGameContinuePopup>().OnClickCloseButton();

        question = WaitFor<DCommonTitlePopup>();
        server.Faults.Clear();
        question.OnClickYes();
        WaitFor<DCharacterExpPopup>();
        // The points from before both losses are still in the request that finally arrives.
        Assert.Equal(70, Asked<VORNA_REQ_ClearStage>().stageScore.matchScore);
    }

    [Theory]
    [InlineData((int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED, true)]
    [InlineData((int)VORNA_ENUM_ErrCode.ERR_STAGE_RESULT_FAIL, false)]   // "Restart" would lose the result
    public void A_refused_offer_is_explained_by_a_notice_at_most_and_the_stage_goes_on(int error, bool isExplained)
    {
        // The refused request comes when the time is up. One error shows a notice that holds the
        // stage until it is confirmed, the other leads on to the result without one.
        Enter().Faults.Set($"VORNA_REQ_EnterStageContinueShop=error:{error}");
        RunOutOfTime();
        if (isExplained)
        {
            var notice = WaitFor<DCommonTitlePopup>();
            Assert.False(_stage.IsCurrState<DInGameState_LastBonus>());
            notice.OnClickYes();
        }
        WaitFor<DCharacterExpPopup>();
    }

    [Fact]
    public void A_result_that_is_refused_for_good_leads_to_the_lobby_after_the_notice()
    {
        var server = Enter();
        server.Faults.Set("VORNA_REQ_EnterStageContinueShop=silent");
        server.Faults.Set("VORNA_REQ_ClearStage=silent");
        RunOutOfTime();

        WaitFor<DCommonTitlePopup>().OnClickNo();   // declines the continue
        // One second for the answered question to disappear, so that the next wait doesn't find
        // the same popup again.
        Loop.Advance(10, 0.1f);
        var question = WaitFor<DCommonTitlePopup>();
        Assert.True(_stage.IsCurrState<DInGameState_GameOver>());
        // The fault changes from no answer to a refusal. Asking again then brings a notice, and
        // the game scene stays loaded until that is confirmed.
        server.Faults.Set("VORNA_REQ_ClearStage=error:60006");
        question.OnClickYes();
        Loop.Advance(50, 0.1f);
        Assert.True(Scenes.IsLoaded(VornaSceneName.Game));
        WaitFor<DCommonTitlePopup>().OnClickYes();
        GoToLobby();
    }

    [Fact]
    public void A_bought_continue_goes_on_once()
    {
        Enter();
        RunOutOfTime();
        var offer = WaitFor<DInGameContinuePopup>();
        _stage.BoardManager.RemoveDustyBlock();   // a new one appears, but no hint, since input is locked
        Loop.Advance(60, 0.1f);
        Assert.Equal((true, false), (_stage.BoardManager.IsBoardDustyReady, _stage.IsPlayingGuide()));
        offer.OnClickContinueButton();
        // The second click comes before any frame has passed and must not buy again; the single
        // request is checked below.
        offer.OnClickContinueButton();
        Loop.Advance(2);
        Assert.False(offer.Get<CanvasGroup>()!.Interactable);
        offer.OnClickCloseButton();   // "Stop", too late
        while (_stage.LockUserInput) Loop.Advance(1, 0.1f);
        Assert.Single(_asked.OfType<VORNA_REQ_BuyStageContinueProduct>());
        // The continue grants about ten seconds, of which up to two may have passed before input
        // was unlocked.
        Assert.InRange(_stage.FactorManager.GetConditionValue()!.Value, 8, 10);
        _stage.FactorManager.DecreaseCondition(10);
        // When the time runs out again the result follows directly, with no second offer.
        WaitFor<DCharacterExpPopup>();
    }

    [Fact]
    public void A_continue_that_is_not_answered_and_then_over_says_so_and_can_be_asked_for_again()
    {
        var server = Enter();
        RunOutOfTime();
        var offer = WaitFor<DInGameContinuePopup>();
        server.Faults.Set("VORNA_REQ_BuyStageContinueProduct=silent");
        offer.OnClickContinueButton();
        var question = WaitFor<DCommonTitlePopup>();
        // The refusal holds for one request: the click further down succeeds without the faults
        // being cleared.
        server.Faults.Set("VORNA_REQ_BuyStageContinueProduct=error:60006 x1");
        question.OnClickYes();
        Loop.Advance(90);
        PopupManager.GetActivePopup("ContinueNoticePopup")!.Close();
        offer.OnClickContinueButton();
        Loop.Advance(2);
        Assert.True(offer.IsClosed);
    }

    [Fact]
    public void A_stage_that_is_left_is_not_paused_again()
    {
        Enter();
        StartStage(AskToPlay());
        _stage.InGameUI!.PauseInGame();
        WaitFor<DInGameOptionPopup>().OnClickTryAgain();
        Press(WaitFor<DBoosterPopup>(), "Play");
        // The stage has already been left for a new try, so this call must not send a second
        // request to pause.
        _stage.InGameUI.PauseInGame();
        Assert.Single(_asked.OfType<VORNA_REQ_PauseStage>());
    }

    [Fact]
    public void Nothing_of_a_stage_outlasts_a_new_start()
    {
        Enter();
        StartStage(AskToPlay());
        PopupManager.SetInputProect(true);
        DDimOverController.SetDimOverObjects([_stage.InGameUI!.SkillButtonPanel.GameObject], PopupManager.BaseDim);
        App.ResetApp();
        // Eleven seconds, longer than the ten or so between two reports, so a timer that had
        // survived the reset would have written one.
        Loop.Advance(110, 0.1f);
        Assert.Equal(0, CountReports("VORNA_REQ_PlayingStage"));
        Assert.Null(Find.ByName("InputProtect"));

        var lifted = new GameObject("Lifted");
        // Dimming has to work again after the reset, with new objects hung below the current dim.
        // They are returned at the end, so that nothing stays lifted.
        DDimOverController.SetDimOverObjects([lifted], PopupManager.BaseDim);
        Assert.Same(PopupManager.BaseDim, lifted.Transform.Parent);
        DDimOverController.ReturnDimOverObjects();
    }

    private static T WaitFor<T>() where T : DPopupBase
    {
        // Looks before it advances, so a popup that is already open is returned at once. It has to
        // be the topmost one and completely opened, within twenty seconds of game time; otherwise
        // the exception names what was open instead.
        for (int i = 0; i < 200; i++)
        {
            if (PopupManager.ActivePopupList is [.., T { IsOpenComplete: true } popup])
                return popup;
            Loop.Advance(1, 0.1f);
        }
        throw new TimeoutException($"No {typeof(T).Name} came. Open: {string.Join(", ", PopupManager.ActivePopupList)}");
    }

    private long CountReports(string request)
    {
        string file = Directory.GetFiles(Data, "players.db", SearchOption.AllDirectories).Single();
        // Read-only, as the server uses the same file, and without pooling, so that the file is
        // released when the connection is disposed.
        using var players = new SqliteConnection($"Data Source={file};Mode=ReadOnly;Pooling=False");
        players.Open();
        using var count = players.CreateCommand();
        count.CommandText = "SELECT count(*) FROM reports WHERE request = $1";
        count.Parameters.AddWithValue("$1", request);
        return (long)count.ExecuteScalar()!;
    }

    /// <summary>Watches a stage from outside, frame by frame.</summary>
    private sealed class Spectator
    {
        /// <summary>
        /// A block is known by its actor together with its use, so an actor that is used again
        /// counts as a new block. The set keeps a block that is seen in many frames from being
        /// counted twice.
        /// </summary>
        private readonly HashSet<(DBlockActor Block, int Use)> _blocks = [];
        private readonly DInGameController _stage;
        /// <summary>
        /// The toy machine as it was in the last frame that had one.
        /// </summary>
        private (DDustyBlockActor? Block, int Use, int Row, int Column) _toyMachine;
        private bool _isFever;
        private double _seconds;

        public int Taps, Fevers, BestCombo, ToyMachineMoves, Points, Coins;
        public int Seconds => (int)_seconds;
        public int Blocks<T>() => _blocks.Count(one => one.Block is T);

        public Spectator(DInGameController stage)
        {
            _stage = stage;
            stage.BoardManager.ClickCallback = _ => Taps++;
            stage.FactorManager.GetCurrCombo().Subscribe(combo => BestCombo = Math.Max(BestCombo, combo));
            // Subscribing delivers the current value first and then each change, so the fields
            // hold the latest state without being asked for.
            stage.FactorManager.ReactiveTotalScore.Subscribe(points => Points = points);
            stage.GameManager.Coin.Subscribe(coins => Coins = coins);
            Observable.EveryUpdate().Subscribe(_ => OnFrame());
        }

        private void OnFrame()
        {
            // Nothing is counted after the game is over. The subscription itself goes on, so a
            // destroyed stage has to be recognised before it is used.
            if (_stage.IsDestroyed || _stage.IsCurrState<DInGameState_GameOver>()) return;
            if (!_stage.IsPause) _seconds += Clock.Delta;
            foreach (var block in _stage.BoardManager.GetBoardBlocks(true)) _blocks.Add((block, block.Use));
            // Counts the frame in which a fever begins, not those in which it lasts.
            if (_stage.FactorManager.IsFever() && !_isFever) Fevers++;
            _isFever = _stage.FactorManager.IsFever();
            if (_stage.BoardManager.CurrentDusty is not { } now) return;
            // Another place is a move just for the same machine in the same use. A new machine
            // that appears elsewhere is remembered, but not counted.
            if (_toyMachine.Block == now && _toyMachine.Use == now.Use && (_toyMachine.Row, _toyMachine.Column) != (now.Row, now.Column))
                ToyMachineMoves++;
            _toyMachine = (now, now.Use, now.Row, now.Column);
        }
    }
}
