using R3;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

/// <summary>
/// The API through which screens and game code talk to the game server, with one method per request. Errors go to the caller's error
/// callback, or else to the standard error popup, where a successful retry calls the original success callback. An empty response
/// counts as a connection failure, so every request ends in success or error.
/// </summary>
public sealed partial class DNetworkHandler : DSingleton<DNetworkHandler>
{
    /// <summary>Receives the errors that no caller handles. The popup manager shows them.</summary>
    public Action<DResponse>? OnUnhandledError { get; set; }

    /// <summary>Calls the success or error handler, and returns whether the response was a success.</summary>
    public bool CheckResponse(DResponse response, Action<DResponse> onResponse, Action<DResponse>? onError = null,
        Action? postProcess = null)
    {
        try
        {
            if (!response.HasError)
                onResponse(response);
            else if (onError != null)
                onError(response);
            else
                OnUnhandledError?.Invoke(response);
            return !response.HasError;
        }
        finally
        {
            postProcess?.Invoke();
        }
    }

    /// <summary>Resends the response's request. The new response goes to its first callbacks, unless others are given.</summary>
    public void RetryRequest(DResponse response, Action<DResponse>? onSuccess, Action<DResponse>? onError)
    {
        var request = response.pendingRequest ?? new PendingRequest(_ => { }, null);
        request.AwaitsRetry = false;
        if (response.requestMessage is not { } message) return;
        var answers = NetworkClient.ReqRetryRequest(message);
        Follow(request, answers, onSuccess ?? request.OnSuccess, onError ?? request.OnError, release: null);
    }

    // The lock is held only for the first attempt, so that the retry popup can be used.
    private PendingRequest Ask(Observable<DResponse> answers, Action<DResponse> onResponse, Action<DResponse>? onError = null,
        LOCK_TYPE lockType = LOCK_TYPE.NONE)
    {
        var locks = lockType == LOCK_TYPE.NONE ? null : DApplicationVorna.At<DUIEventLockSystem>();
        locks?.SetLock(lockType);
        var request = new PendingRequest(onResponse, onError);
        Follow(request, answers, onResponse, onError, () => locks?.ReleaseLock(lockType));
        return request;
    }

    private void Follow(PendingRequest request, Observable<DResponse> answers, Action<DResponse> onResponse, Action<DResponse>? onError,
        Action? release)
    {
        var noAnswer = DResponse.Failure("The server has given no answer.");
        noAnswer.requestMessage = (answers as AnswerStream)?.Request;
        answers.DefaultIfEmpty(noAnswer).Subscribe(answer =>
        {
            answer!.pendingRequest = request;
            CheckResponse(answer, onResponse, onError, () =>
            {
                release?.Invoke();
                if (!request.AwaitsRetry)
                    request.End();
            });
        });
    }
}
