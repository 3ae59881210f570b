using Vorna;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The lists of watched values and of commands, over the upper part of the game.</summary>
public sealed class MViewer : GuiPanel
{
    private const float Height = 400, BarHeight = 36, RowHeight = 40;

    private readonly MLayoutToolbar _toolbar = new();
    private readonly MClipingVerticalScrollView _watches = new(RowHeight, grayColor) { itemList = Debug.watchItemList };
    private readonly MClipingVerticalScrollView _commands = new(RowHeight, grayColor) { itemList = Debug.commandItemList };

    public void Show() => VUdozidMain.instance.isShowViewer = true;

    protected override void OnCreated()
    {
        _toolbar.addItem("Watch", GuiStyle.Button, 100, 28);
        _toolbar.addItem("Command", GuiStyle.Button, 100, 28);
        _toolbar.selectedIndex = 0;
    }

    protected override void OnGUI()
    {
        if (!VUdozidMain.instance.isShowViewer) return;
        Gui.Box(new(0, 0, Screen.Width, BarHeight), brightGrayColor);
        _toolbar.OnGUI(4, 4);
        if (Gui.Button(new(Screen.Width - 254, 4, 120, 28), " StaticWatch")) MStaticWatchWindow.Show();
        if (Gui.Button(new(Screen.Width - 124, 4, 120, 28), " SystemInfo"))
            MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(typeof(MLogSystemInfoData)));
        (_toolbar.selectedIndex == 0 ? _watches : _commands).OnGUI(new(0, BarHeight, Screen.Width, Height - BarHeight));
    }
}
