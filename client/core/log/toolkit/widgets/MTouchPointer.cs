/*
 * Draws a half transparent circle around the pointer while the screen is touched.
 */
using Vorna.Engine;

namespace VUdozid;

/// <summary>Marks where the screen is touched, for recordings.</summary>
public sealed class MTouchPointer : GuiPanel
{
    private const float Size = 20;

    private Sprite? _pointTexture;

    protected override int LowestOrder => MViewer.Order + 1000;

    protected override void OnCreated() => _pointTexture = Resources.Load<Sprite>("M/circle");

    protected override void OnGUI()
    {
        // However many touches there are, one circle is drawn, 20 units wide, at the pointer's
        // position.
        if (Input.Touches.Count > 0) Gui.Picture(Rect.Around(Gui.MousePosition, new(Size)), _pointTexture, Color.White.WithAlpha(0.5f));
    }
}
