using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Forwards the engine's own errors and warnings to the loggers.</summary>
public static class MLogCallbackManager
{
    public static void VUdozidLogCallbackHandler(string condition, string stackTrace, LogKind type)
    {
        if (Debug.IsWriting || condition.StartsWith(MLogConsoleWriter.Mark, StringComparison.Ordinal))
            return;
        var data = new MRuntimeLogData(condition, stackTrace, type);
        if (data.message == "") return;
        Debug.Record(data, type == LogKind.Warning ? MLogLevel.WARNING : MLogLevel.ERROR, LogCategory.Default);
    }
}
