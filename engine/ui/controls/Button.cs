using System.Numerics;

namespace Vorna.Engine;

/// <summary>Raises <see cref="Clicked"/> for clicks on it or its descendants.</summary>
public class Button : Pressable, IPointerClick
{
    /// <summary>A press that has moved this far was a swipe, even if it ends on the button.</summary>
    private const float SwipeLength = 40;

    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Vector2.Distance(e.Position, e.PressPosition) < SwipeLength) Click();
    }

    /// <summary>Simulates a click.</summary>
    public void Click()
    {
        if (Interactable && IsActive) Guard.Raise(Clicked);
    }
}
