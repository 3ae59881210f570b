/*
 * Tests the events of the calendar: collecting, the login card, the stamp card, level gifts, the
 * weekly coin bonus and the list that shows them. A test usually sets the player's state with
 * Arrange, moves Time.Now, plays through PlayStage and then checks notifies, mail, answers or the
 * text of a popup. Several notifies are handed out when the lobby is entered, so EnterLobby or
 * ComeBack has to come before the check. Some tests go through the popups with PressWhenThere,
 * others send the requests directly with Ask.
 */
using System.Text.RegularExpressions;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class CalendarEventTests : MissionTest
{
    private const int Tokens = 10006, EventIsOver = (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED;

    private static bool IsJoined => User.RPEventInfo.CurrentValue.isJoinedMissionCollectItem;

    /// <summary>
    /// Opens the event list and clicks the collecting event in it. The position is searched in
    /// ItemDescList, the data of the list, and then matched with the Index of a row object. If the
    /// event is missing, FindIndex gives -1 and Single throws.
    /// </summary>
    private static DCollectEventPopup OpenCollecting()
    {
        var list = DEventPopup.Address.Open()!;
        Loop.Advance(30);
        int place = list.GetBelow<DEventListBox>()!.ItemDescList.FindIndex(row =>
            row.EventInfo?.eventType == VORNA_ENUM_Event.MISSION_COLLECT_ITEM);
        list.GetAllBelow<DEventListItem>().Single(row => row.Index == place).OnClickOpenEvent();
        Until(() => DCollectEventPopup.Address.IsOpen);
        return DCollectEventPopup.Address.Active!;
    }

    [Fact]
    public void Collecting_goes_from_joining_to_the_last_step()
    {
        // Marks event 001 as seen, so that its popup offers Join without first explaining itself.
        Arrange(turn => turn.Player.SeenCollectEvents.Add("001"));
        OpenCollecting();
        PressWhenThere(DCollectEventPopup.Address, "Join");
        PressWhenThere(DCommonTitlePopup.Address, "Yes");
        PressWhenThere(DCollectEventPopup.Address, "Back");
        Assert.Contains(Words("Lobby_Mission_Words_Playing"), Read(Top));

        int rubies = RubyCount, closings = 0;
        // Each row gives the count before the stage, the items in it, the reward popups to close
        // and the text expected. 0 + 7 shows 7/10, and 7 + 50 shows 57/60. 57 + 9999 shows
        // 107/150, because one stage counts at most 50 items. 165 + 50 passes the last step and
        // ends the event.
        foreach (var (before, items, rewards, shown) in
            new[]
            {
                (0, 7, 0, "7/10"), (7, 50, 2, "57/60"), (57, 9999, 2, "107/150"),
                (165, 50, 1, Words("Event_CollectEvent_Words_EventFinish")),
            })
        {
            // Sets the count outright, so the rows need not follow from each other: the third ends
            // at 107 and the fourth starts at 165.
            Arrange(turn => turn.Player.Collected = before);
            var gain = PlayStage(items: items).GetResponseMessage<MissionCollectItemInfoOnClearStage>()!;
            var popup = DCollectEventPopup.Address.OpenWith(new DCollectEventPopupComponent_ClearStage(gain), onClose: () => closings++)!;
            for (int i = 0; i < rewards; i++) PressWhenThere(DCollectEventRewardPopup.Address, "Close");
            if (gain.eventInfo.isCompleted) PressWhenThere(DCommonTitlePopup.Address, "Yes");
            Until(() => popup.ClearStageButtonPanel.ActiveSelf);
            Assert.Contains(shown, Read(popup));
            // Closing twice checks that onClose runs once for each popup: four rows must give
            // exactly 4 closings below.
            popup.Close();
            popup.Close();
            Until(() => !popup.IsActive);
        }
        // Only the steps that pay rubies are summed, as the ruby count is what gets compared.
        int won = Rules.CollectSteps.Where(step => step.RewardId == Rubies).Sum(step => step.Amount);
        Assert.Equal((4, rubies + won), (closings, RubyCount));
        Assert.False(IsJoined);
        Assert.Null(PlayStage(items: 9).GetResponseMessage<MissionCollectItemInfoOnClearStage>());
    }

    [Fact]
    public void An_event_that_ends_while_its_popup_is_open_shows_a_message_and_then_the_next()
    {
        Arrange(turn => turn.Player.SeenCollectEvents.Add("001"));
        string bundle = OpenCollecting().BundleName;
        // The event runs out on the clock while its popup still offers Join, so the server refuses
        // the request that follows.
        Time.Now += TimeSpan.FromDays(14);
        PressWhenThere(DCollectEventPopup.Address, "Join");
        // This Yes confirms joining; the next one closes the message that the event is over.
        PressWhenThere(DCommonTitlePopup.Address, "Yes");
        PressWhenThere(DCommonTitlePopup.Address, "Yes");
        Until(() => Top is DEventPopup);
        Assert.False(IsJoined);
        Assert.True(Ask<GetMissionCollectItemEventInfo>(Client.ReqGetMissionCollectItemEventInfo()).eventInfo.isFirst);   // explains itself
        Assert.NotEqual(bundle, OpenCollecting().BundleName);
    }

    [Fact]
    public void An_event_that_ends_in_a_stage_counts_nothing_and_one_that_ends_before_costs_no_heart()
    {
        Ask(Client.ReqJoinMissionCollectItemEvent());
        // The clock moves between the start and the clearing of the stage. The answer then carries
        // no collecting info, and a finished notify arrives instead.
        var answer = PlayStage(items: 20, meanwhile: () => Time.Now += TimeSpan.FromDays(14));
        Assert.Null(answer.GetResponseMessage<MissionCollectItemInfoOnClearStage>());
        Assert.NotNull(Notify<MissionCollectItemEventFinishedNotify>());

        // Joins again, as the first event is over. This time the event ends between the booster
        // shop and the start of the stage, so ReqPlayStage is refused with its id.
        Ask(Client.ReqJoinMissionCollectItemEvent());
        var shop = Ask(Client.ReqEnterBoosterShop([]));
        string eventId = shop.GetResponseMessage<MissionCollectItemInfoOnBoosterShop>()!.eventId;
        Time.Now += TimeSpan.FromDays(14);
        Assert.Equal(EventIsOver, Ask(Client.ReqPlayStage(shop.GetResponseMessage<EnterBoosterShop>()!.shopId, [], [eventId])).ErrorCode);
        // Brings the client's heart count up to date before it is compared; a refused start must
        // leave all 5.
        Ask(Client.ReqRefreshHeartInfo());
        Assert.Equal(5, HeartCount);
    }

    [Fact]
    public void A_June_card_has_fifteen_days_and_is_followed_by_one_of_seven()
    {
        // Two days pass for each round, yet the round grows by one: a missed day costs no stamp.
        // The first return already brings round 2, which is why the gift sum below skips the first
        // day.
        for (int day = 2; day <= 15; day++)
        {
            ComeBack(2);
            var notify = Notify<LoginPresenceEventRewardNotify>()!;
            Assert.Equal((day, 15), (notify.round, notify.eventInfo.rewardList.Count));
        }
        int given = Rules.LoginDays.Skip(1).Where(gift => gift.RewardId == Rubies).Sum(gift => gift.Amount);
        Assert.Equal(given, InMail(VORNA_ENUM_Mail.EVENT_REWARD, Rubies));
        // A further entry on the same day gives no stamp.
        EnterLobby();
        Assert.Null(Notify<LoginPresenceEventRewardNotify>());
        // The day after the fifteenth stamp starts the next card at round 1.
        ComeBack(1);
        var next = Notify<LoginPresenceEventRewardNotify>()!;
        Assert.Equal((1, 7), (next.round, next.eventInfo.rewardList.Count));
    }

    /// <summary>
    /// With 3 stamps on the card, round 3 matches and its reward popup opens first. Round 5 does
    /// not match, so no reward opens, but the card must still close.
    /// </summary>
    [Theory]
    [InlineData(7, 3, true)]
    [InlineData(10, 3, true)]
    [InlineData(7, 5, false)]
    public void The_login_card_can_always_be_closed(int days, int round, bool showsReward)
    {
        var card = DLoginPresenceEventPopup.Address.OpenWith(
            new DLoginPresenceEvenePopupComponent_Notify(new() { round = round, eventInfo = MadeUp.LoginCard(days, stamps: 3) }))!;
        Assert.Equal(days, card.GetAllBelow<DLoginPresenceEventReward>().Count);
        if (showsReward) PressWhenThere(DLoginPresenceEventRewardPopup.Address, "Close");
        PressWhenThere(DLoginPresenceEventPopup.Address, "Close");
        Assert.False(card.IsActive);
    }

    [Fact]
    public void The_stamp_is_earned_once_a_week_and_leads_to_a_picture()
    {
        // Leaves the player one stage and one granted heart short of the stamp; the next two steps
        // supply them.
        Arrange(turn => (turn.Player.StampStages, turn.Player.StampHearts) = (Rules.StampRule.Stages - 1, Rules.StampRule.Hearts - 1));
        PlayStage();
        Arrange(turn => new StampCard().OnHeartRequestGranted(turn, sender: null!));
        Assert.Null(Notify<MissionQuibStampEventRewardNotify>());   // the game shows it only after a stage
        PlayStage();
        Assert.NotNull(Notify<MissionQuibStampEventRewardNotify>());
        // One more stage after the stamp is earned. The mail must still hold each gift once.
        PlayStage();
        Assert.All(Rules.StampGifts, gift => Assert.Equal(gift.Amount, InMail(VORNA_ENUM_Mail.EVENT_REWARD, gift.RewardId)));
        string earned = Card().stampId;
        // A week later there is a new card with another stamp and both counts back at 0.
        ComeBack(7);
        Assert.NotEqual(earned, Card().stampId);
        Assert.True(File.Exists(ContentFolder.File("server", "pictures", Path.GetFileName(Card().stampId))));   // before it is earned
        Assert.Equal([0, 0], Card().missionList.Select(mission => mission.accomplishedCount));

        static VORNA.Network.MissionQuibStampEventInfo Card() =>
            Ask<GetMissionQuibStampEventInfo>(Client.ReqGetMissionQuibStampEventInfo()).eventInfo;
    }

    [Fact]
    public void Levels_bring_their_gifts_and_open_orders_and_collecting()
    {
        Arrange(turn => turn.Player.Level = 1);
        Assert.True(Ask(Client.ReqStartCompanyMission(1)).HasError);
        Assert.True(Ask(Client.ReqJoinMissionCollectItemEvent()).HasError);
        // The experience of the first four levels takes the player from level 1 to level 5, so the
        // gifts up to level 5 are due.
        Arrange(turn => Levels.Grow(turn, turn.Rules.UserLevels.Take(4).Sum(level => level.Exp)));
        var gifts = Rules.LevelGifts.Where(gift => gift.Level <= 5).ToList();
        var told = Notify<AchievementLevelEventRewardNotify>()!.rewardList;
        Assert.Equal(gifts.Sum(gift => gift.Amount), told.Sum(gift => gift.rewardAmount));
        // Grouped by reward because InMail adds up all mail of one reward, to which gifts of
        // several levels may contribute.
        Assert.All(gifts.GroupBy(gift => gift.RewardId), gift =>
            Assert.Equal(gift.Sum(part => part.Amount), InMail(VORNA_ENUM_Mail.EVENT_REWARD, gift.Key)));
        PlayStage();
        EnterLobby();
        Assert.NotNull(Notify<UnlockCompanyMissionNotify>());
        Assert.NotNull(Notify<UnlockMissionCollectItemEventNotify>());
    }

    [Fact]
    public void Only_a_toy_of_the_weeks_material_brings_more_coins()
    {
        // Select is lazy: the three stages are played when ToList runs in the last line, in the
        // order 1, 2, 3. Going through bonuses a second time would play them again.
        var bonuses = new[] { 1, 2, 3 }.Select(toy =>
            PlayStage(worth: 1, toy: toy).GetResponseMessage<ClearStage>()!.eventRewardList.Sum(reward => reward.rewardAmount));
        // Whole-number division rounds down. The amount matches the stages above because they are
        // played with worth 1.
        int more = UsualAmount(VORNA_ENUM_Mission.INGAME_TOTAL_COIN_GET) * ThemeBonus.Percent / 100;
        Assert.Equal([0, 0, more], bonuses.ToList());
    }

    [Fact]
    public void The_list_has_events_by_date_then_one_login_card_then_the_orders()
    {
        var lobby = MadeUp.EventLobby();
        lobby.eventBannerInfoList.Add(
            new() { eventType = VORNA_ENUM_Event.LOGIN_PRESENCE, title = "Event_Stamp_Title", description = "Event_Stamp_Desc" });
        // An icon name the client does not have must not keep the list from showing its five rows.
        lobby.eventBannerInfoList[1].icon = "of a later version";
        MadeUp.AnswerOffline(lobby);
        var list = DEventPopup.Address.Open()!;
        Loop.Advance(30);
        // Rows are sorted by Index, since row objects need not be found in the order shown. Read
        // joins the texts of a row with a bar, and the first part is its title.
        Assert.Equal(Words("Event_CollectEvent_Title_001_EventPagePopUp | Event_Stamp_Title | Event_Levels_Title | Event_LoginCard_Title"
                + " | Lobby_Mission_Words_CompanyMission"),
            string.Join(" | ", list.GetAllBelow<DEventListItem>().OrderBy(row => row.Index).Select(row => Read(row).Split(" | ")[0])));
    }

    [Fact]
    public void Each_event_tells_its_period_and_a_locked_one_its_level_too()
    {
        Arrange(turn => turn.Player.Level = 1);
        var list = DEventPopup.Address.Open()!;
        Loop.Advance(30);
        string locked = Words($"Lobby_Mission_Words_LevelLock({GameData.GlobalDescriptorManager.GetCollectEventUnlockUserLevel})");
        // Keeps the rows that contain a period such as 01.02~03.04 05:, which leaves out those
        // without dates. Of the four, one is locked at level 1.
        var dated = list.GetAllBelow<DEventListItem>().Select(Read)
            .Where(row => Regex.IsMatch(row, @"\d\d\.\d\d~\d\d\.\d\d \d\d:")).ToList();
        Assert.Equal(4, dated.Count);
        Assert.Single(dated, row => row.Contains(locked));
    }
}
