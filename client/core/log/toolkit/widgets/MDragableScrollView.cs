using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

/// <summary>A view that scrolls by dragging, by its bar and by the wheel. A subclass draws what is inside.</summary>
public abstract class MDragableScrollView(float itemHeight, GuiStyle style, Color color)
{
    private readonly MDragTracker _drag = new();

    public float itemHeight { get; } = itemHeight;
    /// <summary>How far it is scrolled down. It is kept within the content at the next pass.</summary>
    public float scrollPosition { get; set; }
    /// <summary>A press in it has moved too far for a click, and isn't released yet.</summary>
    public bool isDrag => _drag.isDrag;

    protected Rect ViewRect { get; private set; }
    protected Vector2 ViewPosition { get; set; }
    protected abstract Vector2 ContentSize { get; }

    public abstract void GotoEndOfScroll();

    public virtual void OnGUI(Rect place) => Gui.Area(ViewRect = place, "View", () =>
    {
        var view = place with { X = 0, Y = 0 };
        Gui.Box(view, style.On(color));
        SetScrollViewPosition();
        Gui.ScrollView(view, ViewPosition, ContentSize, Color.Clear, position =>
        {
            (ViewPosition, scrollPosition) = (position, position.Y);
            OnGUIScrollViewInside();
        });
        _drag.Follow();
    });

    /// <summary>Sets <see cref="ViewPosition"/> for the pass that begins.</summary>
    protected abstract void SetScrollViewPosition();

    /// <summary>Draws the content; positions are relative to its top left corner.</summary>
    protected abstract void OnGUIScrollViewInside();
}
