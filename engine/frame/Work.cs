namespace Vorna.Engine;

/// <summary>
/// Counts pending requests and loads. A manually stepped run starts a frame only when none is pending, which makes it deterministic.
/// Long-lived connections aren't counted.
/// </summary>
public static class Work
{
    private static readonly object Gate = new();
    private static int _open;

    public static void Begin() { lock (Gate) _open++; }

    /// <summary>Call this after the result has been posted to the main thread.</summary>
    public static void End()
    {
        lock (Gate)
        {
            _open--;
            if (_open <= 0) Monitor.PulseAll(Gate);
        }
    }

    /// <summary>
    /// Runs work on another thread. The main thread always gets the result in a later frame, so that a stepped run takes the same
    /// number of frames each time.
    /// </summary>
    public static Task<T> Run<T>(Func<T> work)
    {
        bool isForMainThread = MainThread.IsCurrent;
        var answer = new TaskCompletionSource<T>();
        Begin();
        Task.Run(() =>
        {
            Action complete;
            try
            {
                var result = work();
                complete = () => answer.SetResult(result);
            }
            catch (Exception error) { complete = () => answer.SetException(error); }
            if (isForMainThread) MainThread.Post(complete);
            else complete();
            End();
        });
        return answer.Task;
    }

    /// <summary>Runs work on another thread without waiting for it; exceptions are logged.</summary>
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
