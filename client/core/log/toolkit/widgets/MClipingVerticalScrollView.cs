using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

/// <summary>A list of rows of one height, of which only those in view are drawn.</summary>
public class MClipingVerticalScrollView(float itemHeight, Color color) : MDragableScrollView(itemHeight, VUdozidSkinManager.Box, color)
{
    private string? _lastFailure;

    public IReadOnlyList<IMClipingScrollViewItem> itemList { get; set; } = [];
    /// <summary>Shown in place of the rows while there are none.</summary>
    public string EmptyText { get; protected init; } = "";

    protected override Vector2 ContentSize => new(ViewRect.Width, itemList.Count * itemHeight);

    public override void GotoEndOfScroll() => scrollPosition = float.PositiveInfinity;

    public override void OnGUI(Rect place)
    {
        if (place != ViewRect) Log.Message(FormattableString.Invariant($"_viewRect : {(place.X, place.Y, place.Width, place.Height)}"));
        base.OnGUI(place);
        if (itemList.Count == 0) Gui.Label(place with { Height = itemHeight }, EmptyText, VUdozidSkinManager.LogLevelStyle);
    }

    protected override void SetScrollViewPosition() => ViewPosition = new(0, scrollPosition);

    protected override void OnGUIScrollViewInside()
    {
        int first = (int)(scrollPosition / itemHeight), visible = (int)MathF.Ceiling(ViewRect.Height / itemHeight) + 1;
        float width = ViewRect.Width - (ContentSize.Y > ViewRect.Height ? Gui.ScrollBarWidth : 0);
        try
        {
            for (int i = first; i < first + visible && i < itemList.Count; i++)   // a row may take itself out of the list
                itemList[i].OnGUI(new(0, i * itemHeight, width, itemHeight));
        }
        catch (Exception error)
        {
            // Catching keeps the window usable. A row that fails in every frame is logged only once.
            if (error.Message != _lastFailure) Log.Exception(error);
            _lastFailure = error.Message;
        }
    }
}
