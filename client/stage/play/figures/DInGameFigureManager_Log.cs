using Vorna;
using Vorna.Protocol;

namespace VornaFigure;

/// <summary>How the stage was played, for the server's log.</summary>
public sealed class DInGameFigureManager_Log(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<VORNA_REQ_InGameLog>(publisher)
{
    protected override VORNA_REQ_InGameLog Process()
    {
        var dustyMerges = GetFigures<DInGameFigure_DustyMergeInfo>().ToList();
        var rainbowMerges = GetFigures<DInGameFigure_RainbowBlockDustyMergeInfo>().ToList();
        var dustyMoves = GetFigures<DInGameFigure_DustyMergeInfoAtOnce>().ToList();
        var time = GetFigure<DInGameFigure_TimeInfo>();
        var characters = GetFigure<DInGameFigure_CharacterInfo>();
        return new()
        {
            normalMergeInfo = new()
            {
                normalBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfo_NormalBlock>()
                    .SumBy(merge => merge.BlockColorId, merge => merge.Level),
                itemBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfo_ItemBlock>().CountBy(merge => merge.BlockColorId)
            },
            normalMergeInfoAtOnce = new()
            {
                normalBlockCountDict = GetFigures<DInGameFigure_NormalMergeInfoAtOnce_NormalBlockCount>()
                    .CountBy(move => ColorAndAmount(move.BlockColorId, move.SumOfLevels))
            },
            dustyMergeInfo = new()
            {
                normalBlockCountOnNormalState = dustyMerges.Where(merge => !merge.IsFever)
                    .SumBy(merge => merge.BlockColorId, merge => merge.MergedCount),
                normalBlockCountOnFeverState = dustyMerges.Where(merge => merge.IsFever)
                    .SumBy(merge => merge.BlockColorId, merge => merge.MergedCount),
                normalBlockCountOnAllState = dustyMerges.SumBy(merge => merge.BlockColorId, merge => merge.MergedCount)
            },
            rainbowBlockDustyMergeInfo = new()
            {
                dustyMergeCountOnNormalState = rainbowMerges.Where(merge => !merge.IsFever).Total(merge => merge.Count),
                dustyMergeCountOnFeverState = rainbowMerges.Where(merge => merge.IsFever).Total(merge => merge.Count),
                dustyMergeCountOnAllState = rainbowMerges.Total(merge => merge.Count)
            },
            dustyMergeInfoAtOnce = new()
            {
                dustyCountOnNormalState = dustyMoves.Where(move => !move.IsFever)
                    .CountBy(move => ColorAndAmount(move.DustyBlockColorId, move.SumOfLevels)),
                dustyCountOnFeverState = dustyMoves.Where(move => move.IsFever)
                    .CountBy(move => ColorAndAmount(move.DustyBlockColorId, move.SumOfLevels))
            },
            bubbleBlockInfo = new()
            {
                generateCountDict = Blocks<DInGameFigure_Block_Generate, DBubbleBlockActor>(),
                removeCountDict = Blocks<DInGameFigure_Block_Remove, DBubbleBlockActor>(),
            },
            skillBlockInfo = new()
            {
                generateCountDict = Blocks<DInGameFigure_Block_Generate, DSkillBlockActor>(),
                removeCountDict = Blocks<DInGameFigure_Block_Remove, DSkillBlockActor>(),
            },
            skillInfo = new()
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
            },
            coinInfo = new()
            {
                countDict = new()
                {
                    [1] = Coins<DInGameFigure_CoinInfo_ByMeringCount>(),
                    [2] = Coins<DInGameFigure_CoinInfo_ByBubbleBlockCount>(),
                    [3] = Coins<DInGameFigure_CoinInfo_BySkillCountGetCoin>(),
                    [4] = Coins<DInGameFigure_CoinInfo_ByItemBlockCount>(),
                    [5] = Coins<DInGameFigure_CoinInfo>()
                }
            },
            feverInfo = new() { count = GetFigures<DInGameFigure_FeverInfo>().Count() },
            timeInfo = new() { startPlayTime = time.StartPlayTime, totalPlayTime = time.TotalPlayTime },
            scoreInfo = new()
            {
                comboBonusPoint = Score<DInGameFigure_ScoreInfo_ComboBonusPoint>(),
                dustyRemoveBonusPoint = Score<DInGameFigure_ScoreInfo_DustyRemoveBonusPoint>(),
                normalBlockMergeScore = Score<DInGameFigure_ScoreInfo_NormalBlockMergeScore>(),
                dustyMergeScore = Score<DInGameFigure_ScoreInfo_DustyMergeScore>()
            },
            comboInfo = new() { countDict = GetFigures<DInGameFigure_ComboInfo>().CountBy(combo => combo.ComboCount) },
            characterInfo = new()
            {
                myCharacter = Describe(characters.MyCharacter),
                npcCharacterList = characters.NpcCharacters.ConvertAll(Describe),
            },
            boosterBuffInfo = new() { buffList = GetFigure<DInGameFigure_BoosterBuffInfo>().BuffList },
            eventBuffInfo = new() { buffList = GetFigure<DInGameFigure_EventBuffInfo>().BuffList },
            magicStoneInfo = new()
            {
                amountDict = GetFigures<DInGameFigure_MagicStoneInfo>()
                    .SumBy(stones => stones.BlockColorId, stones => stones.MagicStoneCount),
            },
            rainbowBlockInfo = new() { countDict = Blocks<DInGameFigure_Block_Generate, DRainbowBlockActor>() }
        };
    }

    private static int ColorAndAmount(int colorId, int amount) => colorId * 1000 + amount;

    private Dictionary<int, int> Blocks<FIGURE, ACTOR>() where FIGURE : DInGameFigure_Block =>
        GetFigures<FIGURE>().Where(block => block.Type == typeof(ACTOR)).CountBy(block => block.Id);

    private int Coins<T>() where T : DInGameFigure_CoinInfo => GetFigures<T>().Total(coins => coins.CoinCount);
    private int Score<T>() where T : DInGameFigure_ScoreInfo => GetFigures<T>().Total(points => points.Score);

    private static VORNA_ST_InGameCharacter Describe(DInGameCharacterInfo character) =>
        new() { id = character.Id, level = character.Level, point = character.BlockScore, colorId = character.ColorDescriptor?.Id ?? 0 };
}
