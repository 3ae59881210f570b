using Vorna.Engine;

namespace VUdozid;

/// <summary>Shows the developers' windows in the game.</summary>
public sealed class MLogGUIWriter : MLogWriter
{
    public override void Init()
    {
        Log.Message("[MLogGUIWriter] Application.isPlaying : True");
        MainThread.Post(() => _ = VUdozidMain.instance.viewer);
    }

    /// <summary>Does nothing: the viewer has no list of records.</summary>
    public override void Write(MLogData data) { }
}
