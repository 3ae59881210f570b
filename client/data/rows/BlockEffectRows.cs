/*
 * Declares the row shapes of the text tables for block colours, colour selection, item actions and
 * effects chosen by block amount. The classes hold data only and have no links between them in
 * code. Strings start empty and numbers at zero, so an unset number cannot be told from a real 0.
 */
namespace Vorna;

public sealed class BlockColorData : TextTable<BlockColorData.BlockColor>
{
    public sealed class BlockColor
    {
        public int Index, Id;
        public string ColorName = "", ColorHexValue = "";
    }
}

public sealed class BlockColorSelectionData : TextTable<BlockColorSelectionData.BlockColorSelection>
{
    public sealed class BlockColorSelection
    {
        /// <summary>
        /// The id is spelled ID here and Id in the other rows of this group, so code cannot treat
        /// them alike by name.
        /// </summary>
        public int Index, ID;
        public string ColorType = "";
        public int ColorPickNum;
    }
}

public sealed class ItemActingData : TextTable<ItemActingData.ItemActing>
{
    public sealed class ItemActing
    {
        public int Index, Id;
        /// <summary>
        /// Kept as plain text; whoever needs an enum value must parse it and deal with unknown
        /// words.
        /// </summary>
        public string ItemType = "";
        public int Value;
        public string ItemResid = "";
    }
}

public sealed class BlockNumEffectData : TextTable<BlockNumEffectData.BlockNumEffect>
{
    public sealed class BlockNumEffect
    {
        public int Index, Id, BlockAmount;
        public string EffectResId = "";
    }
}

public sealed class PhaseEffectData : TextTable<PhaseEffectData.PhaseEffect>
{
    public sealed class PhaseEffect
    {
        public int Index, Id, BlockAmount;
        public string StringKey = "", BgResId = "", EffectResId = "", SoundResId = "";
    }
}

public sealed class BigMatchTextData : TextTable<BigMatchTextData.BigMatchText>
{
    public sealed class BigMatchText
    {
        public int Index, Id;
        public string TextColor = "";
        public int BlockAmount;
        public string StringKey = "", EffectResId = "";
    }
}
