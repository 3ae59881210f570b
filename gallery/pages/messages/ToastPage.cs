/*
 * Shows one toast with a duration of 3.
 */
namespace Vorna.Gallery;

public sealed class ToastPage : GamePopupPage
{
    public override string About => "a toast";

    protected override void Open() => PopupManager.OpenToastMsg(Text("All_Common_Desc_EventEnd"), duration: 3);
}
