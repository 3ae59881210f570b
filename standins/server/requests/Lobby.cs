/*
 * Registers the lobby's requests with Requests, whose constructor calls Serve; a request type can
 * be registered only once. The handlers return a direct answer and put whatever else the client
 * should learn on the turn.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>The lobby's door, and the signs of life from within.</summary>
static class Lobby
{
    public static void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterLobby>(EnterLobby);
        requests.On<VORNA_REQ_Ping>(Ping);
        requests.On<VORNA_REQ_RefreshHeartInfo>(RefreshHeartInfo);
        requests.On<VORNA_REQ_DoStoreReview>((_, _) => new VORNA_RES_DoStoreReview());
    }

    private static IMessage EnterLobby(Turn turn, VORNA_REQ_EnterLobby request)
    {
        // Sends only tables whose version differs from the one the client reports. A table it
        // doesn't list is compared by the default value.
        turn.Tables.AddRange(
            turn.Rules.Tables.Where(table => request.versionDict.GetValueOrDefault(table.GetID()) != turn.Rules.Versions[table.GetID()]));
        turn.TellsAll = true;
        TellNewDay(turn);
        return new VORNA_RES_EnterLobby();
    }

    private static IMessage Ping(Turn turn, VORNA_REQ_Ping request)
    {
        // Asked here as well as on entering, so a client that stays in the lobby past the reset
        // still hears of the new day.
        TellNewDay(turn);
        return new VORNA_RES_Ping { timestamp = request.timestamp };
    }

    private static void TellNewDay(Turn turn)
    {
        if (Calendar.IsNewDay(turn))
            turn.Along.Add(new VORNA_PUSH_DailyResetNotify());
    }

    // The answer is empty: the hearts come as state.
    private static IMessage RefreshHeartInfo(Turn turn, VORNA_REQ_RefreshHeartInfo request)
    {
        turn.Along.Add(Hearts.Info(turn));
        return new VORNA_RES_RefreshHeartInfo();
    }
}
