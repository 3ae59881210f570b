/*
 * Checks the server's rules for mail: who may take a letter, how long it lasts and what it brings.
 * Letters are written into the server's data with Arrange, read through the client's requests, and
 * judged by error codes and the player's counts. Time passes by adding to Time.Now, so spans of
 * days cost nothing. A new account already has a free hour in its box, which several tests count
 * on when they expect one letter to be left.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_Mail;

namespace Vorna.Tests;

public sealed class MailRuleTests : ShopperTest
{
    private static readonly MailSender Friend = new("key", "Wren", "");

    /// <summary>
    /// Each use sends a new request, so the list is current and a letter taken in between no longer
    /// shows.
    /// </summary>
    private static EnterMailLobby Box => Ask<EnterMailLobby>(Client.ReqEnterMailLobby());

    [Fact]
    public void The_first_lobby_brings_one_free_hour_that_begins_when_it_is_opened()
    {
        Restart();
        var mail = Assert.Single(Box.giftMailList);
        // Two hours are longer than the gift itself. The full 3600 seconds afterwards show that
        // the hour starts on opening.
        Time.Now += TimeSpan.FromHours(2);
        Ask<ReadGiftMail>(Client.ReqReadGiftMail(mail.mailId));
        var hearts = User.RPHeartInfo.CurrentValue;
        Assert.True(hearts.isTimeLimitedHeart);
        Assert.Equal(3600, hearts.remainTime);
        Assert.Equal(0, User.RPMailInfo.CurrentValue.giftMailCount);
    }

    [Fact]
    public void Mail_is_taken_once_and_only_by_its_owner_and_a_boxed_hour_not_with_others()
    {
        var freeHour = Assert.Single(Box.giftMailList);
        Arrange(turn => Mail.SendGift(turn, ADMIN_REWARD, Coins, 1));
        // The newest letter comes first, so this is the coin gift and not the free hour.
        long mailId = Box.giftMailList[0].mailId;
        Restart("somebody else");
        // Taking a single letter of another account is an error, while the request for several
        // skips it and returns an empty list.
        Assert.Equal(50011, Ask(Client.ReqReadGiftMail(mailId)).ErrorCode);
        Assert.Empty(Ask<ReadGiftMails>(Client.ReqReadGiftMails([mailId])).rewardList);
        Restart();
        // The owner is refused too when a gift is asked for as a friend's letter.
        Assert.Equal(50011, Ask(Client.ReqReadFriendMail(mailId)).ErrorCode);
        // The same id twice brings one coin, and the free hour is passed over and stays in the
        // box.
        var taken = Ask<ReadGiftMails>(Client.ReqReadGiftMails([mailId, mailId, freeHour.mailId])).rewardList;
        Assert.Equal(1, Assert.Single(taken).rewardAmount);
        Assert.Equal(50011, Ask(Client.ReqReadGiftMail(mailId)).ErrorCode);
        Assert.Equal(freeHour.mailId, Assert.Single(Box.giftMailList).mailId);
    }

    [Fact]
    public void Whoever_is_out_of_hearts_can_buy_or_ask_and_is_reminded_of_the_mail()
    {
        Client.RequestAction += request => Recorded.Add(request.GetName());
        const string Buttons = " | All_Button_Heart_req | All_Common_Button_Heart_buy | All_Common_Button_Close";
        Assert.EndsWith(Words("All_Error_Heart_lack_msg | All_Error_Heart_lack_mail" + Buttons), Offered());
        // Opening the popup sent no request, so the hint about mail rests on what the client
        // already knew.
        Assert.Empty(Recorded);
        // Taking the free hour empties the box, and the hint has to disappear with it.
        Ask<ReadGiftMail>(Client.ReqReadGiftMail(Box.giftMailList[0].mailId));
        Assert.EndsWith(Words("All_Error_Heart_lack_msg" + Buttons), Offered());

        static string Offered()
        {
            var popup = DHeartNotEnoughPopup.Address.Open()!;
            Loop.Advance(2);
            popup.Close();
            return Read(popup);
        }
    }

    [Fact]
    public void Old_gifts_are_credited_and_old_hearts_are_gone()
    {
        var (coins, hearts) = (CoinCount, HeartCount);
        Arrange(turn =>
        {
            Mail.SendGift(turn, ADMIN_REWARD, Coins, 70);
            Mail.SendFromFriend(turn, HEART_PRESENT, Friend);
        });
        // A friend's heart is gone after seven days and brings nothing. The gift lasts until day
        // 30, 7 + 23, and its 70 coins are then credited without being taken.
        Time.Now += TimeSpan.FromDays(7);
        Assert.Empty(Box.friendMailList);
        Assert.Equal(coins, CoinCount);
        Time.Now += TimeSpan.FromDays(23);
        Assert.DoesNotContain(Box.giftMailList, mail => mail.mailType == ADMIN_REWARD);
        Assert.Equal((coins + 70, hearts), (CoinCount, HeartCount));
    }

    /// <summary>
    /// The numbers are the minutes until the letter is read, then the hearts and coins it brings. A
    /// present read after 59 minutes adds 20 coins, and a request brings nothing but is answered
    /// automatically.
    /// </summary>
    [Theory]
    [InlineData(HEART_PRESENT, 59, 1, 20)]
    [InlineData(HEART_REPLY, 60, 1, 0)]
    [InlineData(HEART_SHOWOFF, 0, 1, 0)]
    [InlineData(HEART_REQUEST, 0, 0, 0)]
    public void What_a_friends_mail_brings(VORNA_ENUM_Mail kind, int minutesLater, int moreHearts, int moreCoins)
    {
        var (coins, hearts) = (CoinCount, HeartCount);
        Arrange(turn => Mail.SendFromFriend(turn, kind, Friend));
        Time.Now += TimeSpan.FromMinutes(minutesLater);
        var read = Ask<ReadFriendMail>(Client.ReqReadFriendMail(Box.friendMailList[0].mailId));
        Assert.Equal(hearts + moreHearts, HeartCount);
        Assert.Equal(coins + moreCoins, CoinCount);
        Assert.Equal(kind == HEART_REQUEST, read.isAutoReplied);
        Assert.Empty(read.friendMailList);
    }

    [Fact]
    public void Surprise_boxes_keep_the_odds_that_they_show()
    {
        const int boxes = 900;
        var odds = Ask<RandomItemRatio>(Client.ReqRandomItemRatio((int)VORNA_ENUM_Item.ITEM_GACHA, 51));
        // A box gives two things, and the ratios of the random ones must add up to 100.
        Assert.Equal((2, 100),
            (odds.gachaNum, odds.itemList.Where(item => item.gachaType == VORNA_ENUM_ItemGacha.RANDOM).Sum(item => item.ratio)));
        Arrange(turn => Mail.SendGift(turn, ADMIN_REWARD, SurpriseBox, boxes));
        var got = Ask<ReadGiftMail>(Client.ReqReadGiftMail(Box.giftMailList[0].mailId)).rewardList;
        foreach (var item in odds.itemList)
        {
            // Turns the total back into a number of draws. If an item of 2,000 coins came to
            // 630,000, that is 315 draws, or 35 percent of 900 boxes. Single also demands that
            // equal rewards are merged into one entry.
            int times = got.Single(reward => reward.rewardId == item.reward.rewardId).rewardAmount / item.reward.rewardAmount;
            // Five points either way are 45 boxes out of 900.
            Assert.InRange(100.0 * times / boxes, item.ratio - 5, item.ratio + 5);
        }
    }

    /// <summary>
    /// At skill level 4 the toy is still useful and there is no error. At level 5 the code depends
    /// on whether the toy's level has reached its cap of 30.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 0)]
    [InlineData(5, 1, 20064)]
    [InlineData(5, 30, 20065)]
    public void A_toy_that_can_learn_nothing_brings_tickets(int skillLevel, int level, int error)
    {
        Arrange(turn =>
        {
            var toy = turn.Player.Toys[0];
            (toy.SkillLevel, toy.Level, toy.LevelCap) = (skillLevel, level, 30);
            Mail.SendGift(turn, ADMIN_REWARD, 10100 + toy.Id, 1);
        });
        var answer = Ask(Client.ReqReadGiftMail(Box.giftMailList[0].mailId));
        int tickets = error == 0 ? 0 : Rules.InsteadOfToy.Amount;
        Assert.Equal((error, tickets), (answer.ErrorCode, User.RPTicketInfo.CurrentValue.characterSkillExpTicket));
        // The letter left over is the free hour, so the toy's letter is used up even when the
        // answer is an error.
        Assert.Single(Box.giftMailList);
        // An error answer has no message body to read, so the tickets are described in its error
        // text.
        if (error != 0)
            Assert.Equal(tickets,
                DNetworkClient.ParseErrorMessage<CharacterMaxSkillLevelReward>(answer.ErrorMessage)!.reward!.rewardAmount);
        else
        {
            var toy = ((CharacterRewardAttribute)answer.GetResponseMessage<ReadGiftMail>()!.rewardList[0].rewardAttribute!).character!;
            Assert.Equal((false, 100), (toy.isNew, toy.gachaSkill.curExp));
        }
    }

    /// <summary>
    /// The clock starts on a Wednesday. Three days later is Saturday, seven days is a week away on
    /// a weekday, and eleven days is a Sunday that meets both conditions.
    /// </summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(3, "10004")]
    [InlineData(7, "10031 10032")]
    [InlineData(11, "10004 10031 10032")]
    public void Logins_bring_gifts_at_weekends_and_after_a_week_away(int daysAfterWednesday, string rewards)
    {
        var recorded = new List<Reward>();
        // The stream is static, so the subscription has to end with the test.
        using var listening = DNetworkClient.ObservableNotificationStream.OfType<IServerMessage, LoginConnectEventRewardNotify>()
            .Subscribe(notify => recorded.AddRange(notify.rewardList));
        Time.Now += TimeSpan.FromDays(daysAfterWednesday);
        Restart();
        // The second login on the same day must add nothing to either list.
        Restart();
        Assert.Equal(rewards, string.Join(' ', recorded.Select(reward => reward.rewardId)));
        Assert.Equal(recorded.Count, Box.giftMailList.Count(mail => mail.mailType == EVENT_REWARD));
    }
}
