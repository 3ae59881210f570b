/*
 * Tests the chain of popups that Lobby.DoLobbyNotice runs through after the lobby is entered. A
 * test first fills the message storage with Keep or User.NoticeInfo with HaveNotices, then calls
 * Watch, which starts the routine, advances it frame by frame, closes each popup and returns the
 * names in the order seen. The constructor has already entered the lobby, so whatever a test adds
 * is waiting before its chain starts. Watch also requires the storage to be empty at the end, so
 * messages that lead to no popup must be taken out as well. AssertLobbyWorks then checks that the
 * lobby takes input again.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Dummy;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class NoticeChainTests : LobbyTest
{
    /// <summary>
    /// Label that Watch adds for DRankingDownNoticePopup. That notice is looked up by type and not
    /// in ActivePopupList, so this word comes from the tests and is no popup name.
    /// </summary>
    private const string Band = "overtaken";

    private DLobbyNotifyControlSystem Chain => Lobby.NoticeControlSystem!;

    public NoticeChainTests()
    {
        MadeUp.LobbyWishes((2, 1, false), (7, 2, false));
        Enter();
    }

    /// <summary>
    /// Stores a generated message and hands back the same instance, so callers can still fill in
    /// fields such as icon or eventInfo. That works as long as the storage keeps the reference.
    /// </summary>
    private static T Keep<T>() where T : class, IServerMessage
    {
        var notify = new DummyNotifyGenerator().GenerateNotify<T>()!;
        App.PutMessageToStorage(notify);
        return notify;
    }

    /// <summary>
    /// Replaces the whole NoticeInfo with notices numbered 1 to count, so notices from an earlier
    /// call are gone.
    /// </summary>
    private static void HaveNotices(int count)
    {
        var notices = Enumerable.Range(1, count).Select(number => MadeUp.Notice("tin", number)).ToList();
        notices.ForEach(notice => notice.showPopup = true);
        User.NoticeInfo = new NoticeInfo { noticeList = notices };
    }

    /// <summary>
    /// Runs the chain to its end and returns what was shown. Each popup is closed, unless <paramref name="act"/> does something else.
    /// </summary>
    private List<string> Watch(Action<DPopupBase>? act = null)
    {
        List<string> seen = [];
        var options = DCommonUI.Instance.Transform.Find("TopUI/Option")!.GameObject;
        Lobby.StartRoutine(Lobby.DoLobbyNotice());
        // The limit of 6000 frames keeps a chain that hangs from blocking the run: the loop ends
        // and the check of IsProcessing below fails.
        for (int frame = 0; frame < 6000 && Chain.IsProcessing; frame++)
        {
            Assert.True(PopupManager.BaseDim.GameObject.ActiveSelf);
            // In frame 0 the option button may still be visible; from frame 1 on it must be hidden
            // for as long as the chain runs.
            Assert.True(frame == 0 || !options.ActiveSelf);
            // The band stays for many frames, so it is added just the first time it is found.
            if (Find.First<DRankingDownNoticePopup>() != null && !seen.Contains(Band)) seen.Add(Band);
            // SingleOrDefault throws when two popups are active, which enforces that they come one
            // at a time. The pattern skips a popup that is still opening, and one that is already
            // closed, so none is listed again while it goes away.
            if (PopupManager.ActivePopupList.SingleOrDefault() is { IsOpenComplete: true, IsClosed: false } popup)
            {
                seen.Add(popup.PopupName);
                act?.Invoke(popup);
                // Runs after act too, even when act has already made the popup close itself.
                popup.Close();
            }
            Loop.Advance(1);
        }
        Assert.False(Chain.IsProcessing);
        // A message left behind fails here, including one that the chain has no step for.
        Assert.Equal(0, App.NotifyCount);
        return seen;
    }

    /// <summary>
    /// Waits for the last popup to go, then taps beside the middle home. The carousel moves only if
    /// nothing dark or locked still catches the tap.
    /// </summary>
    private void AssertLobbyWorks()
    {
        Loop.Advance(40);
        Assert.False(PopupManager.BaseDim.GameObject.ActiveSelf);
        int before = Middle;
        Swipe(new(592, 480), 0);
        Loop.Advance(40);
        Assert.NotEqual(before, Middle);
    }

    [Fact]
    public void All_that_waits_is_shown_one_by_one_in_its_order()
    {
        // The messages are stored in a different order from the one expected below.
        // FriendRankChangedNotify, for example, comes before LoginConnectEventRewardNotify here,
        // yet the band must follow LoginEventRewardPopup. Showing messages as they were stored
        // would fail.
        Keep<UnlockMissionCollectItemEventNotify>().icon = "Icon_EventList_Default_001";
        Keep<CompleteCompanyMissionNotify>();
        Keep<UnlockCompanyMissionNotify>();
        Keep<RefreshedToyMissionInfoNotify>();
        Keep<FriendRankChangedNotify>();
        Keep<AchievementLevelEventRewardNotify>();
        Keep<LoginConnectEventRewardNotify>();
        Keep<LoginPresenceEventRewardNotify>().eventInfo = MadeUp.LoginCard(7, 1);
        Keep<CompleteToyMissionNotify>();
        App.PutMessageToStorage(new AccomplishToyMissionNotify
        {
            toyMission = User.ToyMissionList[0],
            characterLevelUpResult = MadeUp.Experience(2, 4, 4, 10, 60),
        });
        Keep<WeeklyHighScoreRewardNotify>();
        Keep<FirstQuibLoginNotify>();
        Keep<StoreReviewNotify>();   // no step of the chain handles this one
        HaveNotices(3);
        // Mutes the second of three notices, so EventNoticePopup is expected twice.
        LocalStorage.ToggleNoMoreViewNotice(2, true);
        Assert.Equal(
        [
            "CommonTitlePopup", "EventNoticePopup", "EventNoticePopup", "EventBannerPopup", "RewardNotiPopup", "MissionCompletePopup",
            "MissionToyAllCompletePopup", "LoginPresenceEventPopup", "LoginEventRewardPopup", "CommonTitlePopup", Band, "MissionIssuePopup",
            "CompanyMissionUnlockNoticePopup", "CompanyMissionCompleteNotiPopup", "UnlockNoticePopup",
        ], Watch());
        AssertLobbyWorks();
    }

    [Fact]
    public void What_belongs_to_the_first_run_is_not_shown_in_a_later_one_and_an_empty_run_darkens_nothing()
    {
        // This empty run uses up the first entry. The login, high score and notice kept afterwards
        // therefore show nothing, but Watch still checks that their messages leave the storage.
        Assert.Empty(Watch());
        Assert.Null(Find.ByName("Leaving"));
        Keep<FirstQuibLoginNotify>();
        Keep<WeeklyHighScoreRewardNotify>();
        HaveNotices(1);
        Assert.Empty(Watch());
    }

    [Fact]
    public void A_notice_that_is_muted_stays_away_and_opens_with_its_tick()
    {
        HaveNotices(1);
        Watch(popup => popup.GetBelow<Toggle>()?.IsOn = true);
        // Without this the second run would count as a later one and skip notices anyway, so it
        // would prove nothing about the muting.
        App.IsFirstEnterLobby = true;
        Assert.Empty(Watch());
        var popup = DEventNoticePopup.Address.Open()!;
        // Shows notice 2 first, so the tick has to be set anew when the popup switches to the
        // muted notice 1.
        popup.SetNotice(MadeUp.Notice("tin", 2), true);
        popup.SetNotice(MadeUp.Notice("tin", 1), true);
        Assert.True(popup.GetBelow<Toggle>()!.IsOn);
    }

    [Fact]
    public void A_wish_that_is_picked_ends_the_chain_and_its_home_stays_in_the_middle()
    {
        Row.MoveDioramaPage(-1, 1);   // so that closing the popup would move the carousel back
        Keep<RefreshedToyMissionInfoNotify>();
        Keep<UnlockCompanyMissionNotify>();
        // UnlockCompanyMissionNotify is waiting as well, but picking a wish ends the chain before
        // its popup, so one name is expected.
        Assert.Equal(["MissionIssuePopup"], Watch(popup => ((DMissionIssuePopup)popup).MoveToDioramaView(7)));
        Loop.Advance(60);
        Assert.Equal(7, Middle);
    }

    [Fact]
    public void A_tap_on_the_band_opens_the_ranking_and_Play_can_be_pressed_below_it()
    {
        Keep<FriendRankChangedNotify>();
        // Started by hand because Watch would run the chain to its end, while the tap has to land
        // during the run.
        Lobby.StartRoutine(Lobby.DoLobbyNotice());
        Loop.Advance(40);
        Swipe(new(320, 680), 0);
        Loop.Advance(80);
        Assert.Equal((false, true), (Chain.IsProcessing, Lobby.LobbyUI.IsActiveRankingUI));
        Swipe(new(320, 208), 0);
        Loop.Advance(40);
        Assert.Contains(Server.Requests, request => request.Message is VORNA_REQ_EnterBoosterShop);
    }

    [Fact]
    public void A_home_that_can_grow_is_announced_once_for_each_step()
    {
        // Leaves home 5 as the one that needs no more elements and so can grow.
        foreach (var toy in User.RPCharacterInfo.CurrentValue.characterList) toy.diorama.needElementCount = toy.id == 5 ? 0 : 1;
        int Recorded()
        {
            Keep<DioramaStepUpNotify>();
            return Watch().Count(name => name == "StepUpNotiPopup");
        }
        // Each call stores a fresh message. The second brings nothing because this step of home 5
        // was already announced; raising curStep makes a new step that may be announced again.
        Assert.Equal(1, Recorded());
        Assert.Equal(0, Recorded());
        User.GetCharacter(5)!.diorama.curStep++;
        Assert.Equal(1, Recorded());
    }

    [Fact]
    public void A_new_day_drops_what_belonged_to_the_old_one()
    {
        Keep<FriendRankChangedNotify>();
        Keep<RefreshedToyMissionInfoNotify>();
        Keep<LoginConnectEventRewardNotify>();
        // The reset is stored last and still removes the ranking and wish messages kept before it,
        // while the login reward survives.
        Keep<DailyResetNotify>();
        Assert.Equal(["LoginEventRewardPopup"], Watch());
        Assert.True(App.DailyActionProcessor.IsNeedDailyReset);
    }

    [Fact]
    public void A_step_that_fails_ends_only_itself()
    {
        LogWatch.Expect("NullReferenceException");
        // The null entry makes the notice step throw. The login reward of a later step must still
        // appear, and the lobby must work afterwards.
        User.NoticeInfo = new NoticeInfo { noticeList = [null!] };
        Keep<LoginConnectEventRewardNotify>();
        Assert.Equal(["LoginEventRewardPopup"], Watch());
        AssertLobbyWorks();
    }

    [Theory]
    [InlineData(0, "LoginEventRewardPopup")]   // nobody was ranked
    [InlineData((int)VORNA_ENUM_ErrCode.ERR_ALREADY_REWARDED, "CommonTitlePopup LoginEventRewardPopup")]
    public void The_chain_goes_on_when_last_weeks_ranking_brings_nothing(int error, string popups)
    {
        // Answers each request with an empty body and the given code. With 0 the ranking step
        // passes silently; with ERR_ALREADY_REWARDED a message popup comes first, and the login
        // reward follows in both cases.
        Server.Respond = request => (200, ScriptedServer.Body(error, ScriptedServer.EmptyAnswerTo(request)));
        Keep<FriendRankRewardNotify>();
        Keep<LoginConnectEventRewardNotify>();
        Assert.Equal(popups.Split(' '), Watch());
        AssertLobbyWorks();
    }
}
