namespace Vorna;

/// <summary>A request of <see cref="DNetworkHandler"/>, through all its retries.</summary>
public sealed class PendingRequest(Action<DResponse> onSuccess, Action<DResponse>? onError)
{
    private Action? _onEnded;
    private bool _hasEnded;

    internal Action<DResponse> OnSuccess => onSuccess;
    internal Action<DResponse>? OnError => onError;

    /// <summary>The request has failed, and the retry popup is offering to resend it.</summary>
    internal bool AwaitsRetry { get; set; }

    /// <summary>
    /// Runs once when the request is over: after the success callback, or after an error that can't be retried. Use it to re-enable
    /// what was disabled for the wait. It doesn't run if the game restarts instead.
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
