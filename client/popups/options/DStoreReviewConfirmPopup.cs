/*
 * Wires the close button and writes its shared caption once in OnAwake; there is nothing to
 * refresh on opening, and closing sounds like an OK, not a cancel.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Thanks the player for the review.</summary>
public sealed class DStoreReviewConfirmPopup : DPopupBase
{
    public static readonly PopupAddress<DStoreReviewConfirmPopup> Address = new("StoreReview/StoreReviewConfirmPopup");

    [Wired] private Button _closeBtn = null!;
    [Wired] private Label _closeText = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundOK);
        _closeText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
    }
}
