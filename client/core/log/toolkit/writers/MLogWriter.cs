using M;

namespace VUdozid;

/// <summary>The destination of a logger's messages. They arrive one at a time, on the thread that logs.</summary>
public abstract class MLogWriter
{
    public virtual void Init() { }
    public virtual void SetDefault() { }
    public abstract void Write(MLogData data);

    protected static string Resolve(string path, string time) =>
        path.Replace("$PROJECT_NAME", MUtilRuntime.GetProjectName()).Replace("$TIME", time);
}
