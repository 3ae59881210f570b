using System.Collections.Concurrent;

namespace Vorna.Engine;

/// <summary>
/// Queues actions from any thread for the game loop. They run in order and never inside the posting call. Continuations of awaits on
/// the main thread also go through this queue.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    private static readonly ConcurrentQueue<Action> Queue = new();
    private static volatile bool _closed;
    private static Thread? _thread;

    public static bool IsCurrent => Thread.CurrentThread == _thread;

    public static void Post(Action action)
    {
        if (!_closed) Queue.Enqueue(action);
    }

    public override void Post(SendOrPostCallback d, object? state) => Post(() => d(state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent) { d(state); return; }
        using var done = new ManualResetEventSlim();
        Post(() => { try { d(state); } finally { done.Set(); } });
        done.Wait();
    }

    internal static void Open()
    {
        _thread = Thread.CurrentThread;
        _closed = false;
        SetSynchronizationContext(new MainThread());
    }

    internal static void Close()
    {
        _closed = true;
        _thread = null;   // nothing runs posted actions any more
        Queue.Clear();
    }

    internal static int Waiting => Queue.Count;

    internal static void RunPosted(int count)
    {
        for (; count > 0 && Queue.TryDequeue(out var action); count--) Guard.Run(action);
    }
}
