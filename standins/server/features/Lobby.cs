using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed partial class Player
{
    /// <summary>
    /// From a day's first lobby entry until the next stage or login, since a game that is open when the day begins enters twice.
    /// </summary>
    public bool IsFirstVisitToday { get; set; }
}

/// <summary>Entering the lobby, the ping, and refreshing the hearts.</summary>
sealed class Lobby : Feature
{
    /// <summary>The most popups that a day's first visit to the lobby shows.</summary>
    private const int MostPopups = 5, LoginCardPopups = 2;

    private static readonly int LoginCardId = new VORNA_PUSH_LoginPresenceEventRewardNotify().GetID(),
        OvertakenId = new VORNA_PUSH_FriendRankChangedNotify().GetID();

    /// <summary>
    /// What a day's first visit shows beside the login card, the most important first. The game never shows the first three later, so
    /// they must have room.
    /// </summary>
    private static readonly int[] FirstVisitIds =
    [
        new VORNA_PUSH_FirstQuibLoginNotify().GetID(),
        new VORNA_PUSH_FriendRankRewardNotify().GetID(),
        new VORNA_PUSH_WeeklyHighScoreRewardNotify().GetID(),
        new VORNA_PUSH_RefreshedToyMissionInfoNotify().GetID(),
        new VORNA_PUSH_LoginConnectEventRewardNotify().GetID(),
    ];

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterLobby>(EnterLobby);
        requests.On<VORNA_REQ_Ping>(Ping);
        requests.On<VORNA_REQ_RefreshHeartInfo>(RefreshHeartInfo);
        requests.After<VORNA_REQ_Login, VORNA_RES_Login>((turn, _, _) => turn.Player.IsFirstVisitToday = false);
    }

    public override void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer) =>
        turn.Player.IsFirstVisitToday = false;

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

    // Whoever comes to play shouldn't have to close ten popups first: the rest waits for the return from a stage.
    private static void CarryKeptNotifies(Turn turn)
    {
        var kept = turn.Player.KeptNotifies;
        int[] ids = turn.Player.IsFirstVisitToday ? [] : [.. kept.Keys];
        if (kept.ContainsKey(LoginCardId))
        {
            turn.Player.IsFirstVisitToday = true;
            int room = MostPopups - LoginCardPopups;
            int[] popups = [.. FirstVisitIds.Where(kept.ContainsKey).Take(room)];
            room -= popups.Length;
            if (Notices.OpenNext(turn, room)) room -= Notices.PopupsAtOnce;
            ids = [LoginCardId, .. popups, .. room > 0 && kept.ContainsKey(OvertakenId) ? [OvertakenId] : Array.Empty<int>()];
        }
        foreach (int id in ids)
        {
            kept.Remove(id, out byte[]? bytes);
            var notify = ProtocolExporter.GetPushProtocolTypes()[id]();
            notify.Load(new MessageReader(bytes!));
            turn.ExtraMessages.Add(notify);
        }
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
