/*
 * Follows the building of a home from the rules on the server through the client's requests to the
 * popups that show it. Have writes a toy's step, level and stones straight into the server's
 * player data, and a test then sends requests or presses buttons as a player would. Costs, levels
 * and rewards are read from the same rules the server uses, so the expectations follow the tables.
 * The first tests cover the requests alone, the later ones the popups, where requests and
 * animations need frames to finish.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.DCharacterManagementPopup;

namespace Vorna.Tests;

/// <summary>Building a home, against the real server.</summary>
public sealed class StepUpTests : ShopperTest
{
    protected override string[] MoreFeatures => ["Homes", "Characters", "Stages", "StageResults"];

    private static Character Toy => User.RPCharacterInfo.CurrentValue.equippedCharacter!;
    private static int Stones => User.GetDioramaElement(Toy.diorama.elementId).Value.count;

    /// <summary>
    /// The list is indexed by the step a home has now, while the gates name the step to be reached;
    /// hence the + 1 in LevelFor.
    /// </summary>
    private static Home.Step StepFrom(int step) => Rules.Homes[1].DioramaStepList[step];
    private static int LevelFor(int step) => Rules.HomeGates.Single(gate => gate.Step == step + 1).ToyLevel;

    private void Have(int step, int level, int stones)
    {
        int stone = Toy.diorama.elementId;
        Arrange(turn =>
        {
            // The cap is raised to 30 along with the level, so the levels used here, up to 30,
            // stay within it.
            var toy = turn.Player.Toys[0];
            (toy.HomeStep, toy.Level, toy.LevelCap, turn.Player.Items[stone]) = (step, level, 30, stones);
        });
    }

    private static DDioramaInfoPanel OpenPanel()
    {
        var popup = Address.Open(new DResponse
        {
            customMessage = new CharacterManageOpenInfo { ViewMode = CharacterManageViewMode.ToyHouse },
        })!;
        // Gives the popup 45 frames to open before its panel is looked for.
        Loop.Advance(45);
        return popup.GetBelow<DDioramaInfoPanel>()!;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_step_needs_its_level_and_its_stones_and_sends_the_listed_reward(int step)
    {
        var (level, stones, amount) = (LevelFor(step), StepFrom(step).EleNum, StepFrom(step).RewNum);
        // First the level is one too low with enough stones, then one stone is missing at the
        // right level. Either alone must be refused and must leave step and stones as they were.
        foreach (var (tooLow, tooFew) in new[] { (1, 0), (0, 1) })
        {
            Have(step, level - tooLow, stones - tooFew);
            Assert.True(Ask(Client.ReqStepUpDiorama(Toy.id, Toy.diorama.id)).HasError);
            Assert.Equal((step, stones - tooFew), (Toy.diorama.curStep, Stones));
        }
        // One stone more than needed, so that exactly one remains and a home that took all stones
        // would be noticed.
        Have(step, level, stones + 1);
        var game = App;
        Ask(new VORNA_REQ_EnterLobby());
        Assert.Equal(1, game.PopNotify<DioramaStepUpNotify>()!.stepUpCount);
        var stock = Ask<EnterDioramaInven>(Client.ReqEnterDioramaInven()).stepUpDioramaElementList;
        // The stone is found by its count, which works only while no other kind has the same
        // number.
        Assert.True(stock.Single(stone => stone.elementCount == stones + 1).stepUpDioramaList.Single().canStepUp);

        // The list is asked for before the home is built, so the reward given can be compared with
        // the one announced.
        var listed = Ask<VORNA.Network.Request.DioramaStepUpReward>(Client.ReqDioramaStepUpReward(Toy.diorama.id)).stepUpRewardList;
        var given =
            Ask<VORNA.Network.Request.StepUpDiorama>(Client.ReqStepUpDiorama(Toy.id, Toy.diorama.id)).stepUpResult.rewardList.Single();
        Assert.Equal(step + 1, Toy.diorama.curStep);
        Assert.Equal(1, Stones);
        Assert.Equal(amount, given.rewardAmount);
        Assert.Equal(given.idValue, listed.Single(record => record.step == step).rewardList.Single().idValue);
        Assert.Contains(Ask<EnterMailLobby>(Client.ReqEnterMailLobby()).giftMailList, mail =>
            mail.mailType == VORNA_ENUM_Mail.DIORAMA_REWARD);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 2)]
    public void Homes_that_share_their_stones_are_announced_as_far_as_these_suffice(int missing, int homes)
    {
        // Two homes at step 1 draw on the same stones. Twice the price announces both; one stone
        // less covers only one, although either home could be built by itself.
        Have(step: 1, LevelFor(1), 2 * StepFrom(1).EleNum - missing);
        Arrange(turn => Toys.Add(turn, 9).Level = LevelFor(1));
        var game = App;
        Ask(new VORNA_REQ_EnterLobby());
        Assert.Equal(homes, game.PopNotify<DioramaStepUpNotify>()!.stepUpCount);
    }

    [Fact]
    public void Spent_stones_are_gone_when_the_toys_are_redrawn()
    {
        Have(step: 1, LevelFor(1), StepFrom(1).EleNum + 1);
        int stonesAtRedraw = 0;
        // The handler overwrites the number at each redraw, including the one at subscription, so
        // the last redraw counts. It must already see the single stone left; otherwise the toys
        // would be drawn with the old stock.
        using var redraws = User.RPCharacterInfo.Subscribe(_ => stonesAtRedraw = Stones);
        Ask(Client.ReqStepUpDiorama(Toy.id, Toy.diorama.id));
        Assert.Equal(1, stonesAtRedraw);
    }

    [Fact]
    public void Nobody_builds_on_a_finished_home_or_on_that_of_another_toy()
    {
        // The next of twelve toys, with 12 leading back to 1, so it is never the toy itself.
        int other = Toy.id % 12 + 1;
        Have(1, 30, 999);
        Assert.True(Ask(Client.ReqStepUpDiorama(Toy.id, other)).HasError);
        Assert.True(Ask(Client.ReqStepUpDiorama(other, other)).HasError);
        // Level and stones are ample here, so only the finished home can be the reason for the
        // refusal.
        Have(5, 30, 999);
        Assert.True(Ask(Client.ReqStepUpDiorama(Toy.id, Toy.diorama.id)).HasError);
        Assert.Equal(999, Stones);
    }

    /// <summary>
    /// A stage worth 100 gives 100 at step 4 and 110 at step 5, ten per cent more.
    /// </summary>
    [Theory]
    [InlineData(4, 100)]
    [InlineData(5, 110)]
    public void A_finished_home_gives_its_toy_more_experience(int step, int exp)
    {
        Have(step, 18, 0);
        Ask<ClearStage>(Clear(Play(), 1000, exp: 100));
        Assert.Equal(exp, Toy.curExp);
    }

    [Fact]
    public void The_last_step_leads_from_the_button_through_the_growing_home_to_reward_and_buff()
    {
        int stones = StepFrom(4).EleNum;
        Have(4, LevelFor(4), stones - 1);
        var panel = OpenPanel();
        var home = Find.First<DDioramaStage>();
        Assert.Contains($"Lv.{LevelFor(4)} | {stones - 1}/{stones}", Read(panel));
        // The missing stone arrives while the panel is open; the panel must update its numbers and
        // keep the home it shows instead of building a new one.
        Have(4, LevelFor(4), stones);
        Assert.Same(home, Find.First<DDioramaStage>());

        Press(panel, "StepUp");
        Assert.Contains($"X{StepFrom(4).RewNum}", Read(Top));
        Press(Top, "Yes");
        // The home in the show has no toy, which tells it apart from the one in the panel.
        var growing = Find.All<DDioramaStage>().Single(stage => stage.CharacterCtrl == null);
        Assert.Equal((4, Words("All_Common_Button_Close")), (growing.CurrentStep, Read(Top)));
        // 40 frames of a quarter of a second are ten seconds, enough for the show to reach the
        // next step.
        Loop.Advance(40, seconds: 0.25f);
        Assert.Equal(5, growing.CurrentStep);
        Assert.Contains(Words("Manage_DioramaStepUp_Title_Congratulation"), Read(Top));

        Press(Top, "Done");
        Assert.Contains($"X{StepFrom(4).RewNum}", Read(Top));
        Top.Close();
        Loop.Advance(45);
        Assert.Contains("10", Read(Assert.IsType<DRewardNotiPopup>(Top)));
        Top.Close();
        Loop.Advance(45);
        Assert.Contains(Words("5/5 | Manage_Characters_Words_DioramaBuff"), Read(panel));
        Top.Close();
        Loop.Advance(45);
        // Closing the last popup must also remove the homes built for it, hidden ones included.
        Assert.Empty(Find.All<DDioramaStage>(inactive: true));
    }

    [Fact]
    public void A_step_up_show_that_is_left_early_does_not_affect_the_next_preview()
    {
        Have(3, LevelFor(3), 0);
        var popup = DDioramaPreviewPopup.Address.Open()!;
        popup.SetupPreview(Toy, DioramaPreviewPopupType.StepUp);
        // Two seconds in, the show is still running when the popup is closed.
        Loop.Advance(8, seconds: 0.25f);
        Press(popup, "Done");
        // Opening again reuses the same popup object, so effects left from the broken-off show
        // would turn up below it.
        DDioramaPreviewPopup.Address.Open()!.SetupPreview(Toy, DioramaPreviewPopupType.OK);
        Loop.Advance(30);
        Assert.Empty(popup.GetAllBelow<DEffectEmitter>());

        var home = Find.All<DDioramaStage>(inactive: true).Single();
        var (toy, picture) = (home.CharacterCtrl!.Model, (RectTransform)popup.GetBelow<RawImage>()!.Transform);
        var seen = home.GetAbove<Camera>()!.WorldToViewport(new(toy.SkeletonRenderer!.Bounds.Center, 0));
        // The toy is seen through a camera whose picture is shown in the popup. Its viewport
        // place, from 0 to 1, less the pivot and times the picture's size is the offset on the
        // screen: 0.5 with a pivot of 0.5 gives 0, the middle.
        Input.Press(new System.Numerics.Vector2(320, 568 + picture.Parent!.LocalPosition.Y) + (seen - picture.Pivot) * picture.Size);
        Loop.Advance(2);
        Assert.Contains(toy.SpineAnimationState!.Current(0)!.Animation.Name, (string[])["react_0", "emo_0"]);
    }

    [Fact]
    public void The_question_shows_no_reward_that_was_asked_for_another_toy()
    {
        var popup = DStepUpPopup.Address.Open()!;
        popup.SetTargetCharacter(Toy);
        // The second toy is set before the answer for the first can have arrived. That late answer
        // must be dropped, or the question would show the wrong reward.
        DStepUpPopup.Address.Open()!.ShowHome(MadeUp.Toy(7, 1));
        Loop.Advance(10);
        Assert.DoesNotContain($"X{StepFrom(1).RewNum}", Read(popup));
    }

    [Fact]
    public void The_notice_leads_to_the_home_of_its_toy()
    {
        Have(1, LevelFor(1), StepFrom(1).EleNum);
        var popup = DStepUpNotiPopup.Address.Open(new()
        {
            customMessage = new DStepUpNotiPopup.StepUpCandidateInfo { candidates = [Toy] },
        })!;
        popup.OnSkipNoticeAction = () => Recorded.Add("skip");
        Press(popup, "Build");
        // The action runs exactly once, and building leads on to the panel all the same.
        Assert.Equal(["skip"], Recorded);
        Press(Top.GetBelow<DDioramaInfoPanel>()!, "Steps");
        Assert.Contains($"STEP 1 | STEP 2 | X{StepFrom(1).RewNum}", Read(Top));
    }
}
