/*
 * Opens a plain message whose callback opens a second popup of the confirm type, so the two come
 * in sequence.
 */
namespace Vorna.Gallery;

public sealed class MessagePage : GamePopupPage
{
    public override string About => "the plain message, then a question";

    protected override void Open() => PopupManager.OpenCommonPopup(Text("All_Common_Desc_EventStart"), () =>
        PopupManager.OpenCommonPopup(Text("All_Common_Error_Money_Lack_Msg", Text("Item_Name_Coin")),
            type: DCommonPopup.E_TYPE.CONFIRM));
}
