/*
 * Opens the score popup with an invented stage result. A static flag outlives the page and flips
 * whenever the popup closes, so openings alternate between three rewards and eight.
 */
using VORNA.Network;
using VORNA.Network.Request;
using Vorna.Protocol;

namespace Vorna.Gallery;

public sealed class ResultPage : GamePopupPage
{
    private static bool _isLong;

    public override string About => "the result of a stage, in turn with a few rewards and with many";

    protected override void Open()
    {
        MadeUpPlayer.Enter();
        // The ids run from 11 to 18 and the amounts from 3 to 10, so the short list holds items
        // 11, 12 and 13 with amounts 3, 4 and 5.
        var stones = Enumerable.Range(11, 8).Select(id => Item(id, id - 8)).ToList();
        var result = new ClearStage
        {
            bestScore = 254800, weeklyBestScore = 254800, canRetry = true,
            stageScoreResult = new StageScoreResult { totalScore = 254800, levelBonus = 12130, levelBonusBuffRatio = 5, itemBonus = 24260, itemBonusBuffRatio = 10 },
            stageStateResult = new StageStateResult { coinReward = Item(1, 1240), expReward = Item(4, 85), rewardList = _isLong ? stones : stones[..3] },
            eventRewardList = [Item(33, 1)]
        };
        var popup = (DInGameLastScorePopup)Popups.OpenPopupWithComponent("LastScorePopup", new DInGameLastScorePopupComponent_ClearStage(result), path: "Prefabs/UI/Popup/LastScorePopup/")!;
        // Flipped on closing, not on opening, so the list stays the same while the popup is up.
        popup.OnCloseEvent = _ => _isLong = !_isLong;
    }

    private static Reward Item(int id, int amount) => new() { rewardType = VORNA_ENUM_Reward.ITEM, idValue = id, rewardAmount = amount };
}
