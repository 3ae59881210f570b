namespace Vorna;

/// <summary>What the toy machines of one colour have swallowed in a stage.</summary>
public sealed class DCharacterExpBlockInfo
{
    public int ColorId;
    public int BlockTotalWeight;
    public int MagicStoneAmount;
}
