using System.Reflection;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>An operation without arguments that developers can call while the game runs.</summary>
public sealed record MCommandItem(string methodName, object instance) : IMClipingScrollViewItem
{
    private readonly MethodInfo? _methodInfo = instance.GetType().GetMethod(methodName, MWatchItem.Any, Type.EmptyTypes);

    public void OnGUI(Rect place)
    {
        Gui.Box(place, DataBoxColor);
        Gui.Label(place with { Width = place.Width - 112 }, $"{instance.GetType().FullName}.{methodName}");
        var button = new Rect(place.Right - 108, place.Y + 6, 100, 25);
        if (_methodInfo == null) Gui.Label(button, "Not Found", Tag(AlretButtonColor));
        else if (Gui.Button(button, "Invoke")) MainThread.Post(() => _methodInfo.Invoke(instance, null));   // it may change the list
    }
}
