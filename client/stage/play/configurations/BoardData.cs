namespace Vorna;

/// <summary>A predefined board, as stored in the files "Tutorial_InGame_{0}".</summary>
public sealed class BoardData
{
    /// <summary>In the order in which they are placed.</summary>
    public BlockData[] Blocks { get; set; } = [];
}
