/*
 * Keeps its place in _current between ticks, so a running child resumes without its failed
 * predecessors being tried again, unless an earlier Sequence interrupts.
 */
namespace Vorna.Engine;

/// <summary>Tries its tasks one after another, until one succeeds.</summary>
public class Selector : BehaviorTask
{
    private int _current;

    protected internal override (int Least, int Most) ChildCount => (1, int.MaxValue);

    protected override void OnStart() => _current = 0;

    protected override BehaviorStatus OnUpdate()
    {
        if (_current > 0 && CanBeInterrupted) LetEarlierOnesInterrupt();
        for (; _current < Children.Count; _current++)
            if (Children[_current].Tick() is var status and not BehaviorStatus.Failure)
                return status;
        return BehaviorStatus.Failure;
    }

    private void LetEarlierOnesInterrupt()
    {
        for (int i = 0; i < _current; i++)
        {
            if (Children[i] is not Sequence earlier || !earlier.WantsToInterrupt()) continue;
            // The abandoned child is ended before the place moves back. With _current 2 and i 0,
            // the loop then stops and OnUpdate ticks child 0.
            Children[_current].End();
            _current = i;
        }
    }
}
