/*
 * Drives the game's network client against a local server over HTTP, from login to lobby. The
 * constructor starts the server and points the shared client at it, and Ask turns a request into a
 * checked answer by advancing the loop. Client and player data are singletons, so state can
 * outlast a test.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;

namespace Vorna.Tests.Server;

/// <summary>The game's own network classes against the real server, over HTTP.</summary>
public sealed class LocalServerTests : EngineTest
{
    LocalServer server;

    public LocalServerTests()
    {
        server = LocalServer.Start(Data, new ServerOptions { Seed = 1 });
        PushDispatch.Versions.Clear(); // outlives the data of the test before
        DDataManager.Instance.GameData.InitializeFromAsset();
        // The address is taken from the running server, so this must follow Start.
        Client.Initialize(server.GameAddress);
    }

    static DNetworkClient Client => DNetworkClient.Instance;
    static DUserData Player => DDataManager.Instance.UserData;

    [Fact]
    public void ANewPlayerTakesANameAndEntersTheLobby()
    {
        var login = Ask<Login>(Client.ReqLogin(0, "me", "token", new VORNA_ST_DeviceInfo()));
        Assert.Equal("", login.nickname);
        Assert.False(Player.RPNecessaryTutorialInfo.CurrentValue!.remainPhase1);
        Ask<ChangeNickname>(Client.ReqChangeNickname("Nubo7"));
        Ask<EnterLobby>(Client.ReqEnterLobby());
        Assert.Equal(29, PushDispatch.Versions.Count);
        Assert.Equal((5, 3000), (Player.RPHeartInfo.CurrentValue.count, Player.RPCoinInfo.CurrentValue.count));
    }

    static T Ask<T>(Observable<DResponse> request) where T : class, IServerMessage
    {
        DResponse? answer = null;
        request.Subscribe(given => answer = given);
        // The answer arrives while the loop advances. If none comes in that time, the next check
        // fails.
        Loop.Advance(2);
        Assert.NotNull(answer);
        Assert.False(answer.HasError, answer.ErrorMessage);
        return answer.GetResponseMessage<T>()!;
    }

    public override void Dispose()
    {
        // The server uses Data, which comes from the base class, so it stops first.
        server.Dispose();
        base.Dispose();
    }
}
