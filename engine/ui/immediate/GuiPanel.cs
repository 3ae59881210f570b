namespace Vorna.Engine;

/// <summary>A tool's interface that is described anew in each frame, with <see cref="Gui"/>. It lies over everything else.</summary>
public abstract class GuiPanel : Component
{
    private const int LowestOrder = 30000;

    private GuiControl? _root;

    protected abstract void OnGUI();

    protected internal sealed override void OnLateFrame() => Gui.Pass(_root ??= CreateRoot(), OnGUI);

    private GuiControl CreateRoot()
    {
        int order = Find.All<GuiPanel>().Select(panel => panel._root?.Get<Canvas>()?.Order + 1).Max() ?? LowestOrder;
        var root = new GameObject("Gui", Transform, new RectTransform());
        var canvas = root.Add<Canvas>();
        (canvas.SortingLayer, canvas.Order) = (SortingLayers.Topmost, order);
        root.Add<HitTester>();
        return root.Add<GuiControl>();
    }
}
