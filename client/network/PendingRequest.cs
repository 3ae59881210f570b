namespace Vorna;

/// <summary>A request of <see cref="DNetworkHandler"/>, through all its retries.</summary>
public sealed class PendingRequest
{
    private Action? _onEnded;
    private bool _hasEnded;

    /// <summary>It has failed, and the retry popup offers to send it again.</summary>
    internal bool AwaitsRetry { get; set; }

    /// <summary>
    /// Runs once, when nothing more will come: after the success callback, or after an error that is not offered for a retry.
    /// The place to undo what was switched off for the wait. It doesn't run when the game starts anew instead.
    /// </summary>
    public void OnEnded(Action action)
    {
        if (_hasEnded)
            action();
        else
            _onEnded += action;
    }

    internal void End()
    {
        var onEnded = _onEnded;
        (_hasEnded, _onEnded) = (true, null);
        onEnded?.Invoke();
    }
}
