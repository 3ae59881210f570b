/*
 * Opens the notice popup and fills it with a single made-up notice.
 */
namespace Vorna.Gallery;

public sealed class NoticePage : GamePopupPage
{
    public override string About => "a notice of the server, as the lobby shows it in the morning";

    protected override void Open() => DEventNoticePopup.Address.Open()!.SetNotice(MadeUp.Notice("paint", 1), true);
}
