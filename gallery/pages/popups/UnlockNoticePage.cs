namespace Vorna.Gallery;

public sealed class UnlockNoticePage : GamePopupPage
{
    public override string About => "something new can be used";

    protected override void Open() =>
        Popups.OpenPopupWithComponent("UnlockNoticePopup", new DCollectEventUnlockNoticePopupComponent("Icon_EventList_Default_001"));
}
