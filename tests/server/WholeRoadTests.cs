/*
 * Plays one account through nickname, shop, stage and reward while the server runs as a process of
 * its own that can be killed. Start and Kill work on the same port and data folder, so each new
 * process has to go on from what the last one stored. Requests sent while it is down fail, and
 * their messages are kept and retried after the next Start.
 */
using System.Diagnostics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>From the login to a cleared stage, with a server that is killed on the way, each time right after an answer.</summary>
public sealed class WholeRoadTests : ServerTest
{
    /// <summary>
    /// Kept for the whole test, so the client finds a restarted server at the address it already
    /// has.
    /// </summary>
    private readonly int _port = Ports.Free();
    private Process? _server;

    [Fact]
    public void What_was_answered_lasts_and_a_retry_counts_once()
    {
        Start();
        Assert.Equal("", LogIn().nickname);
        Ask<ChangeNickname>(Client.ReqChangeNickname("Nubo7"));
        Ask<EnterLobby>(Client.ReqEnterLobby());
        int coins = User.RPCoinInfo.CurrentValue.count;

        var shop = Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([]));
        Kill();
        var failed = Ask(Client.ReqPlayStage(shop.shopId, [2], []));
        Assert.True(failed.HasError);
        Start();
        var stage = Ask<PlayStage>(Client.ReqRetryRequest(failed.requestMessage!));
        Assert.Equal(stage.stageSeq, Client.StageSeq);
        // One of five hearts and the price of one booster are gone, although the order was sent
        // twice.
        Assert.Equal((4, coins - PriceOfBooster(2)), (User.RPHeartInfo.CurrentValue.count, User.RPCoinInfo.CurrentValue.count));

        Ask<PauseStage>(Client.ReqPauseStage());
        Ask<ContinueStage>(Client.ReqContinueStage());
        Ask<PlayingStage>(Client.ReqPlayingStage(new VORNA_ST_StageState(), new VORNA_ST_StageScore()));
        var offer = Ask<EnterStageContinueShop>(Client.ReqEnterStageContinueShop());
        Assert.Equal(10, Ask<BuyStageContinueProduct>(Client.ReqBuyStageContinueProduct(offer.product.productId)).continueChance);

        Kill();
        // The exp is enough for level 2 with 5 left over, which is the (2, 5) checked at the end.
        failed = Ask(Clear(stage, points: 50_000, gainCoin: 100, exp: Rules.CharacterLevels[1].exp + 5, purity: 90));
        Assert.True(failed.HasError);
        Start();
        // Both retries report 150 coins, but the balance after the last login may have grown by
        // 150 just once.
        for (int i = 0; i < 2; i++)
            Assert.Equal(150, Ask<ClearStage>(Client.ReqRetryRequest(failed.requestMessage!)).stageStateResult.coinReward.rewardAmount);
        Ask<InGameLog>(Client.ReqInGameLog(new VORNA_REQ_InGameLog()));

        Kill();
        // The game starts anew here, so the values checked below have to come from the server's
        // data.
        Loop.Close();
        Loop.Open();
        Start();
        Assert.Equal("Nubo7", LogIn().nickname);
        Ask<EnterLobby>(Client.ReqEnterLobby());
        Assert.Equal(coins - PriceOfBooster(2) + 150, User.RPCoinInfo.CurrentValue.count);
        Assert.Equal(Rules.Stage.Exp + 50_000 / Rules.Stage.PointsPerExp, User.RPUserInfo.CurrentValue.exp);
        var toy = User.GetCharacter(stage.equippedCharacter.characterId)!;
        Assert.Equal((2, 5), (toy.curLevel, toy.curExp));
        Assert.Equal(50_000, Play().weeklyBestScore);
    }

    private void Start()
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.Server.dll");
        string[] arguments = [program, "--skip-tutorial", "--port", _port.ToString(), "--data", Data];
        _server = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Waits for the first line of output, so no request is sent before the process has
        // reported.
        _server.StandardOutput.ReadLine();
        // A client that is logged in keeps its session over a restart. Connecting again would
        // initialize it afresh.
        if (NetworkClient.UserKey.Length == 0)
            Connect($"http://127.0.0.1:{_port}/v1_0");
    }

    private void Kill()
    {
        _server!.Kill();
        // The next process needs the same port and data, so this one must be gone first.
        _server.WaitForExit();
    }

    public override void Dispose()
    {
        if (_server is { HasExited: false })
            Kill();
        base.Dispose();
    }
}
