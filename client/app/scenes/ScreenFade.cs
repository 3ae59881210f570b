/*
 * Keeps one overlay object for the whole game and draws the current colour over the screen while
 * its alpha is above zero. Fade stores the colours in static fields and starts a routine on the
 * overlay, which moves the current colour from start to end by real time. Since that state is
 * shared, only one fade can run at a time.
 */
using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>Fades the whole screen to or from a colour.</summary>
public sealed class ScreenFade : Component
{
    private static ScreenFade? _overlay;
    private static Color _startColor, _currentColor, _endColor;

    public static Color baseColor { get; private set; } = Color.Black;
    public static bool isFadingUp { get; private set; }
    public static Action? OnFadeBegin { get; set; }
    public static Action<float>? OnFadeUpdate { get; set; }
    public static Action? OnFadeEnd { get; set; }

    /// <summary>If the start and end alpha are equal, nothing happens and the callback isn't called.</summary>
    public static void Fade(Color color, float startAlpha, float endAlpha, float duration, float delay = 0,
        bool jumpToStartAlpha = false, Action? onComplete = null)
    {
        baseColor = color;
        (_startColor, _endColor) = (color.WithAlpha(startAlpha), color.WithAlpha(endAlpha));
        // Without this jump, the screen keeps its present alpha until the delay is over.
        if (jumpToStartAlpha) _currentColor = _currentColor.WithAlpha(startAlpha);
        if (_overlay.Alive() == null)
        {
            var holder = new GameObject("Screen Fade");
            holder.Persist();
            _overlay = holder.Add<ScreenFade>();
        }
        // Cuts off a running fade, even if the new one then ends at once because its colours are
        // equal. The old fade's OnFadeEnd and onComplete are not called.
        _overlay!.StopRoutines();
        _overlay.StartRoutine(DoFade(duration, delay, onComplete));
    }

    private static IEnumerator<Wait> DoFade(float duration, float delay, Action? onComplete)
    {
        if (_startColor == _endColor) yield break;
        if (delay > 0) yield return Wait.Seconds(delay);
        // Compares with the alpha on screen now, not with the start alpha: from 1 to 0 gives
        // false.
        isFadingUp = _currentColor.A < _endColor.A;
        double start = Clock.RealTime;
        OnFadeBegin?.Invoke();
        for (float progress = 0; progress < 1;)
        {
            // With a duration of 2, half a second gives 0.25. A duration of zero gives 1 at once,
            // so the fade ends without waiting a frame. The last value can exceed 1; listeners
            // receive it unclamped, while the colour uses the clamped one.
            progress = duration > 0 ? (float)((Clock.RealTime - start) / duration) : 1;
            OnFadeUpdate?.Invoke(progress);
            _currentColor = Color.Lerp(_startColor, _endColor, Math.Clamp(progress, 0, 1));
            if (progress < 1) yield return Wait.Frame;
        }
        _currentColor = _endColor;
        OnFadeEnd?.Invoke();
        onComplete?.Invoke();
    }

    protected override void OnDrawOver(SKCanvas canvas, float height)
    {
        if (_currentColor.A > 0) canvas.DrawColor(_currentColor.ToSkia(), SKBlendMode.SrcOver);
    }
}
