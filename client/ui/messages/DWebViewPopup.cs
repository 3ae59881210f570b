using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a page of the web: in the player's browser, and waits here until it has been read.</summary>
public sealed class DWebViewPopup : DPopupBase
{
    public static readonly PopupAddress<DWebViewPopup> Address = new("WebViewPopup");

    [Wired] private Button _okButton = null!;

    protected override void OnStarted() => _okButton.OnClickAddListener(() => _onOK?.Invoke());

    /// <summary>Of several addresses in quick succession only the last is opened.</summary>
    public void OpenURL(string url)
    {
        StopRoutines();
        StartRoutine(DUIUtil.DelayAction(0.1f, () => Device.OpenLink(url)));
    }

    /// <summary>For good; the next one is made anew.</summary>
    public void ClosePopup()
    {
        PopupManager.ClosePopup(this);
        GameObject.Destroy();
    }
}
