/*
 * Finds a method by name once, when the item is created, and draws a row with a button that calls
 * it. If none is found, the row says so in place of the button.
 */
using System.Reflection;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>A method without parameters that developers can call while the game runs.</summary>
public sealed class MCommandItem(string methodName, object instance) : IMClipingScrollViewItem
{
    /// <summary>
    /// The empty type list selects the overload without parameters; a lookup by name alone throws
    /// when there are several.
    /// </summary>
    private readonly MethodInfo? _methodInfo = instance.GetType().GetMethod(methodName, MWatchItem.AnyMember, Type.EmptyTypes);

    public void OnGUI(Rect place) => MControls.Row(place, methodName, () =>
    {
        var button = new Rect(place.Width - 106, 7.5f, 100, 25);
        Gui.Label(new(2, 2, button.X - 2, 16), instance.GetType().FullName + ".", LogLevelStyle);
        Gui.Label(new(2, 17, button.X - 2, 20), methodName, LogLabelStyle);
        if (_methodInfo == null) Gui.Label(button, "Not Found", MiddleCenterAlignBoxStyle.On(AlretButtonColor));
        else if (Gui.Button(button, "Invoke", ZeroMarginButton.On(brightGrayColor))) MainThread.Post(Invoke);   // outside the GUI pass
    });

    /// <summary>
    /// Posted only when the method was found. The flag lets the method's own exception through
    /// instead of a TargetInvocationException.
    /// </summary>
    private void Invoke() => _methodInfo!.Invoke(instance, BindingFlags.DoNotWrapExceptions, null, null, null);
}
