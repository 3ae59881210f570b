using System.Numerics;

namespace Vorna.Engine;

// Controls that contain other controls.
public static partial class Gui
{
    /// <summary>The room that a scroll view's bar takes at its right edge.</summary>
    public const float ScrollBarWidth = 10;

    private const float TitleHeight = 24, ShortestThumb = 24;

    private static readonly Color Dim = new(0, 0, 0, 0.5f), Thumb = new(0.45f, 0.46f, 0.5f);

    public static void Area(Rect place, string name, Action content) => Pass(Control(name, place), content);

    /// <summary>Scrolls by drag, bar and wheel. The content callback gets the position; infinity scrolls to the end.</summary>
    /// <returns>The position for the next pass.</returns>
    public static Vector2 ScrollView(Rect place, Vector2 position, Vector2 contentSize, Color background, Action<Vector2> content)
    {
        var view = Control("ScrollView", place);
        view.GameObject.GetOrAdd<Mask>();
        view.Paint(background);
        LetScroll(view, view, -Vector2.One);
        var range = Vector2.Max(Vector2.Zero, contentSize - place.Size);
        position = Vector2.Clamp(position + view.Scrolled, Vector2.Zero, range);
        view.Scrolled = default;
        Pass(view, () =>
        {
            Area(new(-position.X, -position.Y, contentSize.X, contentSize.Y), "Content", () => content(position));
            if (range.Y > 0) ScrollBar(view, position.Y, range.Y);
        });
        return position;
    }

    /// <summary>A window with a title bar, which takes all presses. Use it at the top of a pass, not inside an area.</summary>
    public static void ModalWindow(Rect place, string title, Action content) => ModalWindow(place, title, GuiStyle.Box, () =>
    {
        Label(new(0, 0, place.Width, TitleHeight), title, GuiStyle.Button);
        content();
    });

    /// <summary>A modal window with a custom style and no title bar.</summary>
    public static void ModalWindow(Rect place, string name, GuiStyle style, Action content)
    {
        var screen = Control(name, new(0, 0, CurrentArea.Rect.Width, CurrentArea.Rect.Height));
        screen.IsModal = screen.IsOnTop = true;
        screen.Paint(Dim);
        Pass(screen, () =>
        {
            Box(place, style);
            Area(place, "Window", content);
        });
    }

    private static void ScrollBar(GuiControl view, float position, float range)
    {
        var size = view.Rect.Size;
        float length = Math.Max(ShortestThumb, size.Y * size.Y / (size.Y + range)), travel = Math.Max(1, size.Y - length);
        var thumb = Control("ScrollBar", new(size.X - ScrollBarWidth + 2, travel * position / range, ScrollBarWidth - 2, length));
        thumb.Paint(Thumb);
        LetScroll(thumb, view, new(0, range / travel));
    }

    private static void LetScroll(GuiControl handle, GuiControl view, Vector2 rate)
    {
        var scroller = handle.GameObject.GetOrAdd<GuiScroller>();
        (scroller.View, scroller.Rate) = (view, rate);
    }
}
