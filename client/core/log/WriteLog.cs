using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>A log file beside the game's data, opened at the first line and named after the hour of that line.</summary>
public static class WriteLog
{
    private static readonly Lock Gate = new();
    private static int _level = 3;
    private static StreamWriter? _sw;
    private static string _strLog = "log : ", _strWarning = "warning : ", _strError = "error : ";

    /// <summary>3: lines begin with their kind; 0: they don't.</summary>
    public static int Level
    {
        get => _level;
        set
        {
            _level = value;
            if (value == 3) (_strLog, _strWarning, _strError) = ("log : ", "warning : ", "error : ");
            else if (value == 0) _strLog = _strWarning = _strError = "";
        }
    }

    public static bool PrintTime { get; set; } = true;

    public static string GetPrintTime() => PrintTime ? DateUtil.LocalNow.ToString("HH':'mm':'ss' : '", CultureInfo.InvariantCulture) : "";
    public static string GetFileName() => $"Wendrel_{DateUtil.LocalNow.ToString("yyyyMMddHH", CultureInfo.InvariantCulture)}.log";
    public static string pathForDocumentsFile(string filename) => Path.Combine(Storage.DataFolder, filename);

    public static void Start()
    {
        lock (Gate)
        {
            (Level, PrintTime) = (3, true);
            _sw ??= new StreamWriter(pathForDocumentsFile(GetFileName()), append: true) { AutoFlush = true };
        }
    }

    public static void writeStringToFile(object? str)
    {
        lock (Gate)
        {
            if (_sw == null) Start();
            _sw!.WriteLine(str);
        }
    }

    public static void Log(object? arg) => Line(() => _strLog, arg);
    public static void LogWarning(object? arg) => Line(() => _strWarning, arg);
    public static void LogError(object? arg) => Line(() => _strError, arg);

    // The prefix is read after the file is opened, because opening it sets the prefixes.
    private static void Line(Func<string> kind, object? arg)
    {
        lock (Gate)
        {
            if (_sw == null) Start();
            writeStringToFile(GetPrintTime() + kind() + arg);
        }
    }

    // Agreed names that nothing uses at present.
    /// <summary>Closes the file; the next line opens a new one.</summary>
    public static void OnDestroy()
    {
        lock (Gate)
        {
            _sw?.Dispose();
            _sw = null;
        }
    }
}
