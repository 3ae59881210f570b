namespace Vorna;

public sealed class BlockData
{
    /// <summary>NormalBlock, BubbleBlock, DustyBlock, SkillBlock or RainbowBlock.</summary>
    public string Type { get; set; } = "";
    public int Id { get; set; }
    public int Row { get; set; }
    public int Column { get; set; }
    public int ColorId { get; set; }
    /// <summary>Only normal blocks have one.</summary>
    public int Step { get; set; }
}
