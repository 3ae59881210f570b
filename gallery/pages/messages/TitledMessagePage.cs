/*
 * Opens the common titled popup with its default type, giving only a title and a text.
 */
namespace Vorna.Gallery;

public sealed class TitledMessagePage : GamePopupPage
{
    public override string About => "a message with a title";

    protected override void Open() => PopupManager.OpenCommonTitlePopup(Text("All_Common_Title_Alert"), Text("All_Common_Words_Unlink"));
}
