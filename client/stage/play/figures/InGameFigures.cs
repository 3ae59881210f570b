/*
 * Defines the records that are published during a stage and that the figure managers count and
 * sum. The type is part of the data: GetFigures filters by it, so a record turns up in queries for
 * its own class and for each base class. Giving a record another base therefore changes totals
 * without any compile error. The explicit parameterless constructors serve GetFigure, which needs
 * an empty record to return when none was published.
 */
using Vorna;

namespace VornaFigure;

/// <summary>Something countable that has happened.</summary>
public interface IFigure;

/// <summary>Something countable that has happened in a stage.</summary>
public interface IInGameFigure : IFigure;

/// <summary>Queries for a figure class include its subclasses.</summary>
public abstract record DInGameFigure : IInGameFigure;

// Merges among normal blocks.
public record DInGameFigure_NormalMergeInfo(int BlockColorId) : DInGameFigure;
/// <summary>
/// The log adds up Level by colour, while missions count each record once.
/// </summary>
public record DInGameFigure_NormalMergeInfo_NormalBlock(int BlockColorId, int Level) : DInGameFigure_NormalMergeInfo(BlockColorId);
public record DInGameFigure_NormalMergeInfo_ItemBlock(int BlockColorId) : DInGameFigure_NormalMergeInfo(BlockColorId);
public record DInGameFigure_NormalMergeInfoAtOnce(int BlockColorId, int SumOfLevels) : DInGameFigure;
/// <summary>
/// The log queries this subclass, so a record of the plain base class isn't counted there.
/// </summary>
public record DInGameFigure_NormalMergeInfoAtOnce_NormalBlockCount(int BlockColorId, int SumOfLevels)
    : DInGameFigure_NormalMergeInfoAtOnce(BlockColorId, SumOfLevels);

// What the toy machine swallows.
public record DInGameFigure_DustyMergeInfo(int BlockColorId, int MergedCount, bool IsFever) : DInGameFigure;
/// <summary>
/// Count is an amount to add: missions sum it by DustyBlockColorId, the log only by fever state.
/// </summary>
public record DInGameFigure_RainbowBlockDustyMergeInfo(int DustyBlockColorId, int Count, bool IsFever) : DInGameFigure;
/// <summary>
/// SumOfLevels is used as a key, not added up, so one record must stand for a whole bite; splitting
/// a bite of 8 into 5 and 3 would count two smaller ones.
/// </summary>
public record DInGameFigure_DustyMergeInfoAtOnce(int DustyBlockColorId, int SumOfLevels, bool IsFever) : DInGameFigure;
public record DInGameFigure_BigMatch : DInGameFigure;
public record DInGameFigure_DustyBlockInfo(int BlockColorId) : DInGameFigure;
/// <summary>
/// Step and colour are both used for grouping, and each record counts as one swallowed block.
/// </summary>
public record DInGameFigure_DustyBlockInfo_MergedNormalBlock(int BlockColorId, int Step) : DInGameFigure_DustyBlockInfo(BlockColorId);
/// <summary>
/// Count is summed by colour, for the experience popup as well as for the owned characters of that
/// colour.
/// </summary>
public record DInGameFigure_DustyBlockInfo_PurityGainOnce(int BlockColorId, int Count) : DInGameFigure_DustyBlockInfo(BlockColorId);
/// <summary>
/// Has no colour and derives from DInGameFigure directly, so a query for
/// DInGameFigure_DustyBlockInfo doesn't return moves.
/// </summary>
public record DInGameFigure_DustyBlockInfo_Move : DInGameFigure;

// Creation and removal of a block; Type is the class of its actor.
public record DInGameFigure_Block(Type Type, int Id, int ColorId, int Step) : DInGameFigure;
public record DInGameFigure_Block_Generate(Type Type, int Id, int ColorId, int Step) : DInGameFigure_Block(Type, Id, ColorId, Step);
/// <summary>
/// A sibling of Block_Generate, so a block made by a combo needs a record of each kind to enter
/// both the general and the combo count.
/// </summary>
public record DInGameFigure_Block_Generate_Combo(Type Type, int Id, int ColorId, int Step) : DInGameFigure_Block(Type, Id, ColorId, Step);
/// <summary>
/// Missions count removed dusty blocks by ColorId, while the log counts removed bubble and skill
/// blocks by Id, so both must be filled in.
/// </summary>
public record DInGameFigure_Block_Remove(Type Type, int Id, int ColorId, int Step) : DInGameFigure_Block(Type, Id, ColorId, Step);
public record DInGameFigure_Block_Use(Type Type, int Id, int ColorId, int Step) : DInGameFigure_Block(Type, Id, ColorId, Step);
/// <summary>
/// Not a DInGameFigure_Block, so queries for blocks pass it over; missions sum Count by colour.
/// </summary>
public record DInGameFigure_BlockContainerInfo(int ColorId, int Count) : DInGameFigure;

