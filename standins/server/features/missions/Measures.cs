/*
 * Turns a finished stage into the number that a mission adds to its count, and builds the mission
 * record that the game displays. Orders and Wishes call Of for each open goal after a stage and
 * store the sum themselves; nothing is kept here.
 */
using Vorna.Protocol;
using static Vorna.Protocol.VORNA_ENUM_Mission;

namespace Vorna.Server;

/// <param name="WishLevel">The player's level from which toys wish for it.</param>
sealed record Measure(VORNA_ENUM_Mission Kind, int PerStage, int Most, int WishLevel, string Text);

sealed partial class Rules
{
    public Measure[] Measures => Rows<Measure>();
}

/// <summary>Extracts from a finished stage the quantities that missions count.</summary>
static class Measures
{
    /// <summary>
    /// The coins come from the server's result, the other counts from the game's report, so
    /// result.stageStateResult must be filled in before this is called. A measure of a kind not
    /// listed throws.
    /// </summary>
    public static int Of(Measure measure, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage result)
    {
        var state = report.stageMissionState;
        long count = measure.Kind switch
        {
            INGAME_TOTAL_PLAY => 1,
            INGAME_TOTAL_BLOCK_MATCH => Sum(state.normalBlockMergeCountDict),
            INGAME_TOTAL_BB_BLOCK_USE => Sum(state.bubbleBlockUseCountDict),
            INGAME_TOTAL_BLOCK_DUSTYMATCH => Sum(state.normalBlockMergeWithDustyCountDictByColor),
            INGAME_TOTAL_FEVER_MAKE => state.feverCount,
            INGAME_TOTAL_COIN_GET => result.stageStateResult.coinReward.rewardAmount,
            INGAME_TOTAL_SKILL_USE => (long)state.skillCountOnFever + state.skillCountOnNormal,
            INGAME_TOTAL_BLOCK_BIG_MATCH => state.bigMatchCount,
            INGAME_TOTAL_RB_BLOCK_MAKE => state.rainbowBlockGenerateCount,
            _ => throw new InvalidOperationException($"Stages don't report {measure.Kind}."),
        };
        // Clamped while still a long, so a huge count can't wrap round in the cast. With Most at
        // 200, a count of 3,000,000,000 gives 200 and one of -5 gives 0.
        return (int)Math.Clamp(count, 0, measure.Most);
    }

    /// <summary>A mission whose count accumulates, and that needs no claim once it is fulfilled.</summary>
    public static VORNA_ST_Mission Mission(int number, VORNA_ENUM_MissionCategory category, VORNA_ENUM_Mission kind, string text,
        int count, int needed) => new()
        {
            missionId = number,
            displayOrder = number,
            missionCategory = (int)category,
            missionType = (int)kind,
            missionTitle = text,
            missionCondition = text,
            missionIcon = "",
            accumulateType = (int)VORNA_ENUM_MissionAccumulate.ACCUMULATE,
            accomplishedCount = Math.Min(count, needed),
            conditionCount = needed,
            isAccomplished = count >= needed,
            isRewarded = count >= needed,
        };

    /// <summary>
    /// Each count is widened first, because summing ints throws on overflow.
    /// </summary>
    private static long Sum(Dictionary<int, int> counts) => counts.Values.Sum(count => (long)count);
}
