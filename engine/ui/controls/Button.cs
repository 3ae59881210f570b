using System.Numerics;

namespace Vorna.Engine;

/// <summary>Tells of every click on it or on something below it.</summary>
public class Button : Pressable, IPointerClick
{
    /// <summary>A press that has moved this far was a swipe, even if it ends on the button.</summary>
    private const float SwipeLength = 40;

    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Vector2.Distance(e.Position, e.PressPosition) < SwipeLength) Click();
    }

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (Interactable && IsActive) Guard.Tell(Clicked);
    }

    public void RemoveAllHandlers() => Clicked = null;
}
