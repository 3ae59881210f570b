using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

public sealed class PipelineTests : ScriptedTest
{
    private readonly DNetworkClient _client;
    private readonly List<DResponse> _answers = [];

    public PipelineTests()
    {
        _client = NetworkClient;
        _client.Initialize(Server.Address);
        _client.RequestAction += message => Recorded.Add("asked " + message.GetName());
        _client.ResponsetAction += message => Recorded.Add("ended " + message.GetName());
    }

    [Fact]
    public void Pushes_come_before_the_caller_and_the_caller_before_the_end()
    {
        LogWatch.Expect("must not spoil the answer");
        Server.Respond = _ => (200, ScriptedServer.Body(0,
            new VORNA_RES_EnterCoinShop { shopId = 7 }, new VORNA_PUSH_DailyResetNotify(),
            new VORNA_PUSH_AchieveBestScoreNotify { bestScore = 3 }));
        using var broken = DNetworkClient.ObservableNotificationStream.Subscribe(_ =>
            throw new InvalidOperationException("must not spoil the answer"));
        using var notice = DNetworkClient.ObservableNotificationStream.Subscribe(notice => Recorded.Add(notice.GetType().Name));
        _client.ReqEnterCoinShop()
            .Subscribe(answer => Recorded.Add("shop " + answer.GetResponseMessage<EnterCoinShop>()!.shopId), _ => Recorded.Add("over"));
        Assert.Equal(1, _client.RequestCount);
        Loop.Advance(2);
        Assert.Equal(["asked VORNA_REQ_EnterCoinShop", nameof(DailyResetNotify), nameof(AchieveBestScoreNotify),
            nameof(ForceExecuteAllMessageNotify), "shop 7", "over", "ended VORNA_REQ_EnterCoinShop"], Recorded);
        Assert.Equal(0, _client.RequestCount);
    }

    [Fact]
    public void An_error_still_brings_its_pushes()
    {
        Server.Respond = _ => (200, ScriptedServer.Body(20021, new VORNA_PUSH_AchieveBestScoreNotify()));
        using var notice = DNetworkClient.ObservableNotificationStream.Subscribe(notice => Recorded.Add(notice.GetType().Name));
        Assert.Equal(20021, Ask(_client.ReqEnterCoinShop()).ErrorCode);
        Assert.Contains(nameof(AchieveBestScoreNotify), Recorded);
    }

    public static TheoryData<string, byte[], int, bool> Broken
    {
        get
        {
            var notice = new VORNA_PUSH_AchieveBestScoreNotify();
            byte[] good = ScriptedServer.Body(0, notice);
            return new()
            {
                { "stray bytes", [.. good, 1, 2, 3], 0, true },
                { "a last byte missing", good[..^1], -1, false },
                { "a frame longer than the rest", [.. good, 0, 0, 0, 9, 1, 2, 3, 4], -1, false },
                { "a negative length", [.. good, 0xFF, 0xFF, 0xFF, 0xFF, 1, 2, 3, 4], -1, false },
                { "an unknown id", [.. good, 0, 0, 0, 4, 0, 0, 0, 7], -1, false },
                { "a message longer than its frame",
                    [.. good, 0, 0, 0, 8, 0x0C, 0xBD, 0x16, 0x6A, 0, 0, 0, 0, .. new byte[20]], -1, false },
                { "no header", [1, 2, 3], -1, false },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Broken))]
    public void Broken_answers(string what, byte[] body, int errCode, bool applied)
    {
        LogWatch.Expect("EndOfStreamException");
        Server.Respond = _ => (200, body);
        using var notice = DNetworkClient.ObservableNotificationStream.Subscribe(notice => Recorded.Add(notice.GetType().Name));
        var answer = Ask(_client.ReqEnterCoinShop());
        Assert.True(answer.ErrorCode == errCode && Recorded.Contains(nameof(AchieveBestScoreNotify)) == applied,
            $"{what}: {answer.ErrorMessage}");
    }

    [Fact]
    public void A_login_goes_with_every_later_request_and_a_retry_counts_like_the_first_try()
    {
        Server.Respond = _ => (500, []);
        var failed = Ask(_client.ReqLogin(0, "me", "secret", new VORNA_ST_DeviceInfo()));
        Assert.Equal(-1, failed.ErrorCode);
        Server.Respond = _ => (200, ScriptedServer.Body(0, new VORNA_RES_Login { userNo = 5, sessionId = 6 }));
        Ask(_client.ReqRetryRequest(failed.requestMessage!));

        Server.Respond = _ => (200, ScriptedServer.Body(0, new VORNA_RES_PlayStage { stageSeq = 42 }));
        Ask(_client.ReqRetryRequest(new VORNA_REQ_PlayStage()));
        Server.Respond = request => (200, ScriptedServer.Body(0, ScriptedServer.EmptyAnswerTo(request)));
        Ask(_client.ReqPauseStage());
        var (header, pause) = Server.Requests.Last();
        Assert.Equal(5, header.userNo);
        Assert.Equal(6, header.sessionId);
        Assert.Equal(42, ((VORNA_REQ_PauseStage)pause).stageSeq);
    }

    [Fact]
    public void The_lobby_request_lists_the_tables_that_the_client_has()
    {
        Server.Respond = _ => (200, ScriptedServer.Body(0, new VORNA_RES_EnterLobby(),
            new VORNA_PUSH_GameItemInfo { version = 5 }, new VORNA_PUSH_GameItemInfo { version = 6 }));
        Ask(_client.ReqEnterLobby());
        Ask(_client.ReqEnterLobby());
        var versions = ((VORNA_REQ_EnterLobby)Server.Requests.Last().Message).versionDict;
        Assert.Equal(6, versions[VORNA_PUSH_GameItemInfo.nMsgID]);
    }

