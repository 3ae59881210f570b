/*
 * Opens the unlock notice with a collect-event component that is given just an icon's name.
 */
namespace Vorna.Gallery;

public sealed class UnlockNoticePage : GamePopupPage
{
    public override string About => "something new can be used";

    protected override void Open() =>
        DUnlockNoticePopup.Address.OpenWith(new DCollectEventUnlockNoticePopupComponent("Icon_EventList_Default_001"));
}
