using Vorna.Engine;

namespace VUdozid;

/// <summary>Writes to the engine's log, with a marker that identifies its own lines.</summary>
public sealed class MLogConsoleWriter : MLogWriter
{
    public const string Mark = "[VUdozid] ";

    public override void Write(MLogData data)
    {
        string line = Mark + data.Text;
        switch (data.level)
        {
            case MLogLevel.INFO: Log.Message(line); break;
            case MLogLevel.WARNING: Log.Warning(line); break;
            case MLogLevel.ERROR: Log.Error(line); break;
        }
    }
}
