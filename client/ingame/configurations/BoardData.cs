namespace Vorna;

/// <summary>A board laid out in advance, as the files "Tutorial_InGame_{0}" hold it.</summary>
public sealed class BoardData
{
    /// <summary>In the order in which they are placed.</summary>
    public BlockData[] Blocks { get; set; } = [];
}
