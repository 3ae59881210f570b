/*
 * Shows a service message in a panel that is reused for each notice. OpenUI fills in the texts,
 * stores the two callbacks and chooses the buttons; either button then goes through CloseAndRun,
 * which hides the panel through DTopMostUI and runs the matching callback.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A message from the publisher's services, with one or two buttons.</summary>
public sealed class DSystemErrorNoticeUI : Component
{
    public enum E_TYPE { NONE = -1, NOTICE, CONFIRM, COUNT }

    [Wired] private Button _okBtn = null!, _closeBtn = null!;
    [Wired] private DTextLabelController _title = null!, _desc = null!, _okText = null!, _cancelText = null!;
    private Action? _okAction, _cancelAction;

    protected override void OnCreated()
    {
        _okBtn.OnClickAddListener(OnClickOK, ignoreLocks: true);
        _closeBtn.OnClickAddListener(OnClickCancel, ignoreLocks: true);
    }

    public void OpenUI(string title, string contents, Action? okAction, Action? cancelAction, E_TYPE type, string okText, string cancelText)
    {
        foreach (var text in new[] { _title, _desc, _okText, _cancelText }) text.RefreshFont();
        (_title.text, _desc.text, _okText.text, _cancelText.text) = (title, contents, okText, cancelText);
        (_okAction, _cancelAction) = (okAction, cancelAction);
        // NOTICE hides the close button and CONFIRM shows it. Any other type leaves it as the
        // previous opening set it.
        if (type is E_TYPE.NOTICE or E_TYPE.CONFIRM) _closeBtn.GameObject.SetActive(type == E_TYPE.CONFIRM);
    }

    public void OnClickOK() => CloseAndRun(_okAction, DCommonSoundType.OK);
    public void OnClickCancel() => CloseAndRun(_cancelAction, DCommonSoundType.Cancel);

    // Closes first, because the action may fail immediately and open another notice.
    private static void CloseAndRun(Action? action, DCommonSoundType sound)
    {
        // The action arrives as an argument, so a notice opened meanwhile can replace the fields
        // without changing what runs here.
        DSoundPlayer.PlayUICommonSound(sound);
        DTopMostUI.Instance.CloseSystemErrorNoticeUI();
        action?.Invoke();
    }
}
