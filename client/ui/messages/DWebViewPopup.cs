using Vorna.Engine;

namespace Vorna;

/// <summary>Opens a web page in the player's browser, and stays open until the player confirms.</summary>
public sealed class DWebViewPopup : DPopupBase
{
    public static readonly PopupAddress<DWebViewPopup> Address = new("WebViewPopup");

    [Wired] private Button _okButton = null!;

    protected override void OnStarted() => _okButton.OnClickAddListener(() => _onOK?.Invoke());

    // Agreed names that nothing uses at present.
    /// <summary>Of several addresses in quick succession only the last is opened.</summary>
    public void OpenURL(string url)
    {
        StopRoutines();
        StartRoutine(DUIUtil.DelayAction(0.1f, () => Device.OpenLink(url)));
    }

    /// <summary>Destroys the popup; the next opening creates a new one.</summary>
    public void ClosePopup()
    {
        PopupManager.ClosePopup(this);
        GameObject.Destroy();
    }

    public void OnCallBackJS(string msg) { }
    public void OnCallBackError(string msg) { }
    public void OnCallBackLoaded(string msg) { }
}
