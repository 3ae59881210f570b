using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Entering the lobby, the ping, and refreshing the hearts.</summary>
sealed class Lobby : Feature
{
    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterLobby>(EnterLobby);
        requests.On<VORNA_REQ_Ping>(Ping);
        requests.On<VORNA_REQ_RefreshHeartInfo>(RefreshHeartInfo);
    }

    private static IMessage EnterLobby(Turn turn, VORNA_REQ_EnterLobby request)
    {
        turn.Tables.AddRange(
            turn.Rules.Tables.Where(table => request.versionDict.GetValueOrDefault(table.GetID()) != turn.Rules.Versions[table.GetID()]));
        turn.SendsFullState = true;
        foreach (var feature in turn.Features)
            feature.OnLobbyEntry(turn);
        // At a daily reset the client drops most notifies and enters the lobby again, so they are kept for that entry.
        if (!NotifyNewDay(turn))
            CarryKeptNotifies(turn);
        return new VORNA_RES_EnterLobby();
    }

    private static void CarryKeptNotifies(Turn turn)
    {
        foreach (var (id, bytes) in turn.Player.KeptNotifies)
        {
            var notify = ProtocolExporter.GetPushProtocolTypes()[id]();
            notify.Load(new MessageReader(bytes));
            turn.ExtraMessages.Add(notify);
        }
        turn.Player.KeptNotifies.Clear();
    }

    private static IMessage Ping(Turn turn, VORNA_REQ_Ping request)
    {
        NotifyNewDay(turn);
        return new VORNA_RES_Ping { timestamp = request.timestamp };
    }

    private static bool NotifyNewDay(Turn turn)
    {
        if (!turn.Player.IsNewDayUntold) return false;
        turn.Player.IsNewDayUntold = false;
        turn.ExtraMessages.Add(new VORNA_PUSH_DailyResetNotify());
        return true;
    }

    // The answer is empty: the hearts are sent as a state push.
    private static IMessage RefreshHeartInfo(Turn turn, VORNA_REQ_RefreshHeartInfo request)
    {
        turn.ExtraMessages.Add(Hearts.Info(turn));
        return new VORNA_RES_RefreshHeartInfo();
    }
}
