using Vorna.Engine;

namespace M;

/// <summary>Waits for the given seconds of real time.</summary>
public sealed class MCoroutineRealtime(float time) : MCoroutine
{
    protected override void StartAdditional()
    {
        double end = Clock.RealTime + time;
        Steps = Until(() => Clock.RealTime >= end);
    }
}
