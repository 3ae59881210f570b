using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>How blocks move, tuned in the scene. Scales are for swipes to the left or right and for those up or down.</summary>
public sealed class DBlockMoveFactor : Component
{
    [Wired] private DustyBlockMoveValues _dustyMoveFactor = new();
    [Wired] private GeneralBlockMoveValues _generalBlockMoveFactor = new();

    public static DustyBlockMoveValues DustyMoveFactor { get; private set; } = new();
    public static GeneralBlockMoveValues GeneralMoveFactor { get; private set; } = new();

    protected override void OnCreated() => (DustyMoveFactor, GeneralMoveFactor) = (_dustyMoveFactor, _generalBlockMoveFactor);
}

/// <summary>What every block does before it sets off.</summary>
[Wired]
public abstract class BlockMoveValues
{
    /// <summary>Seconds of squashing before the move; 0 for none.</summary>
    public float StartDelay;
    public Vector2 StartDelayHorizontalScale = Vector2.One, StartDelayVerticalScale = Vector2.One;
    /// <summary>Seconds of the slide.</summary>
    public float Duration = 0.1f;
    public Curve MoveCurve = Curve.Identity;
}

[Wired]
public sealed class DustyBlockMoveValues : BlockMoveValues
{
    public float DustyScreenNumTime = 3;
    /// <summary>How far and how long it springs back from where it was stopped; below 0 it presses against that.</summary>
    public float BounceDistance = 0.5f, BounceDuration = 0.1f;
    public Vector2 BounceHorizontalScale = Vector2.One, BounceVerticalScale = Vector2.One;
    public Curve BounceCurve = Curve.Identity;
}

[Wired]
public sealed class GeneralBlockMoveValues : BlockMoveValues
{
    /// <summary>What the block is scaled to first on its way.</summary>
    public float MiddleScale = 1;
    public float MiddleScaleDuration = 0.1f;
    public Curve MiddleScaleCurve = Curve.Identity;
    public GeneralNoneMatchValues NoneMatchValues = new();
    public GeneralMatchValues MatchValues = new();
}

/// <summary>How a move ends that led to no merge.</summary>
[Wired]
public sealed class GeneralNoneMatchValues
{
    public Vector2 EndHorizontalScale = Vector2.One, EndVerticalScale = Vector2.One;
    /// <summary>How far and how long it springs back from where it was stopped; below 0 it presses against that.</summary>
    public float BounceDistance = 0.5f, BounceDuration = 0.1f;
    public Vector2 BounceHorizontalScale = Vector2.One, BounceVerticalScale = Vector2.One;
    public Curve BounceCurve = Curve.Identity;
}

/// <summary>How a move ends that led to a merge.</summary>
[Wired]
public sealed class GeneralMatchValues
{
    public Vector2 EndHorizontalScale = Vector2.One, EndVerticalScale = Vector2.One;
}
