/*
 * Runs the stage's clock from a per-frame stream. Begin subscribes CountDown, which lowers the
 * time left, raises the elapsed time and calls the controller's end action when time is up.
 * Decrease and Increase can also be called directly, even during a pause, because Pause only
 * filters the frames. Reset and Dispose end the subscription.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The stage's countdown. It stops at 0 until time is added.</summary>
public sealed class DConditionSystem : IInGameTimer, IDisposable
{
    private readonly DInGameController _inGameControl;
    private readonly Subject<float> _onDecreaseDelta = new();
    private bool _isPause;
    private IDisposable? _beginCondition;

    /// <summary>The stage's duration in seconds, without added time.</summary>
    public float InitialValue { get; }
    /// <summary>Seconds since the clock was started.</summary>
    public float ElapsedValue { get; private set; }
    /// <summary>Seconds left.</summary>
    public ReactiveProperty<float> Value { get; }
    public bool TimeUp => Value.Value <= 0;
    /// <summary>Emits the seconds of each decrease, for everything that expires in stage time.</summary>
    public Observable<float> DecreaseDeltaAsObservable => _onDecreaseDelta;

    public DConditionSystem(DInGameController controller)
    {
        _inGameControl = controller;
        controller.AddTimer(this);
        InitialValue = InGameData.Time;
        Value = new(InitialValue);
    }

    public void Begin()
    {
        // Ends an earlier countdown, so that a second Begin does not count each frame twice.
        _beginCondition?.Dispose();
        _beginCondition = EachFrame().Subscribe(_ => CountDown());
    }

    /// <summary>Emits elapsed time without running the countdown.</summary>
    public void BeginDummy() => EachFrame().Subscribe(_ => _onDecreaseDelta.OnNext(Clock.Delta));

    /// <summary>
    /// The alive check comes before the pause filter, so the stream also completes during a pause
    /// once the controller is gone.
    /// </summary>
    private Observable<Unit> EachFrame() => Observable.EveryUpdate().TakeWhile(_ => _inGameControl.Alive() != null).Where(_ => !_isPause);

    private void CountDown()
    {
        Decrease(Clock.Delta);
        ElapsedValue += Clock.Delta;
        if (!TimeUp) return;
        // The last frame can overshoot: 0.01 seconds left minus 0.02 gives -0.01, which is set to
        // 0 here.
        Value.Value = 0;
        // If time runs out in another state, the countdown keeps running and makes this call in a
        // later idle frame, and again in each further one while time is up.
        if (_inGameControl.IsCurrState<DInGameState_Idle>()) _inGameControl.EndConditionTimeAction?.Invoke();
    }

    public void Decrease(float seconds)
    {
        // With no time left nothing is emitted either, so whatever expires in stage time stands
        // still.
        if (TimeUp) return;
        Value.Value -= seconds;
        if (Value.Value <= DGameManager.DANGER_TIME && _inGameControl.InGameUI?.TimeBoard is { IsPlayFinishDirection: false } board)
            board.PlayFinishDirection();
        _onDecreaseDelta.OnNext(seconds);
    }

    public void Increase(float seconds)
    {
        float before = Value.Value;
        Value.Value += seconds;
        // Stops the warning only when the limit is crossed upwards. If DANGER_TIME were 10, going
        // from 8 to 12 would stop it, but 8 to 9 would not.
        if (before < DGameManager.DANGER_TIME && Value.Value > DGameManager.DANGER_TIME
            && !InGameData.IsAlreadyContinue)
            _inGameControl.InGameUI?.TimeBoard?.StopFinishDirection();
    }

    public void Pause() => _isPause = true;
    public void Resume() => _isPause = false;
    public void ResetElapsedValue() => ElapsedValue = 0;

    public void Reset()
    {
        _beginCondition?.Dispose();
        _beginCondition = null;
        Value.Value = InitialValue;
        ElapsedValue = 0;
    }

    public void Dispose()
    {
        _beginCondition?.Dispose();
        Value.Dispose();
        _onDecreaseDelta.Dispose();
    }
}
