using Vorna.Protocol;

namespace Vorna.Bench;

/// <summary>What an ordinary player would report of a stage: the design's figures, scaled by the toys at the board and by luck.</summary>
static class OrdinaryStage
{
    private const int Points = 250_000, Coins = 120, ToyExp = 60, Purity = 14;
    private const int Merges = 200, Bubbles = 6, Eaten = 35, Fevers = 1, Tricks = 1, BigBites = 1, Rainbows = 2;

    /// <summary>A bite's points grow with this power of the block score.</summary>
    private const double Power = 3.3;

    public static VORNA_REQ_ClearStage Report(long stageSeq, List<VORNA_ST_AppearCharacterInGame> party,
        VORNA_RES_MissionCollectItemInfoOnPlayStage? collect, Random chance)
    {
        int About(double usual) => (int)Math.Round(usual * (0.5 + (chance.NextDouble() + chance.NextDouble()) / 2));

        int points = About(Points * party.Average(toy => Math.Pow(toy.blockScore / 100.0, Power)));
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
            stageState = new() { gainCoin = About(Coins) },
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
