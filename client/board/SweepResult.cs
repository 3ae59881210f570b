using System.Numerics;

namespace Vorna;

/// <summary>The way that a block could go in a swipe if nothing stood there.</summary>
public sealed class SweepResult
{
    public DBlockActor? Sweeper { get; set; }
    public Enum_Direction Direction { get; set; } = Enum_Direction.None;
    public required DCoord StartCoord { get; set; }
    /// <summary>Where the last step leads.</summary>
    public required DCoord LastValidCoord { get; set; }
    /// <summary>From the next field on up to the edge.</summary>
    public List<SweepStepInfo> StepInfos { get; } = new(8);

    public bool IsHorizontal => Direction is Enum_Direction.Left or Enum_Direction.Right;

    /// <summary>A place on the way.</summary>
    /// <param name="Step">How far it is from the start.</param>
    /// <param name="Fields">What the block would cover there.</param>
    public readonly record struct SweepStepInfo(int Step, List<DNormalFieldActor> Fields)
    {
        public Vector3 GetCenterPosition() => DBlockUtil.GetCenterPosition(Fields);
    }
}
