/*
 * Opens the score popup with an invented stage result whose number of rewards changes from one
 * opening to the next. The static count survives the page and moves on when the popup closes.
 */
namespace Vorna.Gallery;

public sealed class ResultPage : GamePopupPage
{
    /// <summary>
    /// Goes from 3 to 8 to 0 and back to 3; the event reward comes with 8 alone.
    /// </summary>
    private static int _count = 3;

    public override string About => "the result of a stage, in turn with a few rewards, with many and with none; \"zero\" for no points";

    protected override void Open()
    {
        MadeUp.Player();
        // Works as a factor: 0 clears the total, both bonuses and the reward list, since Range(11,
        // 0) is empty, but leaves the best scores and the coin and experience rewards.
        int scored = Words.Contains("zero") ? 0 : 1;
        var result = new DInGameLastScorePopupComponent_ClearStage(new()
        {
            bestScore = 254800,
            weeklyBestScore = 254800,
            canRetry = true,
            stageScoreResult = new()
            {
                totalScore = 254800 * scored,
                levelBonus = 12130 * scored,
                levelBonusBuffRatio = 5,
                itemBonus = 24260 * scored,
                itemBonusBuffRatio = 10,
            },
            stageStateResult = new()
            {
                coinReward = MadeUp.Item(1, 1240),
                expReward = MadeUp.Item(4, 85),
                rewardList = [.. Enumerable.Range(11, _count * scored).Select(id => MadeUp.Item(id, id - 8))],
            },
            eventRewardList = _count > 3 ? [MadeUp.Item(33)] : []
        });
        var popup = DInGameLastScorePopup.Address.OpenWith(result)!;
        popup.OnCloseEvent = _ => _count = _count switch { 3 => 8, 8 => 0, _ => 3 };
    }
}
