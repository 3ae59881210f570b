using Vorna.Engine;

namespace Vorna;

/// <summary>
/// How the ranking panel unfolds and folds up. The first size track of each movement is made as high as the screen allows.
/// </summary>
public sealed class DRankingUIAnimation : Component
{
    private const float UsualHeight = 799;

    [Wired] public float Duration = 1;
    [Wired] private AnimTransData _openTransData = new(), _closeTransData = new();
    private float _resolutionHeight;

    /// <summary>The full height in units. It keeps the value of its first use.</summary>
    public float ResolutionHeight => _resolutionHeight != 0
        ? _resolutionHeight
        : _resolutionHeight = GetResolutionRatioForIncrease() * UsualHeight
            - GetBottomSafeAreaHeight() * Screen.DesignHeight / Screen.Height;

    /// <summary>The band between the safe area and the top of the screen.</summary>
    public static float GetBottomSafeAreaHeight() => Screen.Height - (Screen.SafeArea.Y + Screen.SafeArea.Height);

    /// <summary>How much taller the screen is than the one that the game is drawn for.</summary>
    public static float GetResolutionRatioForIncrease() => Math.Max(1, Screen.Height / Screen.DesignHeight);

    protected override void OnCreated()
    {
        _openTransData._transSizeList[0]._endSize.Y = ResolutionHeight;
        _closeTransData._transSizeList[0]._startSize.Y = ResolutionHeight;
    }

    public Routine PlayOpen() => StartRoutine(UpdateOpenDirection());
    public Routine PlayClose() => StartRoutine(UpdateCloseDirection());

    public IEnumerator<Wait> UpdateOpenDirection() => Play(_openTransData);
    public IEnumerator<Wait> UpdateCloseDirection() => Play(_closeTransData);

    private IEnumerator<Wait> Play(AnimTransData movement)
    {
        for (float time = 0; time < Duration;)
        {
            time += Clock.Delta;
            movement.UpdateProperty(time / Duration);
            yield return Wait.Frame;
        }
    }
}
