/*
 * Checks what happens when requests fail on the way, which files the content address gives out,
 * and how the server takes damaged bytes. The first tests go through the client, with faults named
 * by request and kind, and compare the player's state before and after a retry. The byte test
 * leaves out the client and HTTP: it builds bodies with Body, hands them to GameServer.Answer and
 * reads the error code from the header with Code.
 */
using System.Diagnostics;
using System.Globalization;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

/// <summary>The transport layer: raw bytes and simulated faults.</summary>
public sealed class TransportTests : ServerTest
{
    /// <summary>
    /// The last number is how many hearts are gone before the retry. With "dropped" the order was
    /// not carried out, so 5 hearts remain and the retry takes one. With "lost" the heart is
    /// already spent and 4 remain, and the retry must leave it at 4.
    /// </summary>
    [Theory]
    [InlineData("dropped", -1, 0)]
    [InlineData("lost", -1, 1)]
    [InlineData("cut", -1, 1)]
    [InlineData("unknown", -1, 1)]
    [InlineData("error:20063", 20063, 0)]
    [InlineData("delay:0", 0, 1)]
    public void Trouble_comes_when_asked_for_and_a_retry_mends_it(string trouble, int code, int spent)
    {
        var server = Serve();
        LogIn();
        var shop = Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([]));
        // The x1 uses the fault up on the first order, so the retry below gets through.
        server.Faults.Set($"VORNA_REQ_PlayStage={trouble} x1");
        var answer = Ask(Client.ReqPlayStage(shop.shopId, [], []));
        Assert.Equal(code, answer.ErrorCode);
        // Fetches the count from the server, because a failed answer told the client nothing about
        // hearts.
        Ask<RefreshHeartInfo>(Client.ReqRefreshHeartInfo());
        Assert.Equal(5 - spent, User.RPHeartInfo.CurrentValue.count);
        Ask<PlayStage>(Client.ReqRetryRequest(answer.requestMessage!));
        Assert.Equal(4, User.RPHeartInfo.CurrentValue.count);
    }

    [Fact]
    public void A_retry_gets_the_first_answer_and_a_second_order_a_new_one()
    {
        Serve(new ServerOptions { Faults = ["VORNA_REQ_EnterBoosterShop=lost x1"] });
        LogIn();
        var visit = new VORNA_REQ_EnterBoosterShop();
        Assert.True(Ask(visit).HasError);
        // Other requests come in between, so the first answer must be kept for longer than until
        // the next request.
        for (int i = 0; i < 20; i++)
            Ask<Ping>(Client.ReqPing());
        Assert.Equal(1, Ask<EnterBoosterShop>(Client.ReqRetryRequest(visit)).shopId);
        // The same object sent afresh counts as a new order and gets shopId 2, while the retry
        // above still got 1.
        Assert.Equal(2, Ask<EnterBoosterShop>(Client.SendRequest(visit)).shopId);
    }

    [Fact]
    public void A_silent_server_ends_the_request_without_an_answer()
    {
        Serve(new ServerOptions { Faults = ["VORNA_REQ_Ping=silent"] });
        LogIn();
        bool isOver = false;
        // The second callback is R3's completion, which also reports failures, so isOver is set
        // however the request ends.
        Client.ReqPing().Subscribe(_ => Recorded.Add("answer"), _ => isOver = true);
        Loop.Advance(2);
        Assert.True(isOver);
        Assert.Empty(Recorded);
    }

    [Fact]
    public void Bundles_are_given_out_and_nothing_beside_them()
    {
        Directory.CreateDirectory(Path.Combine(Data, "bundles", "Android"));
        File.WriteAllText(Path.Combine(Data, "bundles", "Android", "versions.json"), "{}");
        File.WriteAllText(Path.Combine(Data, "secret"), "!");
        // Both links lie inside the served folder but lead out of it. They are asked for below as
        // /link and /out/secret.
        File.CreateSymbolicLink(Path.Combine(Data, "bundles", "link"), Path.Combine(Data, "secret"));
        Directory.CreateSymbolicLink(Path.Combine(Data, "bundles", "out"), Data);
        var server = Serve(new ServerOptions { Content = Path.Combine(Data, "bundles") });
        HttpCall Get(string path, params (string, string)[] headers)
        {
            var call = Http.Get(server.ContentAddress + path, 30, headers);
            Loop.Advance(2);
            return call;
        }

        Assert.Equal("{}"u8, Get("/Android/versions.json?no=cache").Body);
        // The file exists, as the line before shows, so the 404 comes from the foreign Host
        // header.
        Assert.Equal(404, Get("/Android/versions.json", ("Host", "a.page.that.leads.here")).Status);
        // Covers a folder, a missing file, steps upwards in plain and percent-encoded form, an
        // absolute path, a file name with a slash after it, and the two links.
        Assert.All(["/Android", "/Android/none", "/../players.db", "/%2e%2e/players.db", "/..%2fplayers.db",
            "/..%5cplayers.db", "/" + Data + "/players.db", "/Android/versions.json/", "/link", "/out/secret"],
            path => Assert.Equal(404, Get(path).Status));
    }

    /// <summary>Runs for VORNA_BROKEN_SECONDS (default 2). Each request is served or refused, and the database stays intact.</summary>
    [Fact]
    public void Any_bytes_are_served_or_refused()
    {
        double seconds = double.Parse(Environment.GetEnvironmentVariable("VORNA_BROKEN_SECONDS") ?? "2", CultureInfo.InvariantCulture);
        using var server = new GameServer(Data, new ServerOptions { Seed = 1, Time = Time });
        var login = new VORNA_RES_Login();
        // The header is left out because Body writes one in front of each request.
        var requests = MessageClass.All.Where(c => c.Name.StartsWith("VORNA_REQ_") && c.Name != "VORNA_REQ_Header").ToArray();
        var clock = Stopwatch.StartNew();
        // Each round has its own Random, so the seed in a failure message leads back to the same
        // request type and the same damage.
        for (int seed = 0; clock.Elapsed.TotalSeconds < seconds; seed++)
        {
            // Also true for seed 0, so there is a session before the first request is built.
            if (seed % 1000 == 0)
                login = LogIn(server);
            var random = new Random(seed);
            var type = random.GetItems(requests, 1)[0];
            var request = random.Next(2) == 0 ? ProtocolMessages.Filled(type, random) : type.Create();
            if (type.Name == "VORNA_REQ_Login")
                continue;   // would end the session that the others need
            // Picks from 0 to seed / 10 + 1, for example 0 or 1 at first and up to 101 at seed
            // 1000.
            if (random.Next(2) == 0 && request.GetType().GetField("stageSeq") is { } stage)
                stage.SetValue(request, (long)random.Next(seed / 10 + 2));
            byte[] body = Body(login, request);
            // Overwrites up to three bytes, a third of the time with 0xFF.
            for (int flips = random.Next(4); flips > 0; flips--)
                body[random.Next(body.Length)] = (byte)(random.Next(3) == 0 ? 0xFF : random.Next(256));
            // Cuts a quarter of the bodies short, to anything from no bytes to one less than all.
            if (random.Next(4) == 0)
                body = body[..random.Next(body.Length)];

            // The counter covers this thread, which is enough because Answer is called directly. A
            // body of 100 bytes may cost just under 1,020,000 bytes, so a damaged length field
            // must not lead to a huge allocation.
            long before = GC.GetAllocatedBytesForCurrentThread();
            int code = Code(server.Answer(type.Name, body));
            long taken = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(code != (int)VORNA_ENUM_ErrCode.ERR_FAILED, $"seed {seed}: {type.Name} made the server fail");
            Assert.True(taken < 1_000_000 + 200L * body.Length, $"seed {seed}: {taken} bytes for {body.Length}");
        }
        // A new login and a lobby visit must still succeed after all the damage.
        Assert.Equal(0, Code(server.Answer("VORNA_REQ_EnterLobby", Body(LogIn(server), new VORNA_REQ_EnterLobby()))));
    }

    private static VORNA_RES_Login LogIn(GameServer server)
    {
        var me = server.Accounts.SignIn(new SignIn("me"))!;
        var request = new VORNA_REQ_Login { userKey = me.UserKey, userToken = me.Token! };
        // There is no session yet, so the header is filled from an empty login.
        var reader = new MessageReader(server.Answer("VORNA_REQ_Login", Body(new(), request)));
        new VORNA_RES_Header().Load(reader);
        // Four bytes stand between the header and the message. Without this step Load would start
        // at the wrong place.
        reader.Take(4);
        var login = new VORNA_RES_Login();
        login.Load(reader);
        return login;
    }

    private static byte[] Body(VORNA_RES_Login login, IMessage request)
    {
        var writer = new MessageWriter();
        new VORNA_REQ_Header { userNo = login.userNo, sessionId = login.sessionId }.Save(writer);
        request.Save(writer);
        return writer.ToArray();
    }

    private static int Code(byte[] answer)
    {
        var header = new VORNA_RES_Header();
        header.Load(new MessageReader(answer));
        return header.errCode;
    }
}
