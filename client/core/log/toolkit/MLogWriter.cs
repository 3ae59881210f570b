using Vorna.Engine;

namespace VUdozid;

/// <summary>Where a logger's messages go.</summary>
public abstract class MLogWriter
{
    public virtual void Init() { }
    public virtual void SetDefault() { }
    public abstract void Write(MLogData data);
}

/// <summary>To the engine's log, marked as its own.</summary>
public sealed class MLogConsoleWriter : MLogWriter
{
    public override void Write(MLogData data)
    {
        string line = "[VUdozid] " + data.message;
        switch (data.level)
        {
            case MLogLevel.INFO: Log.Message(line); break;
            case MLogLevel.WARNING: Log.Warning(line); break;
            case MLogLevel.ERROR: Log.Error(line); break;
        }
    }
}
