using System.Numerics;

namespace Vorna.Engine;

/// <summary>Scrolls a view of <see cref="Gui"/> when this object is dragged, or the wheel is turned over it.</summary>
internal sealed class GuiScroller : Component, IDrag, IWheel
{
    private const float WheelStep = 60;

    public GuiControl View { get; set; } = null!;
    /// <summary>How far the view scrolls for each unit that the pointer moves right and down.</summary>
    public Vector2 Rate { get; set; }

    public void OnDrag(PointerEvent e) => View.Scrolled += new Vector2(e.Delta.X, -e.Delta.Y) / Transform.Scale.X * Rate;
    public void OnWheel(PointerEvent e) => View.Scrolled -= new Vector2(0, e.Wheel * WheelStep);
}
