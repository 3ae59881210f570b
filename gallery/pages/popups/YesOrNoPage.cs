/*
 * Opens a dialog popup with the localized question about quitting.
 */
namespace Vorna.Gallery;

public sealed class YesOrNoPage : GamePopupPage
{
    public override string About => "a short question";

    protected override void Open() => Popups.OpenPopupDialog(Text("Lobby_Desc_GameQuit"));
}
