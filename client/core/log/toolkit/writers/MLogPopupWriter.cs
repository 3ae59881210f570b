using Vorna.Engine;

namespace VUdozid;

/// <summary>Shows errors over the game.</summary>
public sealed class MLogPopupWriter : MLogWriter
{
    // An error in every frame would otherwise pile up windows faster than anybody closes them.
    private const int MaxPopups = 8;

    public override void Write(MLogData data)
    {
        if (data.level != MLogLevel.ERROR) return;
        MainThread.Post(() =>
        {
            if (Find.All<MLogPopup>().Count < MaxPopups) MLogPopup.Show(data);
        });
    }
}
