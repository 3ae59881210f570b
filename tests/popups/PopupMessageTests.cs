/*
 * Tests what the ready-made popups say and do: messages, questions, toasts, the purchase and
 * language popups, and the notices on top of everything. A test opens one, compares its texts in
 * reading order with Read and Words, presses buttons by object name, and checks the callbacks
 * collected in Recorded. Popups are reused between openings, so several tests open the same one
 * twice to show that texts, layout and callbacks of the first use are gone.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Billing;
using VORNA.Network;

namespace Vorna.Tests;

public sealed class PopupMessageTests : EngineTest
{
    /// <summary>
    /// xUnit creates the class anew for each test, so every test starts in English. The language
    /// test relies on this for the preselected entry.
    /// </summary>
    public PopupMessageTests() => OptionData.LanguageType = EDLanguageType.EN;

    [Fact]
    public void A_message_has_one_button_and_a_question_two()
    {
        var popup = PopupManager.OpenCommonPopup("Hello", () => Recorded.Add("read"));
        Assert.Equal(Words("Hello | All_Common_Button_Close"), Read(popup));
        Press(popup, "Close");

        PopupManager.OpenCommonPopup("Sure?", () => Recorded.Add("yes"), () => Recorded.Add("no"), DCommonPopup.E_TYPE.CONFIRM,
            noText: "Never");
        Assert.Equal(Words("Sure? | Never | All_Popup_Ok"), Read(popup));
        Press(popup, "No");
        PopupManager.OpenCommonPopup("Now?", type: DCommonPopup.E_TYPE.CONFIRM);   // nothing is left of the last question
        Press(popup, "Yes");
        // The last question was opened without callbacks. A "yes" in this list would mean that the
        // callback of the question before it had survived.
        Assert.Equal(["read", "no"], Recorded);
    }

    [Fact]
    public void A_titled_message_makes_room_for_an_icon_or_a_second_part()
    {
        var popup = PopupManager.OpenCommonTitlePopup("Gift", "For you", type: DCommonTitlePopup.E_TYPE.ICON_CONFIRM);
        var contents = (RectTransform)popup.Transform.Find("Frame/Body/SystemContents")!;
        Assert.Equal((-60, 160), (contents.AnchoredPosition.Y, contents.Height));
        PopupManager.OpenCommonTitlePopup("Gift", "First", bottomContents: "Second");
        // The same transform is read again after the second opening: the offset of -60 that made
        // room for the icon must be back at 0, and the height grows from 160 to 230 for the second
        // part.
        Assert.Equal((0, 230), (contents.AnchoredPosition.Y, contents.Height));
        Assert.Equal(Words("Gift | First | Second | All_Popup_Ok"), Read(popup));
    }

    [Fact]
    public void A_button_may_leave_the_popup_open()
    {
        var popup = PopupManager.OpenCommonTitlePopup("Blocked", "Ask us", () => Recorded.Add("asked"));
        // Set after opening, since it belongs to this popup object. The callback still runs, and
        // only the closing is left out.
        popup.IgnoreYesClose = true;
        Press(popup, "Yes");
        Assert.True(popup.IsActive);
        Assert.Equal(["asked"], Recorded);
    }

    [Fact]
    public void A_toast_stays_for_its_time_after_the_last_message()
    {
        var toast = PopupManager.OpenToastMsg("One", duration: 1);
        Loop.Advance(40);
        PopupManager.OpenToastMsg("Two", onClose: () => Recorded.Add("gone"), duration: 1);
        Loop.Advance(40);
        // 80 frames have passed since "One" but only 40 since "Two", so the second message must
        // have started the time afresh.
        Assert.True(toast.IsActive);
        Press(toast, "Band");
        Loop.Advance(60);   // the timer finds nothing to do
        // The press has already closed the toast; a second "gone" would mean that the timer closed
        // it once more.
        Assert.Equal(["gone"], Recorded);
    }

    [Fact]
    public void Nobody_buys_what_the_last_question_was_about()
    {
        // The tables must be loaded before the coin descriptor is looked up.
        LocalTables.Apply();
        var coins = GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.COIN)!;
        Reward Coins(int amount) => new() { idValue = coins.ItemId, rewardAmount = amount };

        var popup = (DPurchaseCommonPopup)PopupManager.OpenPopup("PurchaseCommonPopup")!;
        popup.SetPurchase(Coins(1200), [Coins(300), Coins(5)], [Coins(7)]);
        popup.SetPrice(new ProductPrice { priceType = VORNA_ENUM_ProductPrice.RUBY, price = 1000 });
        popup._onYes = () => Recorded.Add("bought");
        // The first entry of the second list is added to the main reward, 1200 + 300 = 1,500. The
        // 5 of its second entry appears nowhere in the text, and the third list has its own line,
        // X 7.
        Assert.Equal(Words("All_Shop_Title_Purchase | X 1,500 | X 7 | All_Shop_Desc_Purchase | All_Button_Cancel | 1,000"),
            Read(popup));
        popup.Close();
        Loop.Advance(30);

        PopupManager.OpenPopup("PurchaseCommonPopup");
        // Null for the second list and an empty third one are both accepted, and the line for the
        // third disappears.
        popup.SetPurchase(Coins(0), null, []);
        var product = new BillingProductInfo { displayPrice = "$2" };
        popup.SetPrice(new PaymentProductPrice(), product);
        // With billing information the button shows its displayPrice as it is, instead of a
        // formatted number.
        Assert.Equal(Words("All_Shop_Title_Purchase | X 0 | All_Shop_Desc_Purchase | All_Button_Cancel | $2"), Read(popup));
        Press(popup, "Yes");
        Assert.Empty(Recorded);
    }

    [Fact]
    public void The_first_choice_of_language_is_kept()
    {
        DVornaConfig.servicePhase = Phase.ReleasePhase;
        var popup = (DLanguagePopup)PopupManager.OpenPopup("LanguagePopup", onClose: () => Recorded.Add("on"))!;
        popup.SetConfirmStyle(false);
        Assert.Equal(EDLanguageType.EN, popup.GetCurrSelectedLanguageType());
        Assert.DoesNotContain("한국어", Read(popup));
        Press(popup, "Thai");
        Press(popup, "Yes");
        Loop.Advance(30);
        Assert.Equal(["on"], Recorded);
        // The language is stored as its number. Spaces are removed first, so the check doesn't
        // depend on how the JSON is laid out.
        Assert.Contains($"\"LanguageType\":{(int)EDLanguageType.TH}", StoredSettings.GetText(DOptionData.SAVE_KEY).Replace(" ", ""));
    }

    [Fact]
    public void A_notice_over_everything_may_be_followed_by_the_next()
    {
        DApplicationVorna.At<DUIEventLockSystem>().SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        var top = DTopMostUI.Instance;
        // The second notice is opened from inside the callback of the first. It must survive the
        // end of that press, so the first may not hide the shared panel after calling back.
        top.OpenSystemErrorNoticeUI("One", "", () =>
            top.OpenSystemErrorNoticeUI("Two", "", null, null, DSystemErrorNoticeUI.E_TYPE.NOTICE, "OK", ""), null,
            DSystemErrorNoticeUI.E_TYPE.CONFIRM, "OK", "No");
        Assert.Equal(Words("One | No | All_Common_Button_OK"), Read(top));
        Press(top, "Yes");
        Assert.Equal(Words("Two | All_Common_Button_OK"), Read(top));

        top.OpenAppQuitUI();
        Assert.Equal(["SystemErrorNoticeUI", "dim", "AppQuitUI"], Shown());
        top.CloseAppQuitUI();
        Assert.Equal(["dim", "SystemErrorNoticeUI"], Shown());
        top.CloseSystemErrorNoticeUI();
        Assert.Empty(Shown());

        // Lists the active panels in child order, which shows where the dim lies: directly before
        // the quit panel while that is open, and before the notice again afterwards.
        IEnumerable<string> Shown() =>
            top.Transform[0].Children.Select(child => child.GameObject).Where(panel => panel.ActiveSelf).Select(panel => panel.Name);
    }
}
