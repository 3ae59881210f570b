using XDR;

namespace Vorna.Server;

/// <summary>Who answers what. A feature adds its requests here and needs to know no more of the server than <see cref="Turn"/>.</summary>
sealed class Requests
{
    private readonly record struct Handler(Func<Turn, IMessage, IMessage?> Answer, Func<IMessage, long?>? Key);

    private readonly Dictionary<Type, Handler> _handlers = [];
    private readonly List<Action<Turn, IMessage, IMessage?>> _additions = [];

    public Requests(IEnumerable<Feature> features)
    {
        foreach (var feature in features)
            feature.Serve(this);
    }

    /// <param name="answer">May return null when it has set <see cref="Turn.Error"/>.</param>
    public void On<T>(Func<Turn, T, IMessage?> answer) where T : IMessage =>
        _handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), null));

    /// <summary>
    /// For requests that may count only once for a stage, a visit or whatever the key names, even from a game that sends no
    /// idempotency key. When one comes again, it gets the same answer again, and nothing else happens.
    /// </summary>
    public void Once<T>(Func<T, long?> key, Func<Turn, T, IMessage?> answer) where T : IMessage =>
        _handlers.Add(typeof(T), new((turn, request) => answer(turn, (T)request), request => key((T)request)));

    /// <summary>Adds to the answer that another feature has given.</summary>
    public void After<TRequest, TAnswer>(Action<Turn, TRequest, TAnswer> add) where TRequest : IMessage where TAnswer : IMessage =>
        _additions.Add((turn, request, answer) =>
        {
            if (request is TRequest asked && answer is TAnswer given)
                add(turn, asked, given);
        });

    public bool Serves(IMessage request) => _handlers.ContainsKey(request.GetType());

    public long? KeyOf(IMessage request) => _handlers[request.GetType()].Key?.Invoke(request);

    public IMessage? Answer(Turn turn, IMessage request)
    {
        var answer = _handlers[request.GetType()].Answer(turn, request);
        foreach (var add in _additions)
            add(turn, request, answer);
        return answer;
    }
}
