namespace Vorna.Engine;

/// <summary>Tells of every click on it or on something below it.</summary>
public class Button : Pressable, IPointerClick
{
    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (Interactable && IsActive) Guard.Tell(Clicked);
    }

    public void RemoveAllHandlers() => Clicked = null;
}
