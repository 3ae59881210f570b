namespace VUdozid;

/// <summary>Settings may name it, but it has no protocol and sends nothing.</summary>
public sealed class MLogSocketWriter : MLogWriter
{
    public string ip = "";
    public int port;

    public override void Write(MLogData data) { }
}
