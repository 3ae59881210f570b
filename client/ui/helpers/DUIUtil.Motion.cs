/*
 * Moves, scales, fades and counts over time, as routines that advance by Clock.Delta once a frame.
 * Most are built on Run, which shows a value for the elapsed time, then sets the exact end value
 * and calls onComplete. Between and Share turn elapsed time into a value, by an easing function,
 * by a curve or evenly. Nothing happens until the caller starts the returned routine, and one that
 * is stopped early neither reaches its end value nor calls back.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// Animation routines for the caller to start. Each ends exactly on its end value and then calls back.
public static partial class DUIUtil
{
    /// <summary>Counts a number up in a label. For a goal of 0 or less it shows 0 and ends without calling back.</summary>
    public static IEnumerator<Wait> DoIncreaseNumberDirection(DTextLabelController textUI, float duration,
        long currValue, long goalValue, Action? OnCountingEvent = null,
        string? textFormat = null, Action? onComplete = null)
    {
        if (goalValue <= 0)
        {
            textUI.text = "0";
            yield break;
        }
        // Elapsed time starts at one frame, so the first number shown has already moved. A
        // duration of 0 skips the loop and shows the goal at once.
        for (float elapsed = Clock.Delta; elapsed < duration; elapsed += Clock.Delta)
        {
            // Kept as a double because a float holds whole numbers exactly only up to about 16.7
            // million, and the counted values are longs.
            double share = Eases.At(Ease.OutQuad, elapsed / duration);
            // Counting from 100 to 200, half the duration gives a share of 0.75 with OutQuad and
            // shows 175. Min keeps the label from passing the goal.
            textUI.text = NumberText(Math.Min(goalValue, (long)Math.Floor(currValue + (goalValue - currValue) * share)), textFormat);
            OnCountingEvent?.Invoke();
            yield return Wait.Frame;
        }
        textUI.text = NumberText(goalValue, textFormat);
        onComplete?.Invoke();
    }

    public static IEnumerator<Wait> DoIncreaseSlider(Slider slider, float duration, float startValue,
        float endValue, EasingFunction? EasingFunction = null, Action? onComplete = null) =>
        Run(duration, elapsed => slider.Value = Between(startValue, endValue, elapsed, duration, EasingFunction), () =>
            slider.Value = endValue, onComplete);

    public static IEnumerator<Wait> DoToMoveWithEasing(RectTransform transform, float duration,
        Vector3 startPosition, Vector3 endPosition, EasingFunction? EasingFunction = null, Action? onComplete = null) =>
        Run(duration, elapsed => transform.AnchoredPosition = Flat(Between(startPosition, endPosition, elapsed, duration, EasingFunction)),
            () => transform.AnchoredPosition = Flat(endPosition), onComplete);

    /// <summary>
    /// The curve's value is not clamped and Vector3.Lerp does not limit it either, so a curve that
    /// rises above 1 carries the transform past endPosition before it settles there.
    /// </summary>
    public static IEnumerator<Wait> DoToMove(RectTransform transform, float duration, Vector3 startPosition,
        Vector3 endPosition, Curve? animCurve = null, Action? onComplete = null) =>
        Run(duration, elapsed =>
            transform.AnchoredPosition = Flat(Vector3.Lerp(startPosition, endPosition, Share(elapsed, duration, animCurve))), () =>
                transform.AnchoredPosition = Flat(endPosition), onComplete);

    public static IEnumerator<Wait> DoToScale(Transform transform, float duration, Vector3 startScale,
        Vector3 endScale, Curve? animCurve = null, Action? onComplete = null) =>
        Run(duration, elapsed => transform.LocalScale = Vector3.Lerp(startScale, endScale, Share(elapsed, duration, animCurve)), () =>
            transform.LocalScale = endScale, onComplete);

    /// <summary>Fades all graphics under the component, unless its object is inactive.</summary>
    public static void DoGraphicAlpha(Component component, float startAlpha, float endAlpha, float duration)
    {
        if (component.GameObject.ActiveSelf) component.StartRoutine(UpdateGraphicAlpha(component, startAlpha, endAlpha, duration));
    }

    public static IEnumerator<Wait> UpdateGraphicAlpha(Component component, float startAlpha, float endAlpha, float duration)
    {
        // Collected once, when the method is called and not when the routine first runs. Graphics
        // added later are not faded, and those destroyed meanwhile are skipped.
        var graphics = component.GetAllBelow<Graphic>();
        void Set(float alpha)
        {
            foreach (var graphic in graphics)
                if (graphic.Alive() != null) SetAlpha(graphic, alpha);
        }
        return Run(duration, elapsed => Set(Between(startAlpha, endAlpha, elapsed, duration, null)), () => Set(endAlpha), null);
    }

    public static IEnumerator<Wait> DelayAction(float delaySeconds, Action? action)
    {
        yield return Wait.Seconds(delaySeconds);
        action?.Invoke();
    }

    public static IEnumerator<Wait> OneFrameDelayAction(Action? action)
    {
        yield return Wait.Frame;
        action?.Invoke();
    }

    /// <summary>
    /// Time is added before show, so the last elapsed may exceed the duration. With a duration of
    /// 0.25 and frames of 0.1, show gets 0.1, 0.2 and 0.3, and the end value and callback follow
    /// one frame later. For a duration of 0 or less, show is never called, which also avoids
    /// dividing by zero, and both follow without waiting a frame.
    /// </summary>
    private static IEnumerator<Wait> Run(float duration, Action<float> show, Action end, Action? onComplete)
    {
        for (float elapsed = 0; elapsed < duration;)
        {
            elapsed += Clock.Delta;
            show(elapsed);
            yield return Wait.Frame;
        }
        end();
        onComplete?.Invoke();
    }

    /// <summary>
    /// Only the even share is limited to 1; a curve is asked at the raw ratio, which can lie
    /// slightly above 1 in the last frame.
    /// </summary>
    private static float Share(float elapsed, float duration, Curve? curve) =>
        curve?.At(elapsed / duration) ?? Math.Clamp(elapsed / duration, 0, 1);

    /// <summary>
    /// Without easing, going from 10 to 20 gives 15 at half the duration. An easing function
    /// receives the elapsed time unclamped.
    /// </summary>
    private static float Between(float start, float end, float elapsed, float duration, EasingFunction? easing) =>
        easing == null
            ? start + (end - start) * Math.Clamp(elapsed / duration, 0, 1)
            : (float)DEasingUtil.Easing(elapsed, start, end, duration, easing);

    /// <summary>
    /// Each axis is eased on its own between its own start and end.
    /// </summary>
    private static Vector3 Between(Vector3 start, Vector3 end, float elapsed, float duration, EasingFunction? easing) =>
        new(Between(start.X, end.X, elapsed, duration, easing), Between(start.Y, end.Y, elapsed, duration, easing),
            Between(start.Z, end.Z, elapsed, duration, easing));

    /// <summary>
    /// Anchored positions have two dimensions, so the Z of the given points has no effect on a
    /// move.
    /// </summary>
    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    // Agreed names that nothing uses at present.
    public static IEnumerator<Wait> DoToScaleWithEasing(Transform transform, float duration, Vector3 startScale,
        Vector3 endScale, EasingFunction? EasingFunction = null, Action? onComplete = null) =>
        Run(duration, elapsed => transform.LocalScale = Between(startScale, endScale, elapsed, duration, EasingFunction), () =>
            transform.LocalScale = endScale, onComplete);
}
