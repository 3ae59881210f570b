namespace Vorna.StandIn;

/// <summary>A question that the SDK asks the game through a persistent handler. The reply comes back through an entry.</summary>
sealed class Question<TReply>(LocalSdk sdk, TReply unanswered)
{
    private TaskCompletionSource<TReply>? _reply;

    /// <summary>The address of the game's handler, or 0.</summary>
    public nint Handler { get; set; }

    public async Task<TReply> Ask(Action<Loan> callHandler)
    {
        if (Handler == 0) return unanswered;
        var reply = _reply = new TaskCompletionSource<TReply>();
        sdk.Worker.Notify(callHandler);
        using var timer = new Timer(_ => reply.TrySetResult(unanswered), null, sdk.Options.ReplyTimeout, Timeout.InfiniteTimeSpan);
        return await reply.Task;
    }

    /// <summary>A reply that nobody waits for is dropped.</summary>
    public void Reply(TReply reply) => _reply?.TrySetResult(reply);
}
