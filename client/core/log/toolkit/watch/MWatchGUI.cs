/*
 * Draws a header with two buttons and gives the remaining height to the list of watched values.
 * The buttons open nothing themselves: they leave a request in VUdozidEditorHelper.
 */
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The viewer's page of watched values, under a header that opens the search and the machine's data.</summary>
public sealed class MWatchGUI(bool isEditorMode)
{
    public const float ButtonHeight = 22;

    private const float ButtonWidth = 104, ButtonGap = 10, Padding = 4;

    private readonly GuiContent _staticWatchGUIContent = new(" StaticWatch", windowOnTex);
    private readonly GuiContent _sysInfoGUIContent = new(" SystemInfo", windowOnTex);

    public MDragableScrollView List { get; } = new MWatchDataScrollView();
    public float HeaderHeight { get; } = GetButtonHeight(isEditorMode) + 2 * Padding;

    public void OnGUI(Rect place)
    {
        Gui.Box(place with { Height = HeaderHeight }, Box.On(grayColor));
        var style = ZeroMarginButton.On(brightGrayColor);
        // Laid out from the right edge: with place.Right at 400, this button starts at 292 and the
        // other at 178. The drawn height is fixed, so the button is centred in a header whose
        // height depends on the mode.
        var right = new Rect(place.Right - Padding - ButtonWidth, place.Y + (HeaderHeight - ButtonHeight) / 2, ButtonWidth, ButtonHeight);
        var left = right with { X = right.X - ButtonGap - ButtonWidth };
        if (Gui.Button(left, _staticWatchGUIContent, style)) VUdozidEditorHelper.staticWatchWindowReady = true;
        if (Gui.Button(right, _sysInfoGUIContent, style)) VUdozidEditorHelper.instanceWindowReady = new(typeof(MLogSystemInfoData));
        // Moving down and shrinking by the same amount keeps the list's lower edge at that of the
        // page.
        List.OnGUI(place with { Y = place.Y + HeaderHeight, Height = place.Height - HeaderHeight });
    }
}
