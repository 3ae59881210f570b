/*
 * Searches loaded types by name and opens an instance window for the one chosen. OnGUI compares
 * the text field with the last text and calls Search on a change; the scrolling list then draws
 * the stored results. Opening a class closes this window.
 */
using M;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Finds the game's classes by a part of their name, to look at their static members.</summary>
public sealed class MStaticWatchWindow : GuiPanel
{
    private readonly MClipingVerticalScrollView _results = new(40, grayColor);
    private string _staticStr = "";

    public static MStaticWatchWindow Show() => new GameObject("[VUdozid StaticWatchWindow]").Add<MStaticWatchWindow>();

    protected override void OnGUI()
    {
        var window = WindowPlace(600);
        Gui.ModalWindow(window, "StaticWatch", () =>
        {
            if (CloseButton(window)) GameObject.Destroy();
            string text = Gui.TextField(new(8, 32, 584, 28), "Search", _staticStr);
            // Searching only on a change spares a scan of the types in each pass. A new window
            // therefore starts with an empty list.
            if (text != _staticStr) Search(text);
            Gui.Label(new(8, 62, 584, 18), $" search result : {_results.itemList.Count}", LogLevelStyle);
            _results.OnGUI(new(8, 84, 584, 508));
        });
    }

    private void Search(string text)
    {
        _staticStr = text;
        var found = MUtilReflect.GetTypesByName(text, out _,
            ignoreCase: true, contains: true, ignoreEngine: true, ignoreSystem: true, onlyClass: true) ?? [];
        // Several types may share a name, so each group is flattened into rows of its own, told
        // apart by the namespace.
        _results.itemList = [.. found.Values.SelectMany(types => types).Select(type => new MStaticWatchItem(type, GameObject.Destroy))];
    }

    private sealed class MStaticWatchItem(Type type, Action close) : IMClipingScrollViewItem
    {
        public void OnGUI(Rect place)
        {
            // The list passes a place within its content, so positions are offset by the row's
            // corner.
            Gui.Box(place, DataBoxColor);
            Gui.Label(place with { Height = 16 }, type.Namespace ?? "", LogLevelStyle);
            Gui.Label(new(place.X, place.Y + 15, place.Width - 80, 22), type.Name, Emphasis);
            if (!Gui.Button(new(place.Right - 72, place.Y + 4, 64, 30), "Open")) return;
            // The instance window has its own game object and outlives this one.
            MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(type));
            close();
        }
    }
}
