/*
 * Shows an MInstanceItem as a scrolling list: the entries of a collection, then fields, then
 * properties. ShowWindow makes the game object and sets the item, which the drawing depends on.
 * Each pass reads the toggles into a new style and rebuilds the rows only if the style or the
 * count has changed; the rows themselves keep their values current.
 */
using System.Collections;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Lists the members of one object, and lets developers change the simple ones.</summary>
public sealed class MInstanceWindow : GuiPanel
{
    private readonly MClipingVerticalScrollView _rows = new(30, grayColor);
    private MInstanceItem _item = null!;
    private MInstanceWindowStyle _style = new();
    /// <summary>
    /// What the present rows were built for; null before the first list. The style is a record and
    /// compares by value, so a new but equal one in each pass causes no rebuilding.
    /// </summary>
    private (MInstanceWindowStyle Style, int? Count)? _listedFor;

    public static MInstanceWindow ShowWindow(MInstanceItem item)
    {
        var window = new GameObject("[VUdozid InstanceWindow]").Add<MInstanceWindow>();
        // Keeps the window when the scene changes.
        window.GameObject.Persist();
        window._item = item;
        window._style = new(visibleDeclareOnly: !item.IsClass);   // a singleton's instance is declared by its base
        return window;
    }

    protected override void OnGUI()
    {
        var window = WindowPlace(640);
        Gui.ModalWindow(window, (_item.name == "" ? "" : $"[ {_item.name} ] ") + _item.instanceType, () =>
        {
            if (CloseButton(window)) GameObject.Destroy();
            if (_item.IsClass) Gui.Label(new(540, 34, 52, 18), "static", Tag(emphasisColor));
            _style = new(
                Gui.Toggle(new(8, 30, 80, 26), _style.visiblePublic, "public"),
                Gui.Toggle(new(92, 30, 80, 26), _style.visiblePrivate, "private"),
                Gui.Toggle(new(176, 30, 40, 26), _style.visibleDeclareOnly, "D"));
            // Checked in each pass, since the object may be destroyed while the window is open.
            // The close button is already drawn by then and keeps working.
            if (_item.isDestroyed)
            {
                Gui.Label(new(8, 62, 584, 30), "Missing Instance : [Destroyed]", Emphasis);
                return;
            }
            // The count is null for anything but a collection, and then only the toggles lead to a
            // new list.
            var wanted = (_style, (_item.instance as ICollection)?.Count);
            if (_listedFor != wanted) (_listedFor, _rows.itemList) = (wanted, Rows());
            _rows.OnGUI(new(8, 62, 584, 570));
        });
    }

    private List<IMClipingScrollViewItem> Rows()
    {
        // An empty collection still gets its heading, "Count : 0"; an object without entries gets
        // none.
        List<IMClipingScrollViewItem> entries = _item.Entries() is { } all ? [new Heading($"Count : {all.Count}"), .. all] : [];
        return [.. entries, new Heading("Fields"), .. _item.Fields(_style), new Heading("Properties"), .. _item.Properties(_style)];
    }

    private sealed class Heading(string text) : IMClipingScrollViewItem
    {
        public void OnGUI(Rect place) => Gui.Label(place, text, GuiStyle.Label with { TextColor = SelectedGreenColor });
    }
}
