/*
 * Turns the client's report of a finished stage into rewards and the answer to send back. Ordinary
 * and tutorial stages share one path: End closes the open run, then Calculate checks the report,
 * caps it, applies the bonuses and pays out. Only an ordinary stage goes on to update the best
 * scores and tell the other features. The run that Stages.Start opened supplies the toys, colours
 * and buffs by which the report is judged.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Validates a finished stage and pays its rewards.</summary>
sealed class StageResults : Feature
{
    private const int Coin = 1, Experience = 4;

    public override void Serve(Requests requests)
    {
        requests.Once<VORNA_REQ_ClearStage>(clear => clear.stageSeq, ClearStage);
        requests.Once<VORNA_REQ_ClearTutorialStage>(clear => clear.stageSeq, ClearTutorialStage);
    }

    private static IMessage ClearStage(Turn turn, VORNA_REQ_ClearStage request)
    {
        var run = End(turn, request.stageSeq, StageKind.Ordinary);
        var (state, score, toys) = Calculate(turn, run, request.stageState, request.stageScore, request.stageCharacterStateList);
        var player = turn.Player;
        player.BestScore = Math.Max(player.BestScore, score.totalScore);
        // Only a strictly higher score is a weekly record. With BestScore 5000 and WeeklyBest 900,
        // a score of 1200 changes and announces just the weekly one; a score of 900 announces
        // nothing.
        if (score.totalScore > player.WeeklyBest)
        {
            player.WeeklyBest = score.totalScore;
            turn.ExtraMessages.Add(new VORNA_PUSH_AchieveBestScoreNotify { bestScore = score.totalScore });
        }
        var answer = new VORNA_RES_ClearStage
        {
            bestScore = player.BestScore,
            weeklyBestScore = player.WeeklyBest,
            canRetry = true,
            stageStateResult = state,
            stageScoreResult = score,
            equippedCharacterId = run.Toys[0],
            characterLevelUpResultList = toys,
        };
        // Features come last, when the scores are updated and the answer is filled in; the request
        // they get already holds the capped numbers.
        foreach (var feature in turn.Features)
            feature.OnStageCleared(turn, run, request, answer);
        return answer;
    }

    private static IMessage ClearTutorialStage(Turn turn, VORNA_REQ_ClearTutorialStage request)
    {
        var run = End(turn, request.stageSeq, StageKind.Tutorial);
        var (state, score, toys) = Calculate(turn, run, request.stageState, request.stageScore, request.stageCharacterStateList);
        // A tutorial pays the same rewards, but leaves both best scores alone and doesn't call
        // OnStageCleared.
        turn.Player.TutorialPhases.Remove(Tutorial.Stage);
        return new VORNA_RES_ClearTutorialStage
        {
            stageStateResult = state,
            stageScoreResult = score,
            equippedCharacterId = run.Toys[0],
            characterLevelUpResultList = toys,
        };
    }

    private static Run End(Turn turn, long stageSeq, StageKind kind)
    {
        var run = Stages.Open(turn, stageSeq);
        // The kind is checked before Run is cleared, so a request of the wrong type leaves the
        // stage open. Afterwards Stages.Open refuses this number.
        if (run.Kind != kind) throw new Refusal(VORNA_ENUM_ErrCode.ERR_STAGE_RESULT_FAIL);
        turn.Player.Run = null;
        return run;
    }

    private static (VORNA_ST_StageStateResult, VORNA_ST_StageScoreResult, List<VORNA_ST_CharacterLevelUpResult>) Calculate(
        Turn turn, Run run, VORNA_ST_StageState state, VORNA_ST_StageScore score, List<VORNA_ST_StageCharacterState> toys)
    {
        // Check must come before Limit. Limit lowers totalScore but not matchScore, so a report
        // with both above the cap would otherwise fail the test that the total reaches its largest
        // part.
        Check(state, score, toys);
        var rules = turn.Rules;
        Limit(rules.StageLimit, state, score, toys);
        var result = Score(turn, run, score.totalScore);

        // AddPercent rounds the bonus up: 101 coins with 10 percent become 101 + (1010 + 99) / 100
        // = 112.
        int coins = AddPercent(state.gainCoin, Buffs.Value(turn, VORNA_ENUM_Buff.COIN_UP, run.Buffs));
        int expBonus = Buffs.Value(turn, VORNA_ENUM_Buff.EXP_UP, run.Buffs);
        // MostExp caps only the base and the score's share. Experience from blocks is added after
        // the cap, as a long so that the sum can't overflow.
        int played = Math.Min(rules.Stage.Exp + result.totalScore / rules.Stage.PointsPerExp, rules.Stage.MostExp);
        int exp = AddPercent(played + (long)state.gainBlockExp, expBonus);

        var grown = new List<VORNA_ST_CharacterLevelUpResult>();
        var stones = new List<VORNA_ST_Reward>();
        // A toy listed twice counts once, by its first entry. Toys that weren't in this run or
        // aren't the player's are skipped, not refused.
        foreach (var gain in toys.DistinctBy(gain => gain.characterId))
        {
            if (!run.Toys.Contains(gain.characterId) || turn.Player.Toys.Find(toy => toy.Id == gain.characterId) is not { } toy)
                continue;
            if (gain.totalPurity > 0 && Toys.StoneOf(rules, run.Colors.GetValueOrDefault(toy.Id)) is { } stone)
            {
                // Rounds up: if Purity were 100, totals of 1 to 100 would give one stone and 101
                // would give two.
                int amount = 1 + (gain.totalPurity - 1) / rules.Stage.Purity;   // a toy that has eaten always gets at least one stone
                Rewards.GiveItem(turn, stone, amount);
                stones.Add(Rewards.Item(stone, amount));
            }
            grown.Add(Toys.Grow(turn, toy, AddPercent(gain.gainExp, expBonus + Homes.ExpBonus(rules, toy))));
        }
        Rewards.GiveItem(turn, Coin, coins);
        Rewards.GiveItem(turn, Experience, exp);
        return (new VORNA_ST_StageStateResult
        {
            coinReward = Rewards.Item(Coin, coins),
            expReward = Rewards.Item(Experience, exp),
            rewardList = stones
        }, result, grown);
    }

    /// <summary>The score with the player's bonuses.</summary>
    public static VORNA_ST_StageScoreResult Score(Turn turn, Run run, int points)
    {
        int levelRatio = Levels.Of(turn.Rules, turn.Player.Level).ScoreBonus,
            itemRatio = Buffs.Value(turn, VORNA_ENUM_Buff.SCORE_UP, run.Buffs);
        // Both bonuses come from the plain points and round down: 1999 points with ratios of 5 and
        // 10 get 99 and 199, so 2297 in total. The cap lowers the total only, not the bonuses
        // shown beside it.
        long levelBonus = (long)points * levelRatio / 100, itemBonus = (long)points * itemRatio / 100;
        return new VORNA_ST_StageScoreResult
        {
            totalScore = (int)Math.Min(points + levelBonus + itemBonus, turn.Rules.StageLimit.Score),
            levelBonus = (int)levelBonus,
            levelBonusRatio = levelRatio,
            itemBonus = (int)itemBonus,
            itemBonusBuffRatio = itemRatio,
        };
    }

    /// <summary>Refuses impossible results.</summary>
    private static void Check(VORNA_ST_StageState state, VORNA_ST_StageScore score, List<VORNA_ST_StageCharacterState> toys)
    {
        // totalScore isn't listed because reaching the largest part already keeps it from being
        // negative. It needn't equal the sum: with parts of 500, 200 and 100, a total of 500
        // passes and 499 is refused.
        ReadOnlySpan<int> parts = [score.matchScore, score.comboBonus, score.lastBonus, score.maxCombo, state.gainCoin, state.gainBlockExp];
        bool isValid = parts.IndexOfAnyInRange(int.MinValue, -1) < 0
            && score.totalScore >= Math.Max(score.matchScore, Math.Max(score.comboBonus, score.lastBonus))
            && toys.TrueForAll(toy => toy.gainExp >= 0 && toy.totalPurity >= 0);
        if (!isValid) throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL);
    }

    /// <summary>Clamps the report in place, so that features that read it later see the same numbers.</summary>
    private static void Limit(StageLimit most, VORNA_ST_StageState state, VORNA_ST_StageScore score,
        List<VORNA_ST_StageCharacterState> toys)
    {
        score.totalScore = Math.Min(score.totalScore, most.Score);
        state.gainCoin = Math.Min(state.gainCoin, most.Coins);
        state.gainBlockExp = Math.Min(state.gainBlockExp, most.BlockExp);
        foreach (var toy in toys)
        {
            toy.gainExp = Math.Min(toy.gainExp, most.ToyExp);
            toy.totalPurity = Math.Min(toy.totalPurity, most.Purity);
        }
    }

    /// <summary>Increases an amount by a percentage, rounding up.</summary>
    private static int AddPercent(long amount, int percent) => (int)Math.Min(amount + (amount * percent + 99) / 100, int.MaxValue);
}
