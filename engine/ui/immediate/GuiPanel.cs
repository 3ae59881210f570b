namespace Vorna.Engine;

/// <summary>A tool's immediate-mode interface, described with <see cref="Gui"/> in every frame and drawn over the game.</summary>
public abstract class GuiPanel : Component
{
    private Canvas? _canvas;
    private GuiControl? _root;

    /// <summary>
    /// The sorting order. Among panels with the same value, later ones are in front. The default is below the publisher's screens,
    /// which a tool may open.
    /// </summary>
    protected virtual int LowestOrder => 5000;

    protected abstract void OnGUI();

    protected internal sealed override void OnLateFrame()
    {
        _root ??= CreateRoot();
        _root.Rect.Size = Screen.SafeArea.Size / _root.Transform.LocalScale.X;
        Gui.Pass(_root, OnGUI);
    }

    private GuiControl CreateRoot()
    {
        int? next = Find.All<GuiPanel>().Where(panel => panel.LowestOrder == LowestOrder).Max(panel => panel._canvas?.Order + 1);
        _canvas = new GameObject("Gui", Transform, new RectTransform()).Add<Canvas>();
        _canvas.Order = next ?? LowestOrder;
        _canvas.GameObject.Add<HitTester>();
        return new GameObject("Controls", _canvas.Transform, new RectTransform()).Add<GuiControl>();
    }
}
