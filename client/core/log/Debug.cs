using System.Globalization;
using Vorna.Engine;
using VUdozid;

namespace Vorna;

public enum LogCategory { Default = 2, Debug = 4, InGame = 8 }

/// <summary>
/// The game's log, the same in every build. A message goes to the loggers that the optional built-in resource "Setting" describes,
/// and always to the engine's log.
/// </summary>
public static partial class Debug
{
    public static void Log(object? message) => Log(LogCategory.Default, message);
    public static void Log(LogCategory category, object? message, IDestroyable? context = null) =>
        Write(message, MLogLevel.INFO, category, context, Engine.Log.Message);

    public static void LogWarning(object? message) => LogWarning(LogCategory.Default, message);
    public static void LogWarning(LogCategory category, object? message, IDestroyable? context = null) =>
        Write(message, MLogLevel.WARNING, category, context, Engine.Log.Warning);

    public static void LogError(object? message) => LogError(LogCategory.Default, message);
    public static void LogError(LogCategory category, object? message, IDestroyable? context = null) =>
        Write(message, MLogLevel.ERROR, category, context, Engine.Log.Error);

    public static void LogException(Exception exception, IDestroyable? context = null) =>
        LogException(LogCategory.Default, exception, context);
    public static void LogException(LogCategory category, Exception exception, IDestroyable? context = null) =>
        Write("", MLogLevel.ERROR, category, context, _ => Engine.Log.Exception(exception), exception);

    public static void LogErrorFormat(string format, params object?[] args) =>
        LogError(string.Format(CultureInfo.InvariantCulture, format, args));

    internal static string Text(object? message) => Convert.ToString(message, CultureInfo.InvariantCulture) ?? "";

    private static void Write(object? message, MLogLevel level, LogCategory category, IDestroyable? context, Action<string> toEngine,
        Exception? exception = null)
    {
        Record(message, level, category, context, exception);
        bool wasWriting = _isWriting;
        _isWriting = true;
        try { toEngine(Text(message)); }
        finally { _isWriting = wasWriting; }
    }

    // Agreed names that nothing uses at present.
    public static void Log(object? message, IDestroyable context) => Log(LogCategory.Default, message, context);
    public static void LogWarning(object? message, IDestroyable context) => LogWarning(LogCategory.Default, message, context);
    public static void LogError(object? message, IDestroyable context) => LogError(LogCategory.Default, message, context);
    public static void LogFormat(string format, params object?[] args) => Log(string.Format(CultureInfo.InvariantCulture, format, args));

    public static void LogWarningFormat(string format, params object?[] args) =>
        LogWarning(string.Format(CultureInfo.InvariantCulture, format, args));
}
