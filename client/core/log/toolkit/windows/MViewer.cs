using Vorna;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The lists of watched values and of commands, at the top of the screen and only as high as their rows need.</summary>
public sealed class MViewer : GuiPanel
{
    public const float RowHeight = 40;
    /// <summary>It and its windows are drawn above the game and every tool.</summary>
    public const int Order = 20000;

    private const float MaxWidth = 620, TabWidth = 76;
    private const int MaxRows = 6;

    private readonly MLayoutToolbar _toolbar = new();
    private MWatchGUI? _watch;
    private MCommandGUI? _commands;

    /// <summary>Its bottom edge in the last pass.</summary>
    public float ShownHeight { get; private set; }

    protected override int LowestOrder => Order;

    public void Show() => VUdozidMain.instance.isShowViewer = true;

    protected override void OnGUI()
    {
        ShownHeight = 0;
        if (!VUdozidMain.instance.isShowViewer) return;
        SetDPI();
        if (_toolbar.selectedIndex < 0) AddTabs();
        _watch ??= new(VUdozidEditorHelper.isEditorMode);
        _commands ??= new();

        bool isWatch = _toolbar.selectedIndex == 0;
        if (VUdozidEditorHelper.isEditorConsoleNeedRepaint) (isWatch ? _watch.List : _commands.List).GotoEndOfScroll();
        VUdozidEditorHelper.isEditorConsoleNeedRepaint = false;

        int rows = Math.Clamp(isWatch ? Debug.watchItemList.Count : Debug.commandItemList.Count, 1, MaxRows);
        var header = new Rect(0, 0, Math.Min(ModifyedSceneWidth, MaxWidth), _watch.HeaderHeight);
        var list = header with { Y = header.Height, Height = rows * RowHeight };
        var whole = header.Including(list);
        ShownHeight = whole.Height;
        Gui.Box(whole, grayColor);
        if (isWatch) _watch.OnGUI(whole);
        else _commands.OnGUI(list);
        _toolbar.OnGUI(4, (header.Height - MWatchGUI.ButtonHeight) / 2);
    }

    private void AddTabs()
    {
        _toolbar.addItem("Watch", OutlineToggle, TabWidth, MWatchGUI.ButtonHeight);
        _toolbar.addItem("Command", OutlineToggle, TabWidth, MWatchGUI.ButtonHeight);
        _toolbar.selectedIndex = 0;
    }
}
