namespace Vorna;

public sealed partial class DPopupManager
{
    /// <summary>A message, or a question with CONFIRM. Null button texts use the defaults.</summary>
    public DCommonPopup OpenCommonPopup(string contents, Action? onYes = null, Action? onNo = null,
        DCommonPopup.E_TYPE type = DCommonPopup.E_TYPE.NOTICE,
        string? yesText = null, string? noText = null, int priority = 10) =>
            _container.OpenCommonPopup(contents, onYes, onNo, type, yesText, noText, priority);

    /// <summary>A message or question with a title, and an optional second part in <paramref name="bottomContents"/>.</summary>
    public DCommonTitlePopup OpenCommonTitlePopup(string title, string contents, Action? onYes = null, Action? onNo = null,
        DCommonTitlePopup.E_TYPE type = DCommonTitlePopup.E_TYPE.NOTICE, string? yesText = null,
        string? noText = null, int priority = 10, string? bottomContents = null) =>
        _container.OpenCommonTitlePopup(title, contents, onYes, onNo, type, yesText, noText, priority, bottomContents);

    /// <summary>A short question; <paramref name="onClose"/> follows after either answer.</summary>
    public DPopupBase OpenPopupDialog(string? contents, Action? onOK = null, Action? onClose = null, int priority = 10) =>
        _container.OpenPopupDialog(contents, onOK, onClose, priority);

    /// <summary>A message that closes by itself after the duration, in seconds.</summary>
    public DPopupBase OpenToastMsg(string? contents, Action? onOK = null, Action? onClose = null,
        float duration = 1.5f, int priority = 10) =>
        _container.OpenToastMsg(contents, onOK, onClose, duration, priority);
}
