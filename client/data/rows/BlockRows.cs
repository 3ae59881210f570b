/*
 * Declares the row shapes of the block template table and of six tables for particular kinds of
 * block. Those six have Index, RefId, Id and MoveType in common but share no base class, so a
 * change to a common field must be repeated in each. The other fields differ by kind, and code
 * that handles several kinds must not assume that they are all there.
 */
namespace Vorna;

public sealed class BlockTemplateData : TextTable<BlockTemplateData.BlockTemplateInfo>
{
    public sealed class BlockTemplateInfo
    {
        public int Index, Id;
        public string BlockType = "", BlockResId = "", PowerUpBlockResId = "";
        public int AlignPriority, GenerateExceptionPriority, LastBonus;
    }
}

public sealed class NormalBlockData : TextTable<NormalBlockData.NormalBlock>
{
    public sealed class NormalBlock
    {
        public int Index, RefId, Id;
        public string ColorKey = "";
        public int Purity, SkillPoint, FeverPoint;
        public string MoveType = "";
    }
}

public sealed class DustyBlockData : TextTable<DustyBlockData.DustyBlock>
{
    public sealed class DustyBlock
    {
        /// <summary>
        /// Has hit points but, unlike the normal block, no Purity, SkillPoint or FeverPoint.
        /// </summary>
        public int Index, RefId, Id;
        public string ColorKey = "";
        public int HP;
        public string MoveType = "";
    }
}

public sealed class ItemBlockData : TextTable<ItemBlockData.ItemBlock>
{
    public sealed class ItemBlock
    {
        public int Index, RefId, Id;
        public string ColorKey = "";
        public int SkillPoint, FeverPoint;
        public string MoveType = "";
    }
}

public sealed class SkillBlockData : TextTable<SkillBlockData.SkillBlock>
{
    public sealed class SkillBlock
    {
        public int Index, RefId, Id;
        /// <summary>
        /// Names its own graphic where the normal, dusty and item blocks have a ColorKey.
        /// </summary>
        public string BlockResId = "";
        public int SkillID, Purity, SkillPoint, FeverPoint;
        public string MoveType = "";
    }
}

public sealed class BubbleBlockData : TextTable<BubbleBlockData.BubbleBlock>
{
    public sealed class BubbleBlock
    {
        public int Index, RefId, Id, SkillId;
        public string MoveType = "";
        /// <summary>
        /// Starts as an empty list, new for each row, so a row without entries can be looped over
        /// without a null check.
        /// </summary>
        public List<int> ItemActingId = [];
    }
}

public sealed class RainbowBlockData : TextTable<RainbowBlockData.RainbowBlock>
{
    public sealed class RainbowBlock
    {
        /// <summary>
        /// Carries neither a ColorKey nor a FeverPoint.
        /// </summary>
        public int Index, RefId, Id, Purity, SkillPoint;
        public string MoveType = "";
    }
}
