using System.Numerics;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The frame of a developers' window: a header to drag it by, with its title and a button that closes it.</summary>
public abstract class MWindow : GuiPanel
{
    protected const float Margin = 6;

    private const float HeaderHeight = 40, WidestWindow = 620, CloseWidth = 30;

    private readonly MDragTracker _drag = new();
    private Vector2? _corner;

    protected sealed override int LowestOrder => MViewer.Order;

    /// <summary>May contain rich-text tags.</summary>
    protected abstract string Title { get; }
    protected abstract float Height { get; }
    /// <summary>Whether it blocks presses on everything else while it is open.</summary>
    protected internal virtual bool IsModal => false;
    /// <summary>A label before the title, or null.</summary>
    protected virtual string? Tag => null;

    public void Close() => GameObject.Destroy();

    /// <summary>Places it slightly below another window, so that the other one stays visible.</summary>
    protected void OpenBelow(MWindow other) => _corner = other._corner + new Vector2(0, 2 * Margin);

    /// <summary>Draws what is below the header, in an area of this size.</summary>
    protected abstract void OnGUIContent(Vector2 size);

    protected sealed override void OnGUI()
    {
        SetDPI();
        var screen = new Vector2(ModifyedSceneWidth, ModifyedSceneHeight);
        float top = IsModal ? 0 : Find.First<MViewer>()?.ShownHeight ?? 0;   // a growing viewer pushes the windows down
        var size = Vector2.Min(new(WidestWindow, Height), screen - new Vector2(2 * Margin));
        var room = screen - size;
        var corner = _corner ?? (IsModal ? room / 2 : new(room.X / 2, Margin));
        _corner = corner = Vector2.Clamp(corner, Vector2.Zero, new(room.X, screen.Y - top - HeaderHeight));

        var place = new Rect(corner.X, top + corner.Y, size.X, size.Y);
        if (IsModal) Gui.ModalWindow(place, "Modal", ModalBox, () => DrawFrame(size));
        else
        {
            Gui.Box(place, ModalBox.On(deepDarkWhiteColor));
            Gui.Area(place, "Window", () => DrawFrame(size));
        }
    }

    private void DrawFrame(Vector2 size)
    {
        Gui.Box(new(0, 0, size.X, size.Y), Box.On(ProSkinColor));
        Gui.Area(new(0, 0, size.X, HeaderHeight), "Header", () => DrawHeader(size.X));
        var content = new Rect(Margin, HeaderHeight + Margin, size.X - 2 * Margin, size.Y - HeaderHeight - 2 * Margin);
        Gui.Area(content, "Content", () => OnGUIContent(content.Size));
    }

    private void DrawHeader(float width)
    {
        Gui.Box(new(0, 0, width, HeaderHeight), Box.On(darkGrayColor));
        if (Tag != null) MControls.Tag(new(Margin, 11, 35, 18), Tag, emphasisColor);
        float left = Tag == null ? Margin : Margin + 37, close = width - Margin - CloseWidth;
        Gui.Label(new(left, 9, close - left, 22), Title, ZeroMarginBoxLabel.On(darkGrayColor));
        if (Gui.Button(new(close, 6, CloseWidth, 28), "X", ZeroMarginButton.On(AlretButtonColor))) Close();
        _corner += _drag.Follow();
    }
}
