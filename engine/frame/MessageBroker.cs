using R3;

namespace Vorna.Engine;

/// <summary>
/// Passes messages on by the type under which they are published: publishing as a base class reaches those who receive the base
/// class only. Nothing is kept for those who come later, and a message may be none.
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
