using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>The game's log in every build. Everything ends in the engine's log.</summary>
public static class Debug
{
    public static void Log(object? message) => Engine.Log.Message(Text(message));
    public static void LogWarning(object? message) => Engine.Log.Warning(Text(message));
    public static void LogError(object? message) => Engine.Log.Error(Text(message));
    public static void LogException(Exception exception) => Engine.Log.Exception(exception);
    public static void LogFormat(string format, params object?[] args) => Log(string.Format(CultureInfo.InvariantCulture, format, args));
    public static void LogWarningFormat(string format, params object?[] args) => LogWarning(string.Format(CultureInfo.InvariantCulture, format, args));
    public static void LogErrorFormat(string format, params object?[] args) => LogError(string.Format(CultureInfo.InvariantCulture, format, args));

    private static string Text(object? message) => Convert.ToString(message, CultureInfo.InvariantCulture) ?? "";
}
