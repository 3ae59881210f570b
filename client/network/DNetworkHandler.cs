using R3;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

/// <summary>
/// The one door to the game server for screens and game code: an operation for each thing that can be asked.
/// An error goes to the caller's error callback or, without one, to the standard error popup, whose successful retry
/// ends in the caller's success callback as if nothing had happened. A server that has nothing to say counts as
/// one that can't be reached, so every request ends in one of the two ways.
/// </summary>
public sealed partial class DNetworkHandler : DSingleton<DNetworkHandler>
{
    private static DNetworkClient NetworkClient => DNetworkClient.Instance;
    private static DPopupManager PopupManager => DPopupManager.Instance;
    private static DUserData UserData => DDataManager.Instance.UserData;
    private static DInGameData InGameData => DDataManager.Instance.InGameData;

    /// <summary>Calls whom the answer concerns. True for a good answer.</summary>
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
                PopupManager.OpenErrorPopup(response, onResponse, null);
            return !response.HasError;
        }
        finally
        {
            postProcess?.Invoke();
        }
    }

    /// <summary>
    /// Sends the answer's request again and deals with the new answer as with the first. Another error opens the popup again, as often as
    /// the player likes.
    /// </summary>
    public void RetryRequest(DResponse response, Action<DResponse>? onSuccess, Action<DResponse>? onError)
    {
        var request = response.pendingRequest ?? new PendingRequest();
        request.AwaitsRetry = false;
        if (response.requestMessage is { } message)
            Follow(request, NetworkClient.ReqRetryRequest(message), answer => onSuccess?.Invoke(answer), onError, release: null);
    }

    // The lock is held for the first attempt only: it must be gone while the player thinks about a retry.
    private PendingRequest Ask(Observable<DResponse> answers, Action<DResponse> onResponse, Action<DResponse>? onError = null,
        LOCK_TYPE lockType = LOCK_TYPE.NONE)
    {
        var locks = lockType == LOCK_TYPE.NONE ? null : DApplicationVorna.At<DUIEventLockSystem>();
        locks?.SetLock(lockType);
        var request = new PendingRequest();
        Follow(request, answers, onResponse, onError, () => locks?.ReleaseLock(lockType));
        return request;
    }

    private void Follow(PendingRequest request, Observable<DResponse> answers, Action<DResponse> onResponse, Action<DResponse>? onError,
        Action? release)
    {
        var silence = DResponse.Failure("The server has given no answer.");
        silence.requestMessage = (answers as AnswerStream)?.Request;
        answers.DefaultIfEmpty(silence).Subscribe(answer =>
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
