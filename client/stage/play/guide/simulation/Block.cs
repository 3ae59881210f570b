using Vorna;

namespace VornaGuide;

/// <summary>A block of the simulated board. Its Coord keeps the position from before the swipe.</summary>
public abstract class Block
{
    public required DCoord Coord { get; init; }
    public virtual int Size => 1;
    public Enum_BlockColor Color { get; init; } = Enum_BlockColor.None;
    /// <summary>It has finished moving in this swipe.</summary>
    public bool Moved { get; set; }

    /// <summary>Whether it may enter these fields.</summary>
    public bool CheckMove(List<Field> fields)
    {
        foreach (var field in fields)
            if (field.Block is { } block && !CanEnter(block)) return false;
        return true;
    }

    protected abstract bool CanEnter(Block other);
}

public sealed class NormalBlock : Block
{
    protected override bool CanEnter(Block other) => other is NormalBlock or ToyMachine && other.Color == Color;
}

public sealed class ToyMachine : Block
{
    public override int Size => 2;
    protected override bool CanEnter(Block other) =>
        other == this || other is SkillBlock or RainbowBlock || (other is NormalBlock && other.Color == Color);
}

public sealed class RainbowBlock : Block
{
    protected override bool CanEnter(Block other) => other == this || other is ToyMachine;
}

public sealed class SkillBlock : Block
{
    protected override bool CanEnter(Block other) => other == this || other is ToyMachine;
}

public sealed class BubbleBlock : Block
{
    protected override bool CanEnter(Block other) => other == this;
}
