/*
 * Shows a logged error in three parts: a legend of colours, the stack frames, and the message with
 * a button to copy it. Show creates the window and fills its fields, which OnGUIContent needs. The
 * legend and the message have fixed heights, and the frames get what is left between them. The
 * message keeps its scroll position and measured size from pass to pass.
 */
using System.Numerics;
using Vorna;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>An error with its stack, over the game.</summary>
public sealed class MLogPopup : MWindow
{
    /// <summary>
    /// The legend's two lines start at 0 and 22 and are 20 high, so they end at 42 and leave 6
    /// units above the frames.
    /// </summary>
    private const float LegendHeight = 48, MessageHeight = 110, CopyWidth = 56;

    private MLogData _data = null!;
    private MLogCategoryData _categories = null!;
    private MLogStackFrameView _frames = null!;
    private Vector2 _messageScroll;
    /// <summary>
    /// The width starts at 0, so the first pass measures the text.
    /// </summary>
    private (float Width, float Height) _messageSize;

    protected override string Title => "Error Popup";
    protected override float Height => 580;
    protected internal override bool IsModal => true;

    public static MLogPopup Show(MLogData data)
    {
        var popup = new GameObject("[VUdozid LogPopup]").Add<MLogPopup>();
        popup.GameObject.Persist();   // an error just before a change of scene must not disappear unread
        (popup._data, popup._frames) = (data, new(data));
        // Without configured categories the default ones supply the names and colours of the
        // legend.
        popup._categories = Debug.logCategory ?? MLogCategoryData.CreateDefault();
        return popup;
    }

    protected override void OnGUIContent(Vector2 size)
    {
        Legend(0, "Category : ", _categories.categoryItemList.Select(item => (item.name, _categories.GetCategoryColor(item.name))));
        Legend(22, "LogLevel : ", [("Info", infoColor), ("Error", errorColor), ("Warn", warnColor)]);
        float messageTop = size.Y - MessageHeight;
        _frames.OnGUI(new(0, LegendHeight, size.X, messageTop - Margin - LegendHeight));
        Message(new(0, messageTop, size.X - CopyWidth - Margin, MessageHeight));
        if (Gui.Button(new(size.X - CopyWidth, messageTop, CopyWidth, 28), "copy", ZeroMarginButton)) Device.CopyToClipboard(_data.Text);
    }

    private static void Legend(float y, string title, IEnumerable<(string Name, Color Color)> swatches)
    {
        Gui.Label(new(0, y, 90, 20), title, LogLabelStyle);
        foreach (var (index, (name, color)) in swatches.Index())
        {
            // Each swatch takes 86 units: a box of 12, a name of 72 and a gap of 2. The third one
            // starts at 90 + 2 * 86 = 262.
            float x = 90 + index * 86;
            Gui.Box(new(x, y + 4, 12, 12), Box.On(color));
            Gui.Label(new(x + 12, y, 72, 20), name, LogLabelStyle);
        }
    }

    private void Message(Rect place)
    {
        // Leaves room for the vertical bar, so that the text isn't covered by it.
        float width = place.Width - Gui.ScrollBarWidth;
        // Wrapping a long text is measured again only when the width changes, not in every pass.
        if (_messageSize.Width != width) _messageSize = (width, Gui.HeightOf(_data.Text, width, NameLabel));
        // The returned position must be stored, or the view would jump back in the next pass.
        _messageScroll = Gui.ScrollView(place, _messageScroll, new(width, _messageSize.Height + 2 * Margin), deepGrayColor,
            _ => Gui.Label(new(0, Margin, width, _messageSize.Height), _data.Text, NameLabel with { TextColor = errorColor }));
    }
}
