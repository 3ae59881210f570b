/*
 * Times the lobby request against a local server that runs on a temporary folder. Measure sets up
 * storage, the bundle folder, the server and the game data, then logs in once outside the timing,
 * because the lobby is entered as that player. Ask drives the loop until the answer is in.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>A lobby entry that brings every table and all state, from the request until the game has taken them in.</summary>
static class LobbyPromises
{
    public static readonly Promise[] All = [new("enter the lobby", 50, "ms", Measure)];

    static double Measure()
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        Loop.Open();
        Storage.Use(folder);
        DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
        using var server = LocalServer.Start(folder);
        DDataManager.Instance.GameData.InitializeFromAsset();
        DNetworkClient.Instance.Initialize(server.GameAddress);
        Ask(DNetworkClient.Instance.ReqLogin(0, "me", "", new VORNA_ST_DeviceInfo()));
        double cost = Promise.Milliseconds(() => Ask(DNetworkClient.Instance.SendRequest(new VORNA_REQ_EnterLobby())));
        Loop.Close();
        return cost;
    }

    static void Ask(Observable<DResponse> request)
    {
        bool isAnswered = false;
        // An answer with an error leaves the flag false, just like no answer within the two steps
        // below, so a failed request can't pass as a fast one.
        request.Subscribe(answer => isAnswered = !answer.HasError);
        Loop.Advance(2);
        if (!isAnswered)
            throw new InvalidOperationException("The server gave no good answer.");
    }
}
