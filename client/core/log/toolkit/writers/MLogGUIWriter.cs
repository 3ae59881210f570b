using Vorna.Engine;

namespace VUdozid;

/// <summary>Brings the developers' windows into the game. They show no records.</summary>
public sealed class MLogGUIWriter : MLogWriter
{
    public override void Init()
    {
        Log.Message("[MLogGUIWriter] Application.isPlaying : True");
        MainThread.Post(() => _ = VUdozidMain.instance.viewer);
    }

    public override void Write(MLogData data) { }
}
