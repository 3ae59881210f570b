using Vorna.Engine;

namespace Vorna;

// The game's plain messages and questions.
public sealed partial class DPopupContainer
{
    private Routine _toastTimer;

    public DCommonPopup OpenCommonPopup(string contents, Action? onYes, Action? onNo, DCommonPopup.E_TYPE type,
        string? yesText, string? noText, int priority)
    {
        var popup = (DCommonPopup)OpenPopup("CommonPopup", null, null, null, priority, PopupPath, true)!;
        popup.SetContents(contents);
        popup.SetContents(type, yesText, noText);
        (popup._onYes, popup._onNo) = (onYes, onNo);
        return popup;
    }

    public DCommonTitlePopup OpenCommonTitlePopup(string title, string contents, Action? onYes, Action? onNo,
        DCommonTitlePopup.E_TYPE type, string? yesText, string? noText,
        int priority, string? bottomContents)
    {
        var popup = (DCommonTitlePopup)OpenPopup("CommonTitlePopup", null, null, null, priority, PopupPath, true)!;
        popup.SetPopupInfo(type, title, contents, yesText, noText, bottomContents);
        (popup._onYes, popup._onNo) = (onYes, onNo);
        return popup;
    }

    public DPopupBase OpenPopupDialog(string? contents, Action? onOK, Action? onClose, int priority)
    {
        var popup = (DPopupYesOrNo)OpenPopup("PopupYesOrNo", null, onOK, onClose, priority, PopupPath, true)!;
        popup.SetContents(contents);
        return popup;
    }

    public DPopupBase OpenToastMsg(string? contents, Action? onOK, Action? onClose, float duration, int priority)
    {
        var toast = (DPopupToastMsg)OpenPopup("PopupToastMsg", null, onOK, onClose, priority, PopupPath, true)!;
        toast.SetContents(contents);
        _toastTimer.Stop();
        _toastTimer = StartRoutine(DUIUtil.DelayAction(duration, toast.Close));
        return toast;
    }
}
