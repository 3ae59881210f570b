using XDR;

namespace Vorna.Server;

/// <summary>Maps requests to handlers. A feature registers its handlers here and otherwise needs only <see cref="Turn"/>.</summary>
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
    /// Registers a request that takes effect only once per key, such as a stage or a shop visit, even without an idempotency key. A
    /// repeat gets the stored answer and changes nothing.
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
