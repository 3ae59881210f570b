namespace Vorna.Engine;

/// <summary>One playing of a clip or state, for routines to wait for: over when it is through, or when something else plays.</summary>
public readonly struct ClipPlay : IWaitable
{
    private readonly ClipRun? _run;
    private readonly int _play;

    internal ClipPlay(ClipRun run, int play) => (_run, _play) = (run, play);

    public bool IsDone => _run == null || _run.Plays != _play || _run.IsThrough;
}
