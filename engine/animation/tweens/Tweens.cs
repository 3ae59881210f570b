using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Tweens of numbers and colours, and sequences. All tweens run in game time; most are extension methods of their target:
/// <c>block.Transform.MoveTo(point, 0.2f).Ease(Ease.OutBack)</c>.
/// </summary>
public static class Tweens
{
    private static readonly List<TweenRun?> Running = [];
    private static readonly Stack<TweenRun> Pool = new();
    private static readonly Stack<TweenSteps> StepsPool = new();

    /// <summary>Plays tweens, pauses and calls one after another or together.</summary>
    public static Tween Sequence()
    {
        var run = Begin(null, 0, null, null);
        run.Steps = StepsPool.Count > 0 ? StepsPool.Pop() : new TweenSteps();
        run.Ease = Ease.Linear;
        return new Tween(run);
    }

    /// <summary>
    /// Passes each intermediate value to <paramref name="set"/>. Tie it to its target with <see cref="Tween.OwnedBy"/>.
    /// </summary>
    public static Tween Number(float from, float to, float seconds, Action<float> set)
    {
        var run = Begin(null, seconds, null, static (run, t) => ((Action<float>)run.Extra!)(run.From.X + (run.To.X - run.From.X) * t));
        run.Extra = set;
        run.From.X = from;
        run.To.X = to;
        return new Tween(run);
    }

    /// <summary>Starts from the value that the getter returns when the tween begins.</summary>
    public static Tween Number(Func<float> get, Action<float> set, float to, float seconds)
    {
        var run = Begin(null, seconds, static run => run.From.X = ((Func<float>)run.More!)(),
            static (run, t) => ((Action<float>)run.Extra!)(run.From.X + (run.To.X - run.From.X) * t));
        (run.More, run.Extra, run.To.X) = (get, set, to);
        return new Tween(run);
    }

    /// <summary>Calls the action after a delay.</summary>
    public static Tween Delay(float seconds, Action call) => new Tween(Begin(null, seconds, null, null)).Then(call);

    /// <summary>Stops all tweens that have this target or owner, without completing them.</summary>
    public static void StopAll(IDestroyable target)
    {
        for (int i = 0; i < Running.Count; i++)
            if (Running[i] is { } run && (run.Target == target || run.Owner == target)) run.Stop();
    }

    internal static Vector4 ToVector(Color c) => new(c.R, c.G, c.B, c.A);
    internal static Color ToColor(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    internal static TweenRun Begin(IDestroyable? target, float seconds, Action<TweenRun>? begin, Action<TweenRun, float>? apply)
    {
        var run = Pool.Count > 0 ? Pool.Pop() : new TweenRun();
        run.Target = target;
        run.Length = Math.Max(0, seconds);
        run.Begin = begin;
        run.Apply = apply;
        run.Ease = Ease.OutQuad;
        run.Start();
        Running.Add(run);
        return run;
    }

    /// <summary>Advances all tweens in order of creation; those created meanwhile start in the next frame.</summary>
    internal static void Run()
    {
        int count = Running.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (Running[i] is not { } run) continue;
            bool isRunning = run.Step();
            if (Running[i] == null) continue;   // added to a sequence meanwhile
            Running[i] = null;
            if (isRunning) Running[kept++] = run;
            else Release(run);
        }
        Running.RemoveRange(kept, count - kept);
    }

    /// <summary>Removes it from the running tweens, because a sequence now drives it.</summary>
    internal static void Remove(TweenRun run) => Running[Running.LastIndexOf(run)] = null;

    internal static void Release(TweenRun run)
    {
        run.Stop();
        if (run.Steps is { } steps)
        {
            steps.Release();
            StepsPool.Push(steps);
        }
        run.Clear();
        Pool.Push(run);
    }

    internal static void Clear()
    {
        foreach (var run in Running) run?.Stop();
        Running.Clear();
    }
}
