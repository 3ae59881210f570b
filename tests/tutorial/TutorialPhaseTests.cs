/*
 * Plays the first tutorial under disturbance: random inputs, restarts, failing requests, a wrong
 * swipe and a time-up. FollowTutorialUntil from the base class does the regular playing, and the
 * tests break in at named nodes. Runs that go through to the lobby end in
 * AssertOnePresentAndNothingLeft, which checks that the reward came exactly once and that the
 * tutorial's screen parts are gone. The last two tests stay with the exercises and look at the
 * board, the score and the gauge of the leading toy.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TutorialPhaseTests : TutorialTest
{
    /// <summary>
    /// Being in the lobby is not enough; there must also be no tutorial left to enter.
    /// </summary>
    private static bool HasArrived => IsInLobby && !TutorialSystem.CheckEnterTutoral();

    // Any extra coin or ruby would mean a second present; the stage gives no rubies.
    private static void AssertOnePresentAndNothingLeft()
    {
        Assert.Single(User.RPCharacterInfo.CurrentValue.characterList);
        // A present given twice would put the count over by InPresent(RubyReward).
        Assert.Equal(AtStart(RubyReward) + InPresent(RubyReward), User.RPRubyInfo.CurrentValue.count);
        Assert.False(TutorialSystem.IsTutorialPlay() || TutorialSystem.Dim.ActiveSelf || TutorialSystem.Finger.ActiveSelf);
        Assert.Single(Find.All<DTutorialSystemUI>());
    }

    [Fact]
    public void A_monkey_at_every_step_leaves_a_way_to_the_lobby_and_the_options_play_it_again()
    {
        EnterAsNewPlayer();
        var seen = new HashSet<TutorialBaseNode?> { null };
        while (!HasArrived)
        {
            FollowTutorialUntil(() => HasArrived || seen.Add(TutorialSystem.CurrentNode));
            // At most 25 moves, and none once the tutorial is over, so the lobby is not tapped at
            // random.
            RandomInputs(25, () => TutorialSystem.IsTutorialPlay());
        }
        AssertOnePresentAndNothingLeft();

        Loop.Advance(60);
        // Other popups and notices must be gone first, so that the options lie alone over the
        // lobby when the replay starts.
        FollowTutorialUntil(() => Front == null && TutorialSystem.LobbyController!.NoticeControlSystem is { IsProcessing: false });
        DOptionPopup.Address.Open();
        Loop.Advance(60);
        TutorialSystem.RequestPlayPracticeTutorialStage(true);
        Until(() => Node == "Feed" && Front is { IsOpenComplete: true });
        Loop.Advance(60);
        // The page offers Go and no other button in a replay.
        Assert.Equal(["Go"], Front!.GetAllBelow<Button>().Select(button => button.GameObject.Name));
        FollowTutorialUntil(() => Node == "Fever");
        // The replay must end where it began, with the options open over the lobby. The second
        // check of the present then shows that a replay gives none.
        FollowTutorialUntil(() => IsInLobby && DOptionPopup.Address.IsOpen);
        Assert.False(TutorialSystem.IsOptionPopup);
        AssertOnePresentAndNothingLeft();
    }

    [Fact]
    public void A_game_that_is_killed_in_any_phase_takes_that_phase_up_again()
    {
        EnterAsNewPlayer();
        // Listed in the order of the tutorial, since each moment is reached by playing on from the
        // one before.
        Func<bool>[] moments =
        [
            () => Node == "Choice", () => Node == "MergeExercise",
            () => App.InGameConfigure is DInGameConfigure_PlayTutorialStage, () => Node == "Neighbours",
        ];
        foreach (var moment in moments)
        {
            FollowTutorialUntil(moment);
            Restart();
            // Reaching the same moment again shows that the restart did not skip the phase.
            FollowTutorialUntil(moment);
        }
        FollowTutorialUntil(() => DTutorialCompletePopup.Address.IsOpen);
        Restart();
        // Awaited without following the tutorial: after the complete popup, no step may be left to
        // play.
        Until(() => HasArrived, 30);
        AssertOnePresentAndNothingLeft();
    }

    private void Restart()
    {
        EndGame();
        StartGame();
        // Either scene will do, since a player who has finished the tutorial starts in the lobby.
        Until(() => Scenes.Active.Name is VornaSceneName.Tutorial or VornaSceneName.Lobby, 60);
    }

    [Theory]
    [InlineData("lost x1")]
    [InlineData("error:40001 x1")]
    public void Trouble_with_every_request_gives_the_present_once(string fault)
    {
        EnterAsNewPlayer();
        string[] requests =
            ["SelectTutorialCharacter", "PlayPracticeTutorialStage", "ClearPracticeTutorialStage",
                "PlayTutorialStage", "RequestTutorialReward"];
        // Builds rules such as VORNA_REQ_PlayTutorialStage=lost x1, one for each request of the
        // tutorial.
        foreach (string request in requests) GameServer.Faults.Set($"VORNA_REQ_{request}={fault}");
        // Two calls, each with its own limit of 300 rounds, leave more time for the repeated
        // requests.
        FollowTutorialUntil(() => Node == "Stones");
        FollowTutorialUntil(() => HasArrived);
        AssertOnePresentAndNothingLeft();
    }

    [Theory]
    [InlineData("FirstToy")]
    [InlineData("SecondToy")]
    public void What_the_glove_shows_once_is_all_that_an_exercise_takes(string toy)
    {
        EnterAsNewPlayer();
        FollowTutorialUntil(() => Node == "Choice");
        Tap("ChoicePage", toy);
        foreach (string exercise in (string[])["FeedExercise", "MergeExercise", "BiteExercise", "BubbleExercise", "TrickExercise"])
        {
            FollowTutorialUntil(() => Node == exercise && Front == null);
            // The ways are read once, before the first swipe. Take(2) cuts the four of swipe_Round
            // to two, while a single way stays one.
            foreach (var way in ShownWays.Take(2))
            {
                Loop.Advance(60);
                DragFromGlove(way);
            }
            if (exercise == "TrickExercise")
            {
                // This exercise goes on with a press. Once the glove shows it, default, which is
                // the zero vector, makes a tap in place.
                Until(() => TutorialSystem.Overlay.FingerAnimation == DTutorialSystemUI.Press);
                DragFromGlove(default);
            }
            // No further input is given, so the gestures above must have been enough.
            Until(() => Node != exercise);
        }
        // The stage after it must not look like a step back, and has the toy's own gauge again.
        Assert.InRange(TutorialSystem.InGameController!.FactorManager.GetCurrScore(), 50_000, 150_000);
        FollowTutorialUntil(() => App.InGameConfigure is DInGameConfigure_PlayTutorialStage);
        var leader = InGameData.EquippedCharacterInfo!;
        Assert.Equal(leader.CharacterDescriptor!.SkillList[0].MaxSp, leader.MaxSp);
    }

    [Fact]
    public void After_a_wrong_swipe_the_play_goes_on_and_a_time_up_brings_the_page_and_the_board_back()
    {
        EnterAsNewPlayer();
        FollowTutorialUntil(() => Node == "FeedExercise" && Front == null);
        var board = TutorialSystem.InGameController!.BoardManager;
        string laid = BoardText.Write(board);
        // 600 frames of 0.3 seconds make three minutes, after which the exercise must still accept
        // a swipe.
        Loop.Advance(600, 0.3f);
        DragFromGlove(Vector2.UnitY);
        Loop.Advance(120);
        Assert.True(board.GetBoardBlocksByType<DNormalBlockActor>(true).Count > 8);
        Assert.True(TutorialSystem.Finger.ActiveSelf);

        ((TutorialInGamePlayNode)TutorialSystem.CurrentNode!).ClearFields = false;
        ((TutorialInGamePlayNode)TutorialSystem.CurrentNode!).LimitTime = 2;
        // The step starts again after its limit was shortened, so the new run is the one that
        // times out.
        TutorialSystem.MoveStepFirst();
        // Emptied by hand, so the equal text below proves that Go lays the same board anew.
        board.RemoveForceBlockAll();
        Tap("RulePage", "Go");
        Assert.Equal(laid, BoardText.Write(board));
        Until(() => Node == "Feed");
        // Back at the page, the board must hold neither blocks nor the callback of the exercise.
        Assert.Empty(board.GetBoardBlocks(true));
        Assert.Null(board.DustyMatchCallback);
    }
}