    [Fact]
    public void After_the_lobby_a_ping_goes_out_every_minute_without_the_indicator()
    {
        Ask(_client.ReqEnterLobby());
        Recorded.Clear();
        Loop.Advance(200, 0.333f);
        Assert.IsType<VORNA_REQ_Ping>(Server.Requests.Last().Message);
        Assert.Equal(2, Server.Requests.Count);
        Assert.Empty(Recorded);
        _client.StopPingScheduler();
        Loop.Advance(200, 0.333f);
        Assert.Equal(2, Server.Requests.Count);
    }

    [Fact]
    public void Where_a_build_is_for_developers_a_watched_players_memory_is_reported()
    {
        var login = new VORNA_RES_Login { trackingLevel = 3 };
        Server.Respond = request =>
            (200, ScriptedServer.Body(0, request is VORNA_REQ_Login ? login : ScriptedServer.EmptyAnswerTo(request)));
        Ask(_client.ReqLogin(0, "me", "", new VORNA_ST_DeviceInfo()));
        Ask(_client.ReqEnterLobby());
        var reports = Server.Requests.Select(request => request.Message).OfType<VORNA_REQ_SystemDumpLog>().Select(report => report.memory);
#if DEBUG
        Assert.Equal(("VORNA_REQ_EnterLobby", 8), (reports.Single().location, reports.Single().memoryMap.Count));
#else
        Assert.Empty(reports);
#endif
    }

    [Fact]
    public void Without_an_answer_the_lock_and_the_indicator_end_all_the_same()
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        Server.Respond = _ => (202, []);
        NetworkHandler.RequestReadGiftMail(_answers.Add, 1, _answers.Add);
        Assert.True(locks.IsLock);
        Loop.Advance(2);
        Assert.False(locks.IsLock);
        Assert.Equal(0, _client.RequestCount);
        Assert.Equal(-1, Assert.Single(_answers).ErrorCode);
        Assert.Contains("ended VORNA_REQ_ReadGiftMail", Recorded);
    }

    [Fact]
    public void An_error_goes_to_its_callback_and_a_retry_ends_in_the_callers_success()
    {
        var handler = NetworkHandler;
        var errors = new List<DResponse>();
        Server.Respond = _ => (200, ScriptedServer.Body(20008));
        handler.RequestEnterHeartShop(_answers.Add, errors.Add);
        handler.RequestEnterMailInfo(_answers.Add);   // has no callback for errors
        Loop.Advance(2);
        Assert.Empty(_answers);
        Server.Respond = request => (200, ScriptedServer.Body(0, ScriptedServer.EmptyAnswerTo(request)));
        handler.RetryRequest(Assert.Single(errors), null, null);
        Loop.Advance(2);
        Assert.True(Assert.Single(_answers).HasResponseMessage<EnterHeartShop>());
    }

    [Theory]
    [InlineData(60006, 1)]
    [InlineData(20021, 0)]
    public void An_expired_continue_offer_is_left_to_the_stage(int errCode, int expected)
    {
        Server.Respond = _ => (200, ScriptedServer.Body(errCode));
        NetworkHandler.RequestBuyContinueProduct(1, _answers.Add);
        Loop.Advance(2);
        Assert.Equal(expected, _answers.Count);
    }

    [Fact]
    public void After_a_restart_of_the_game_nobody_is_called_and_no_new_lock_is_released()
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        NetworkHandler.RequestReadGiftMail(_answers.Add, 1, _answers.Add);
        _client.OnRestart();
        locks.OnRestart();
        locks.SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        Loop.Advance(2);
        Assert.Empty(_answers);
        Assert.Equal(0, _client.RequestCount);
        Assert.True(locks.IsLock);
    }

    [Fact]
    public void Offline_the_last_answer_seen_is_given_again_until_another_player_logs_in()
    {
        Server.Respond = _ => (200, ScriptedServer.Body(0, new VORNA_RES_EnterCoinShop { shopId = 7 }));
        var online = Ask(_client.ReqEnterCoinShop());
        _client.IsDeviceOffline = () => true;
        Assert.Same(online.GetResponseMessage<EnterCoinShop>(), Ask(_client.ReqEnterCoinShop()).GetResponseMessage<EnterCoinShop>());
        Assert.Equal(90008, Ask(_client.ReqSearchFriends("x")).ErrorCode);
        Assert.Single(Server.Requests);

        Server.Respond = _ => (200, ScriptedServer.Body(0, new VORNA_RES_Login { userNo = 5 }));
        Ask(_client.ReqLogin(0, "other", "", new VORNA_ST_DeviceInfo()));   // a login is sent even when offline
        _client.IsDeviceOffline = () => true;
        var unknown = Ask(_client.ReqEnterCoinShop());
        Assert.Equal((-1, "cannot translate offline message"), (unknown.ErrorCode, unknown.ErrorMessage));
    }

    [Fact]
    public void A_request_that_cannot_be_written_leaves_nothing_behind()
    {
        Assert.ThrowsAny<Exception>(() => _client.SendRequest(new VORNA_REQ_Login { deviceInfo = null! }));
        Assert.Equal(0, _client.RequestCount);
        Assert.Empty(Recorded);
    }

    private DResponse Ask(Observable<DResponse> request)
    {
        DResponse? answer = null;
        request.Subscribe(given => answer = given);
        Assert.Null(answer);
        Loop.Advance(2);
        return answer!;
    }
}
