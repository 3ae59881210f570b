namespace Vorna.Engine;

/// <summary>
/// Counts requests and loads under way. A run that is stepped by hand begins a frame only when none is left,
/// so that the same steps give the same pictures. Long-lived connections don't count.
/// </summary>
public static class Work
{
    private static readonly object Gate = new();
    private static int _open;

    public static int Open { get { lock (Gate) return _open; } }

    public static void Begin() { lock (Gate) _open++; }

    /// <summary>Call it after the answer has been posted to the main thread.</summary>
    public static void End()
    {
        lock (Gate)
        {
            _open--;
            if (_open <= 0) Monitor.PulseAll(Gate);
        }
    }

    /// <summary>
    /// Works on another thread. The main thread gets the result in a later frame, however fast it was, so that a stepped run
    /// takes the same frames each time.
    /// </summary>
    public static Task<T> Run<T>(Func<T> work)
    {
        bool isForMainThread = MainThread.IsCurrent;
        var answer = new TaskCompletionSource<T>();
        Begin();
        Task.Run(() =>
        {
            Action tell;
            try
            {
                var result = work();
                tell = () => answer.SetResult(result);
            }
            catch (Exception error) { tell = () => answer.SetException(error); }
            if (isForMainThread) MainThread.Post(tell);
            else tell();
            End();
        });
        return answer.Task;
    }

    /// <summary>Works on another thread for nobody who waits; a failure is logged.</summary>
    public static void Run(Action work) => Run<object?>(() =>
    {
        Guard.Run(work);
        return null;
    });

    internal static void WaitForAll(TimeSpan limit)
    {
        long end = Environment.TickCount64 + (long)limit.TotalMilliseconds;
        lock (Gate)
            while (_open > 0)
            {
                int left = (int)(end - Environment.TickCount64);
                if (left <= 0)
                {
                    Log.Warning(
                    $"{_open} requests or loads have not answered in {limit.TotalSeconds} s; going on without them."); return;
                }
                Monitor.Wait(Gate, left);
            }
    }
}
