using R3;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Applies a response's pushes to the player's state, the tables or the notification stream. The build generates the routing.
/// </summary>
sealed partial class PushDispatch
{
    private bool _areTablesChanged;

    /// <summary>The versions of the tables received so far, by push id. The server resends only newer ones.</summary>
    public Dictionary<int, long> Versions { get; } = [];

    public static Subject<IServerMessage> Notices { get; } = new();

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
