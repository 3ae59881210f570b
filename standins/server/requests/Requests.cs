using XDR;

namespace Vorna.Server;

/// <summary>Who answers what. A feature adds its requests here and needs to know no more of the server than <see cref="Turn"/>.</summary>
sealed class Requests
{
    public readonly record struct Handler(Func<Turn, IMessage, IMessage> Answer, Func<IMessage, long?>? Key);

    private readonly Dictionary<Type, Handler> _handlers = [];

    public Requests()
    {
        Account.Serve(this);
        Lobby.Serve(this);
        Stages.Serve(this);
        StageResults.Serve(this);
        Tutorial.Serve(this);
        Characters.Serve(this);
    }

    public void On<T>(Func<Turn, T, IMessage> answer) where T : IMessage =>
        _handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), null));

    /// <summary>
    /// For requests that may count only once for a stage, a visit or whatever the key names. When one comes again, its first
    /// answer was lost: it gets the same answer again, and nothing else happens.
    /// </summary>
    public void Once<T>(Func<T, long?> key, Func<Turn, T, IMessage> answer) where T : IMessage =>
        _handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), request => key((T)request)));

    public bool TryGet(IMessage request, out Handler handler) => _handlers.TryGetValue(request.GetType(), out handler);
}
