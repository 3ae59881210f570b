using R3;

namespace Vorna.Engine;

/// <summary>
/// Delivers messages by the static type under which they are published: publishing as a base class reaches only the receivers of that
/// base class. Messages are not replayed to later subscribers, and may be null.
/// </summary>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, object> _streams = [];

    public void Publish<T>(T message)
    {
        if (_streams.TryGetValue(typeof(T), out object? stream)) ((Subject<T>)stream).OnNext(message);
    }

    public Observable<T> Receive<T>()
    {
        if (!_streams.TryGetValue(typeof(T), out object? stream)) _streams.Add(typeof(T), stream = new Subject<T>());
        return (Subject<T>)stream;
    }
}
