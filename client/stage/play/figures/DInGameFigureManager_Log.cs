/*
 * Builds the log message from the figures published so far. Process creates an empty message and
 * passes it through the Add methods, which fill separate fields and don't depend on each other's
 * order. Figures are picked by record type, and a query for a base record also returns its
 * subclasses, which decides several totals below. Dictionaries made by counting or summing have no
 * key for what never happened.
 */
using Vorna;
using Vorna.Protocol;

namespace VornaFigure;

/// <summary>How the stage was played, for the server's log.</summary>
public sealed class DInGameFigureManager_Log(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<VORNA_REQ_InGameLog>(publisher)
{
    protected override VORNA_REQ_InGameLog Process()
    {
        var log = new VORNA_REQ_InGameLog();
        AddMerges(log);
        AddSwallowed(log);
        AddBlocksAndSkills(log);
        AddGains(log);
        AddPlayers(log);
        return log;
    }

    private void AddMerges(VORNA_REQ_InGameLog log)
    {
        // Normal blocks add up their levels, whereas item blocks are only counted. Two normal
        // merges of colour 2 with levels 3 and 4 give 7 under key 2; two item block merges give 2.
        log.normalMergeInfo = new()
        {
            normalBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfo_NormalBlock>()
                .SumBy(merge => merge.BlockColorId, merge => merge.Level),
            itemBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfo_ItemBlock>().CountBy(merge => merge.BlockColorId)
        };
        // Each key joins a colour with the sum of levels of one move, and its value tells how
        // often that pair occurred.
        log.normalMergeInfoAtOnce = new()
        {
            normalBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfoAtOnce_NormalBlockCount>()
                .CountBy(move => ColorAndAmount(move.BlockColorId, move.SumOfLevels))
        };
        // The key is the length of the combo, and the value is how many figures carried that
        // length.
        log.comboInfo = new() { countDict = GetFigures<DInGameFigure_ComboInfo>().CountBy(combo => combo.ComboCount) };
    }

    // What the toy machine has swallowed, outside fevers, in them, and in all.
    private void AddSwallowed(VORNA_REQ_InGameLog log)
    {
        // A lookup returns an empty sequence for a missing key, so a stage without a fever yields
        // empty dictionaries and zero totals instead of an exception.
        var blocks = GetFigures<DInGameFigure_DustyMergeInfo>().ToLookup(merge => merge.IsFever);
        var rainbows = GetFigures<DInGameFigure_RainbowBlockDustyMergeInfo>().ToLookup(merge => merge.IsFever);
        var bites = GetFigures<DInGameFigure_DustyMergeInfoAtOnce>().ToLookup(bite => bite.IsFever);
        // The overall dictionary is summed from the figures again rather than joined from the
        // other two, so its keys keep the order of the whole stage.
        log.dustyMergeInfo = new()
        {
            normalBlockCountOnNormalState = blocks[false].SumBy(merge => merge.BlockColorId, merge => merge.MergedCount),
            normalBlockCountOnFeverState = blocks[true].SumBy(merge => merge.BlockColorId, merge => merge.MergedCount),
            normalBlockCountOnAllState = GetFigures<DInGameFigure_DustyMergeInfo>()
                .SumBy(merge => merge.BlockColorId, merge => merge.MergedCount)
        };
        // Colours are ignored here; the mission state splits the same figures by the machine's
        // colour.
        log.rainbowBlockDustyMergeInfo = new()
        {
            dustyMergeCountOnNormalState = rainbows[false].Total(merge => merge.Count),
            dustyMergeCountOnFeverState = rainbows[true].Total(merge => merge.Count),
            dustyMergeCountOnAllState = GetFigures<DInGameFigure_RainbowBlockDustyMergeInfo>().Total(merge => merge.Count)
        };
        // A bite with a sum of levels of 12 by a machine of colour 3 is counted under key 3012.
        log.dustyMergeInfoAtOnce = new()
        {
            dustyCountOnNormalState = bites[false].CountBy(bite => ColorAndAmount(bite.DustyBlockColorId, bite.SumOfLevels)),
            dustyCountOnFeverState = bites[true].CountBy(bite => ColorAndAmount(bite.DustyBlockColorId, bite.SumOfLevels))
        };
    }

    private void AddBlocksAndSkills(VORNA_REQ_InGameLog log)
    {
        // Only Block_Generate is asked for. Block_Generate_Combo is its sibling, not its subclass,
        // so a combo figure alone adds nothing here.
        log.bubbleBlockInfo = new()
        {
            generateCountDict = Blocks<DInGameFigure_Block_Generate, DBubbleBlockActor>(),
            removeCountDict = Blocks<DInGameFigure_Block_Remove, DBubbleBlockActor>()
        };
        log.skillBlockInfo = new()
        {
            generateCountDict = Blocks<DInGameFigure_Block_Generate, DSkillBlockActor>(),
            removeCountDict = Blocks<DInGameFigure_Block_Remove, DSkillBlockActor>()
        };
        log.rainbowBlockInfo = new() { countDict = Blocks<DInGameFigure_Block_Generate, DRainbowBlockActor>() };
        // Entries 1 to 3 are present even when they are 0. Entry 3 queries the base record, so it
        // also contains entries 1 and 2 and the three kinds counted by skill id below.
        log.skillInfo = new()
        {
            countDict = new()
            {
                [1] = GetFigures<DInGameFigure_SkillInfo_NormalMode>().Count(),
                [2] = GetFigures<DInGameFigure_SkillInfo_FeverMode>().Count(),
                // a skill of the button counts twice, for the button and for its caster
                [3] = GetFigures<DInGameFigure_SkillInfo>().Count()
            },
            characterCountDict = GetFigures<DInGameFigure_SkillInfo_Character>().CountBy(skill => skill.SkillId),
            skillBlockCountDict = GetFigures<DInGameFigure_SkillInfo_SkillBlock>().CountBy(skill => skill.SkillId),
            bubbleBlockCountDict = GetFigures<DInGameFigure_SkillInfo_BubbleBlock>().CountBy(skill => skill.SkillId)
        };
        log.feverInfo = new() { count = GetFigures<DInGameFigure_FeverInfo>().Count() };
    }

    private void AddGains(VORNA_REQ_InGameLog log)
    {
        // Entry 5 queries the base record and so includes the other four: 10 coins from merging
        // and 5 from bubbles make it 15. Coins published as the plain base record appear only
        // there.
        log.coinInfo = new()
        {
            countDict = new()
            {
                [1] = Coins<DInGameFigure_CoinInfo_ByMeringCount>(),
                [2] = Coins<DInGameFigure_CoinInfo_ByBubbleBlockCount>(),
                [3] = Coins<DInGameFigure_CoinInfo_BySkillCountGetCoin>(),
                [4] = Coins<DInGameFigure_CoinInfo_ByItemBlockCount>(),
                [5] = Coins<DInGameFigure_CoinInfo>()
            }
        };
        // Each field reads one subclass, so points published as the plain DInGameFigure_ScoreInfo
        // appear in none of them.
        log.scoreInfo = new()
        {
            comboBonusPoint = Score<DInGameFigure_ScoreInfo_ComboBonusPoint>(),
            dustyRemoveBonusPoint = Score<DInGameFigure_ScoreInfo_DustyRemoveBonusPoint>(),
            normalBlockMergeScore = Score<DInGameFigure_ScoreInfo_NormalBlockMergeScore>(),
            dustyMergeScore = Score<DInGameFigure_ScoreInfo_DustyMergeScore>()
        };
        // PublishMagicStones adds these figures once the clear response has arrived, so a log
        // built earlier lacks them.
        log.magicStoneInfo = new()
        {
            amountDict = GetFigures<DInGameFigure_MagicStoneInfo>()
                .SumBy(stones => stones.BlockColorId, stones => stones.MagicStoneCount)
        };
    }

    private void AddPlayers(VORNA_REQ_InGameLog log)
    {
        // GetFigure supplies an empty record if none was published, so the code below needs no
        // null checks for the figures themselves.
        var characters = GetFigure<DInGameFigure_CharacterInfo>();
        var time = GetFigure<DInGameFigure_TimeInfo>();
        log.characterInfo = new()
        {
            myCharacter = Describe(characters.MyCharacter),
            npcCharacterList = characters.NpcCharacters.ConvertAll(Describe)
        };
        log.boosterBuffInfo = new() { buffList = GetFigure<DInGameFigure_BoosterBuffInfo>().BuffList };
        log.eventBuffInfo = new() { buffList = GetFigure<DInGameFigure_EventBuffInfo>().BuffList };
        // SendResult publishes the time just before the clear request; until a time figure exists,
        // both values are 0.
        log.timeInfo = new() { startPlayTime = time.StartPlayTime, totalPlayTime = time.TotalPlayTime };
    }

    /// <summary>
    /// Keys are distinct only for amounts from 0 to 999: colour 2 with 1000 gives 3000, the same as
    /// colour 3 with 0.
    /// </summary>
    private static int ColorAndAmount(int colorId, int amount) => colorId * 1000 + amount;

    /// <summary>
    /// Compares the exact class, so blocks of a class derived from ACTOR don't count. The keys are
    /// block ids.
    /// </summary>
    private Dictionary<int, int> Blocks<FIGURE, ACTOR>() where FIGURE : DInGameFigure_Block =>
        GetFigures<FIGURE>().Where(block => block.Type == typeof(ACTOR)).CountBy(block => block.Id);

    private int Coins<T>() where T : DInGameFigure_CoinInfo => GetFigures<T>().Total(coins => coins.CoinCount);
    private int Score<T>() where T : DInGameFigure_ScoreInfo => GetFigures<T>().Total(points => points.Score);

    /// <summary>
    /// A character without a colour descriptor is logged with colour 0.
    /// </summary>
    private static VORNA_ST_InGameCharacter Describe(DInGameCharacterInfo character) =>
        new() { id = character.Id, level = character.Level, point = character.BlockScore, colorId = character.ColorDescriptor?.Id ?? 0 };
}
