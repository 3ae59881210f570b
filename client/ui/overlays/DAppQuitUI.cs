/*
 * Asks whether to quit: OK ends the app at once, while cancel plays a sound and leaves the closing
 * to DTopMostUI. The listeners are added once on creation, but fonts and texts are looked up in
 * every OpenUI, so a language changed in the meantime shows up without recreating the component.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for confirmation before quitting.</summary>
public sealed class DAppQuitUI : Component
{
    [Wired] private Button _okBtn = null!, _closeBtn = null!;
    [Wired] private DTextLabelController _title = null!, _desc = null!, _okText = null!, _cancelText = null!;

    protected override void OnCreated()
    {
        // Ignoring locks keeps both answers available while something else has locked the input.
        _okBtn.OnClickAddListener(OnClickAppQuit, ignoreLocks: true);
        _closeBtn.OnClickAddListener(OnClickCancel, ignoreLocks: true);
    }

    public void OpenUI()
    {
        foreach (var text in new[] { _title, _desc, _okText, _cancelText }) text.RefreshFont();
        _title.text = StringDescriptor.GetString("Lobby_Common_Title_Quit");
        _desc.text = StringDescriptor.GetString("Lobby_Desc_GameQuit");
        _okText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK)!;
        _cancelText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CANCEL)!;
    }

    public void OnClickAppQuit() => App.Quit();

    private static void OnClickCancel()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        DTopMostUI.Instance.CloseAppQuitUI();
    }
}
