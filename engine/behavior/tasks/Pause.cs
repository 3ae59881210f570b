namespace Vorna.Engine;

/// <summary>Lets time pass. It counts ticks' time, so it holds while its tree does.</summary>
public sealed class Pause : BehaviorTask
{
    private float _left;

    /// <summary>One number, or two to draw between.</summary>
    public MinMax Seconds = 1;

    protected override void OnStart() => _left = Chance.Next(Seconds.Min, Seconds.Max) + Clock.Delta;

    protected override BehaviorStatus OnUpdate() => (_left -= Clock.Delta) > 0 ? BehaviorStatus.Running : BehaviorStatus.Success;
}
