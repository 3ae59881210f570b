/*
 * Plays the guides that a player meets after the first tutorial, from the moment the lobby brings
 * one to the cleared screen at its end. Arrive prepares a player who lacks a given guide and takes
 * them to the lobby; ReturnToLobby enters it again, which is when waiting guides and notices
 * appear; Follow plays a named graph to its end and checks what it leaves behind. Other tests load
 * a graph directly through TutorialSystem to replace, interrupt or repeat it. A change given to
 * Arrange waits for the next request, so it must come before the step that sends one.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class TutorialGuideTests : TutorialTest
{
    private const int PracticeTickets = 10004;

    /// <summary>
    /// Needs a lobby controller with its notice system; both are taken as present.
    /// </summary>
    private static bool IsShowingNotices => TutorialSystem.LobbyController!.NoticeControlSystem!.IsProcessing;

    /// <summary>Enters the lobby with two toys, at level 2, having seen all guides but this one.</summary>
    private void Arrive(Guide guide, Action<Turn>? more = null)
    {
        EnterAsNewPlayer();
        Until(() => Node == "Greeting");
        Arrange(turn =>
        {
            turn.Player.TutorialPhases.Clear();
            turn.Player.Level = 2;
            turn.Player.KnownGuides = [.. Enum.GetValues<Guide>().Where(known => known != guide)];
            Toys.Add(turn, 1);
            Toys.Add(turn, 4);
            // Runs last, so a test can override the level set above or remove further guides from
            // the known ones.
            more?.Invoke(turn);
        });
        LocalStorage.ToggleNoMoreViewRanking(true);
        // The client still stands at the greeting of the first tutorial and has to leave it before
        // the lobby is loaded.
        TutorialSystem.FinishTutorial();
        ReturnToLobby();
    }

    private static void EnterLobby()
    {
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
        // The old lobby must be seen to go first. Otherwise the wait for the lobby would be over
        // at once, before the load.
        Until(() => !IsInLobby);
        Until(() => IsInLobby);
        Loop.Advance(60);
    }

    private static void ReturnToLobby()
    {
        EnterLobby();
        // Stops as soon as a guide plays, without playing it, or else when popups and notices have
        // been dismissed.
        FollowTutorialUntil(() => TutorialSystem.IsTutorialPlay() || (Front == null && !IsShowingNotices));
    }

    private void Follow(string graph, bool isMonkey = true)
    {
        Until(() => Graph == graph);
        // The graph has ended when there is no current node. A node that does not give way fails
        // the test inside FollowTutorialUntil.
        while (TutorialSystem.CurrentNode is { } node)
        {
            // Up to 20 random inputs, cut short when the node changes, come before the guide is
            // followed properly.
            if (isMonkey) RandomInputs(20, () => TutorialSystem.CurrentNode == node);
            FollowTutorialUntil(() => TutorialSystem.CurrentNode != node);
        }
        Loop.Advance(90);
        Assert.False(TutorialSystem.Dim.ActiveSelf || TutorialSystem.Finger.ActiveSelf);
        // No canvas may keep the order just above the tutorial's, or its element would stay lifted
        // after the guide.
        Assert.DoesNotContain(Find.All<Canvas>(), canvas => canvas is { HasOwnOrder: true, Order: DTutorialSystem.TutorialOrder + 1 });
    }

    [Fact]
    public void Wishes_and_the_change_of_toys_come_once_and_at_two_returns_after_that_of_the_new_wishes()
    {
        // Two guides are due at once, so the returns below also check which of them goes first.
        Arrive(Guide.Wishes, turn => turn.Player.KnownGuides.Remove(Guide.MyToy));
        // Arrive has already entered the lobby once, and that visit brings no guide yet.
        Assert.False(TutorialSystem.IsTutorialPlay());

        ReturnToLobby();
        Follow("TutorialToyMission");
        Assert.IsType<DMissionPopup>(Front);

        ReturnToLobby();
        Follow("TutorialMyToy");
        Assert.Equal(4, User.EquippedCharacterId);
        Assert.NotNull(Find.ByName("Lobby_Canvas/Lobby_MyToySet"));

        ReturnToLobby();
        Assert.False(TutorialSystem.IsTutorialPlay());
    }

    [Fact]
    public void Nobody_who_has_granted_a_wish_is_told_about_wishes()
    {
        Arrive(Guide.Wishes);
        // The first wish is full before the return that would otherwise bring the guide.
        Arrange(turn => turn.Player.Wishes[0].Count = turn.Player.Wishes[0].Needed);

        ReturnToLobby();
        Assert.False(TutorialSystem.IsTutorialPlay());
    }

    [Fact]
    public void Nobody_who_has_seen_the_wishes_is_told_about_them_by_a_guide_that_was_waiting()
    {
        Arrive(Guide.Wishes);
        // The guide is queued for the lobby before the request that enters the wishes is handled;
        // that visit must make the queued guide void.
        Arrange(turn => turn.KeepForLobby(new VORNA_PUSH_ToyMissionGuideTutorialNotify()));
        NetworkClient.ReqEnterMissionLobby();
        Loop.Advance(2);

        ReturnToLobby();
        Assert.False(TutorialSystem.IsTutorialPlay());
    }

    [Theory]
    [InlineData(nameof(Guide.Wishes), "TutorialToyMission")]
    [InlineData(nameof(Guide.MyToy), "TutorialMyToy")]
    public void A_guide_behind_a_notice_that_leads_away_comes_at_the_next_return(string guide, string graph)
    {
        Arrive(Enum.Parse<Guide>(guide));
        Arrange(turn =>
        {
            turn.Player.Level = 4;
            turn.KeepForLobby(new VORNA_PUSH_UnlockCompanyMissionNotify());
        });
        // ReturnToLobby would dismiss the notice, whose Go button is needed here.
        EnterLobby();
        FollowTutorialUntil(() => Front is DCompanyMissionUnlockNoticePopup { IsOpenComplete: true });
        Tap(Front!.PopupName, "Go");
        Until(() => !IsShowingNotices);
        // Go has led to another popup. The guide must not start over it, but wait for the next
        // return.
        Assert.IsType<DEventPopup>(Front);
        Assert.False(TutorialSystem.IsTutorialPlay());

        ReturnToLobby();
        Follow(graph, isMonkey: false);

        ReturnToLobby();
        Assert.False(TutorialSystem.IsTutorialPlay());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_guide_to_boosters_ends_with_one_chosen_or_with_the_popup(bool isMonkey)
    {
        Arrive(Guide.Boosters);
        Tap("Lobby_Canvas", "Play");
        Follow("TutorialBoosterItem", isMonkey);
        // Random inputs may change the choice or close the popup, so the chosen slot is checked in
        // the calm run alone.
        if (!isMonkey) Assert.Single(User.GetBoosterPopupItemSlotInfos(), slot => slot.IsSelect);
    }

    [Fact]
    public void The_guide_to_boosters_gives_the_top_bar_back_between_two_stages_too()
    {
        Arrive(Guide.Home);
        BeginStage();
        // Known during the first stage, the guide to boosters becomes due while that stage runs,
        // so it comes up at Again and not from the lobby.
        Arrange(turn => turn.Player.KnownGuides.Remove(Guide.Boosters));
        Tap("ScoreBoard", "Pause");
        Tap("InGameOptionPopup", "Again");
        Until(() => Node == "Explain");
        GameServer.Faults.Set("VORNA_REQ_EnterBoosterShop=dropped");   // its answer would show the bar anyway
        FollowTutorialUntil(() => Node == "Mark");
        Assert.True(DCommonUI.Instance.IsTopUIActive);
    }

    [Fact]
    public void A_guide_of_the_lobby_does_not_follow_into_a_stage()
    {
        Arrive(Guide.Wishes);
        ReturnToLobby();
        FollowTutorialUntil(() => Node == "Plate" && TutorialSystem.Finger.ActiveSelf);
        // As if Play had been pressed just before the guide began.
        NetworkHandler.RequestEnterBoosterPopup(response => DBoosterPopup.Address.Open(response), null);
        // Play leaves the lobby while the guide still points at Plate.
        Tap("BoosterPopup", "Play");
        Until(() => Scenes.Active.Name == VornaSceneName.Game);
        Assert.False(TutorialSystem.IsTutorialPlay() || TutorialSystem.Dim.ActiveSelf);
    }

    [Fact]
    public void A_guide_that_replaces_an_open_page_is_not_left_under_its_own_dim()
    {
        Arrive(Guide.Home);
        TutorialSystem.LoadTurtorial("TutorialToyMission");
        Loop.Advance(60);
        TutorialSystem.LoadTurtorial("TutorialToyHouseStepUp");
        Loop.Advance(60);
        // A page left below the dim could not be touched, so its Continue would be missing from
        // the reachable controls.
        Assert.Contains(Hand.Reachable(), control => control.Name == "Continue");
    }

    [Fact]
    public void A_guide_that_replaces_one_under_other_popups_comes_to_the_front()
    {
        Arrive(Guide.Home, turn => turn.Player.Level = 5);
        TutorialSystem.LoadTurtorial("TutorialToyMission");
        Loop.Advance(60);
        // A late answer opens the event over that page. Its buttons appear only when its own guide has been read.
        NetworkHandler.RequestGetCollectMissionEventInfo(response => DCollectEventPopup.Address.OpenWith(
            new DCollectEventPopupComponent_UIFlow(response.GetResponseMessage<GetMissionCollectItemEventInfo>()!)), _ => { });
        Until(() => Graph == "TutorialCollectEvent");
        Tap("CollectPage", "Following");
        Tap("CollectPage", "Go");
        Until(() => !DTutorialPopup.Address.IsOpen);
        // With the guide's own popup gone, the event popup must take touches again and the top bar
        // must be back.
        Assert.Contains(Hand.Reachable(), control => control.Name == "Join");
        Assert.True(DCommonUI.Instance.IsTopUIActive);
    }

    [Fact]
    public void The_guide_to_tickets_spends_some()
    {
        Arrive(Guide.Tickets, turn => Rewards.Give(turn, PracticeTickets, 9));
        Tap("Lobby_Canvas", "characterButton");
        Follow("TutorialLevelUpTicket");
        // The spending shows in the level of toy 1, which Arrive added.
        Assert.True(User.GetCharacter(1)!.curLevel > 1);
    }

    [Fact]
    public void The_guide_to_homes_builds_that_of_the_notice_and_gives_way_to_a_message()
    {
        Arrive(Guide.Home, turn =>
        {
            Toys.Add(turn, 9);
            foreach (var toy in turn.Player.Toys) toy.Level = 3;
            // All three toys have level 3, but the stones are for toy 9, so its home is the one
            // that gets built: its step ends at 2 while those of 1 and 4 stay at 1.
            Rewards.GiveItem(turn, Toys.StoneOf(turn.Rules, turn.Rules.Colors[9][0])!.Value, 10);
        });
        FollowTutorialUntil(() => Node == "Build" && TutorialSystem.Finger.ActiveSelf);
        // The message stays open for 600 frames. The guide must hide its dim and finger meanwhile,
        // and take up again once the message is closed.
        PopupManager.OpenCommonTitlePopup("Trouble", "The server is away.");
        Loop.Advance(600);
        Assert.False(TutorialSystem.Dim.ActiveSelf || TutorialSystem.Finger.ActiveSelf);
        Front!.Close();
        Follow("TutorialToyHouseStepUp");
        Assert.Equal([1, 1, 2], new[] { 1, 4, 9 }.Select(id => User.GetCharacter(id)!.diorama.curStep));
    }

    [Fact]
    public void A_click_that_the_button_drops_leaves_the_guide_where_it_is()
    {
        Arrive(Guide.Wishes);
        ReturnToLobby();
        FollowTutorialUntil(() => Node == "Plate" && TutorialSystem.Finger.ActiveSelf);
        // Under this lock the button ignores the tap, and the guide must not take the tap for the
        // click it waits for.
        DApplicationVorna.At<DUIEventLockSystem>().SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        Tap("Lobby_Canvas", "missionButton");
        Assert.Equal("Plate", Node);
    }

    [Fact]
    public void A_button_that_never_comes_ends_the_guide()
    {
        Arrive(Guide.Home);
        // Loaded without the levels and stones that the test of homes arranges, so Build does not
        // come. Follow must still see the graph end.
        TutorialSystem.LoadTurtorial("TutorialToyHouseStepUp");
        Follow("TutorialToyHouseStepUp", isMonkey: false);
    }

    [Fact]
    public void Each_run_of_a_paged_guide_has_its_own_pictures_and_callbacks()
    {
        Arrive(Guide.Home);
        var closed = new List<string>();
        foreach (string bundle in new[] { "CollectEvent_001", "CollectEvent_002" })
        {
            // A foreach variable is new in each pass, so each CloseAction adds its own bundle
            // name. If the first callback ran again in the second run, the final list would hold
            // its name twice.
            TutorialSystem.LoadTurtorial("TutorialCollectEvent",
                new DTutorialCollectEventAttribute { BundleName = bundle, CloseAction = () => closed.Add(bundle) });
            Tap("CollectPage", "Following");
            // The text of the page tells the bundles apart: screw for 001, wool for 002.
            Assert.Contains(bundle.EndsWith('1') ? "screw" : "wool", Read(Front!));
            Follow("TutorialCollectEvent");
        }
        Assert.Equal(["CollectEvent_001", "CollectEvent_002"], closed);
    }

    [Fact]
    public void Orders_and_collect_events_explain_themselves_at_the_first_visit_and_then_go_on()
    {
        Arrive(Guide.Home, turn => turn.Player.Level = 5);
        DCompanyMissionPopup.Address.Open();
        Loop.Advance(120);
        Tap("CompanyMissionPopup", "Start");
        Follow("TutorialCompanyMission");
        // The guide must end on the popup that it explains, not close it.
        Assert.IsType<DCompanyMissionPopup>(Front);

        // Clears the way, so that Front at the end is the popup of the event.
        PopupManager.CloseAllPopup();
        NetworkHandler.RequestGetCollectMissionEventInfo(response => DCollectEventPopup.Address.OpenWith(
            new DCollectEventPopupComponent_UIFlow(response.GetResponseMessage<GetMissionCollectItemEventInfo>()!)), _ => { });
        Follow("TutorialCollectEvent");
        Assert.NotEmpty(Assert.IsType<DCollectEventPopup>(Front).GetAllBelow<Button>());
    }

    [Fact]
    public void The_end_callback_also_runs_when_a_graph_is_replaced_or_missing()
    {
        // No graph has this name, and LogWatch is told beforehand to expect the message about it.
        LogWatch.Expect("Nothing");
        int ends = 0;
        TutorialSystem.LoadTurtorial("TutorialBoosterItem");
        // Added after the load, so it belongs to the booster graph. Replacing that graph makes it
        // due; it then loads the missing graph again and adds a second handler, which gives two
        // ends in all. A handler kept from an earlier load would raise the count above 2.
        TutorialSystem.onComplete += () =>
        {
            ends++;
            TutorialSystem.LoadTurtorial("Nothing");
            TutorialSystem.onComplete += () => ends++;
        };
        TutorialSystem.LoadTurtorial("Nothing");
        Assert.Null(Find.ByName("TutorialSystemUI/InputProtect"));
        // LoadTurtorial does not run the callbacks itself; they come in a later frame.
        Assert.Equal(0, ends);
        Loop.Advance(3);
        Assert.Equal(2, ends);
        Assert.False(TutorialSystem.IsTutorialPlay());
    }
}
