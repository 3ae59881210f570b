using R3;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

/// <summary>
/// The one door to the game server for screens and game code: an operation for each thing that can be asked.
/// An error goes to the caller's error callback or, without one, to the standard error popup, whose successful retry
/// ends in the caller's success callback as if nothing had happened.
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
        if (response.requestMessage is not { } message)
            return;
        NetworkClient.ReqRetryRequest(message).Subscribe(answer => CheckResponse(answer, success => onSuccess?.Invoke(success), onError));
    }

    // The lock is held until the request has ended, whether or not anybody got an answer.
    private void Ask(Observable<DResponse> answers, Action<DResponse> onResponse, Action<DResponse>? onError = null,
        LOCK_TYPE lockType = LOCK_TYPE.NONE)
    {
        var locks = lockType == LOCK_TYPE.NONE ? null : DApplicationVorna.At<DUIEventLockSystem>();
        locks?.SetLock(lockType);
        answers.Subscribe(answer => CheckResponse(answer, onResponse, onError), _ => locks?.ReleaseLock(lockType));
    }
}
