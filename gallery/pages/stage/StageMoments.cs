/*
 * Brings a running stage to particular moments, such as the pause, the fever, the end of time or
 * an event. Each Play is a routine that first waits until the controller no longer locks the
 * player's input, and then drives the stage through its controller with timed steps. Two pages
 * also override Prepare to set data that their Play builds on. StageTextsPage repeats until it is
 * stopped, while the others come to an end.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Gallery;

public sealed class StagePausePage : StageMomentPage
{
    public override string About => "the pause popup";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        yield return Wait.Seconds(0.2f);
        controller.InGameUI!.PauseInGame();
    }
}

public sealed class StageFeverPage : StageMomentPage
{
    public override string About => "the gauge fills, the room changes, and everything counts more";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        // Raises the gauge by 50 in five steps over a second, so that it can be seen filling, and
        // checks the state once at the end.
        for (int i = 0; i < 5; i++)
        {
            controller.FactorManager.IncreaseFeverGauge(10);
            yield return Wait.Seconds(0.2f);
        }
        controller.FactorManager.FeverSystem.CheckFeverState();
    }
}

public sealed class StageTimeUpPage : StageMomentPage
{
    public override string About => "added seconds, the last ones, the alarm and the last bonus";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        controller.FactorManager.IncreaseCondition(10);
        // The board is told the number separately, so it must match the seconds added above.
        controller.InGameUI!.TimeBoard.SetAdditionTimeText(10);
        yield return Wait.Seconds(1);
        controller.InGameUI.SkillButton.IncreaseSkillGauge(1000);
        controller.BoardManager.MaintainToyMachine = _ => true;   // or the jump in time would expire it
        // Takes the time away in one jump; with the 10 added before, the net change is -54.
        controller.FactorManager.DecreaseCondition(64);
    }
}

public sealed class StageContinuePage : StageMomentPage
{
    public override string About => "time that was bought after the end";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        yield return Wait.Seconds(0.5f);
        // Locks the input again and pauses, so that the stage stands still as the continuation
        // begins.
        controller.LockUserInput = true;
        controller.Pause();
        // Set before the routine starts, so that the added time is known when it runs.
        controller.GameManager.ContinueAddtionTime = 10;
        controller.StartRoutine(controller.InGameUI!.DoContinueDirection());
    }
}

public sealed class StageTextsPage : StageMomentPage
{
    /// <summary>
    /// Sizes of the bites, used in turn; after 24 the loop starts again with 1.
    /// </summary>
    private static readonly int[] Bites = [1, 4, 7, 12, 16, 24];

    public override string About => "points, combos, cheers and praise over the board, for larger and larger bites";

    /// <summary>
    /// A low best score is soon beaten: from zero, the first turn adds 3 * 332 = 996, just short of
    /// 1000, and the second adds 15936.
    /// </summary>
    protected override void Prepare() => User.UpdateBestScore(1000);

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        var ui = controller.InGameUI!;
        for (int turn = 0; ; turn++)
        {
            int eaten = Bites[turn % Bites.Length];
            // Points grow with the square of the bite, so 4 blocks give 332 * 16 = 5312.
            int points = 332 * eaten * eaten;
            controller.FactorManager.AddToTotalScore(3 * points);
            // The array is a snapshot, so the four indexes below keep pointing at the same blocks;
            // the toy machine's own kind is left out.
            var blocks = controller.BoardManager.GetBoardBlocks(true).Where(block => block is not DDustyBlockActor).ToArray();
            // Needs a toy machine and at least four other blocks; otherwise this turn skips these
            // texts and the first combo step, but keeps its rhythm.
            if (controller.BoardManager.CurrentDusty is { } toyMachine && blocks.Length > 3)
            {
                ui.InvokeScoreUI(1200, blocks[0].Transform);
                ui.InvokeScoreUI(400, blocks[1].Transform);
                ui.InvokeBubbleBlockUsingUI("BONUS\nTIME", blocks[2].Transform);
                ui.InvokeComboBubbleBlockCreationUI(blocks[3].Transform, "");
                ui.InvokeDustyScoreUI(points, eaten, toyMachine.Transform);
                toyMachine.PlayBigMatch(eaten);
                controller.FactorManager.Combo();
            }
            yield return Wait.Seconds(1.2f);
            controller.FactorManager.Combo();
            // Looked up again, because the toy machine may have changed or gone during the wait.
            if (controller.BoardManager.CurrentDusty is { } eater) ui.InvokeDustyBufferingScoreUI(98000, eater.Transform);
            if (GameData.BlockDescriptorManager.GetPhaseEffectDescriptor(30) is { } praise)
                ui.GetBelow<DInGamePhaseEffectDisplayer>(inactive: true)!.ShowPhaseEffect(praise);
            yield return Wait.Seconds(2);
        }
    }
}

public sealed class StageCollectingPage : StageMomentPage
{
    public override string About => "an event: things to collect come out of blocks; \"wool\" and \"paint\" are the other two";

    /// <summary>
    /// Picks the event's asset bundle from the words; "wool" wins if "paint" is given too.
    /// </summary>
    private static string Bundle
    {
        get
        {
            if (GamePopupPage.Words.Contains("wool")) return "CollectEvent_002";
            return GamePopupPage.Words.Contains("paint") ? "CollectEvent_003" : "CollectEvent_001";
        }
    }

    /// <summary>
    /// Registers an event that asks for one match and gives one item, which Play then triggers by
    /// hand.
    /// </summary>
    protected override void Prepare() => InGameData.InGameEvents.Add(new DInGameEvent_CollectItem(new()
    {
        assetBundle = Bundle,
        count = 1,
        missionConditionType = VORNA_ENUM_Mission.INGAME_BLOCK_MATCH,
        missionConditionNum = 1
    }));

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        for (int i = 0; i < 4; i++)
        {
            controller.EventManager.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BLOCK_MATCH);
            // Takes blocks 0, 2, 4 and 6, so the board needs at least seven of them.
            controller.EventManager.Invoke<DInGameEvent_CollectItem>(controller.BoardManager.GetBoardBlocks(true).ElementAt(i * 2));
            yield return Wait.Seconds(0.8f);
        }
        controller.FactorManager.FeverSystem.FillFeverGauge();
        // Filling the gauge is followed by a check, as the fever page does after its own steps.
        controller.FactorManager.FeverSystem.CheckFeverState();
        yield return Wait.Seconds(2);
        controller.InGameUI!.PauseInGame();
    }
}

public sealed class StageToyKingPage : StageMomentPage
{
    public override string About => "the cry of the toy king, and a short message";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        controller.InGameUI!.SetToastMsg("The belt brings the next toy.");
        yield return Wait.Seconds(2);
        // Waits for the whole cry, so the routine ends with it and not before.
        yield return Wait.For(controller.InGameUI.DoToyKingTextDirection());
    }
}
