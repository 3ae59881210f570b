/*
 * Opens a titled question with an icon, and hands it OpenTwoParts as the callback that leads to
 * the second question.
 */
namespace Vorna.Gallery;

public sealed class TitledQuestionPage : GamePopupPage
{
    public override string About => "a question with a title and an icon, then one in two parts";

    protected override void Open() =>
        PopupManager.OpenCommonTitlePopup(Text("All_Common_Title_Guide"), Text("All_Common_Desc_Download", 38.2),
            OpenTwoParts, type: DCommonTitlePopup.E_TYPE.ICON_CONFIRM).Icon("Icon_Item_Gift");

    /// <summary>
    /// The bottomContents argument supplies the second part, below the main text.
    /// </summary>
    private static void OpenTwoParts() =>
        PopupManager.OpenCommonTitlePopup(Text("All_Common_Title_Guide"), Text("All_Alert_PaidCoin"),
            type: DCommonTitlePopup.E_TYPE.CONFIRM, bottomContents: Text("All_Common_Desc_EventEnd"));
}
