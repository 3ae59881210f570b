using Vorna.Engine;

namespace M;

/// <summary>Waits so many seconds of real time from its start.</summary>
public sealed class MCoroutineRealtime(float time) : MCoroutine
{
    protected override void StartAdditional()
    {
        double end = Clock.RealTime + time;
        Steps = Until(() => Clock.RealTime >= end);
    }
}
