using System.Collections.Concurrent;

namespace Vorna.Engine;

public enum LogKind { Error, Assert, Warning, Message, Exception }

public readonly record struct LogEntry(LogKind Kind, string Text, string Stack);

/// <summary>The engine's log. It writes to the console and raises events for listeners.</summary>
public static class Log
{
    /// <summary>Raised at once, on the thread that logs.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>Raised in the frame loop, on the main thread.</summary>
    public static event Action<LogEntry>? WrittenOnMain;

    /// <summary>The prefix of the warnings that <see cref="Missing"/> writes.</summary>
    public const string MissingMark = "Missing ";

    private static readonly ConcurrentDictionary<(int Run, string What), bool> Missed = [];
    [ThreadStatic] private static bool _isNotifying;

    /// <summary>Warns, once per run, that content requested by name doesn't exist.</summary>
    public static void Missing(string what)
    {
        if (Missed.TryAdd((Loop.Run, what), true)) Warning(MissingMark + what);
    }

    public static void Message(string text) => Write(LogKind.Message, text, "");
    public static void Warning(string text) => Write(LogKind.Warning, text, "");
    public static void Error(string text) => Write(LogKind.Error, text, Environment.StackTrace);
    public static void Exception(Exception error) =>
        Write(LogKind.Exception, error.GetType().Name + ": " + error.Message, error.ToString());

    public static void Write(LogKind kind, string text, string stack)
    {
        bool bad = kind is LogKind.Error or LogKind.Exception or LogKind.Assert;
        (bad ? Console.Error : Console.Out)
            .WriteLine(kind == LogKind.Message ? text : $"{kind}: {(kind == LogKind.Exception ? stack : text)}");
        if (_isNotifying) return;   // prevents endless recursion when a listener logs
        var entry = new LogEntry(kind, text, stack);
        Notify(Written, entry);
        if (WrittenOnMain != null) MainThread.Post(() => Notify(WrittenOnMain, entry));
    }

    private static void Notify(Action<LogEntry>? listeners, LogEntry entry)
    {
        _isNotifying = true;
        try { listeners?.Invoke(entry); }
        catch (Exception error) { Console.Error.WriteLine(error); }
        finally { _isNotifying = false; }
    }
}
