/*
 * Opens the ready-made message popups and fills them in after they have opened. The two common
 * popups take their yes and no callbacks through fields, while the dialog and the toast hand
 * theirs to the opening call. The toast also closes itself after a delay.
 */
using Vorna.Engine;

namespace Vorna;

// The game's plain messages and questions.
public sealed partial class DPopupContainer
{
    private Routine _toastTimer;

    /// <summary>
    /// The callbacks are assigned on every call, even when null, because a cached popup would
    /// otherwise keep those of its previous use.
    /// </summary>
    public DCommonPopup OpenCommonPopup(string contents, Action? onYes, Action? onNo, DCommonPopup.E_TYPE type,
        string? yesText, string? noText, int priority)
    {
        var popup = DCommonPopup.Address.Open(priority: priority)!;
        popup.SetContents(contents);
        popup.SetContents(type, yesText, noText);
        (popup._onYes, popup._onNo) = (onYes, onNo);
        return popup;
    }

    public DCommonTitlePopup OpenCommonTitlePopup(string title, string contents, Action? onYes, Action? onNo,
        DCommonTitlePopup.E_TYPE type, string? yesText, string? noText,
        int priority, string? bottomContents)
    {
        var popup = DCommonTitlePopup.Address.Open(priority: priority)!;
        popup.SetPopupInfo(type, title, contents, yesText, noText, bottomContents);
        (popup._onYes, popup._onNo) = (onYes, onNo);
        return popup;
    }

    public DPopupBase OpenPopupDialog(string? contents, Action? onOK, Action? onClose, int priority)
    {
        var popup = DPopupYesOrNo.Address.Open(null, onOK, onClose, priority)!;
        popup.SetContents(contents);
        return popup;
    }

    public DPopupBase OpenToastMsg(string? contents, Action? onOK, Action? onClose, float duration, int priority)
    {
        var toast = DPopupToastMsg.Address.Open(null, onOK, onClose, priority)!;
        toast.SetContents(contents);
        DSoundPlayer.PlaySound("SFX_UI_Toast");
        // The toast popup is reused, so an old timer would close the new message early: after a
        // 2-second toast, one opened at 1.5 seconds would vanish after 0.5.
        _toastTimer.Stop();
        _toastTimer = StartRoutine(DUIUtil.DelayAction(duration, toast.Close));
        return toast;
    }
}
