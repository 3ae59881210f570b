using System.Collections.Concurrent;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Vorna.Engine;
using Vorna.Sdk;
using static Vorna.Sdk.AuthProvider;
using static Vorna.Sdk.CacheLoadControl;

namespace Vorna.Tests;

public sealed class ServiceTests : SdkTest
{
    private readonly ScriptedServer _web = new();
    private readonly ConcurrentQueue<(string Key, string Body)> _posted = [];
    private int _status = 200;

    public ServiceTests() => _web.Page = async context =>
    {
        string body = await new StreamReader(context.Request.Body).ReadToEndAsync();
        _posted.Enqueue(($"{context.Request.Headers["X-Store-Key"]}", body));
        context.Response.StatusCode = _status;
        await context.Response.WriteAsync($"{context.Request.Method} {body}");
    };

    private string Page => _web.Address.Replace("/v1_0", "/page");

    private void StartStore()
    {
        Start(change: options =>
            options with { StoreKey = "key", Servers = Task.FromResult(options.Servers.Result with { Game = _web.Address }) });
        SignIn(AuthProviderGuest);
    }

    private static int Buy(string address, string product = "a_tc_buy_ruby_20") => Code(tell =>
        Service<BillingService>().doPurchase(product, "cp", address, (_, _, _, error) => tell(error), FiveLanguages, "7", null, true));

    [Theory]
    [InlineData(200, 0, 1)]
    [InlineData(400, -62305, 1)]
    [InlineData(503, -62307, 2)]
    public void The_store_repeats_its_report_until_the_game_server_has_decided(int status, int code, int posts)
    {
        StartStore();
        _status = status;
        Assert.Equal(code, Buy(Page));
        _status = 200;
        StartStore();
        StartStore();

        Assert.Equal(posts, _posted.Count);
        var (key, body) = Assert.Single(_posted.Distinct());
        var receipt = JsonNode.Parse(body)!;
        Assert.Equal("key", key);
        Assert.Equal("7", (string?)receipt["orderId"]);
        Assert.Equal(Auth.getUserKey(), (string?)receipt["userHash"]);
        Assert.Equal(FiveLanguages, (string?)receipt["returnParam"]);
    }

