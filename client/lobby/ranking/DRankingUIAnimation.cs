using Vorna.Engine;

namespace Vorna;

/// <summary>
/// How the ranking panel unfolds and folds up. The first size track of each movement is made as high as the screen allows.
/// </summary>
public sealed class DRankingUIAnimation : Component
{
    private const float UsualHeight = 799;

    [Wired] public float Duration = 1;

    /// <summary>The height that the template is drawn with. <see cref="ResolutionHeight"/> doesn't depend on it.</summary>
    [Wired] public float BaseHeight = UsualHeight;
    [Wired] private AnimTransData _openTransData = new(), _closeTransData = new();
    private float _resolutionHeight;

    /// <summary>The full height in units. It keeps the value of its first use.</summary>
    public float ResolutionHeight
    {
        get
        {
            if (_resolutionHeight != 0) return _resolutionHeight;
            float unsafeBand = GetBottomSafeAreaHeight() * Screen.DesignHeight / Screen.Height;
            return _resolutionHeight = GetResolutionRatioForIncrease() * UsualHeight - unsafeBand;
        }
    }

    public static Rect GetSafeArea() => Screen.SafeArea;

    /// <summary>The band between the safe area and the top of the screen.</summary>
    public static float GetBottomSafeAreaHeight() => Screen.Height - (GetSafeArea().Y + GetSafeArea().Height);

    /// <summary>How much taller the screen is than the one that the game is drawn for.</summary>
    public static float GetResolutionRatioForIncrease() => Math.Max(1, Screen.Height / Screen.DesignHeight);

    protected override void OnCreated()
    {
        _openTransData._transSizeList[0]._endSize.Y = ResolutionHeight;
        _closeTransData._transSizeList[0]._startSize.Y = ResolutionHeight;
    }

    public Routine PlayOpen(Action? onComplete = null) => StartRoutine(UpdateOpenDirection(onComplete));
    public Routine PlayClose(Action? onComplete = null) => StartRoutine(UpdateCloseDirection(onComplete));

    public IEnumerator<Wait> UpdateOpenDirection(Action? onComplete = null) => Play(_openTransData, onComplete);
    public IEnumerator<Wait> UpdateCloseDirection(Action? onComplete = null) => Play(_closeTransData, onComplete);

    private IEnumerator<Wait> Play(AnimTransData movement, Action? onComplete)
    {
        for (float time = 0; time < Duration;)
        {
            time += Clock.Delta;
            movement.UpdateProperty(time / Duration);
            yield return Wait.Frame;
        }
        onComplete?.Invoke();
    }

    // Agreed names that nothing uses at present.
    public static float GetResolutionYForDecrease() => 1 / GetResolutionRatioForIncrease();
}
