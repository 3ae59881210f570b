using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>One message on its way to the loggers.</summary>
public sealed class MLogData(object? message, MLogLevel level, LogCategory category, IMortal? context)
{
    public readonly DateTime date = DateUtil.LocalNow;
    public readonly string message = Vorna.Debug.Text(message);
    public readonly MLogLevel level = level;
    public readonly LogCategory category = category;
    /// <summary>What the message is about.</summary>
    public readonly IMortal? context = context;
    public Exception? exception;
}
