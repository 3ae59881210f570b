/*
 * Plays the capsule booth as a player would: open it, pick a capsule, confirm, watch the result
 * and close it. Most steps press buttons by name and compare the texts shown and the list of open
 * popups, which runs from the lowest to the topmost. Server faults are set just before the
 * purchase that should meet them. Animations run on time, so the waits decide which moment of an
 * opening is looked at.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

public sealed class CapsulePopupTests : CollectorTest
{
    /// <summary>
    /// Looked up anew each time, so it follows a booth that was closed and opened again. It needs
    /// an open booth: call Enter first.
    /// </summary>
    private static DGachaPopup Booth => DGachaPopup.Address.Active!;

    private static void Enter()
    {
        DGachaPopup.Enter();
        Wait(0.6f);
    }

    /// <summary>
    /// Picks the third capsule in the booth, then confirms in the purchase popup. The pull is paid
    /// with a token while one is held, otherwise with coins.
    /// </summary>
    private static void BuyToyCapsule()
    {
        Press("Buy3/Face");
        Press("Buy");
    }

    /// <summary>
    /// With some faults the answer is lost on its way, with others the server refuses. The player
    /// can't tell these apart, so trying again must neither pay twice nor draw twice.
    /// </summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("dropped")]
    [InlineData("cut")]
    [InlineData("silent")]
    [InlineData("error:20008")]
    public void A_pull_that_fails_and_is_tried_again_is_paid_and_shown_once(string fault)
    {
        Give(Tokens, 2);
        Enter();
        Server.Faults.Set($"VORNA_REQ_DoCharacterGachaInShop={fault} x1");
        BuyToyCapsule();
        TryAgain();
        Assert.Equal("GachaPopup GachaResultPopup", OpenPopups);
        // The opening is still running, so it can't be closed yet.
        Assert.Null(Shown<Button>("Done"));

        Wait(5.5f);
        Assert.Equal(Words("All_Gacha_Words_New"), Text("Mark/Words"));
        Press("Done");
        // The toy every player starts with and the one drawn make two. A second draw would add to
        // the pulls, and a second payment would take the other token, so that the booth offered
        // coins again.
        Assert.Equal((2, "1"), (Toys.Count, Text("Buy3/Face/Price/Amount")));
        Assert.True(LocalStorage.IsContainNewCharacter(Toys[1].id));
    }

    [Fact]
    public void A_picture_may_come_in_the_frame_that_destroys_the_popup()
    {
        Enter();
        var (banner, notice) = (Find.First<DGachaEventBannerItem>()!, MadeUp.Notice("tin", 1));
        notice.gachaUrl = notice.popupUrl;
        // The popup's end is posted before the banner gets its notice, so that both fall close
        // together. There is no assertion: the test passes if two frames go by without an
        // exception.
        MainThread.Post(Booth.GameObject.Destroy);
        banner.InitializeBannerItem(notice, Booth);
        Loop.Advance(2);
    }

    [Fact]
    public void A_double_with_a_perfect_trick_brings_tickets_and_nothing_of_the_last_opening()
    {
        Give(Tokens, 2);
        Enter();
        BuyToyCapsule();
        Press("Skip", thenWait: 1.5f);
        Press("Done");

        GiveToys(upTo: 12);
        // Four lessons take each trick from level 1 to 5, the highest. With all twelve toys owned,
        // whatever is drawn next is a double that can learn nothing more.
        foreach (int id in Enumerable.Range(1, 12))
            for (int i = 0; i < 4; i++) Ask(new VORNA_REQ_SkillLevelUp { characterId = id });
        BuyToyCapsule();
        Wait(1);
        Assert.Contains(Words("All_MailBox_Desc_SkillMax()"), Text("Perfect"));
        // Null only if neither text is shown, which is how nothing of the first opening may
        // remain.
        Assert.Null(Text("Description") ?? Text("Gauge/Text"));
        Assert.Equal("Effect_Gachya_Light_Blue", DGachaResultPopup.Address.Active!.GetAllBelow<DEffectEmitter>().Single().GameObject.Name);
        Press("Done");
        Assert.Equal(("GachaPopup RewardPopup", Rules.InsteadOfToy.Amount), (OpenPopups, Tickets.characterSkillExpTicket));
        // Both tokens are spent by now, so the booth has to offer the capsule for coins again.
        Assert.Contains(Booth.GetAllBelow<DGachaButton>(), button => button.GachaProduct!.productId == ByCoins);
    }

    [Theory]
    [InlineData(2, 2, "All_Gacha_Words_Skill", "2 / 5", "75%")]
    [InlineData(2, 3, "All_Gacha_Words_SkillUp", "3 / 5", "25%")]
    [InlineData(4, 5, "Shop_Gacha_Words_PickUpGacha_01", "5 / 5", "MAX")]
    public void A_double_fills_the_gauge_also_after_an_opening_that_was_cut_short(int before, int after,
        string mark, string level, string rate)
    {
        // The popup is opened three times. The first two openings are closed after 2 and 5.4
        // seconds, in the midst of the show, and the third has 7 seconds to end. Each one must
        // start without words or level from the one before.
        foreach (float seconds in (float[])[2, 5.4f, 7])
        {
            PopupManager.CloseAllPopup();
            var popup = DGachaResultPopup.Open()!;
            popup.SetSelectCharacter(MadeUp.Drawn(4, before, after), true);
            popup.PlayGachaMechine();
            Assert.Null(Text("Mark/Words") ?? Text("Trick/Level"));
            Wait(seconds);
        }
        Assert.Equal(Words(mark), Text("Mark/Words"));
        Assert.Equal((level, rate), (Text("Trick/Level"), Text("Gauge/Text")));
        Assert.True(DGachaResultPopup.Address.Active!.IsResultEnd);
    }

    /// <summary>
    /// No closes only the question about the coins and leaves the purchase open, so Buy can be
    /// pressed again. Yes gives up the purchase and puts the shop over the booth.
    /// </summary>
    [Fact]
    public void Without_the_coins_no_keeps_the_question_and_yes_leads_to_the_shop()
    {
        Enter();
        BuyToyCapsule();
        Press("No");
        Assert.Equal("GachaPopup ConfirmPuchasePopoup", OpenPopups);
        Press("Buy");
        Press("Yes");
        Assert.Equal("GachaPopup ShopPopup", OpenPopups);
    }

    [Fact]
    public void A_notice_about_a_week_that_is_over_leaves_the_question_open()
    {
        Enter();
        Server.Faults.Set("VORNA_REQ_DoCharacterGachaInShop=error:60006 x1");
        BuyToyCapsule();
        Assert.Equal("GachaPopup ConfirmPuchasePopoup CommonTitlePopup", OpenPopups);
        // Yes closes the notice alone; the purchase popup below it stays.
        Press("Yes");
        Assert.Equal("GachaPopup ConfirmPuchasePopoup", OpenPopups);
    }

    [Fact]
    public void The_weekly_theme_leads_to_the_booth()
    {
        DWeeklyThemePopup.Address.Open()!.OnClickGacha();
        Wait(0.6f);
        Assert.Equal("WeeklyThemePopup GachaPopup", OpenPopups);
    }

    [Fact]
    public void Banners_go_round_and_still_page_after_closing_in_the_middle_of_a_move()
    {
        Enter();
        long first = Booth.CenterView!.NoticeID;
        // The booth is closed five frames into a move between banners. What that move leaves
        // behind must not upset the next visit.
        Booth.MovePage(1, false);
        Loop.Advance(5);
        PopupManager.CloseAllPopup();
        Enter();

        var seen = new List<long>();
        // A drag of 29 is too short and stays on the first banner; 30 is enough. So the five drags
        // show first, second, third, first again, and then the third by going back.
        foreach (int way in (int[])[-29, -30, -200, -200, 30])
        {
            Booth.OnMouseDown(Vector3.Zero);
            Booth.OnMouseUp(new Vector3(way, 0, 0));
            Loop.Advance(20);
            // After 20 frames the move is over and the banner in view stands exactly in the
            // middle.
            Assert.Equal(0, Booth.CenterView!.X);
            seen.Add(Booth.CenterView.NoticeID);
        }
        Assert.Equal([first, seen[1], seen[2], first, seen[2]], seen);
        Assert.Equal(3, seen.Distinct().Count());
        Assert.Single(Booth.GetAllBelow<Image>(), image => image.GameObject.Name == "Lit");
    }

    [Theory]
    [InlineData(VORNA_ENUM_CharacterGacha.PREMIUM, "MAX 1.25% 1.25%")]
    [InlineData(VORNA_ENUM_CharacterGacha.PICKUP, "0 (1.25)% 0 (1.25)% 0 (1.25)%")]
    public void The_switch_shows_odds_in_place_of_names(VORNA_ENUM_CharacterGacha kind, string odds)
    {
        MadeUp.Collector();
        var popup = DGachaRatioPopup.Address.Open(MadeUp.CapsuleOdds(0.0125, 0, 1, 12, 99))!;
        popup.SetGachaList(kind);
        // The three cells stand for toys 1, 12 and 99; the last is unknown and shows a question
        // mark. Once switched, the same cells show odds, where 0.0125 reads as 1.25%.
        Assert.Equal("Nubo Lento ?", Cells());
        Shown<Toggle>("Switch")!.IsOn = true;
        Assert.Equal(odds, Cells());

        string Cells() => string.Join(" ", popup.GetBelow<DGachaRatioListBox>()!.GetAllBelow<Label>().Select(label => label.Text));
    }
}
