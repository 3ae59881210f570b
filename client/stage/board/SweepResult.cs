using System.Numerics;

namespace Vorna;

/// <summary>The path that a block would take in a swipe on an empty board.</summary>
public sealed class SweepResult
{
    public DBlockActor? Sweeper { get; set; }
    public Enum_Direction Direction { get; set; } = Enum_Direction.None;
    public required DCoord StartCoord { get; set; }
    /// <summary>The position after the last step.</summary>
    public required DCoord LastValidCoord { get; set; }
    /// <summary>From the next field to the edge.</summary>
    public List<SweepStepInfo> StepInfos { get; } = new(8);

    public bool IsHorizontal => Direction is Enum_Direction.Left or Enum_Direction.Right;

    /// <summary>A position on the path.</summary>
    /// <param name="Step">The distance from the start.</param>
    /// <param name="Fields">The fields that the block would cover there.</param>
    public readonly record struct SweepStepInfo(int Step, List<DNormalFieldActor> Fields)
    {
        public Vector3 GetCenterPosition() => DBlockUtil.GetCenterPosition(Fields);
    }
}
