using R3;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Applies the pushes that came with an answer: to the player's state, to the tables, or to the stream of notices.
/// Which push goes where is written by the build.
/// </summary>
sealed partial class PushDispatch
{
    private bool _areTablesChanged;

    /// <summary>The tables that have come in this run, by the id of their push. The server sends only newer ones again.</summary>
    public Dictionary<int, long> Versions { get; } = [];

    public static Subject<IServerMessage> Notices { get; } = new();

    private static DUserData UserData => DDataManager.Instance.UserData;
    private static DGameData GameData => DDataManager.Instance.GameData;

    public void Apply(List<IServerMessage> pushes)
    {
        _areTablesChanged = false;
        try
        {
            foreach (var push in pushes)
                pushMessageHandler[push.GetType()](this, push);
        }
        finally
        {
            if (_areTablesChanged)
                GameData.Link();
        }
        if (pushes.Exists(push => push is DailyResetNotify))
            Notices.OnNext(new ForceExecuteAllMessageNotify());
    }
}
