/*
 * Entering zeroes the elapsed time and blocks input; UpdateNode adds up the deltas and moves on
 * once they exceed Time, and OnExit lets input through again.
 */
namespace Vorna;

/// <summary>Waits for some seconds, with input blocked.</summary>
public sealed class TutorialTimerNode : TutorialBaseNode
{
    public float Time;

    private float _timeElaplse;

    protected override void OnEnterState()
    {
        _timeElaplse = 0;
        TutorialSystem.SetInputProtect(true);
    }

    public override void UpdateNode(float delta)
    {
        _timeElaplse += delta;
        if (_timeElaplse > Time) MoveNext();
    }

    public override void OnExit() => TutorialSystem.SetInputProtect(false);
}
