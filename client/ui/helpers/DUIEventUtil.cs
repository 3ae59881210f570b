using System.Runtime.CompilerServices;
using R3;
using Vorna.Engine;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

/// <summary>
/// Wires up buttons. A click shows its press animation and then runs the action, while all other buttons are locked. A button keeps its
/// first action; use <see cref="Button.Clicked"/> for handlers that must change or be removed.
/// </summary>
public static class DUIEventUtil
{
    public const float THROTTLEING_SECONDS = 0.5f, WAIT_TIME_RATIO = 0.6f;

    private static readonly ConditionalWeakTable<Button, Action> ButtonEvents = [];
    private static TimeSpan _waitTime;

    private static event Action<Button>? Accepted;

    /// <summary>How long the press animation shows before the action runs.</summary>
    public static TimeSpan WaitTimeForDirection
    {
        get
        {
            if (_waitTime == TimeSpan.Zero && Resources.Load<AnimatorController>("Animation/UI/ui_com_btn")?.Find("Pressed") is { } pressed)
                _waitTime = TimeSpan.FromSeconds(pressed.Clip.Length * WAIT_TIME_RATIO);
            return _waitTime;
        }
    }

    /// <param name="ignoreLocks">For the buttons of error messages, which must work while a request holds a lock.</param>
    public static void OnClickAddListener(this Button button, Action action, float reduceTime = 0, bool ignoreLocks = false)
    {
        if (!ButtonEvents.TryAdd(button, action)) return;
        double next = double.MinValue;
        button.Clicked += () =>
        {
            if (Clock.Time < next) return;
            next = Clock.Time + THROTTLEING_SECONDS - reduceTime;   // even if the lock rejects the click
            if (ignoreLocks || !DApplicationVorna.At<DUIEventLockSystem>().IsLock) GlobalThrottleFirstEvent(button, action);
        };
    }

    /// <summary>Accepts one click at a time across all buttons.</summary>
    public static void GlobalThrottleFirstEvent(Button button, Action action)
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        if (locks.IsLockFrom(LOCK_TYPE.UI_BUTTON_EVENT)) return;
        locks.SetLock(LOCK_TYPE.UI_BUTTON_EVENT);
        var popup = button.GameObject.GetAbove<DPopupBase>();
        Accepted?.Invoke(button);
        // These routines outlive the button. The action is skipped if its popup is closing or gone by then, as after a response or on a
        // new day.
        App.StartRoutine(DUIUtil.DelayAction((float)WaitTimeForDirection.TotalSeconds, () =>
        {
            if (popup is null or { IsActive: true, IsClosed: false }) action();
        }));
        App.StartRoutine(DUIUtil.DelayAction(THROTTLEING_SECONDS, () =>
            locks.ReleaseLock(LOCK_TYPE.UI_BUTTON_EVENT)));
    }

    /// <summary>Reports the clicks that the button accepts, but not those that are throttled or locked out.</summary>
    public static IDisposable OnClickAccepted(this Button button, Action listener)
    {
        if (!ButtonEvents.TryGetValue(button, out _))
        {
            button.Clicked += listener;
            return Disposable.Create(() => button.Clicked -= listener);
        }
        Accepted += Raise;
        return Disposable.Create(() => Accepted -= Raise);

        void Raise(Button clicked)
        {
            if (clicked == button) listener();
        }
    }

    /// <summary>
    /// Forgets which buttons are wired. Surviving buttons keep their action; a second one would always be stopped by the lock.
    /// </summary>
    public static void ClearRegistedBtns() => ButtonEvents.Clear();

    // Agreed names that nothing uses at present.
    /// <summary>Does nothing: a button always keeps the first action that it was given.</summary>
    public static void OnClickRemoveListener(this Button button, Action action) { }

    /// <inheritdoc cref="OnClickRemoveListener"/>
    public static void OnClickRemoveAllListener(this Button button) { }

    public static void SetEventSystemActive(bool isActive)
    {
        if (PointerInput.Current is { } input) input.Enabled = isActive;
    }
}
