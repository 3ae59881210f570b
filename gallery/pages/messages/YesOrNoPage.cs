/*
 * Opens the popup dialog with nothing but its text.
 */
namespace Vorna.Gallery;

public sealed class YesOrNoPage : GamePopupPage
{
    public override string About => "a short question";

    protected override void Open() => PopupManager.OpenPopupDialog(Text("All_Option_Desc_TutorialStart"));
}
