using Vorna;

namespace VornaGuide;

/// <summary>A block of the copied board. Its place stays the one before the swipe.</summary>
public abstract class Block
{
    public required DCoord Coord { get; init; }
    public virtual int Size => 1;
    public Enum_BlockColor Color { get; init; } = Enum_BlockColor.None;
    /// <summary>It has ended its way in this swipe.</summary>
    public bool Moved { get; set; }

    /// <summary>It may step on these fields right ahead.</summary>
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
