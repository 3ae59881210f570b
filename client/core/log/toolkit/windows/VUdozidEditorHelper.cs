using Vorna.Engine;

namespace VUdozid;

/// <summary>State shared by the lists and <see cref="VUdozidMain"/>, which opens requested windows in its next frame.</summary>
public static class VUdozidEditorHelper
{
    private static readonly Type[] BasicTypes = [typeof(string), typeof(int), typeof(float), typeof(bool), typeof(Enum)];

    /// <summary>Whether the windows are shown over a desktop tool rather than over the game.</summary>
    public static bool isEditorMode => Screen.ToolSize != null;

    /// <summary>A watch or command was added, which the viewer has yet to scroll to.</summary>
    public static bool isEditorConsoleNeedRepaint { get; set; }
    public static bool staticWatchWindowReady { get; set; }
    public static MInstanceReadyItem? instanceWindowReady { get; set; }

    /// <summary>Values of exactly this type are edited as a text, not opened in a window.</summary>
    public static bool isBasicType(Type type) => BasicTypes.Contains(type);

    internal static void OpenRequestedWindows()
    {
        if (staticWatchWindowReady)
        {
            Find.First<MStaticWatchWindow>()?.Close();   // it may be hidden behind other windows
            MStaticWatchWindow.Show();
        }
        if (instanceWindowReady is var (instance, alias)) MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(instance, alias));
        (staticWatchWindowReady, instanceWindowReady) = (false, null);
    }
}

/// <summary>A request to open an instance window.</summary>
public sealed record MInstanceReadyItem(object instance, string alias = "");
