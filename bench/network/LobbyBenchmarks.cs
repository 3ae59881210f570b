using System.Diagnostics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>A lobby entry that brings every table and all state, from the request until the game has applied them.</summary>
static class LobbyBenchmarks
{
    public static readonly Benchmark[] All =
    [
        // Valid only in a process that has done nothing else yet.
        new("enter the lobby for the first time", 50, "ms", () => Measure(_ =>
        {
            Thread.Sleep(1000);   // the game always spends at least this long between login and lobby
            var clock = Stopwatch.StartNew();
            EnterLobby();
            return clock.Elapsed.TotalMilliseconds;
        })),
        new("enter the lobby", 50, "ms", () => Measure(_ => Benchmark.Milliseconds(EnterLobby))),
    ];

    /// <param name="measure">Runs for a player who is logged in, and is given the server's folder.</param>
    public static double Measure(Func<string, double> measure)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        Loop.Open();
        Storage.Use(folder);
        using var server = LocalServer.Start(folder);
        GameData.InitializeFromAsset();
        // The real game has loaded its texts by the time the player signs in.
        StringDescriptor.GetString("All_Common_Title_Alert");
        NetworkClient.Initialize(server.GameAddress);
        var me = server.Accounts.SignIn(new SignIn("me"))!;
        Ask(NetworkClient.ReqLogin(0, me.UserKey, me.Token!, new VORNA_ST_DeviceInfo()));
        Ask(NetworkClient.ReqChangeNickname("Nubo"));
        double cost = measure(folder);
        Loop.Close();
        return cost;
    }

    static void EnterLobby() => Ask(NetworkClient.SendRequest(new VORNA_REQ_EnterLobby()));

    public static void Ask(Observable<DResponse> request)
    {
        bool isAnswered = false;
        request.Subscribe(answer => isAnswered = !answer.HasError);
        Loop.Advance(2);
        if (!isAnswered) throw new InvalidOperationException("The server gave no good answer.");
    }
}
