using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.Tests.WebClientTests;

namespace Vorna.Tests;

/// <summary>The proxy over the stand-in and the local web services.</summary>
public sealed class ServiceProxyTests : SdkTest
{
    private static DQuibServiceProxy Proxy => DQuibServiceProxy.Instance;

    private void SignInAs(AuthProvider provider)
    {
        Start();
        using var configuration = Publisher.GetDefaultOsprellConfig();
        // Both steps are asserted here, so a broken setup fails at once and is not mistaken for a
        // fault in the test's subject.
        Assert.True(Await(Proxy.Initialize(configuration)).IsSuccess);
        Assert.True(Await(Proxy.SignIn(provider)).IsSuccess);
    }

    [Fact]
    public void Friends_need_the_messenger_and_say_so_later()
    {
        SignInAs(AuthProvider.AuthProviderGuest);
        var refused = Await(Proxy.GetGameFriends(0, 2, true, CacheLoadControl.AlwaysNetwork));
        Assert.Equal(AbstractQuibService.UnavailableError, refused.Error!.getCode());

        Await(Proxy.SignIn(AuthProvider.AuthProviderQUIB));
        // Offset 1 with a limit of 2 still gives two profiles, so the account has at least three
        // friends.
        var page = Await(Proxy.GetGameFriends(1, 2, true, CacheLoadControl.AlwaysNetwork));
        Assert.Equal(1, page.GraphProfileResponse!.offset);
        Assert.Equal(2, page.GraphProfileResponse.userProfiles!.Count);
        Assert.False(page.IsCache);
        // The same page as before, now served from the cache that the network call filled.
        Assert.True(Await(Proxy.GetGameFriends(1, 2, true, CacheLoadControl.AlwaysCache)).IsCache);

        Assert.True(Await(Proxy.UpdateScore("score", 77, "mine", true)).IsSuccess);
        var scores = Await(Proxy.GetMyScores("score", RankingPeriodType.CURRENT, CacheLoadControl.AlwaysNetwork));
        Assert.Equal(77, scores.ScoreList![0].getScoreValue());
    }

    [Fact]
    public void Only_a_refused_token_fails_the_check()
    {
        SignInAs(AuthProvider.AuthProviderGuest);
        Assert.True(Await(Proxy.CheckUserTokenState()).IsSuccess);
        // Signs out at the server behind the proxy's back, so the proxy still holds a token that
        // is no longer accepted.
        Server.Accounts.SignOut(Proxy.GetAccessToken());
        Assert.Contains("401 Unauthorized", Await(Proxy.CheckUserTokenState()).Error!.getMessage());
        Stop();
        // The token is still signed out, yet the check passes once the services are stopped: a
        // missing answer is no refusal, and a player is not thrown out for a lost connection.
        Assert.True(Await(Proxy.CheckUserTokenState()).IsSuccess);
    }

    [Fact]
    public void The_local_services_recommend_and_take_a_picture()
    {
        SignInAs(AuthProvider.AuthProviderGuest);
        Assert.Equal("TinBaker", Await(Proxy.PlatformFriends("t")).GetMessage()![0].displayName);
        Assert.Contains("paperboat", Await(Proxy.PlatformCandidatesWithoutSocialProfile("t")).GetMessage()!);
        Assert.Equal(64, Await(Proxy.ObsUploadImage("dot", Texture.White)).GetMessage()!.hash!.Length);
    }

    [Fact]
    public void The_chat_matches_answers_to_requests()
    {
        SignInAs(AuthProvider.AuthProviderGuest);
        // Makes the request number overflow during the test. After 2147483647 comes -2147483648,
        // and the join carries -2147483647, so numbers must be matched as text with their sign.
        Proxy.ChatService.NextRequestId = int.MaxValue;
        Assert.Equal(Proxy.GetUserKey(), Await(Proxy.ChatConnect()).data!.userKey);
        string room = Await(Proxy.ChatGetRoomList()).data!.rooms![0].roomId!;

        // All three are sent at once, in this order: the first message comes before the join and
        // is refused, the second comes after it and is accepted. They are awaited in another
        // order, so each answer has to find its request by number.
        var (tooEarly, joined, said) =
            (Proxy.ChatSendMessage(room, "a"), Proxy.ChatJoinRoom(room), Proxy.ChatSendMessage(room, FiveLanguages));
        Assert.Equal(FiveLanguages, Await(said).data!.message);
        Assert.Equal((room, "-2147483647"), (Await(joined).data!.rooId, Await(joined).requestId));
        Assert.Equal("REFUSED", Await(tooEarly).ErrorCode);
        Assert.Equal([Proxy.GetUserKey()], Await(Proxy.ChatGetRoomInformation(room)).data!.users);
        Proxy.ChatPutIgnoreUser("x");
        Proxy.ChatPutIgnoreUser("y");
        Proxy.ChatRemoveIgnoreUser("x");
        Assert.Equal(["y"], Await(Proxy.ChatGetIgnoreUserList()).data!.keys);
        Assert.Equal(room, Await(Proxy.ChatLeaveRoom(room)).data!.roomId);

        Proxy.ChatDisconnect();
        // Text that is not a valid frame has to be dropped without an exception.
        Proxy.ChatService.OnMessage("no frame");
        // Nobody is left to answer this request, so the proxy has to end it by the time it is
        // disposed, or the subscriber would wait for ever.
        Proxy.ChatGetRoomList().Subscribe(_ => Recorded.Add("answered"), _ => Recorded.Add("ended"));
        Proxy.Dispose();
        Assert.Equal(["ended"], Recorded);
    }

    [Fact]
    public void The_promotion_bridge_answers_each_call_once()
    {
        const QuibCorp.Yumo.Promotion.Phase phase = QuibCorp.Yumo.Promotion.Phase.RELEASE;
        Assert.True(Await(Proxy.PromotionIntialize("", phase)).HasError);
        // No initialization has succeeded yet, so the call gets an answer with an error in it
        // instead of staying open.
        var early = Await(Proxy.PromotionTriggerChannel("lobby", VORNA_ENUM_Language.en));
        Assert.Equal((0, DesktopPromotion.NotInitialized), (early.Code, early.Error!.getCode()));

        // The operation is kept in a variable so that the collection can run between the call and
        // its answer. Something on the proxy's side has to keep the callback alive meanwhile.
        var started = Proxy.PromotionIntialize("key", phase);
        GC.Collect();   // the bridge holds the callback only weakly
        Assert.True(Await(started).IsSuccess);
        Assert.Equal(10, Await(Proxy.PromotionTriggerChannel("lobby", VORNA_ENUM_Language.en)).Code);
        // Broken JSON gives a result without success, not an exception.
        Assert.Equal((true, false),
            (Proxy.PromotionRegisterUIConfiguration("{}")!.success, Proxy.PromotionRegisterUIConfiguration("{")!.success));
    }
}
