using System.Diagnostics;
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The developers' debug log. Its calls exist only in builds that define PERMIT_DEBUG_LOG; elsewhere even their arguments are not
/// evaluated.
/// </summary>
public static class Logger
{
    public delegate void Output(object? message);
    public delegate void LogAction();

    private const string Symbol = "PERMIT_DEBUG_LOG";
    private const int SliceLength = 4096;

    private static readonly string[] Colors = ["#ff0000", "#d3e2ae", "#45ef56", "#79b2a8", "#fa8072", "#8e1bd8", "#785eef", "#FD0FDD"];

    private static Output? _log, _logWarning, _logError;
    private static bool _writeLogFile, _logViewWindow;

    /// <summary>3: everything, 2: warnings and errors, 1: errors, 0: nothing. It applies to outputs that are switched on later.</summary>
    public static int Level { get; set; } = 3;

    public static bool LogViewWindow
    {
        get => _logViewWindow;
        set
        {
            _logViewWindow = value;
            if (value) Wire(Debug.Log, Debug.LogWarning, Debug.LogError);
        }
    }

    static Logger() => LogViewWindow = true;

    [Conditional(Symbol)] public static void Log(object? message) => _log?.Invoke(message);
    [Conditional(Symbol)] public static void Log(LogAction? action) => action?.Invoke();
    [Conditional(Symbol)]
    public static void Log(Enum_Engineer engineer, object? message) =>
        _log?.Invoke(ConvertColorMessage(engineer, message));
    [Conditional(Symbol)] public static void LogQuenn(object? message) => Log(Enum_Engineer.Quenn, message);
    [Conditional(Symbol)] public static void LogVartu(object? message) => Log(Enum_Engineer.Vartu, message);
    [Conditional(Symbol)] public static void LogPellimar(object? message) => Log(Enum_Engineer.Pellimar, message);
    [Conditional(Symbol)] public static void LogOrsalind(object? message) => Log(Enum_Engineer.Orsalind, message);
    [Conditional(Symbol)] public static void LogNetworkPacket(object? message) => Log(Enum_Engineer.NetworkPacket, message);
    [Conditional(Symbol)] public static void LogPush(object? message) => Log(Enum_Engineer.Push, message);
    [Conditional(Symbol)] public static void LogMeasure(object? message) => Log(Enum_Engineer.Measure, message);
    [Conditional(Symbol)] public static void LogSound(object? message) => Log(Enum_Engineer.Sound, message);
    [Conditional(Symbol)] public static void LogWarning(object? message) => _logWarning?.Invoke(message);
    [Conditional(Symbol)] public static void LogError(Exception ex) => _logError?.Invoke(ex.ToString());
    [Conditional(Symbol)]
    public static void LogError(object message, params object?[] args) =>
        _logError?.Invoke(args.Length == 0 ? message : string.Format(CultureInfo.InvariantCulture, message.ToString() ?? "", args));

    /// <summary>Logs a long text in slices that are short enough for any log viewer.</summary>
    [Conditional(Symbol)]
    public static void LogResponseDump(string message)
    {
        for (int at = 0; at < message.Length; at += SliceLength) Log(message.Substring(at, Math.Min(SliceLength, message.Length - at)));
    }

    public static string GetEnginnerColor(Enum_Engineer engineer) => (uint)engineer < (uint)Colors.Length ? Colors[(int)engineer] : "";

    public static object ConvertColorMessage(Enum_Engineer engineer, object? message) =>
        $"<color={GetEnginnerColor(engineer)}>[{engineer.ToString().ToUpperInvariant()}] {message}</color>";

    // Removes each output first, so that it is never added twice.
    private static void Wire(Output log, Output warning, Output error)
    {
        if (Level is < 0 or > 3)
        {
            Engine.Log.Error("undefined Log level.");
            return;
        }
        if (Level >= 3) _log = _log - log + log;
        if (Level >= 2) _logWarning = _logWarning - warning + warning;
        if (Level >= 1) _logError = _logError - error + error;
    }

    // Agreed names that nothing uses at present.
    public static bool WriteLogFile
    {
        get => _writeLogFile;
        set
        {
            _writeLogFile = value;
            if (value) Wire(WriteLog.Log, WriteLog.LogWarning, WriteLog.LogError);
        }
    }

    public static void DoNothing(object? message) { }
}
