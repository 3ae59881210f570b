using Vorna;

namespace VornaGuide;

/// <summary>A field of the simulated board.</summary>
public sealed class Field
{
    public DCoord Coord { get; set; } = new(0, 0);
    /// <summary>Null at the edge.</summary>
    public Dictionary<Enum_Direction, Field?> AdjoingFields { get; } = new(4);
    /// <summary>The field's block, followed by those that have merged into it.</summary>
    public List<Block> Blocks { get; } = [];

    public bool IsEmpty => Blocks.Count == 0;
    public Block? Block => Blocks.Count == 0 ? null : Blocks[0];

    public List<T> GetBlocks<T>() where T : Block => [.. Blocks.OfType<T>()];
}
