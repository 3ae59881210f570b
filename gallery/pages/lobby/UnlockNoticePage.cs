/*
 * Opens the unlock notice through a component that carries the name of the icon to show.
 */
namespace Vorna.Gallery;

public sealed class UnlockNoticePage : GamePopupPage
{
    public override string About => "a feature has been unlocked";

    protected override void Open() =>
        DUnlockNoticePopup.Address.OpenWith(new DCollectEventUnlockNoticePopupComponent("Icon_EventList_Default_001"));
}
