/*
 * Offers the overlays of DTopMostUI, each by a button and by a word that opens it at once. The
 * words are checked one by one, so several can open several overlays in the same call.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class OverEverythingPage : Page
{
    public override string About => "the three overlays that lie above everything";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Kit.Frame(ground, "Over all");
        Kit.Button(ground, "main", "New day", Kit.At(128, 160, 384, 112), DTopMostUI.Instance.OpenDailyResetUI);
        Kit.Button(ground, "main", "Leave", Kit.At(128, 280, 384, 112), DTopMostUI.Instance.OpenAppQuitUI);
        Kit.Button(ground, "main", "Error", Kit.At(128, 400, 384, 112), OpenError);
        if (GamePopupPage.Words.Contains("day")) DTopMostUI.Instance.OpenDailyResetUI();
        if (GamePopupPage.Words.Contains("leave")) DTopMostUI.Instance.OpenAppQuitUI();
        if (GamePopupPage.Words.Contains("error")) OpenError();
    }

    /// <summary>
    /// The button and the word "error" share this method. The two nulls leave out the arguments
    /// between the message and the type, and the retry text comes before the quit text.
    /// </summary>
    private static void OpenError()
    {
        var texts = StringDescriptor;
        DTopMostUI.Instance.OpenSystemErrorNoticeUI(texts.GetString("All_Common_Title_Alert"),
            texts.GetString("All_Common_Desc_NetworkError"), null, null,
            DSystemErrorNoticeUI.E_TYPE.CONFIRM, texts.GetString("All_Button_Retry"), texts.GetString("All_Common_Button_Quit"));
    }
}
