using System.Runtime.CompilerServices;
using R3;
using Vorna.Engine;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

/// <summary>
/// The one way in which buttons are wired: a click is seen, then acted on, and while that goes on no other button reacts. A
/// button keeps the first action it was given; what has to be changed or removed again uses <see cref="Button.Clicked"/>.
/// </summary>
public static class DUIEventUtil
{
    public const float THROTTLEING_SECONDS = 0.5f, WAIT_TIME_RATIO = 0.6f;

    private static readonly ConditionalWeakTable<Button, Action> ButtonEvents = [];
    private static TimeSpan _waitTime;

    private static event Action<Button>? Accepted;

    /// <summary>How long the pressed button is seen before its action runs.</summary>
    public static TimeSpan WaitTimeForDirection
    {
        get
        {
            if (_waitTime == TimeSpan.Zero && Resources.Load<AnimatorController>("Animation/UI/ui_com_btn")?.Find("Pressed") is { } pressed)
                _waitTime = TimeSpan.FromSeconds(pressed.Clip.Length * WAIT_TIME_RATIO);
            return _waitTime;
        }
    }

    /// <param name="whateverIsLocked">For the buttons of error messages: they must work while some feature waits for its answer.</param>
    public static void OnClickAddListener(this Button button, Action action, float reduceTime = 0, bool whateverIsLocked = false)
    {
        if (!ButtonEvents.TryAdd(button, action)) return;
        double next = double.MinValue;
        button.Clicked += () =>
        {
            if (Clock.Time < next) return;
            next = Clock.Time + THROTTLEING_SECONDS - reduceTime;   // also when the lock then refuses the click
            if (whateverIsLocked || !DApplicationVorna.At<DUIEventLockSystem>().IsLock) GlobalThrottleFirstEvent(button, action);
        };
    }

    /// <summary>Takes one click at a time, whatever button it comes from.</summary>
    public static void GlobalThrottleFirstEvent(Button button, Action action)
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        if (locks.IsLockFrom(LOCK_TYPE.UI_BUTTON_EVENT)) return;
        locks.SetLock(LOCK_TYPE.UI_BUTTON_EVENT);
        var popup = button.GameObject.GetAbove<DPopupBase>();
        Accepted?.Invoke(button);
        // Both outlive the button. But a popup that has begun to close meanwhile, on an answer say, has settled its matter.
        DApplicationVorna.Instance.StartRoutine(DUIUtil.DelayAction((float)WaitTimeForDirection.TotalSeconds, () =>
        {
            if (popup is not { IsClosed: true }) action();
        }));
        DApplicationVorna.Instance.StartRoutine(DUIUtil.DelayAction(THROTTLEING_SECONDS, () =>
            locks.ReleaseLock(LOCK_TYPE.UI_BUTTON_EVENT)));
    }

    /// <summary>Tells of the clicks that the button will act on, and not of those that come too soon or meet a lock.</summary>
    public static IDisposable OnClickAccepted(this Button button, Action listener)
    {
        if (!ButtonEvents.TryGetValue(button, out _))
        {
            button.Clicked += listener;
            return Disposable.Create(() => button.Clicked -= listener);
        }
        Accepted += Tell;
        return Disposable.Create(() => Accepted -= Tell);

        void Tell(Button clicked)
        {
            if (clicked == button) listener();
        }
    }

    /// <summary>Does nothing: a button always keeps the first action that it was given.</summary>
    public static void OnClickRemoveListener(this Button button, Action action) { }

    /// <inheritdoc cref="OnClickRemoveListener"/>
    public static void OnClickRemoveAllListener(this Button button) { }

    /// <summary>
    /// Forgets which buttons are wired. Those that live on keep their action, and a second one would never get through the lock.
    /// </summary>
    public static void ClearRegistedBtns() => ButtonEvents.Clear();

    public static void SetEventSystemActive(bool isActive)
    {
        if (PointerInput.Current is { } input) input.Enabled = isActive;
    }
}
