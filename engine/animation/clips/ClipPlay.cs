namespace Vorna.Engine;

/// <summary>A waitable handle on one playback of a clip or state. It is done when the clip has ended or another one has started.</summary>
public readonly struct ClipPlay : IWaitable
{
    private readonly ClipRun? _run;
    private readonly int _play;

    internal ClipPlay(ClipRun run, int play) => (_run, _play) = (run, play);

    public bool IsDone => _run == null || _run.Plays != _play || _run.HasReachedEnd;
}
