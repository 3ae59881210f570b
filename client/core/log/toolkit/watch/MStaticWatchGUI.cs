/*
 * Draws a search field above a list of matching classes. OnGUI compares the field's text with the
 * last one and calls Search only on a change, so the types aren't searched on every pass. Search
 * replaces the rows, and each row gets the CloseAction that is set at that moment.
 */
using System.Numerics;
using M;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Finds the game's classes by a part of their name, to look at their static members.</summary>
public sealed class MStaticWatchGUI
{
    private const float LabelWidth = 100, ListTop = 52;

    private readonly MClipingVerticalScrollView _results = new(MViewer.RowHeight, grayColor);
    private string _staticStr = "";
    private int _findCount;
    /// <summary>
    /// Limits the focus to the first pass; otherwise the field would take it back on every pass.
    /// </summary>
    private bool _wasDrawn;

    /// <summary>Called when a result has been chosen.</summary>
    public Action? CloseAction { get; set; }

    public void OnGUI(Vector2 size)
    {
        Gui.Box(new(0, 0, size.X, 30), Box.On(lightstGrayColor));
        Gui.Label(new(0, 4, LabelWidth, 22), "StaticWatch", LogLabelStyle);
        string text = Gui.TextField(new(LabelWidth, 4, size.X - LabelWidth - 4, 22), "Search", _staticStr, style: Box.On(deepGrayColor));
        if (!_wasDrawn) Gui.Focus("Search");
        _wasDrawn = true;
        if (text != _staticStr) Search(text);
        Gui.Label(new(0, 32, size.X, 18), $" search result : {_findCount}", LogLevelStyle);
        _results.OnGUI(new(0, ListTop, size.X, size.Y - ListTop));
    }

    private void Search(string text)
    {
        _staticStr = text;
        var found = MUtilReflect.GetTypesByName(text, out _findCount,
            ignoreCase: true, contains: true, ignoreEngine: true, ignoreSystem: true, onlyClass: true) ?? [];
        // Shorter names are closer to the searched text: for "Log", a class Log comes before
        // LogItem.
        var shortestFirst = found.Values.SelectMany(types => types).OrderBy(type => type.Name.Length);
        _results.itemList = [.. shortestFirst.Select(type => new MStaticWatchItem(type, text, CloseAction))];
        // The old offset belonged to the previous results.
        _results.scrollPosition = 0;
    }
}
