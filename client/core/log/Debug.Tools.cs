using System.Diagnostics;
using System.Numerics;
using Vorna.Engine;
using VUdozid;

namespace Vorna;

// Watches, commands, break points and lines for developers.
public static partial class Debug
{
    /// <summary>What the watch window shows.</summary>
    public static List<MWatchItem> watchItemList { get; } = [];
    /// <summary>What the command window offers.</summary>
    public static List<MCommandItem> commandItemList { get; } = [];

    public static void WatchInstance(object instance, string alias = "") =>
        Register(watchItemList, MWatchItem.CreateInstance(instance, alias));

    /// <summary>Shows the live value of a field or property. Only the first one requested for each object is shown.</summary>
    public static void WatchContinue(string fieldName, object instance, string alias = "")
    {
        if (!watchItemList.Exists(item => item.watchType == MWatchItem.WatchType.CONTINUE && item.instance == instance))
            Register(watchItemList, MWatchItem.CreateVariable(fieldName, instance, alias));
    }

    /// <summary>Shows a value until another one of that name replaces it.</summary>
    public static void WatchOnce(string watchName, object? watchValue)
    {
        if (watchItemList.Find(item => item.watchType == MWatchItem.WatchType.ONCE && item.variableName == watchName) is { } known)
            known.updateValue(Text(watchValue));
        else Register(watchItemList, MWatchItem.CreateVariable(watchName, Text(watchValue), ""));
    }

    /// <summary>Does nothing; <see cref="WatchInstance"/> shows an object.</summary>
    public static void RegistInstance(object instance, string alias = "") { }

    /// <summary>Offers a method without parameters in the command window.</summary>
    public static void AddCommand(string methodName, object instance) => Register(commandItemList, new(methodName, instance));

    internal static void Register<T>(List<T> registry, T item)
    {
        registry.Add(item);
        VUdozidEditorHelper.isEditorConsoleNeedRepaint = true;
    }

    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>Has no effect: a desktop game's console is the terminal, which is always there.</summary>
    public static bool developerConsoleVisible { get; set; }

    public static void ClearDeveloperConsole()
    {
        if (!Console.IsOutputRedirected) Console.Clear();
    }

    /// <summary>Stops here when a debugger is attached.</summary>
    public static void Break()
    {
        if (Debugger.IsAttached) Debugger.Break();
    }

    /// <inheritdoc cref="Break"/>
    public static void DebugBreak() => Break();

    /// <summary>Draws a line in the world, on top of everything, for one frame or longer.</summary>
    public static void DrawLine(Vector3 start, Vector3 end, Color? color = null, float duration = 0, bool depthTest = true) =>
        DebugLines.Add(start, end, color ?? Color.White, duration);
    public static void DrawRay(Vector3 start, Vector3 direction, Color? color = null, float duration = 0, bool depthTest = true) =>
        DrawLine(start, start + direction, color, duration);
}
