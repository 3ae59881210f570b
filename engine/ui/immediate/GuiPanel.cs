namespace Vorna.Engine;

/// <summary>A tool's interface that is described anew in each frame, with <see cref="Gui"/>. It lies over the game.</summary>
public abstract class GuiPanel : Component
{
    // Below the publisher's screens, which a tool may call up.
    private const int LowestOrder = 5000;

    private GuiControl? _root;

    protected abstract void OnGUI();

    protected internal sealed override void OnLateFrame() => Gui.Pass(_root ??= CreateRoot(), OnGUI);

    private GuiControl CreateRoot()
    {
        int order = Find.All<GuiPanel>().Select(panel => panel._root?.Get<Canvas>()?.Order + 1).Max() ?? LowestOrder;
        var root = new GameObject("Gui", Transform, new RectTransform());
        root.Add<Canvas>().Order = order;
        root.Add<HitTester>();
        return root.Add<GuiControl>();
    }
}
