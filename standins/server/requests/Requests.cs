using XDR;

namespace Vorna.Server;

/// <summary>Who answers what. A feature adds its requests here and needs to know no more of the server than <see cref="Turn"/>.</summary>
sealed class Requests
{
    public readonly record struct Handler(Func<Turn, IMessage, IMessage> Answer, bool IsOnce);

    readonly Dictionary<Type, Handler> handlers = [];

    public Requests()
    {
        Account.Serve(this);
        Lobby.Serve(this);
    }

    public void On<T>(Func<Turn, T, IMessage> answer) where T : IMessage => handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), false));

    /// <summary>
    /// For requests that never come twice unless the first answer was lost: the same bytes again get the same answer again,
    /// and count no second time.
    /// </summary>
    public void Once<T>(Func<Turn, T, IMessage> answer) where T : IMessage => handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), true));

    public bool TryGet(IMessage request, out Handler handler) => handlers.TryGetValue(request.GetType(), out handler);
}
