/*
 * Opens the popups that follow a stage with made-up results and checks what they show and when
 * they close. The helpers ShowExperience and ShowScore build a result, open the popup and note in
 * Recorded how it was left. The tests then advance the loop by frames to look into the middle and
 * the end of an animation.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class StageResultTests : EngineTest
{
    private const string Folder = "Prefabs/UI/Popup/";

    /// <summary>
    /// Runs before each test, since the framework creates a new instance for each, so every test
    /// starts with the same player.
    /// </summary>
    public StageResultTests() => MadeUp.Player();

    /// <summary>
    /// The numbers choose the toys and the order of their slots. Results exist for toys 5 and 1;
    /// another number, such as 8, stands for a toy without one.
    /// </summary>
    private DCharacterExpPopup ShowExperience(params int[] toys)
    {
        var popup = (DCharacterExpPopup)PopupManager.OpenPopupWithComponent("CharacterExpPopup",
            new DCharacterExpPopupComponent_ClearStage(new()
            {
                characterLevelUpResultList = [MadeUp.Experience(5, 10, 12, 10, 53), MadeUp.Experience(1, 7, 8, 10, 35, canGrow: true)],
                stageStateResult = new() { rewardList = [MadeUp.Item(13, 6), MadeUp.Item(31, 50)] }
            }), onClose: () => Recorded.Add("closed"), path: Folder + "CharacterExpPopup/")!;
        // Opening shows the popup, but the counting needs this call, which supplies the toys and
        // the weight of their blocks.
        popup.Begin([.. toys.Select(MadeUp.StageToy)], [new() { ColorId = 3, BlockTotalWeight = 73 }]);
        return popup;
    }

    private static string Text(Component below, string path) => below.Transform.Find(path)!.GameObject.Get<Label>()!.Text;

    [Fact]
    public void Each_toy_counts_what_it_has_gained()
    {
        var popup = ShowExperience(5, 8, 1);
        // Toy 5 rises from level 10 to 12 and passes through three levels, so after 90 frames it
        // must still show the first.
        Loop.Advance(90);   // in the first of three levels
        var slots = popup.GetAllBelow<DCharacterExpPopupSlot>();
        Assert.Equal("Lv.10", Text(slots[0], "LevelInfo/Level"));
        Loop.Advance(180);
        Assert.Equal(["Lv.12", "160", "53%", "6"], new[] { "LevelInfo/Level", "LevelInfo/Score",
            "LevelInfo/Gauge/ExpRate", "BlockToStone/Count" }.Select(path => Text(slots[0], path)));
        // Toy 8 has no entry in the result, so its slot says that the player doesn't have it.
        Assert.True(slots[1].Transform.Find("NotHave")!.GameObject.ActiveInHierarchy);
        Loop.Advance(140);
        // The third slot belongs to toy 1, the one made with canGrow, so it alone shows the
        // diorama.
        Assert.Equal([false, false, true], slots.Select(slot => slot.Transform.Find("Diorama")!.GameObject.ActiveInHierarchy));
        Assert.Equal(Words("Ingame_CharacterExp_Words_StepUp | ") + Text(slots[2], "BlockToStone/Count"), Read(slots[2]));
        Loop.Advance(240);
        // Nobody has pressed anything: the popup closes by itself after the last toy.
        Assert.Equal(["closed"], Recorded);
    }

    [Fact]
    public void The_result_goes_on_with_fewer_toys_than_before_and_with_none()
    {
        ShowExperience(5, 1, 8);
        Loop.Advance(600);
        ShowExperience(8);
        Loop.Advance(300);
        // With no toys the popup has to close at once; no frame passes before the check.
        ShowExperience();
        Assert.Equal(["closed", "closed", "closed"], Recorded);
    }

    [Fact]
    public void A_levels_gifts_open_above_the_level_which_cannot_be_closed_before()
    {
        // Stored before the level popup opens. The review popup must wait until the gifts have
        // been closed, and then appears above the level.
        App.PutMessageToStorage(new StoreReviewNotify());
        var level = DLevelUpPopup.Address.Open()!;
        Loop.Advance(40);
        var close = level.Transform.Find("Frame/Close")!.GameObject;
        Assert.True(close.ActiveSelf);
        level.CheckRewardPopoup(new() { rewardList = [MadeUp.Item(33)] });
        Loop.Advance(55);
        // While the gifts are on their way the close button is hidden. It returns with the second
        // popup, thirty frames later at the latest.
        Assert.Equal((false, 1), (close.ActiveSelf, PopupManager.ActivePopupList.Count));
        Loop.Advance(30);
        Assert.Equal((true, 2), (close.ActiveSelf, PopupManager.ActivePopupList.Count));
        Assert.IsType<DLevelupRewardPopup>(PopupManager.ActivePopupList[^1]).Close();
        Loop.Advance(60);
        Assert.Equal([typeof(DLevelUpPopup), typeof(DStoreReviewPopup)], PopupManager.ActivePopupList.Select(popup => popup.GetType()));
    }

    [Fact]
    public void The_preview_leaves_the_player_alone()
    {
        MadeUp.Player(coins: 7);
        DCharacterExpPopup.Address.Open(onClose: () => Recorded.Add("closed"))!.TestUpdate(noFlip: false);
        Loop.Advance(900);
        Assert.Equal(["closed"], Recorded);
        // The preview runs through to its end, yet the seven coins are unchanged.
        Assert.Equal(7, User.RPCoinInfo.CurrentValue.count);
    }

    private DInGameLastScorePopup ShowScore(int score, int rewards, bool canRetry)
    {
        var result = new DInGameLastScorePopupComponent_ClearStage(new()
        {
            bestScore = 254800,
            weeklyBestScore = 12000,
            canRetry = canRetry,
            eventRewardList = [],
            stageScoreResult = new() { totalScore = score },
            stageStateResult = new()
            {
                coinReward = MadeUp.Item(1, 1240),
                expReward = MadeUp.Item(4, 85),
                rewardList = [.. Enumerable.Range(11, rewards).Select(id => MadeUp.Item(id))],
            }
        });
        var popup = (DInGameLastScorePopup)PopupManager.OpenPopupWithComponent("LastScorePopup", result, path: Folder + "LastScorePopup/")!;
        popup.OnCloseEvent = isRetry => Recorded.Add(isRetry ? "again" : "enough");
        return popup;
    }

    [Theory]
    [InlineData(254800, 5, "254,800", false)]
    [InlineData(0, 6, "0", true)]
    public void The_score_is_counted_and_many_rewards_can_be_scrolled(int score, int rewards, string shown, bool scrolls)
    {
        var popup = ShowScore(score, rewards, true);
        // The count starts late: after half a second it still reads 0, and after two seconds the
        // full score, with its thousands separated.
        Loop.Advance(30);
        var total = (Label)popup.GetAllBelow<Label>().Find(label => label.GameObject.Name == "Total")!;
        Assert.Equal("0", total.Text);
        Loop.Advance(90);
        Assert.Equal(shown, total.Text);
        // Five rewards fit without scrolling, six don't.
        Assert.Equal(scrolls, popup.GetBelow<ScrollView>()!.Enabled);
        Assert.Equal(rewards, popup.GetAllBelow<DInGameLastScorePopupRewardListItem>().Count);
    }

    [Fact]
    public void What_a_tutorial_stage_does_not_bring_is_shown_as_zero()
    {
        var result = new DInGameLastScorePopupComponent_ClearTutorialStage(new()
        {
            stageScoreResult = new() { totalScore = 900 },
            stageStateResult = new() { coinReward = MadeUp.Item(1, 5), expReward = MadeUp.Item(4, 5), rewardList = [] },
        });
        var popup = DInGameLastScorePopup.Address.OpenWith(result)!;
        // The answer carries five coins and five points of experience, but a tutorial stage
        // doesn't grant them, so all four values have to read 0.
        Assert.Equal(["0", "0", "0", "0"],
            popup.GetAllBelow<Label>().FindAll(label => label.GameObject.Name == "Value").Select(label => label.Text));
    }

    [Fact]
    public void Only_the_pressed_button_decides_how_to_go_on()
    {
        var popup = ShowScore(10, 3, true);
        Loop.Advance(30);
        Press(popup, "Again");
        // Closing after "Again" must not add a second answer, which is why the whole list is
        // compared here and at the end.
        Assert.Equal(["again"], Recorded);
        Loop.Advance(30);

        popup = ShowScore(10, 0, false);
        Assert.Empty(popup.GetAllBelow<DInGameLastScorePopupRewardListItem>());
        // Without the right to retry there is no such button at all, rather than a disabled one.
        Assert.Null(popup.GetAllBelow<Button>().Find(button => button.GameObject.Name == "Again"));
        Press(popup, "Close");
        Assert.Equal(["again", "enough"], Recorded);
    }
}
