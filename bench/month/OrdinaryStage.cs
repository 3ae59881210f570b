using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>
/// What a newcomer who follows the hints would report of a stage: the figures that <see cref="Yields"/> has measured, scaled by the
/// toys at the board and by luck.
/// </summary>
static class OrdinaryStage
{
    private const double Coins = 109, BlockExp = 2, ToyExp = 45, Purity = 13.5;
    private const double Merges = 176, Bubbles = 6.2, Eaten = 46, Fevers = 1.2, Tricks = 2.2, BigBites = 2.5, Rainbows = 3.1;

    /// <summary>The median with block scores of 100, and the standard deviation of the points' logarithm.</summary>
    private const double Points = 190_000, PointsSpread = 0.66;

    /// <summary>A bite's points grow with this power of the block score.</summary>
    private static readonly double Power = new Rules().NeighbourScore.Power;

    public static VORNA_REQ_ClearStage Report(long stageSeq, List<VORNA_ST_AppearCharacterInGame> party,
        VORNA_RES_MissionCollectItemInfoOnPlayStage? collect, Random chance)
    {
        int About(double usual) => (int)(usual * (0.5 + chance.NextDouble()) + chance.NextDouble());   // rounds at random

        double normal = Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * Math.Cos(Math.Tau * chance.NextDouble());
        double strength = party.Average(toy => Math.Pow(toy.blockScore / 100.0, Power));
        int points = (int)(Points * strength * Math.Exp(PointsSpread * normal));
        int bubbles = About(Bubbles), bigBites = About(BigBites);
        var counts = new VORNA_ST_StageMissionState
        {
            normalBlockMergeCountDict = { [party[0].colorId] = About(Merges) },
            normalBlockMergeWithDustyCountDictByColor = { [party[0].colorId] = About(Eaten) },
            bubbleBlockUseCountDict = { [0] = bubbles },
            feverCount = About(Fevers),
            skillCountOnNormal = About(Tricks),
            bigMatchCount = bigBites,
            rainbowBlockGenerateCount = About(Rainbows),
        };
        if (collect != null)
        {
            int sources = collect.missionConditionType == (int)VORNA_ENUM_Mission.INGAME_BLOCK_BIG_MATCH ? bigBites : bubbles;
            counts.collectEventItemCountDict[collect.itemId] = sources / collect.missionConditionNum * collect.count;
        }
        return new VORNA_REQ_ClearStage
        {
            stageSeq = stageSeq,
            stageState = new() { gainCoin = About(Coins), gainBlockExp = About(BlockExp) },
            stageScore = new() { totalScore = points, matchScore = points },
            stageMissionState = counts,
            stageCharacterStateList = party.ConvertAll(toy => new VORNA_ST_StageCharacterState
            {
                characterId = toy.characterId,
                colorId = toy.colorId,
                gainExp = About(ToyExp),
                totalPurity = About(Purity),
            }),
        };
    }
}
