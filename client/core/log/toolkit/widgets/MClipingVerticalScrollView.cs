using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

public interface IMClipingScrollViewItem
{
    void OnGUI(Rect place);
}

/// <summary>A list of rows of one height, scrolled by dragging or the wheel, of which only those in view are drawn.</summary>
public sealed class MClipingVerticalScrollView(float itemHeight, Color color)
{
    private const float Gap = 2;

    public float scrollPosition { get; set; }
    public IReadOnlyList<IMClipingScrollViewItem> itemList { get; set; } = [];

    public void GotoEndOfScroll() => scrollPosition = float.PositiveInfinity;

    public void OnGUI(Rect place)
    {
        var size = new Vector2(place.Width, itemList.Count * itemHeight);
        scrollPosition = Gui.ScrollView(place, new(0, scrollPosition), size, color, position =>
        {
            int first = (int)(position.Y / itemHeight), visible = (int)MathF.Ceiling(place.Height / itemHeight) + 1;
            for (int i = first; i < first + visible && i < itemList.Count; i++)   // a row may take itself out of the list
                itemList[i].OnGUI(new(0, i * itemHeight, place.Width, itemHeight - Gap));
        }).Y;
    }
}
