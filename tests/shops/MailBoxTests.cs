/*
 * Drives the mail box popup as a player would, by pressing buttons and reading the text on screen,
 * against a running server. Each test puts letters straight into the server's data through Open,
 * which then shows the popup and lets the loop run until the list is there. Two clocks matter: the
 * countdowns in the popup move with Loop.Advance, while the server's time moves when a test
 * changes Time.Now. Tests about expiry depend on which of the two has passed the limit.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using static Vorna.Protocol.VORNA_ENUM_Mail;

namespace Vorna.Tests;

public sealed class MailBoxTests : ShopperTest
{
    private static DMailBoxPopup MailBox => DMailBoxPopup.Address.Active!;
    private static DMailBoxListBox List => MailBox.GetBelow<DMailBoxListBox>()!;

    private void Open(Action<Turn> send)
    {
        Arrange(turn =>
        {
            // Removes what the account already has, such as the free hour from the first lobby, so
            // the list holds just the letters of this test.
            Mail.Of(turn).ForEach(letter => Mail.Remove(turn, letter));
            send(turn);
        });
        DMailBoxPopup.Address.Open();
        Loop.Advance(30);
    }

    private static void ShowTab(DMailBoxPopup.E_TAP_STATE tab) => MailBox.GetBelow<Tabs>()!.SelectTab((int)tab);

    [Fact]
    public void Taking_all_leaves_what_has_a_show_of_its_own_and_what_there_is_no_room_for()
    {
        int coins = CoinCount;
        Open(turn =>
        {
            // With this many hearts there is no room for one more, so the single heart has to stay
            // in the box.
            turn.Player.Hearts = 999;
            (int, int)[] gifts = [(Coins, 1000), (SurpriseBox, 1), (10107, 1), (Hearts, 1), (QuickHearts, 1), (Coins, 200)];
            foreach (var (reward, amount) in gifts) Mail.SendGift(turn, ADMIN_REWARD, reward, amount);
        });
        Press(MailBox, "All");
        // The refused heart is reported first, and closing that notice uncovers the summary. The
        // two coin gifts are added up there: 1000 + 200 = 1200.
        Assert.Contains(Words("All_MailBox_Error_Mail_Item_Full_2(Item_Name_Heart)"), Read(Top));
        Press(Top, "Close");
        Assert.Equal(Words("All_MailBox_Title_Mail_Storage_Pop_up | All_MailBox_Script_Mail_Receive_Complete | Item_Name_Coin X1200"
            + " | Item_Name_HeartTime X1 | All_Common_Button_Close"), Read(Top));
        Press(Top, "Close");
        // The box and the toy stay because each has a show of its own, the heart for lack of room.
        // The list runs from the newest letter to the oldest.
        Assert.Equal(Words("Item_Name_Heart X1 | Toy_Name_Fabi X1 | Item_Name_Gift X1"),
            string.Join(" | ", List.ItemDescList.Select(MailTexts.Title)));

        // Nothing that is left can be taken together, so this time there is a notice about the
        // heart and no summary.
        Press(MailBox, "All");
        Assert.StartsWith(Words("All_MailBox_Error_Mail_Item_Full(Item_Name_Heart)"), Read(Top));
        Restart();
        Assert.Equal(coins + 1200, CoinCount);
    }

    [Fact]
    public void Taking_all_of_what_has_gone_meanwhile_shows_no_empty_reward()
    {
        Open(turn => Mail.SendGift(turn, ADMIN_REWARD, Coins, 10));
        // The letter disappears on the server while the open popup still lists it.
        Arrange(turn => Mail.Of(turn).ForEach(letter => Mail.Remove(turn, letter)));
        Press(MailBox, "All");
        Assert.Equal((MailBox, 0), (Top, List.ItemCount));
    }

    [Fact]
    public void A_box_lists_its_odds_then_opens_and_shows_what_was_in_it()
    {
        Open(turn => Mail.SendGift(turn, MISSION_REWARD, SurpriseBox, 1, new { missionCategory = VORNA_ENUM_MissionCategory.TOY }));
        // A box cannot be taken together with others, so with nothing else in the list there is no
        // such button.
        Assert.DoesNotContain(MailBox.GetAllBelow<Button>(), button => button.GameObject.Name == "All");
        Press(MailBox, "Read");
        Press(Top, "Info");
        Assert.Contains(Words("Item_Name_Heart X1 | Item_Name_Coin X2,000"), Read(Top));
        // The toggle changes the view from the contents to the odds.
        Top.GetBelow<Toggle>()!.IsOn = true;
        Assert.Contains("Guaranteed | 35.00%", Read(Top));
        Press(Top, "Done");
        Press(Top, "Yes");
        Assert.IsType<DRewardDirectPopup>(Top);
        Loop.Advance(90);
        Assert.Contains("Hearts X1", Read(Assert.IsType<DRewardListPopup>(Top)));
        Assert.True(List.NoMessage.IsActive);
    }

    [Fact]
    public void Changing_tabs_gives_no_time_back_and_what_expires_goes()
    {
        var friend = new MailSender("key", "<b>Wren</b>", "");
        // A friend's letter lasts seven days. This one was sent six seconds less than that ago, so
        // six seconds are left.
        Open(turn => Mail.SendFromFriend(turn, HEART_PRESENT, friend, turn.Now - TimeSpan.FromDays(7) + TimeSpan.FromSeconds(6)));
        Loop.Advance(180);
        // The countdown has been running since the box was opened. Had the change of tab started
        // it again, it would show about six seconds and not one or two.
        ShowTab(DMailBoxPopup.E_TAP_STATE.FRIEND);
        Assert.Matches(@"From <b>Wren</b> \| 00:0[12]", Read(List));
        Press(MailBox, "Read");
        // The name loses its angle brackets in the question, while the list above shows it as it
        // was sent.
        Assert.Contains(Words("All_HeartReward_Desc(bWren/b) | All_Button_Cancel | All_Popup_Ok"), Read(Top));
        Loop.Advance(180);
        // The loop has run down the game's countdown. The server's clock stood still meanwhile and
        // is moved by hand, so both sides agree that the letter is gone.
        Time.Now += TimeSpan.FromSeconds(6);
        Assert.Equal(0, List.ItemCount);
        Press(Top, "Yes");
        Assert.StartsWith(Words("All_MailBox_Desc_Gone"), Read(Top));
    }

    [Fact]
    public void A_gift_whose_time_ends_during_the_question_is_not_asked_for()
    {
        Open(turn =>
        {
            Mail.SendGift(turn, ADMIN_REWARD, Coins, 10);
            // Moves the sending time back until four seconds are left: the days a gift is kept, at
            // 86400 seconds each, less 4.
            turn.Store.Run("UPDATE mail SET sentAt = sentAt - $1", turn.Rules.Post.GiftDays * 86400 - 4);
        });
        Press(MailBox, "Read");
        // Runs out the popup's countdown but not the server's clock. The refusal therefore comes
        // from the game, as the server would still give the gift.
        Loop.Advance(240);
        Press(Top, "Yes");
        Assert.StartsWith("Your message has been deleted beyond the retention time.", Read(Top));
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("cut")]
    [InlineData("dropped")]
    [InlineData("silent")]
    [InlineData("error:50001")]
    public void A_failure_is_shown_and_a_gift_counts_once(string trouble)
    {
        int rubies = RubyCount;
        // One fault hits the opening of the box and one the taking of the gift, so Retry is needed
        // twice. With "lost" the rubies are already credited, and the retry must not add another
        // 9.
        Server.Faults.Set($"VORNA_REQ_EnterMailLobby={trouble} x1");
        Server.Faults.Set($"VORNA_REQ_ReadGiftMail={trouble} x1");
        Open(turn => Mail.SendGift(turn, ADMIN_REWARD, Rubies, 9));
        Retry();
        Press(MailBox, "Read");
        Press(Top, "Yes");
        Retry();
        Assert.Equal((rubies + 9, 0), (RubyCount, List.ItemCount));
        Press(MailBox, "Close");
        Assert.Empty(PopupManager.ActivePopupList);
    }

    [Fact]
    public void A_notice_in_place_of_the_mail_leaves_a_way_out()
    {
        Server.Faults.Set("VORNA_REQ_EnterMailLobby=error:60006 x1");
        Open(_ => { });
        Press(Top, "Yes");
        Press(MailBox, "Close");
        Assert.Empty(PopupManager.ActivePopupList);
    }

    [Fact]
    public void A_toy_with_a_perfect_trick_shows_itself_and_then_its_tickets()
    {
        // as in a stage's result
        DCommonUI.Instance.SetActiveTopUI(false);
        DSoundPlayer.PlayBGM("BGM_Ingame_Result");
        Open(turn =>
        {
            // At skill level 5 the toy has nothing more to learn, so the same toy as a gift turns
            // into tickets. Its reward id is 10100 plus the toy's id.
            turn.Player.Toys[0].SkillLevel = 5;
            Mail.SendGift(turn, ADMIN_REWARD, 10100 + turn.Player.Toys[0].Id, 1);
        });
        Press(MailBox, "Read");
        Press(Top, "Yes");
        Loop.Advance(480);
        Press(Assert.IsType<DGachaResultPopup>(Top), "Done");
        // The toy's show must put back the hidden top bar and the music that was playing.
        Assert.Equal((false, "BGM_Ingame_Result"), (DCommonUI.Instance.IsTopUIActive, DSoundPlayer.CurBGM));
        Assert.Contains($"X{Rules.InsteadOfToy.Amount} | Trick ticket", Read(Assert.IsType<DRewardPopup>(Top)));
        Press(Top, "Yes");
        Assert.Equal((MailBox, 0), (Top, List.ItemCount));
    }

    [Fact]
    public void An_answer_that_comes_while_the_question_closes_opens_it_anew()
    {
        Open(turn =>
        {
            // Skill and level are both at their limit, which makes the server answer with an error
            // that carries the tickets.
            var toy = turn.Player.Toys[0];
            (toy.SkillLevel, toy.Level, toy.LevelCap) = (5, 30, 30);
            Mail.SendGift(turn, ADMIN_REWARD, 10100 + toy.Id, 1);
        });
        Press(MailBox, "Read");
        Press(Top, "Yes");
        // The first Yes does not end the matter: the question is back with the tickets and the
        // note about the level. The second Yes closes it.
        Assert.EndsWith(Words($"X{Rules.InsteadOfToy.Amount} | Item_Name_SkillTicket"
            + " | All_MailBox_Desc_LevelMax(Toy_Name_Nubo) | All_Popup_Ok"), Read(Top));
        Press(Top, "Yes");
        Assert.Equal((MailBox, 0), (Top, List.ItemCount));
    }
}
