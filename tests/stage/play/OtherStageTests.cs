/*
 * Opens the stages for practice, tutorial and scene test, which are configured directly instead of
 * being started from the lobby. The first two need a player who has chosen a character in the
 * tutorial, so EnterAsNewPlayer comes before the request whose answer fills the configuration.
 * Open then hands this configuration to the game scene and returns its controller. The test stage
 * asks no server: its tables and characters are put in place locally before the scene is loaded.
 */
using Vorna.Engine;
using Vorna.Server;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>Stages that aren't started from the lobby.</summary>
public sealed class OtherStageTests : ServerTest
{
    private void EnterAsNewPlayer(int candidate = 0)
    {
        // The tutorial is kept, so that the server offers candidates to the new player; the
        // candidate's index decides which toy is equipped.
        Serve(new ServerOptions { SkipsTutorial = false });
        LogIn();
        Ask<EnterLobby>(Client.ReqEnterLobby());   // it brings the tables
        int choice = Ask<EnterTutorialLobby>(Client.ReqEnterTutorialLobby()).candidateCharacterList[candidate];
        Ask<SelectTutorialCharacter>(Client.ReqSelectTutorialCharacter(choice));
    }

    private DInGameController Open(DInGameConfigure configure)
    {
        // Has to be set before the scene is loaded, since the scene takes no other argument. The
        // ten frames give it time to create its controller.
        App.InGameConfigure = configure;
        Scenes.Load(VornaSceneName.Game);
        Loop.Advance(10);
        return Find.First<DInGameController>()!;
    }

    [Fact]
    public void In_practice_only_the_players_colour_comes_and_nothing_helps_or_ends()
    {
        EnterAsNewPlayer();
        var stage = Open(new DInGameConfigure_PlayPracticeTutorialStage(Ask(Client.ReqPlayPracticeTutorialStage())));
        Assert.True(stage.IsCurrState<DInGameState_Idle>());
        Assert.True(stage.LockUserInput);
        Assert.Empty(stage.BoardManager.GetBoardBlocks(true));

        PopupManager.CloseAllPopup();   // the tutorial's first page
        stage.LockUserInput = false;
        var colour = InGameData.EquippedCharacterInfo!.ColorDescriptor!.ColorName;
        var place = DCoord.Memoize(3, 0);
        // The first colour that isn't the player's. Negative values of the enum are passed over.
        var other = Enum.GetValues<Enum_BlockColor>().First(one => one >= 0 && one != colour);
        var first = new DNormalBlockProperty(other, 1);
        first.SetCoord(place.Row, place.Column);
        stage.BoardManager.BlockFactory.CreateBlock(first, false);
        stage.FactorManager.ConditionSystem.Begin();
        // Uses up sixty seconds at once. In a normal stage this would end the game, but here the
        // state must still be idle after the swipe.
        stage.FactorManager.DecreaseCondition(60);
        // A drag of 200 to the right, which moves the block away from column 0 and lets new blocks
        // appear.
        Input.Press(new(100, 500));
        Input.Move(new(300, 500));
        Loop.Advance(300);

        var blocks = stage.BoardManager.GetBoardBlocks(true);
        Assert.True(blocks.Count > 1);
        // The one block of another colour is the one placed by hand, so the blocks that came after
        // the swipe all have the player's colour.
        Assert.Single(blocks, block => block.Color != colour);
        Assert.False(stage.IsPlayingGuide());
        Assert.True(stage.IsCurrState<DInGameState_Idle>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Each_colour_of_the_practice_boards_has_a_toy_for_whom_it_scores(int candidate)
    {
        EnterAsNewPlayer(candidate);
        var stage = Open(new DInGameConfigure_PlayPracticeTutorialStage(Ask(Client.ReqPlayPracticeTutorialStage())));
        foreach (string board in (string[])["Feed", "Merge", "Bite", "Trick", "Bubble"])
        {
            // Clears what the previous board left, so that the colours checked belong to the board
            // just loaded.
            stage.BoardManager.RemoveForceBlockAll();
            DTutorialSystem.LoadBoardData(stage, board);
            Assert.All(stage.BoardManager.GetBoardBlocksByType<DNormalBlockActor>(true), block =>
                Assert.NotNull(stage.GameManager.GetCharacterInfo(block.Color)));
        }
    }

    [Fact]
    public void A_tutorial_stage_shows_experience_before_the_score_and_leads_back()
    {
        EnterAsNewPlayer();
        var stage = Open(new DInGameConfigure_PlayTutorialStage(Ask(Client.ReqPlayTutorialStage())));
        while (stage.LockUserInput) Loop.Advance(1, 0.1f);
        stage.SetState<DInGameState_GameOver>();
        var shown = new List<string>();
        for (int i = 0; i < 200 && !Scenes.IsLoaded(VornaSceneName.Tutorial); i++)
        {
            Loop.Advance(5, 0.1f);
            // Waits until the topmost popup has opened completely. The score popup is told false,
            // meaning no further try, before it is closed.
            if (PopupManager.ActivePopupList is not [.., { IsOpenComplete: true } popup]) continue;
            shown.Add(popup.GetType().Name);
            if (popup is DInGameLastScorePopup score) score.OnCloseEvent?.Invoke(false);
            popup.Close();
        }
        Assert.True(Scenes.IsLoaded(VornaSceneName.Tutorial));
        // Further popups may follow these two, so the rest of the list is left out.
        Assert.Equal([nameof(DCharacterExpPopup), nameof(DInGameLastScorePopup)], shown.Take(2));
    }

    [Fact]
    public void A_test_stage_needs_no_server_and_lasts()
    {
        LocalTables.Apply();
        var data = InGameData;
        data.EquippedCharacterInfo = new(Enum_BlockColor.Red, 1, 0, isEquipped: true);
        data.NPCInfoList.AddRange(
            [new(Enum_BlockColor.Blue, 2, 1, isEquipped: false), new(Enum_BlockColor.Green, 3, 2, isEquipped: false)]);
        var stage = Open(new DInGameConfigure_SceneTest());
        Assert.False(stage.LockUserInput);
        new RandomPlayer(stage).Play(40);
        // After forty random moves the time must not have fallen below sixty.
        Assert.True(stage.FactorManager.GetConditionValue()!.Value >= 60);
        Assert.False(stage.FactorManager.ConditionSystem.TimeUp);
    }
}
