/*
 * Checks what the player sees and can do after an error: the wording of the popup, the retry and
 * the nickname dialog. The server answers with the code in _errCode, so a test sets it, sends a
 * request, advances the loop until the popup is there, then changes the code and presses a button.
 * Recorded collects the callbacks, which shows that none is lost or called twice.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

public sealed class ErrorTests : ScriptedTest
{
    /// <summary>
    /// Read anew for each answer, so a change applies to the next request that the server handles.
    /// </summary>
    private int _errCode;

    public ErrorTests()
    {
        LocalTables.Apply();
        OptionData.LanguageType = EDLanguageType.EN;
        NetworkClient.Initialize(Server.Address);
        Server.Respond = request => (200, ScriptedServer.Body(_errCode, ScriptedServer.EmptyAnswerTo(request)));
    }

    /// <summary>
    /// Builds a refused answer without the server, for popups that are opened directly.
    /// </summary>
    private static DResponse Refusal(int code, string text = "") => new() { header = new() { errCode = code, errMessage = text } };

    /// <summary>
    /// The expected text joins the popup's labels with bars and puts a label's arguments in
    /// parentheses. For 20018 the server's text may name the reward that did not fit: idValue 1
    /// gives the coin's name. An unknown id or a text that is not JSON falls back to the number of
    /// the error.
    /// </summary>
    [Theory]
    [InlineData(20020, "", "All_Common_Error_Money_Lack_Msg(Item_Name_Heart) | All_Button_Cancel | All_Popup_Ok")]
    [InlineData(20012, "", "All_MailBox_Error_Mail_Item_Full(Item_Name_Ruby) | All_Common_Button_Close")]
    [InlineData(20018, """{"rewardType":0,"idValue":1,"rewardAmount":5}""",
        "All_MailBox_Error_Mail_Item_Full(Item_Name_Coin) | All_Common_Button_Close")]
    [InlineData(20018, """{"rewardType":0,"idValue":-7}""", "All_MailBox_Error_Mail_Item_Full(20018) | All_Common_Button_Close")]
    [InlineData(20018, "the box is full", "All_MailBox_Error_Mail_Item_Full(20018) | All_Common_Button_Close")]
    [InlineData(20054, "", "All_Common_Title_Alert | All_Alert_PaidCoin | All_Popup_Ok")]
    [InlineData(60006, "", "All_Common_Title_Alert | All_Common_Desc_EventEnd | All_Popup_Ok")]
    [InlineData((int)VORNA_ENUM_ErrCode.ERR_UNAUTHORIZED_USER, "",
        "All_Common_Title_Alert | All_Alert_OtherDevice | All_Button_Redo")]
    [InlineData(-1, "", "All_Common_Title_Alert | All_Alert_ConnectError | All_Button_Redo | All_Button_Retry")]
    public void Each_error_says_what_can_be_done(int code, string text, string shown)
    {
        PopupManager.OpenErrorPopup(Refusal(code, text));
        Assert.Equal(Words(shown), Read(Assert.Single(PopupManager.ActivePopupList)));
    }

    [Fact]
    public void A_second_try_goes_on_where_the_first_failed_although_the_screen_is_locked()
    {
        // The lock is never released here, so the press on the retry popup must work in spite of
        // it.
        DApplicationVorna.At<DUIEventLockSystem>().SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        _errCode = 40001;
        NetworkHandler.RequestEnterMailInfo(_ => Recorded.Add("mails"));
        Loop.Advance(45);
        _errCode = 0;
        Press(PopupManager.GetActivePopup("RetryPopup")!, "Yes");
        // The press does not send at once: the count is still 1, and the second request follows
        // after a pause within the next 90 steps.
        Assert.Single(Server.Requests);
        Loop.Advance(90);
        Assert.Equal(2, Server.Requests.Count);
        Assert.Equal(["mails"], Recorded);
        Assert.Empty(PopupManager.ActivePopupList);
    }

    private static void TryAgain() => Press(PopupManager.GetActivePopup("RetryPopup")!, "Yes");

    [Fact]
    public void No_retry_is_lost_to_another_error_a_notice_or_a_request_in_the_pause()
    {
        _ = (PopupManager, DLoadingIndicator.Instance);
        _errCode = 40001;
        NetworkHandler.RequestEnterMailInfo(_ => Recorded.Add("mails"));
        NetworkHandler.RequestMoneyInfo(_ => Recorded.Add("money"));
        Loop.Advance(45);
        var notice = PopupManager.OpenCommonTitlePopup("Notice", "comes between", () => Recorded.Add("read"));
        PopupManager.OpenPopup("LanguagePopup");   // hides the notice
        // This request fails while the retry popup is already open, and it has to join the two
        // that are waiting.
        NetworkHandler.RequestEnterEventLobby(_ => Recorded.Add("events"));
        Loop.Advance(45);
        // The retry popup must lie on top of the popups opened after it, or the player could not
        // reach it.
        Assert.Equal("RetryPopup", PopupManager.ActivePopupList.MaxBy(popup => popup.CanvasSortingOrder)!.PopupName);

        _errCode = 0;
        TryAgain();
        // Sent during the pause between the press and the second try. The names are sorted below
        // because the order of the answers does not matter, but each must come exactly once.
        NetworkHandler.RequestRefreshHeartInfo(_ => Recorded.Add("hearts"));
        Loop.Advance(90);
        Assert.Equal(["events", "hearts", "mails", "money"], Recorded.Order());
        Press(notice, "Yes");
        Assert.Contains("read", Recorded);
    }

    /// <summary>
    /// OnEnded must wait for the second try. If that succeeds, the callback comes first and the end
    /// after it; if it is refused with 20054, only the end is reported.
    /// </summary>
    [Theory]
    [InlineData(0, "mails ended")]
    [InlineData(20054, "ended")]
    public void A_request_without_an_answer_is_offered_again_and_ends_once(int secondCode, string expected)
    {
        // Keeps the constructor's responder, which obeys _errCode, to put it back after the silent
        // answer.
        var say = Server.Respond;
        Server.Respond = _ => (202, []);
        NetworkHandler.RequestGiftMailList(_ => Recorded.Add("mails")).OnEnded(() => Recorded.Add("ended"));
        Loop.Advance(45);
        Assert.Empty(Recorded);
        Assert.False(DApplicationVorna.At<DUIEventLockSystem>().IsLock);
        (Server.Respond, _errCode) = (say, secondCode);
        TryAgain();
        Loop.Advance(90);
        Assert.Equal(expected, string.Join(' ', Recorded));
    }

    [Fact]
    public void A_press_is_dropped_when_its_popup_closes_before_it_acts()
    {
        var popup = PopupManager.OpenCommonTitlePopup("Question", "Sure?", () => Recorded.Add("yes"));
        Loop.Advance(45);
        // Click only starts the press, which acts in a later step of the loop. Closing the popup
        // before that step must cancel it.
        popup.GetAllBelow<Button>().Find(button => button.GameObject.Name == "Yes")!.Click();
        popup.Close();
        Loop.Advance(45);
        Assert.Empty(Recorded);
    }

    [Fact]
    public void A_name_is_asked_for_until_the_server_takes_it()
    {
        var popup = (DNicknamePopup)PopupManager.OpenPopup("NicknamePopup", onClose: () => Recorded.Add("closed"))!;
        popup._OnMakeNickname += () => Recorded.Add("named");
        var field = popup.GetBelow<TextField>()!;
        Press(popup, "Ok");   // nothing typed
        // Both names are refused by the popup itself, one for its sign and one for its space, so
        // no request reaches the server. The field keeps the focus for another attempt.
        foreach (string name in new[] { "a<b", "a b" })
        {
            field.Value = name;
            Press(popup, "Ok");
            Assert.Contains(Words("Lobby_Tutorial_Desc_Nickname_10"), Read(popup));
            Assert.True(field.IsFocused);
        }
        Assert.Empty(Server.Requests);

        field.Value = "Mina";
        // Typing a new name must clear the old complaint.
        Assert.DoesNotContain(Words("Lobby_Tutorial_Desc_Nickname_10"), Read(popup));
        _errCode = 20002;   // not the name's fault, so it may be sent again
        Press(popup, "Ok");
        // The second try gets a different error, one about the name. It is shown inside the
        // nickname popup instead of opening another retry.
        _errCode = 20003;
        Press(PopupManager.GetActivePopup("RetryPopup")!, "Yes");
        Loop.Advance(90);
        Assert.Contains(Words("Lobby_Tutorial_Desc_Nickname_6"), Read(popup));

        _errCode = 0;
        // The first press sends the name and turns the popup into a confirmation; the second
        // closes it. The close callback must come before the one for the new name.
        Press(popup, "Ok");
        Assert.Equal(Words("Lobby_Tutorial_Desc_Nickname_1 | Mina | Lobby_Tutorial_Desc_Nickname_11 | All_Common_Button_OK"), Read(popup));
        Press(popup, "Ok");
        Assert.Equal(["closed", "named"], Recorded);
    }
}
