namespace Vorna.Engine;

/// <summary>Waits for a time. Only ticks count, so it pauses together with its tree.</summary>
public sealed class Pause : BehaviorTask
{
    private float _left;

    /// <summary>One number, or a range for a random duration.</summary>
    public MinMax Seconds = 1;

    protected override void OnStart() => _left = Chance.Next(Seconds.Min, Seconds.Max) + Clock.Delta;

    protected override BehaviorStatus OnUpdate() => (_left -= Clock.Delta) > 0 ? BehaviorStatus.Running : BehaviorStatus.Success;
}
