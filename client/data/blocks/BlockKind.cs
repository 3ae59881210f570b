namespace Vorna;

/// <summary>What the game knows of a kind of blocks apart from its classes.</summary>
/// <param name="Priority">A block can be displaced by one of higher priority.</param>
/// <param name="Mark">Precedes its colour or number in a <see cref="BoardText"/>.</param>
public sealed record BlockKind(Enum_Block Type, int Priority, string Mark)
{
    public static readonly BlockKind[] All =
    [
        new(Enum_Block.NORMAL, 1, ""),
        new(Enum_Block.ITEM, 2, "="),
        new(Enum_Block.BUBBLE, 3, "@"),
        new(Enum_Block.RAINBOW, 4, "*"),
        new(Enum_Block.SKILL, 5, "!"),
        new(Enum_Block.DUSTY, 6, "")
    ];
}
