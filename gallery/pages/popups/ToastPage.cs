/*
 * Shows a localized text as a toast message with a duration of 3.
 */
namespace Vorna.Gallery;

public sealed class ToastPage : GamePopupPage
{
    public override string About => "a message that goes by itself";

    protected override void Open() => Popups.OpenToastMsg(Text("All_Common_Desc_EventEnd"), duration: 3);
}
