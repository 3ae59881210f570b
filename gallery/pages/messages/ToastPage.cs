namespace Vorna.Gallery;

public sealed class ToastPage : GamePopupPage
{
    public override string About => "a toast";

    protected override void Open() => Popups.OpenToastMsg(Text("All_Common_Desc_EventEnd"), duration: 3);
}
