using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>Covers the whole screen with a colour that comes or goes.</summary>
public sealed class ScreenFade : Component
{
    private static ScreenFade? _overlay;
    private static Color startColor, currentColor, endColor;

    public static Color baseColor { get; private set; } = Color.Black;
    public static bool isFadingUp { get; private set; }
    public static Action? OnFadeBegin { get; set; }
    public static Action<float>? OnFadeUpdate { get; set; }
    public static Action? OnFadeEnd { get; set; }

    /// <summary>A fade that begins as it ends is none: it never calls back.</summary>
    public static void Fade(Color color, float startAlpha, float endAlpha, float duration, float delay = 0, bool jumpToStartAlpha = false, Action? onComplete = null)
    {
        baseColor = color;
        (startColor, endColor) = (color.WithAlpha(startAlpha), color.WithAlpha(endAlpha));
        if (jumpToStartAlpha) currentColor = currentColor.WithAlpha(startAlpha);
        if (_overlay.Alive() == null)
        {
            var holder = new GameObject("Screen Fade");
            holder.Persist();
            _overlay = holder.Add<ScreenFade>();
        }
        _overlay!.StopRoutines();
        _overlay.StartRoutine(DoFade(duration, delay, onComplete));
    }

    private static IEnumerator<Wait> DoFade(float duration, float delay, Action? onComplete)
    {
        if (startColor == endColor) yield break;
        if (delay > 0) yield return Wait.Seconds(delay);
        isFadingUp = currentColor.A < endColor.A;
        double start = Clock.RealTime;
        OnFadeBegin?.Invoke();
        for (float progress = 0; progress < 1;)
        {
            progress = duration > 0 ? (float)((Clock.RealTime - start) / duration) : 1;
            OnFadeUpdate?.Invoke(progress);
            currentColor = Color.Lerp(startColor, endColor, Math.Clamp(progress, 0, 1));
            if (progress < 1) yield return Wait.Frame;
        }
        currentColor = endColor;
        OnFadeEnd?.Invoke();
        onComplete?.Invoke();
    }

    protected override void OnDrawOver(SKCanvas canvas, float height)
    {
        if (currentColor.A > 0) canvas.DrawColor(currentColor.ToSkia(), SKBlendMode.SrcOver);
    }
}
