using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for a review. Its OK callback runs when the player comes back to the game.</summary>
public sealed class DStoreReviewPopup : DPopupBase
{
    public static readonly PopupAddress<DStoreReviewPopup> Address = new("StoreReview/StoreReviewPopup");

    // A browser that opens behind the game, or not at all, gives no return to wait for.
    private const float SecondsToLeave = 3;

    [Wired] private Button _negativeBtn = null!, _positiveBtn = null!;
    private bool _waitComebackApp = true;

    protected override void OnAwake()
    {
        _negativeBtn.OnClickAddListener(OnClickNegativeButton);
        _positiveBtn.OnClickAddListener(OnClickPositiveButton);
    }

    public void OnClickNegativeButton() => CloseWithSoundCancel();

    public void OnClickPositiveButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestDoStoreReiview(_ =>
        {
            if (IsDestroyed || IsClosed) return;
            _waitComebackApp = true;
            if (DApplicationVorna.At<DStoreReviewController>().OpenAndroidUrl()) StartRoutine(AwaitComeback());
            else OnComeback();
        });
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused) OnComeback();
    }

    // On a desktop the browser takes the keys, and the game runs on beside it.
    private IEnumerator<Wait> AwaitComeback()
    {
        SetInteractable(false);
        for (double end = Clock.Time + SecondsToLeave; Input.HasFocus && Clock.Time < end;) yield return Wait.Frame;
        while (!Input.HasFocus) yield return Wait.Frame;
        OnComeback();
    }

    private void OnComeback()
    {
        if (!_waitComebackApp || IsClosed || !IsActive) return;
        _waitComebackApp = false;
        _onOK?.Invoke();
        _onClose = null;
        Close();
    }
}
