using Vorna;

namespace VornaGuide;

/// <summary>A block of the simulated board. Its Coord keeps the position from before the swipe.</summary>
public class Block(Enum_Block kind)
{
    public required DCoord Coord { get; init; }
    public virtual int Size => 1;
    public Enum_BlockColor Color { get; init; } = Enum_BlockColor.None;
    /// <summary>It has finished moving in this swipe.</summary>
    public bool Moved { get; set; }

    private Enum_Block Kind { get; } = kind;

    /// <summary>Whether it may enter these fields.</summary>
    public bool CheckMove(List<Field> fields)
    {
        foreach (var field in fields)
            if (field.Block is { } block && block != this && !BlockRules.CanMerge(Kind, Color, block.Kind, block.Color))
                return false;
        return true;
    }
}

public sealed class NormalBlock() : Block(Enum_Block.NORMAL);

public sealed class ToyMachine() : Block(Enum_Block.DUSTY)
{
    public override int Size => 2;
}

public sealed class RainbowBlock() : Block(Enum_Block.RAINBOW);

public sealed class SkillBlock() : Block(Enum_Block.SKILL);

public sealed class BubbleBlock() : Block(Enum_Block.BUBBLE);
