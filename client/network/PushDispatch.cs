using R3;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Applies a response's pushes to the player's state, the tables or the notification stream. The build generates the routing.
/// </summary>
sealed partial class PushDispatch
{
    /// <summary>The versions of the tables received so far, by push id. The server resends only newer ones.</summary>
    public Dictionary<int, long> Versions { get; } = [];

    public static Subject<IServerMessage> Notices { get; } = new();

    public void Apply(List<IServerMessage> pushes)
    {
        // Tables come first, because the player's state refers to them. Their versions are noted only once they are linked: until then,
        // the server must send them again.
        var tables = pushes.FindAll(GameData.IsTable);
        tables.ForEach(GameData.UpdateData);
        if (tables.Count > 0) GameData.Link();
        foreach (var push in pushes) pushMessageHandler[push.GetType()](this, push);
        if (pushes.Exists(push => push is DailyResetNotify))
            Notices.OnNext(new ForceExecuteAllMessageNotify());
    }
}
