namespace Vorna.Engine;

/// <summary>A tool's interface that is described anew in each frame, with <see cref="Gui"/>. It lies over the game.</summary>
public abstract class GuiPanel : Component
{
    // Below the publisher's screens, which a tool may call up.
    private const int LowestOrder = 5000, FrontOrder = 30000;

    private Canvas? _canvas;
    private GuiControl? _root;

    /// <summary>It stays over all other panels; otherwise each lies over those that were opened before it.</summary>
    protected virtual bool StaysInFront => false;

    protected abstract void OnGUI();

    protected internal sealed override void OnLateFrame()
    {
        _root ??= CreateRoot();
        _root.Rect.Size = Screen.SafeArea.Size / _root.Transform.LocalScale.X;
        Gui.Pass(_root, OnGUI);
    }

    private GuiControl CreateRoot()
    {
        int? next = Find.All<GuiPanel>().Where(panel => !panel.StaysInFront).Max(panel => panel._canvas?.Order + 1);
        _canvas = new GameObject("Gui", Transform, new RectTransform()).Add<Canvas>();
        _canvas.Order = StaysInFront ? FrontOrder : next ?? LowestOrder;
        _canvas.GameObject.Add<HitTester>();
        return new GameObject("Controls", _canvas.Transform, new RectTransform()).Add<GuiControl>();
    }
}
