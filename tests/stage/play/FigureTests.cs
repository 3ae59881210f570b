/*
 * Publishes figures through a broker and checks the records made from them: the log of a stage,
 * the state of its missions and the list of its characters. The publisher is connected to the
 * broker before anything is published, and the record makers are built on it afterwards, so they
 * must find what came earlier. Figures of the same kind may be summed by one record and merely
 * counted by another, which is why several tests look at both.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna.Tests;

/// <summary>The statistics that are reported for a stage's events.</summary>
public sealed class FigureTests
{
    private readonly MessageBroker _broker = new();
    private readonly DFigurePublisher<IInGameFigure> _figures;

    public FigureTests() => _figures = new(_broker);

    private void Publish(params IInGameFigure[] figures)
    {
        foreach (var figure in figures) _broker.Publish(figure);
    }

    /// <summary>
    /// Builds a new record from the same publisher at each call, as Missions does, so it has to be
    /// called after Publish.
    /// </summary>
    private VORNA_REQ_InGameLog Log() => new DInGameFigureManager_Log(_figures).Get();
    private VORNA_ST_StageMissionState Missions() => new DInGameFigureManager_MissionState(_figures).Get();

    [Fact]
    public void Merges_are_summed_by_colour_in_the_order_in_which_colours_came()
    {
        Publish(new DInGameFigure_NormalMergeInfo_NormalBlock(4, 1), new DInGameFigure_NormalMergeInfo_NormalBlock(2, 2),
            new DInGameFigure_NormalMergeInfo_NormalBlock(4, 3));
        Publish(new DInGameFigure_DustyMergeInfoAtOnce(1, 9, false), new DInGameFigure_DustyMergeInfoAtOnce(1, 9, true),
            new DInGameFigure_DustyMergeInfoAtOnce(1, 9, false));
        Publish(new DInGameFigure_DustyMergeInfo(1, 3, false), new DInGameFigure_DustyMergeInfo(1, 4, true));
        Publish(new DInGameFigure_RainbowBlockDustyMergeInfo(1, 0, false), new DInGameFigure_RainbowBlockDustyMergeInfo(1, 2, true));
        var log = Log();
        // The log adds up the second values, 1 + 3 = 4 for colour 4. The missions below count the
        // merges instead, two for colour 4.
        Assert.Equal([(4, 4), (2, 2)], log.normalMergeInfo.normalBlockCountDict.Select(one => (one.Key, one.Value)));
        // The key joins both numbers of the figure, 1 x 1000 + 9. The flag decides between the
        // normal and the fever count, here two and one.
        Assert.Equal(new() { [1009] = 2 }, log.dustyMergeInfoAtOnce.dustyCountOnNormalState);
        Assert.Equal(new() { [1009] = 1 }, log.dustyMergeInfoAtOnce.dustyCountOnFeverState);
        Assert.Equal(3, log.dustyMergeInfo.normalBlockCountOnNormalState[1]);
        Assert.Equal(4, log.dustyMergeInfo.normalBlockCountOnFeverState[1]);
        Assert.Equal(7, log.dustyMergeInfo.normalBlockCountOnAllState[1]);
        // A merge of zero still leaves an entry, so the key can be read here.
        Assert.Equal(0, log.rainbowBlockDustyMergeInfo.dustyMergeCountOnNormalState);
        Assert.Equal(2, log.rainbowBlockDustyMergeInfo.dustyMergeCountOnFeverState);
        Assert.Equal(2, log.rainbowBlockDustyMergeInfo.dustyMergeCountOnAllState);

        var missions = Missions();
        Assert.Equal([(4, 2), (2, 1)], missions.normalBlockMergeCountDict.Select(one => (one.Key, one.Value)));
        // Missions use the 9 alone as key and do not separate fever from normal play: 2 + 1 = 3.
        Assert.Equal(new() { [9] = 3 }, missions.normalBlockMergeWithDustyCountDictByMergedAtOnceCount);
        Assert.Equal(new() { [1] = 2 }, missions.rainbowBlockMergeWithDustyCountDict);
    }

    [Fact]
    public void Blocks_are_counted_by_kind_step_and_colour()
    {
        foreach (var (step, colour) in new[] { (1, 2), (2, 2), (1, 3), (1, 2) })
            Publish(new DInGameFigure_Block_Generate(typeof(DNormalBlockActor), 1, colour, step));
        Publish(new DInGameFigure_Block_Generate(typeof(DBubbleBlockActor), 7, 0, 0),
            new DInGameFigure_Block_Generate_Combo(typeof(DBubbleBlockActor), 7, 0, 0));
        Publish(new DInGameFigure_Block_Use(typeof(DBubbleBlockActor), 7, 0, 0),
            new DInGameFigure_Block_Remove(typeof(DBubbleBlockActor), 7, 0, 0),
            new DInGameFigure_Block_Remove(typeof(DDustyBlockActor), 1, 5, 0));
        var missions = Missions();
        Assert.Equal([1, 2], missions.stepBlockMakeCountDictByStep.Keys);
        // Of the three blocks of step 1, two have colour 2 and one has colour 3. The block of step
        // 2 has an entry of its own.
        Assert.Equal(new() { [2] = 2, [3] = 1 }, missions.stepBlockMakeCountDictByStep[1].stepBlockCountDict);
        var bubbles = new Dictionary<int, int> { [7] = 1 };
        Dictionary<int, int>[] counts =
        [
            missions.bubbleBlockGenerateCountDict, missions.bubbleBlockGenerateCountDictByCombo, missions.bubbleBlockUseCountDict,
            Log().bubbleBlockInfo.generateCountDict, Log().bubbleBlockInfo.removeCountDict
        ];
        // A bubble made by a combo is not added to those made otherwise, and a used one is not
        // also counted as removed. Either mistake would show a 2 here.
        Assert.All(counts, count => Assert.Equal(bubbles, count));
        // The toy machine is counted under its third argument, 5, whereas bubbles go by their
        // second.
        Assert.Equal(new() { [5] = 1 }, missions.dustyRemoveCountDict);
    }

    [Fact]
    public void A_skill_of_the_button_counts_for_the_button_and_for_its_caster()
    {
        Publish(new DInGameFigure_SkillInfo_FeverMode(8), new DInGameFigure_SkillInfo_Character(8),
            new DInGameFigure_SkillInfo_SkillBlock(9));
        Publish(new DInGameFigure_CoinInfo_ByMeringCount(3), new DInGameFigure_CoinInfo_ByBubbleBlockCount(4));
        var log = Log();
        // Kinds without a figure are listed with 0, and the last entry, 3, equals the number of
        // skills published.
        Assert.Equal(new() { [1] = 0, [2] = 1, [3] = 3 }, log.skillInfo.countDict);
        // Caster 8 appears in two figures but counts once, and the 9 of the skill block is not
        // taken for a caster.
        Assert.Equal(new() { [8] = 1 }, log.skillInfo.characterCountDict);
        // The last entry is the sum of the others: 3 + 4 = 7.
        Assert.Equal(new() { [1] = 3, [2] = 4, [3] = 0, [4] = 0, [5] = 7 }, log.coinInfo.countDict);
    }

    [Fact]
    public void A_stage_without_events_still_has_all_records()
    {
        // Nothing was published, so each record must still exist with zeros or empty lists; a null
        // would break the reads below.
        var log = Log();
        Assert.Equal((0, 0), (log.timeInfo.startPlayTime, log.timeInfo.totalPlayTime));
        Assert.Empty(log.boosterBuffInfo.buffList);
        Assert.Empty(log.characterInfo.npcCharacterList);
        Assert.Empty(new DInGameFigureManager_StageCharacterStateList(_figures).Get());
    }

    [Fact]
    public void Points_beyond_all_bounds_stay_at_the_largest_number()
    {
        Publish(new DInGameFigure_ScoreInfo_DustyMergeScore(int.MaxValue), new DInGameFigure_ScoreInfo_DustyMergeScore(1000));
        // The sum would overflow by 1000 and turn negative if it were not held at the maximum.
        Assert.Equal(int.MaxValue, Log().scoreInfo.dustyMergeScore);
    }
}
