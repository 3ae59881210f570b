using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Forwards the engine's own errors and warnings to the loggers.</summary>
public static class MLogCallbackManager
{
    public static void VUdozidLogCallbackHandler(LogEntry entry)
    {
        if (Debug.IsWriting || entry.Text.StartsWith(MLogConsoleWriter.Mark, StringComparison.Ordinal))
            return;
        var data = new MRuntimeLogData(entry.Text, entry.Stack, entry.Kind);
        if (data.message == "") return;
        Debug.Record(data, entry.Kind == LogKind.Warning ? MLogLevel.WARNING : MLogLevel.ERROR, LogCategory.Default);
    }
}
