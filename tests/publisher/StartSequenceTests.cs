/*
 * Takes the game through its start: notices, the questions about language and notifications, the
 * sign-in buttons and the download prompt. Troubles are set before the start and make an SDK step
 * fail, stay silent or send a notice, and the tests check that the player is told and can go on.
 * ReachButtons and UntilDownload mark the two points between which the sign-in happens. The last
 * tests leave a running game and come back through StayAway, which repeats some of these checks.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;

namespace Vorna.Tests;

public sealed class StartSequenceTests : PublisherTest
{
    /// <summary>
    /// The Messenger button stands for the whole set of sign-in buttons.
    /// </summary>
    private static bool AreButtonsShown => Find.All<Button>().Exists(button => button.GameObject.Name == "Messenger");

    /// <summary>
    /// The popup alone would not do, since earlier questions use the same one; being signed in
    /// tells the download prompt from them. The long limit leaves room for steps that get no
    /// answer.
    /// </summary>
    private static void UntilDownload() => Until(() => Proxy.IsAuthorized() && DCommonTitlePopup.Address.IsOpen, 100);

    private void ReachButtons(params string[] troubles)
    {
        Start(troubles);
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", "Yes");
    }

    [Fact]
    public void A_forced_update_stops_the_start()
    {
        Start("ForceUpdate");
        Press("LanguagePopup", "Yes");
        // Tapped twice because the popup must stay: each tap opens the link again and none lets
        // the player through.
        Tap("CommonTitlePopup", "Yes");
        Tap("CommonTitlePopup", "Yes");
        Assert.Equal(2, Links.Count(link => link.EndsWith("/update", StringComparison.Ordinal)));
        Assert.Contains("Time to update", Words(DCommonTitlePopup.Address.Active!));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_white_list_passes_a_maintenance(bool isListed)
    {
        Start(isListed ? ["Maintenance", "WhiteList"] : ["Maintenance"]);
        Press("LanguagePopup", "Yes");
        UntilShown("oiling the toy machine");
        Assert.Equal(isListed, Words(DCommonTitlePopup.Address.Active!).Contains("Enter anyway"));
        if (!isListed) return;
        // The No button is the one that enters anyway; the question about notifications proves
        // that the start went on.
        Tap("CommonTitlePopup", "No");
        UntilShown(DPopupManager.StringDescriptorManager.GetString("All_Common_Desc_Push"));
    }

    [Fact]
    public void Notices_come_in_the_players_language_and_let_them_in()
    {
        EnterLobby();
        EndGame();
        // The language was chosen in the first run and is stored, so no language popup has to be
        // answered.
        Start("Update", "SystemNotice");
        UntilShown("New version");
        Tap("CommonTitlePopup", "Yes");
        Assert.Single(Links);
        // The first notice uses the same popup, so the user id is needed to tell that the sign-in
        // is over.
        Until(() => Publisher.UserId != 0 && DCommonTitlePopup.Address.IsOpen);
        // Only printable ASCII is allowed, so a notice in one of the other scripts would fail.
        Assert.Matches("^[ -~]+$", Words(DCommonTitlePopup.Address.Active!));
        Tap("CommonTitlePopup", "Yes");
        UntilInLobby();
        Assert.Equal(("gp", Proxy.GetUUID()), (Publisher.DeviceInfo!.market, Publisher.DeviceInfo.uuid));
    }

    [Theory]
    [InlineData("Yes", PushStatus.PushStatusOn)]
    [InlineData("No", PushStatus.PushStatusOff)]
    public void The_answer_about_notifications_reaches_the_SDK(string answer, PushStatus status)
    {
        Start();
        // Both options begin as the opposite of the answer, so the test can't pass on values that
        // were there before.
        OptionData.IsPushOn = OptionData.IsNightPushOn = answer == "No";
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", answer);
        ChooseGuest();
        UntilDownload();
        Loop.Advance(10);
        var recorded = WebClientTests.Await(Proxy.GetPushExtendedStatus());
        // One answer settles both the normal and the night notifications.
        Assert.Equal((status, status), (recorded.NormalPushStatus, recorded.NightPushStatus));
    }

    /// <summary>
    /// A trouble names the step, what goes wrong and how often. With x1 it strikes once, so the
    /// second start gets through. Error -161 has its own popup, while -163 shows its number in the
    /// general one.
    /// </summary>
    [Theory]
    [InlineData("initialize=error:-161 x1", "couldn't start", "CommonPopup", "Close")]
    [InlineData("initialize=error:-163 x1", "unstable. (-163)", "SystemErrorNoticeUI", "Yes")]
    [InlineData("initialize=silent x1", "unstable", "SystemErrorNoticeUI", "Yes")]
    [InlineData("getNotice=error:-63747 x1", "Something went wrong", "SystemErrorNoticeUI", "Yes")]
    [InlineData("getNotice=error:-545 x1", "Something went wrong", "SystemErrorNoticeUI", "Yes")]
    [InlineData("getNotice=silent x1", "unstable", "SystemErrorNoticeUI", "Yes")]
    public void A_failed_step_says_so_and_its_button_begins_anew(string trouble, string words, string place, string button)
    {
        // Skips the first-time questions, so both starts run straight to the buttons.
        OptionData.IsFirstQuibAuth = false;
        Start(trouble);
        // A silent step is noticed only when its time has run out, hence the longer wait.
        UntilShown(words, 40);
        Tap(place, button);
        SkipMovie();
        Until(() => AreButtonsShown);
    }

    private sealed class MovedLibraryService : AbstractQuibService
    {
        /// <summary>
        /// The test clears this while the game runs, as if the library had come back, so that the
        /// second start can succeed.
        /// </summary>
        public bool IsMissing = true;

        public override bool IsInitialized() =>
            IsMissing ? throw new DllNotFoundException("The library is missing.") : base.IsInitialized();
    }

    [Fact]
    public void A_missing_library_says_so_and_its_button_begins_anew()
    {
        LogWatch.Expect("The library is missing.");
        OptionData.IsFirstQuibAuth = false;
        var service = new MovedLibraryService();
        // Has to be installed before the start, which asks whether the service is initialized.
        Proxy.QuibService = service;
        Start();
        UntilShown("couldn't start");
        service.IsMissing = false;
        Tap("CommonPopup", "Close");
        SkipMovie();
        Until(() => AreButtonsShown);
    }

    /// <summary>
    /// Where no words are given, the player returns to the buttons without a message. The other two
    /// errors show one that must be closed first.
    /// </summary>
    [Theory]
    [InlineData("signIn=error:-62081 x1", null)]
    [InlineData("signIn=error:-61954 x1", null)]
    [InlineData("signIn=error:-62019 x1", null)]
    [InlineData("signIn=error:-545 x1", null)]
    [InlineData("signIn=silent x1", null)]
    [InlineData("signIn=error:-62080 x1", "password")]
    [InlineData("signIn=error:-515 x1", "Something went wrong")]
    public void After_a_failed_sign_in_the_player_chooses_again(string trouble, string? words)
    {
        ReachButtons(trouble);
        Tap("Canvas", "Messenger");
        if (words != null)
        {
            UntilShown(words);
            Tap("SystemErrorNoticeUI", "Yes");
        }
        // The trouble struck before the account screen could open, so only this second try gets to
        // choose an account.
        Tap("Canvas", "Messenger");
        Tap("PublisherScreen", "Choice0");
        UntilDownload();
        Assert.Equal(VORNA_ENUM_Login.QUIB, Publisher.GetCurrLoginType());
        Assert.False(AreButtonsShown);
    }

    [Fact]
    public void Every_way_back_from_the_questions_ends_at_the_buttons()
    {
        // The device token is never registered here, as this trouble has no count, and the start
        // still has to reach the download.
        ReachButtons("ResetGuest", "registerDeviceToken=silent");
        Tap("Canvas", "Guest");
        Press("CommonPopup", "No");   // the messenger after all
        Tap("PublisherScreen", "Close");
        Tap("Canvas", "Guest");
        Press("CommonPopup", "Yes");
        Press("CommonPopup", "No");
        // Saying yes to the guest and then no to the next question must not leave the player
        // signed in.
        Assert.False(Proxy.IsAuthorized());
        ChooseGuest();
        UntilDownload();
    }

    [Fact]
    public void The_substitute_service_gets_through_without_the_SDK()
    {
        Proxy.QuibService = new QuibService_Editor();
        OptionData.IsFirstQuibAuth = false;
        // The start is chained to the initialization's callback, and a single update has to carry
        // both through. The recorded order shows that nothing was put on screen before it was
        // done.
        Publisher.InitQuibService(() => Publisher.StartQuibService(isShown => Recorded.Add($"{isShown}"), () => Recorded.Add("done")));
        Publisher.UpdateQuibServiceProcess();
        Assert.Equal(["False", "done"], Recorded);
        Assert.Equal("WindowsEditor", Publisher.DeviceInfo!.deviceName);
        Assert.NotEmpty(Proxy.GetAccessToken());
    }

    [Fact]
    public void Coming_back_to_the_shop_checks_for_maintenance_but_not_for_ever()
    {
        EnterLobby();
        Assert.Equal(VornaStayLocation.Lobby, App.StayLocation);
        DShopPopup.Open(DShopPopup.E_TAB_STATE.COIN);
        Loop.Advance(60);
        var locks = DApplicationVorna.At<DUIEventLockSystem>();

        Sdk!.Troubles.Set("getNotice=silent x1");
        // No time passes, so even the shortest absence leads to a new check. The input lock holds
        // while that check has no answer.
        StayAway(TimeSpan.Zero);
        Assert.True(locks.IsLock);
        Tap("SystemErrorNoticeUI", "No");   // outside the start it only closes
        Until(() => !locks.IsLock);

        Sdk.Troubles.Set("Maintenance");
        StayAway(TimeSpan.Zero);
        UntilShown("oiling the toy machine");
        // A notice has to release the lock too, or the player could not use the popup.
        Assert.False(locks.IsLock);
    }

    [Fact]
    public void An_hour_away_ends_a_stage_but_not_the_lobby()
    {
        EnterLobby();
        // Twice the limit, to show that the lobby has none.
        StayAway(TimeSpan.FromHours(2));
        Assert.True(IsInLobby);
        Tap("Lobby_Canvas", "Play");
        Tap("BoosterPopup", "Play");
        Until(() => App.StayLocation == VornaStayLocation.Loading);
        // The location changes before the loading scene is gone, so both are awaited.
        Until(() => App.StayLocation == VornaStayLocation.InGame && !Scenes.IsLoaded(VornaSceneName.Loading));
        StayAway(TimeSpan.FromMinutes(59));
        Assert.Equal(VornaSceneName.Game, Scenes.Active.Name);
        // The limit itself already counts: 59 minutes keep the stage, 60 end it and lead back to
        // the start.
        StayAway(TimeSpan.FromMinutes(60));
        Assert.Equal(VornaStayLocation.Init, App.StayLocation);
    }

    private static void StayAway(TimeSpan time)
    {
        Loop.SetPaused(true);
        // The clock moves while the loop is paused, because the absence is the time between
        // pausing and resuming. The loop then has to advance for the game to react.
        Clock.SetUtc(Clock.UtcNow + time);
        Loop.SetPaused(false);
        Loop.Advance(10);
    }
}
