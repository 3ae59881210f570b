using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A scroll view of pages as wide as its viewport. Any horizontal swipe turns exactly one page.</summary>
public sealed class DHorizontalScrollSnapUnit : ScrollView
{
    private const float TurningTime = 0.2f;

    private Tween _turning;

    public int CurrentPage { get; private set; }

    private float PageWidth => (Viewport ?? (RectTransform)Content!.Parent!).Width;

    public void GoToScreen(int page)
    {
        if (Content is not { } content) return;
        CurrentPage = Math.Clamp(page, 0, Math.Max(0, (int)MathF.Round(content.Width / PageWidth) - 1));
        StopMovement();
        _turning.Stop();
        _turning = Tweens.Number(content.AnchoredPosition.X, -CurrentPage * PageWidth, TurningTime,
            x => content.AnchoredPosition = new Vector2(x, content.AnchoredPosition.Y)).Ease(Ease.OutQuad).OwnedBy(this);
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        _turning.Stop();
        base.OnBeginDrag(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        if (!Horizontal) return;
        // A mouse is usually still when it is released; then the whole drag decides the direction.
        var last = e.Delta != Vector2.Zero ? e.Delta : e.Position - e.PressPosition;
        GoToScreen(CurrentPage - MathF.Sign(last.X));
    }

    // Agreed names that nothing uses at present.
    public void NextScreen() => GoToScreen(CurrentPage + 1);
    public void PreviousScreen() => GoToScreen(CurrentPage - 1);
}
