/*
 * Gives tests a LocalServer and helpers that put requests to it through the game's client. Serve
 * stops an earlier server, starts one on the test's data folder and connects to it. LogIn has to
 * come after that, because SignIn posts to the accounts address that Connect stores. The Ask
 * overloads subscribe to a request, advance the loop and hand back the answer, and the typed one
 * also asserts that it has no error. The accounts address is static, so it belongs to whichever
 * server was connected last.
 */
using System.Net.Http.Json;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

/// <summary>The game's own network classes against the local server, over HTTP, with a frozen clock.</summary>
public abstract class ServerTest : EngineTest
{
    protected sealed class FrozenClock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 6, 3, 12, 0, 0, TimeSpan.Zero);   // a Wednesday

        public override DateTimeOffset GetUtcNow() => Now;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }

    private static readonly HttpClient Web = new();
    private static string _accounts = "";

    private LocalServer? _server;

    protected FrozenClock Time { get; } = new();

    protected static DNetworkClient Client => NetworkClient;

    protected LocalServer Serve(ServerOptions? options = null)
    {
        Stop();
        // The options are copied, so Seed and Time override what the caller set and the caller's
        // object stays as it was.
        _server = LocalServer.Start(Data, (options ?? new ServerOptions()) with { Seed = 1, Time = Time });
        Connect(_server.GameAddress);
        return _server;
    }

    protected void Stop()
    {
        _server?.Dispose();
        _server = null;
    }

    protected static void Connect(string address)
    {
        GameData.InitializeFromAsset();
        Client.Initialize(address);
        _accounts = LocalServer.AccountsAddress(address);
    }

    /// <summary>The user key of whoever logs in with this secret.</summary>
    protected static string KeyOf(string guest) => AccountService.GuestKey(guest);

    /// <summary>
    /// Runs on a pool thread, so the awaits need not resume on the calling thread, which is blocked
    /// until the grant is there.
    /// </summary>
    protected static Grant SignIn(string guest) => Task.Run(async () =>
    {
        using var answer = await Web.PostAsJsonAsync(_accounts + "/sign-in", new SignIn(guest));
        return (await answer.Content.ReadFromJsonAsync<Grant>())!;
    }).GetAwaiter().GetResult();

    protected static Login LogIn(string guest = "me") =>
        Ask<Login>(Client.ReqLogin(0, KeyOf(guest), SignIn(guest).Token!, new VORNA_ST_DeviceInfo()));

    /// <summary>
    /// The inner request is completed first, since the stage can be ordered only with the shopId
    /// from its answer.
    /// </summary>
    protected static PlayStage Play(params List<int> boosters) =>
        Ask<PlayStage>(Client.ReqPlayStage(Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([])).shopId, boosters, []));

    /// <summary>
    /// Returns the request and not the answer, so a caller can demand success with the typed Ask or
    /// look at a failure with the plain one.
    /// </summary>
    protected static Observable<DResponse> Clear(PlayStage stage, int points, int gainCoin = 0, int exp = 0, int purity = 0) =>
        Client.ReqClearStage(
        new VORNA_ST_StageState { gainCoin = gainCoin }, new VORNA_ST_StageScore { totalScore = points }, new VORNA_ST_StageMissionState(),
        [new VORNA_ST_StageCharacterState
        {
            characterId = stage.equippedCharacter.characterId, colorId = stage.equippedCharacter.colorId,
            gainExp = exp, totalPurity = purity,
        }],
        null, null);

    protected static T Ask<T>(Observable<DResponse> request) where T : class, IServerMessage
    {
        var answer = Ask(request);
        Assert.False(answer.HasError, answer.ErrorCode + " " + answer.ErrorMessage);
        return answer.GetResponseMessage<T>()!;
    }

    protected static DResponse Ask(IMessage request) => Ask(Client.SendRequest(request));

    protected static DResponse Ask(Observable<DResponse> request)
    {
        DResponse? answer = null;
        // The answer is captured while the loop advances. It stays null if nothing arrives within
        // these steps.
        request.Subscribe(given => answer = given);
        Loop.Advance(2);
        return answer!;
    }

    public override void Dispose()
    {
        _server?.Dispose();
        base.Dispose();
    }
}
