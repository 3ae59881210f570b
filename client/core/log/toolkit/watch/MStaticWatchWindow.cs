using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

/// <summary>The window around the search for classes.</summary>
public sealed class MStaticWatchWindow : MWindow
{
    private readonly MStaticWatchGUI _gui = new();

    protected override string Title => "Find a class";
    protected override float Height => 460;

    public static MStaticWatchWindow Show()
    {
        _ = VUdozidMain.instance;   // it opens the windows that the results ask for
        var window = new GameObject("[VUdozid StaticWatchWindow]").Add<MStaticWatchWindow>();
        window._gui.CloseAction = window.Close;
        return window;
    }

    protected override void OnGUIContent(Vector2 size) => _gui.OnGUI(size);
}
