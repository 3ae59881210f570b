using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for a review. Its OK callback runs when the player comes back to the game.</summary>
public sealed class DStoreReviewPopup : DPopupBase
{
    public static readonly PopupAddress<DStoreReviewPopup> Address = new("StoreReview/StoreReviewPopup");

    // If the browser hasn't taken the focus after this long, the popup stops waiting for the player to return.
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

    // A desktop game isn't paused by the browser, so this watches the focus instead.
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
