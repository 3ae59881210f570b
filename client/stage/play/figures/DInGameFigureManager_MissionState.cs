/*
 * Derives the mission counters from the published figures; SendResult passes them along with the
 * clear request. Everything is recomputed from the whole stage, so the result covers what has been
 * published up to the call. Blocks narrows block figures to one actor class, CountByStep groups in
 * two levels, and FigureSums does the counting and adding.
 */
using Vorna;
using Vorna.Protocol;

namespace VornaFigure;

/// <summary>The stage's counts that missions can refer to.</summary>
public sealed class DInGameFigureManager_MissionState(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<VORNA_ST_StageMissionState>(publisher)
{
    protected override VORNA_ST_StageMissionState Process()
    {
        // Kept as a list because two of the counts below go through it, once by step and colour
        // and once by colour alone.
        var swallowed = GetFigures<DInGameFigure_DustyBlockInfo_MergedNormalBlock>().ToList();
        // Merges of normal blocks count as one each here, whatever their level, while the log adds
        // up the levels. Likewise, a bite's sum of levels is a key and not an amount: bites of 5,
        // 5 and 8 give 2 under key 5 and 1 under key 8.
        return new()
        {
            normalBlockMergeCountDict = GetFigures<DInGameFigure_NormalMergeInfo_NormalBlock>().CountBy(merge => merge.BlockColorId),
            bubbleBlockGenerateCountDict = Blocks<DInGameFigure_Block_Generate, DBubbleBlockActor>().CountBy(block => block.Id),
            bubbleBlockGenerateCountDictByCombo = Blocks<DInGameFigure_Block_Generate_Combo, DBubbleBlockActor>()
                .CountBy(block => block.Id),
            bubbleBlockUseCountDict = Blocks<DInGameFigure_Block_Use, DBubbleBlockActor>().CountBy(block => block.Id),
            stepBlockMakeCountDictByStep = CountByStep(Blocks<DInGameFigure_Block_Generate, DNormalBlockActor>(), block =>
                block.Step, block => block.ColorId),
            stepBlockMergeWithDustyCountDictByStep = CountByStep(swallowed, block => block.Step, block => block.BlockColorId),
            rainbowBlockGenerateCount = Blocks<DInGameFigure_Block_Generate, DRainbowBlockActor>().Count(),
            rainbowBlockMergeWithDustyCountDict = GetFigures<DInGameFigure_RainbowBlockDustyMergeInfo>()
                .SumBy(merge => merge.DustyBlockColorId, merge => merge.Count),
            bigMatchCount = GetFigures<DInGameFigure_BigMatch>().Count(),
            normalBlockMergeWithDustyCountDictByColor = swallowed.CountBy(block => block.BlockColorId),
            normalBlockMergeWithDustyCountDictByMergedAtOnceCount = GetFigures<DInGameFigure_DustyMergeInfoAtOnce>()
                .CountBy(move => move.SumOfLevels),
            dustyRemoveCountDict = Blocks<DInGameFigure_Block_Remove, DDustyBlockActor>().CountBy(block => block.ColorId),
            containerCountDict = GetFigures<DInGameFigure_BlockContainerInfo>().SumBy(gain => gain.ColorId, gain => gain.Count),
            comboCountDict = GetFigures<DInGameFigure_ComboInfo>().CountBy(combo => combo.ComboCount),
            feverCount = GetFigures<DInGameFigure_FeverInfo>().Count(),
            skillCountOnFever = GetFigures<DInGameFigure_SkillInfo_FeverMode>().Count(),
            skillCountOnNormal = GetFigures<DInGameFigure_SkillInfo_NormalMode>().Count(),
            dustyMoveCount = GetFigures<DInGameFigure_DustyBlockInfo_Move>().Count(),
            collectEventItemCountDict = GetFigures<DInGameFigure_CollectEventItem>()
                .SumBy(items => items.EventItemId, items => items.EventItemCount)
        };
    }

    /// <summary>
    /// Returns the figures themselves rather than counts, so that callers can choose id, colour or
    /// step as the key. Only the exact actor class matches.
    /// </summary>
    private IEnumerable<FIGURE> Blocks<FIGURE, ACTOR>() where FIGURE : DInGameFigure_Block =>
        GetFigures<FIGURE>().Where(block => block.Type == typeof(ACTOR));

    /// <summary>
    /// Groups by step first and by colour within each step. Three blocks of step 2, two of colour 1
    /// and one of colour 4, give step 2 a dictionary with 2 under key 1 and 1 under key 4.
    /// </summary>
    private static Dictionary<int, VORNA_ST_StepBlockCountState> CountByStep<T>(IEnumerable<T> blocks,
        Func<T, int> step, Func<T, int> colorId) =>
        blocks.GroupBy(step).ToDictionary(blocks => blocks.Key, blocks =>
            new VORNA_ST_StepBlockCountState { stepBlockCountDict = blocks.CountBy(colorId) });
}
