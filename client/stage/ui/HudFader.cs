using Vorna.Engine;

namespace Vorna;

/// <summary>Fades clock, score and gauges out while the top bar takes their place, and permanently when the stage is over.</summary>
public sealed class HudFader : Component
{
    private const float FadeTime = 0.15f;

    [Wired] private CanvasGroup _group = null!;

    public bool IsStageOver { get; set; }

    protected override void OnFrame()
    {
        bool isHidden = IsStageOver || DCommonUI.Instatiated && DCommonUI.Instance.IsTopUIActive;
        _group.Alpha = Math.Clamp(_group.Alpha + (isHidden ? -Clock.Delta : Clock.Delta) / FadeTime, 0, 1);
    }
}
