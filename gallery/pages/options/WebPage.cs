/*
 * Opens the web view popup without handing it any page to load.
 */
namespace Vorna.Gallery;

public sealed class WebPage : GamePopupPage
{
    public override string About => "waits while the player reads a page of the web";

    protected override void Open() => DWebViewPopup.Address.Open();
}