/// <summary>
/// Each record of this class or a subclass adds one to the log's overall skill count, so a new
/// subclass raises that count too.
/// </summary>
public record DInGameFigure_SkillInfo(int SkillId) : DInGameFigure;
public record DInGameFigure_SkillInfo_NormalMode(int SkillId) : DInGameFigure_SkillInfo(SkillId);
public record DInGameFigure_SkillInfo_FeverMode(int SkillId) : DInGameFigure_SkillInfo(SkillId);
public record DInGameFigure_SkillInfo_Character(int SkillId) : DInGameFigure_SkillInfo(SkillId);
public record DInGameFigure_SkillInfo_SkillBlock(int SkillId) : DInGameFigure_SkillInfo(SkillId);
public record DInGameFigure_SkillInfo_BubbleBlock(int SkillId) : DInGameFigure_SkillInfo(SkillId);

/// <summary>
/// The log's overall coin sum takes in this class and its subclasses, so publishing one gain under
/// two of them would count it twice.
/// </summary>
public record DInGameFigure_CoinInfo(int CoinCount) : DInGameFigure;
public record DInGameFigure_CoinInfo_ByMeringCount(int CoinCount) : DInGameFigure_CoinInfo(CoinCount);
public record DInGameFigure_CoinInfo_ByBubbleBlockCount(int CoinCount) : DInGameFigure_CoinInfo(CoinCount);
public record DInGameFigure_CoinInfo_BySkillCountGetCoin(int CoinCount) : DInGameFigure_CoinInfo(CoinCount);
public record DInGameFigure_CoinInfo_ByItemBlockCount(int CoinCount) : DInGameFigure_CoinInfo(CoinCount);
/// <summary>
/// Kept apart from DInGameFigure_CoinInfo: this one feeds gainCoin in the stage state and doesn't
/// affect the log's coins.
/// </summary>
public record DInGameFigure_IncreaseCoin(int IncreaseDelta) : DInGameFigure;

public record DInGameFigure_ScoreInfo(int Score) : DInGameFigure;
public record DInGameFigure_ScoreInfo_ComboBonusPoint(int Score) : DInGameFigure_ScoreInfo(Score);
public record DInGameFigure_ScoreInfo_DustyRemoveBonusPoint(int Score) : DInGameFigure_ScoreInfo(Score);
public record DInGameFigure_ScoreInfo_NormalBlockMergeScore(int Score) : DInGameFigure_ScoreInfo(Score);
public record DInGameFigure_ScoreInfo_DustyMergeScore(int Score) : DInGameFigure_ScoreInfo(Score);

/// <summary>
/// ComboCount serves as a key in both the log and the mission state, where the value is the number
/// of records with that length.
/// </summary>
public record DInGameFigure_ComboInfo(int ComboCount) : DInGameFigure;
public record DInGameFigure_FeverInfo : DInGameFigure;
public record DInGameFigure_TimeInfo(int StartPlayTime, int TotalPlayTime) : DInGameFigure
{
    public DInGameFigure_TimeInfo() : this(0, 0) { }
}

// Experience.
public record DInGameFigure_CharacterIncreaseExp(int Id, int Exp) : DInGameFigure;
/// <summary>
/// The sum of these becomes gainBlockExp in the stage state.
/// </summary>
public record DInGameFigure_IncreaseUserExpByItemActing(int IncreaseDelta) : DInGameFigure;
public record DInGameFigure_IncreaseCharacterExpByItemActing(int IncreaseDelta) : DInGameFigure;
/// <summary>
/// The log sums the records of a colour, but the experience popup takes the first: with 5 and then
/// 3 for colour 2, the log has 8 and the popup 5.
/// </summary>
public record DInGameFigure_MagicStoneInfo(int BlockColorId, int MagicStoneCount) : DInGameFigure;

/// <summary>
/// One record per award, holding the size of the batch; missions sum the batches by item id.
/// </summary>
public record DInGameFigure_CollectEventItem(int EventItemId, int EventItemCount) : DInGameFigure;

// The stage's participants, published once per stage.
public record DInGameFigure_CharacterInfo(DInGameCharacterInfo MyCharacter, List<DInGameCharacterInfo> NpcCharacters) : DInGameFigure
{
    /// <summary>
    /// Built anew on each access, with the player's character first; the list of character states
    /// keeps this order.
    /// </summary>
    public IEnumerable<DInGameCharacterInfo> Characters => [MyCharacter, .. NpcCharacters];

    /// <summary>
    /// Supplies an empty character and an empty list rather than nulls, so the log can describe
    /// them without a check.
    /// </summary>
    public DInGameFigure_CharacterInfo() : this(new(), []) { }
}

public record DInGameFigure_BoosterBuffInfo(List<int> BuffList) : DInGameFigure
{
    /// <summary>
    /// With no buffs published, the log gets an empty list instead of null.
    /// </summary>
    public DInGameFigure_BoosterBuffInfo() : this([]) { }
}

public record DInGameFigure_EventBuffInfo(List<int> BuffList) : DInGameFigure
{
    public DInGameFigure_EventBuffInfo() : this([]) { }
}