    [Fact]
    public void A_purchase_that_waits_in_a_file_that_cant_be_opened_is_reported_later()
    {
        StartStore();
        _status = 503;
        Buy(Page);
        _status = 200;
        string file = Directory.GetFiles(Data, "purchases.json", SearchOption.AllDirectories).Single();
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            StartStore();
            Assert.Equal(-62240, Buy(Page));
        }
        StartStore();
        Assert.Equal(2, _posted.Count);
    }

    [Fact]
    public void The_store_sells_only_what_it_knows_and_reports_nowhere_else()
    {
        StartStore();
        Core.setUILanguage(OsprellLanguage.OsprellKorean);
        var prices = Answer<BillingProductInfoList?>(tell => Service<BillingService>().getProductInfo(
            ["i_tc_buy_ruby_65", "nothing", "i_tc_buy_ruby_20"], (_, list, _) => tell(list), true));
        Assert.Equal(["i_tc_buy_ruby_20 무료", "i_tc_buy_ruby_65 무료"],
            prices!.getProductList().Select(product => $"{product.getProductId()} {product.getDisplayPrice()}"));

        Assert.Equal(-62224, Buy(Page, "nothing"));
        Assert.Equal(-62224, Buy("http://example.com/notify"));
        Assert.Equal(-62224, Buy(Server.GameAddress));
        Choose = _ => null;
        Assert.Equal(-62273, Buy(Page));
        Auth.signOut();
        Assert.Equal(-62209, Buy(Page));
        Assert.Empty(_posted);
    }

    [Fact]
    public void Notices_come_by_switch_and_kind_and_stay_read()
    {
        static NotificationPayload Notices(params VXNoticeServiceType[] kinds) =>
            Answer<NotificationPayload?>(tell => Service<VXNoticeService>().getNotice(true, kinds, (_, all, _) => tell(all), true))!;
        VXNoticeServiceType[] kinds = [VXNoticeServiceType.VXNoticeMaintenance, VXNoticeServiceType.VXNoticeSystem];
        Start();
        Assert.Empty(Notices(Enum.GetValues<VXNoticeServiceType>()).getNotificationInfoList());

        Array.ForEach(["ForceUpdate", "Maintenance", "SystemNotice"], StandIn.Troubles.Set);
        var payload = Notices(kinds);
        Assert.True(payload.getIsForceUpdate());
        Assert.True(payload.getIsMaintenance());
        Assert.Equal(2, payload.getAddedNoticesCount());
        foreach (var notice in payload.getNotificationInfoList())
            Service<VXNoticeService>().markNotificationRead(notice.getNoticeId());
        Start();
        Array.ForEach(["Maintenance", "SystemNotice"], StandIn.Troubles.Set);
        Assert.Equal("Maintenance", Assert.Single(Notices(kinds).getNotificationInfoList()).getTitle());
    }

    [Theory]
    [InlineData("https://help.test/a", true)]
    [InlineData("https://evilhelp.test/a", false)]
    [InlineData("https://help.test.evil.test/a", false)]
    [InlineData("https://help.test@evil.test/a", false)]
    [InlineData("file://help.test/a", false)]
    public void A_board_links_only_to_valid_hosts(string link, bool opens)
    {
        File.Copy(Path.Combine(AppContext.BaseDirectory, "sdk-data", "texts.json"), Path.Combine(Data, "texts.json"));
        File.WriteAllText(Path.Combine(Data, "notices.json"), "[]");
        File.WriteAllText(Path.Combine(Data, "boards.json"),
            $$"""[{"id":"a","category":"VXNoticeBoardHelp","title":{"en":"A"},"text":{"en":"B"},"link":"{{link}}"}]""");
        Start(change: options => options with { DataFolder = Data, OpenLink = Recorded.Add });
        Choose = page => page.Choices.Count > 0 ? 0 : null;
        Service<VXNoticeService>().addValidUserHosts(["help.test"]);
        Service<VXNoticeService>().showBoard(VXNoticeServiceBoardCategory.VXNoticeBoardHelp, "", "");
        Loop.Advance(1);
        Assert.Equal("B", Assert.Single(Pages).Text);
        Assert.Equal(opens ? [link] : [], Recorded);
    }

    [Fact]
    public void Documents_come_by_page_and_are_new_until_listed()
    {
        Start();
        var service = Service<InGameNoticeService>();
        int New() => Answer<IGNFetchedInfo?>(tell => service.fetchInfo((_, info, _) => tell(info), true))!.getAllNewDocumentCount();
        IGNDocumentList From(long next) =>
            Answer<IGNDocumentList?>(tell => service.getDocumentList(next, (_, page, _) => tell(page), true))!;

        Assert.Equal(3, New());
        var first = From(0);
        Assert.Equal((2, 1), (first.getDocumentList().Count, New()));
        var last = From(first.getNextSeq());
        Assert.Equal("1", Assert.Single(last.getDocumentList()).getDocumentId());
        Assert.Equal(0, last.getNextSeq());
        Assert.Equal(0, New());
    }

    [Fact]
    public void Push_analytics_and_reports_keep_their_state_and_no_token()
    {
        Start();
        SignIn(AuthProviderGuest);
        var push = Service<PushService>();
        Assert.Equal(-62976, Code(tell => push.setPushStatus(PushStatus.PushStatusOn, (_, error) => tell(error))));
        Code(tell => push.registerDeviceToken((_, error) => tell(error)));
        Code(tell => push.setPushNightStatus(PushStatus.PushStatusOff, (_, error) => tell(error)));
        string device = push.getDeviceToken()!, token = Auth.getAccessToken()!;
        Service<PlindexService>().trackCustomizedEvent(FiveLanguages + token, "unflushed");
        Service<OrvuService>().sendOrvuLog(OrvuServiceLogType.OrvuServiceLogError, "0", "E", FiveLanguages + token, "here");

        Start();
        Refresh();
        push = Service<PushService>();
        Assert.Equal((device, PushStatus.PushStatusOff),
            (push.getDeviceToken(), Answer<PushStatus>(tell => push.getPushExtendedStatus((_, _, night, _) => tell(night)))));
        foreach (string log in (string[])["events.log", "reports.log"])
            Assert.Contains(FiveLanguages + "***", File.ReadAllText(Path.Combine(Data, "home", log)));
    }

    [Fact]
    public void Only_the_messenger_has_friends_and_they_come_by_page()
    {
        Start();
        var graph = Service<GraphService>();
        void OnLogged(LogEntry entry) => Recorded.Add(entry.Text);
        Log.Written += OnLogged;
        Assert.Null(graph.getGraphInterface<QuibProviderGraphInterface>());
        SignIn(AuthProviderGuest);
        Assert.Null(graph.getGraphInterface<QuibProviderGraphInterface>());
        Assert.Null(graph.getGraphInterface<GraphProvider>());
        Log.Written -= OnLogged;
        Assert.Equal(
        [
            "Native handle of current graph provider is null!", "provider type is not consistent: AuthProviderQUIB != AuthProviderGuest",
            "Cannot GetMethod 'ProviderId' from Vorna.Sdk.GraphProvider",
        ], Recorded);
        var neutral = graph.getGraphInterface<GameFriendsGraphInterface>()!;
        Assert.Equal(-1025, Code(tell => neutral.getGameFriendUserKeys((_, _, _, error) => tell(error), true)));

        SignIn(AuthProviderQUIB);
        var messenger = graph.getGraphInterface<QuibProviderGraphInterface>()!;
        foreach (bool isCached in (bool[])[false, true])
        {
            var (isCache, page) = Answer<(bool, GraphProfileResponse?)>(
                tell => messenger.getGameFriends((_, cached, answer, _) => tell((cached, answer)), 3, 4, true, PreferCache, true));
            Assert.Equal(isCached, isCache);
            Assert.Equal(3, page!.offset);
            Assert.Equal(4, page.limit);
            Assert.Equal(2, page.count);
            Assert.Equal(5, page.total);
            Assert.Equal(["vinylpostie", "tinpotter"], page.userProfiles!.Select(friend => friend.getProviderKey()));
        }
        Assert.Equal(-1057, Code(tell => messenger.sendMessage(1, ["stranger"], "{}", (_, error) => tell(error), true)));
    }

    [Fact]
    public void The_ranking_keeps_the_best_of_each_week()
    {
        Start();
        SignIn(AuthProviderQUIB);
        var ranking = Service<RankingService>();
        void Post(double score, bool forced = false) => Code(tell => ranking.updateScore("score", score, (_, e) => tell(e), "", forced));
        (double, long)? Mine(RankingPeriodType period, RankingMode mode = RankingMode.EIHR) => Answer<ScoresResponse?>(
            tell => ranking.getFriendsScores("score", 0, 2, (_, _, all, _) => tell(all), period, true, mode))!.score is { } score
            ? (score.getScoreValue(), score.getRank())
            : null;

        Post(310_000);
        Post(5);
        Assert.Equal(((310_000, 4), (310_000, 2)), (Mine(RankingPeriodType.CURRENT), Mine(RankingPeriodType.CURRENT, RankingMode.SSSR)));
        Time.Now += TimeSpan.FromDays(5);
        Assert.Null(Mine(RankingPeriodType.CURRENT));
        Post(500_000);
        Post(7, forced: true);
        Assert.Equal(((7, 6), (310_000, 4)), (Mine(RankingPeriodType.CURRENT), Mine(RankingPeriodType.PREV)));
        Assert.Equal(0, Code(tell => ranking.removeScore("score", (_, error) => tell(error))));
        Assert.Null(Mine(RankingPeriodType.ALL));
    }

    [Fact]
    public void The_http_client_sends_caches_streams_and_stays_on_this_machine()
    {
        Start();
        var manager = NetworkManager.getSharedNetworkManager()!;
        NetworkResponse Send(NetworkRequest request) => Answer<NetworkResponse?>(tell => manager.send(request, tell.Invoke, true))!;

        var post = new NetworkRequest(Page).setMethod(NetworkRequest.Method.POST).setChunkedUpload(true).appendHeader("X-Store-Key", "k");
        post.setBody(Encoding.UTF8.GetBytes(FiveLanguages));
        Assert.Equal("POST " + FiveLanguages, Encoding.UTF8.GetString(Send(post).getBody()!));
        Assert.Equal("k", _posted.Single().Key);

        var get = new NetworkRequest(Page).setCacheLoadControl(PreferCache);
        Assert.False(Send(get).isCached());
        Assert.True(Send(get).isCached());
        Assert.Equal(4L, Core.getCurrentNetworkCacheSize());
        Core.clearNetworkCache();
        Assert.False(Send(get.setCacheLoadControl(AlwaysCache)).isSucceed());
        Assert.Contains("this machine", Send(new NetworkRequest("http://example.com/")).getErrorMessage());
        Assert.False(Send(new NetworkRequest("no address")).isSucceed());

        manager.setDataDelegate(new Listener(Recorded));
        Assert.Null(Send(new NetworkRequest(Page).setStreamResponse(true)).getBody());
        Assert.Equal(["GET ", "200"], Recorded);
    }

    [Fact]
    public void The_http_client_gives_up_on_a_body_that_never_ends()
    {
        _web.Page = async context =>
        {
            await context.Response.WriteAsync("the beginning");
            await Task.Delay(Timeout.Infinite, context.RequestAborted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        };
        Start();
        var manager = NetworkManager.getSharedNetworkManager()!;
        var response = Answer<NetworkResponse?>(tell => manager.send(new NetworkRequest(Page).setTimeout(1), tell.Invoke, true))!;
        Assert.Equal((false, "The request timed out."), (response.isSucceed(), response.getErrorMessage()));
    }

    [Fact]
    public void Times_cross_in_milliseconds()
    {
        Start();
        Assert.Equal("2026-06-03T12:00:00.000Z", Core.toISO8601(Core.getUtcTime(), false));
        Assert.Equal((Core.getUtcTime(), 0), (Core.fromISO8601("2026-06-03T21:00:00+09:00"), Core.fromISO8601(null)));
        Assert.Equal("2026-06-03T12:00:00.000+0000", Core.getFormatString("%Y-%m-%dT%H:%M:%S.000%z"));
    }

    public override void Dispose()
    {
        base.Dispose();
        _web.Dispose();
    }

    private sealed class Listener(List<string> recorded) : NetworkManagerDataDelegate
    {
        public override void onResponse(int request_id, NetworkResponse response) => recorded.Add($"{response.getStatus()}");

        public override void onStream(int request_id, byte[]? data)
        {
            recorded.Add(Encoding.UTF8.GetString(data!));
            throw new InvalidOperationException("This must not reach the library.");
        }
    }
}
