namespace Vorna.Engine;

/// <summary>An operation whose end routines can wait for.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>What a routine waits for: <c>yield return Wait.Seconds(0.5f);</c></summary>
public readonly struct Wait
{
    internal enum Kinds : byte { Frame, Seconds, RealSeconds, EndOfFrame, Until, For, Inner, Routine }

    internal readonly Kinds Kind;
    internal readonly float Time;
    internal readonly object? Target;
    internal readonly Routine Other;

    private Wait(Kinds kind, float time = 0, object? target = null, Routine other = default) =>
        (Kind, Time, Target, Other) = (kind, time, target, other);

    public static Wait Frame => new(Kinds.Frame);
    public static Wait EndOfFrame => new(Kinds.EndOfFrame);
    public static Wait Seconds(float time) => new(Kinds.Seconds, time);
    public static Wait RealSeconds(float time) => new(Kinds.RealSeconds, time);

    /// <summary>Tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kinds.Until, target: condition);
    public static Wait For(IWaitable other) => new(Kinds.For, target: other);
    public static Wait For(Task task) => new(Kinds.Until, target: () => task.IsCompleted);

    /// <summary>Runs the steps as a part of the waiting routine.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kinds.Inner, target: steps);

    /// <summary>Waits until the routine has ended or was stopped. Stopping the waiter doesn't stop it.</summary>
    public static Wait For(Routine routine) => new(Kinds.Routine, other: routine);
}
