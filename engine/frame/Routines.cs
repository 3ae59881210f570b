namespace Vorna.Engine;

/// <summary>Runs iterators across frames (coroutines). Each is owned by the component that started it, or has no owner.</summary>
public static class Routines
{
    private static readonly List<RoutineRun?> Running = [];
    private static readonly Stack<RoutineRun> Free = new();
    private static readonly Queue<Routine> Ready = new();
    private static bool _hasGaps;

    /// <summary>Starts a routine without an owner, for work that must outlive the caller.</summary>
    public static Routine Start(IEnumerator<Wait> steps) => Begin(null, steps);

    internal static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        if (owner.IsDestroyed || !owner.GameObject.ActiveInHierarchy)
        {
            Log.Warning($"{owner} can't start a routine: its object is not active.");
            steps.Dispose();
            return default;
        }
        return Begin(owner, steps);
    }

    private static Routine Begin(Component? owner, IEnumerator<Wait> steps)
    {
        var run = Free.Count > 0 ? Free.Pop() : new RoutineRun();
        run.Start(owner, steps);
        Running.Add(run);
        if (owner != null) owner.RoutineCount++;
        var handle = new Routine(run);
        run.Step();
        return handle;
    }

    internal static void StopAll(Component owner)
    {
        if (owner.RoutineCount == 0) return;
        int count = Running.Count;
        for (int i = 0; i < count; i++)
            if (Running[i] is { } run && run.Owner == owner) run.Stop();
    }

    internal static void Run()
    {
        int count = Running.Count;
        for (int i = 0; i < count; i++)
            if (Running[i] is { IsDue: true } run && Running[i] == run) run.Step();   // a condition may have stopped it
        RunReady();
        if (_hasGaps)
        {
            _hasGaps = false;
            Running.RemoveAll(run => run == null);
        }
    }

    /// <summary>Resumes the routines that waited for an ended one: in the same frame, but not inside the call that ended it.</summary>
    internal static void RunReady()
    {
        while (Ready.TryDequeue(out var waiter))
            if (waiter.Run is { IsDue: true } run) run.Step();
    }

    internal static void RunEndOfFrame()
    {
        int count = Running.Count;
        for (int i = 0; i < count; i++)
            if (Running[i] is { WaitsForEndOfFrame: true } run) run.Step();
        RunReady();
    }

    internal static void Resume(Routine waiter) => Ready.Enqueue(waiter);

    internal static void Ended(RoutineRun run)
    {
        int index = Running.IndexOf(run);
        if (index < 0) return;
        Running[index] = null;
        _hasGaps = true;
        if (run.Owner != null) run.Owner.RoutineCount--;
        Free.Push(run);
    }

    internal static void Clear()
    {
        for (int i = 0; i < Running.Count; i++) Running[i]?.Stop();
        Running.Clear();
        Ready.Clear();
    }
}
