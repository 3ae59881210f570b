using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Small controls that several of the developers' windows use.</summary>
internal static class MControls
{
    public static GuiStyle ButtonOn(Color color) => VUdozidSkinManager.Button.On(color);

    /// <summary>A black label on a coloured background.</summary>
    public static void Tag(Rect place, string text, Color color) => Gui.Label(place, text, MethodTagStyle.On(color));

    /// <summary>A button without a text; input scripts press it by its name.</summary>
    public static bool IconButton(Rect place, string name, Sprite icon, bool isEnabled = true) =>
        Gui.Button(place, icon, ButtonOn(brightGrayColor), isEnabled, name);

    /// <summary>A list row with its background. Positions inside are relative to the row's corner.</summary>
    public static void Row(Rect place, string name, Action content) => Gui.Area(place, name, () =>
    {
        Gui.Box(place with { X = 0, Y = 0 }, LogDataBoxStyle.On(DataBoxColor));
        content();
    });
}
