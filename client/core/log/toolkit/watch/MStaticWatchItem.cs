using System.Text.RegularExpressions;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>A class that the search has found, with the searched text marked in its name.</summary>
public sealed class MStaticWatchItem(Type type, string searched, Action? closeAction) : IMClipingScrollViewItem
{
    private string ContainLabel =>
        field ??= Regex.Replace(type.Name, Regex.Escape(searched), "<b><color=orange>$0</color></b>", RegexOptions.IgnoreCase);

    public void OnGUI(Rect place) => MControls.Row(place, type.Name, () =>
    {
        float button = place.Width - 46;
        string? holder = type.DeclaringType?.FullName ?? type.Namespace;   // many nested classes share a name
        if (holder != null) Gui.Label(new(2, 2, button, 16), holder, LogLevelStyle);
        Gui.Label(new(2, 17, button, 20), ContainLabel, NoneBoxLabel);
        if (!MControls.IconButton(new(button + 2, 5, 40, 30), "Open", windowOnTex)) return;
        VUdozidEditorHelper.instanceWindowReady = new(type);
        closeAction?.Invoke();
    });
}
