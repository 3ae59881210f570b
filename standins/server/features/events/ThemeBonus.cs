using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>A stage that is played with a toy of the week's material brings more coins.</summary>
sealed class ThemeBonus : Feature
{
    public const int Percent = 20;

    private const int CoinReward = 10001;

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        int coins = answer.stageStateResult.coinReward.rewardAmount * Percent / 100;
        if (coins > 0 && Themes.ToysOfWeek(turn).Contains(answer.equippedCharacterId))
            answer.eventRewardList.Add(Rewards.Give(turn, CoinReward, coins));
    }
}
