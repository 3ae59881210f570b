using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The tuning of block movement, set in the scene. Scales come in pairs, for horizontal and vertical swipes.</summary>
public sealed class DBlockMoveFactor : Component
{
    [Wired] private DustyBlockMoveValues _dustyMoveFactor = new();
    [Wired] private GeneralBlockMoveValues _generalBlockMoveFactor = new();

    public static DustyBlockMoveValues DustyMoveFactor { get; private set; } = new();
    public static GeneralBlockMoveValues GeneralMoveFactor { get; private set; } = new();

    protected override void OnCreated() => (DustyMoveFactor, GeneralMoveFactor) = (_dustyMoveFactor, _generalBlockMoveFactor);
}

/// <summary>The movement values that all blocks share.</summary>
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
    /// <summary>The distance and duration of the bounce after stopping; a negative distance pushes into the obstacle.</summary>
    public float BounceDistance = 0.5f, BounceDuration = 0.1f;
    public Vector2 BounceHorizontalScale = Vector2.One, BounceVerticalScale = Vector2.One;
    public Curve BounceCurve = Curve.Identity;
}

[Wired]
public sealed class GeneralBlockMoveValues : BlockMoveValues
{
    /// <summary>The scale in the first part of the slide.</summary>
    public float MiddleScale = 1;
    public float MiddleScaleDuration = 0.1f;
    public Curve MiddleScaleCurve = Curve.Identity;
    public GeneralNoneMatchValues NoneMatchValues = new();
    public GeneralMatchValues MatchValues = new();
}

/// <summary>The end of a move without a merge.</summary>
[Wired]
public sealed class GeneralNoneMatchValues
{
    public Vector2 EndHorizontalScale = Vector2.One, EndVerticalScale = Vector2.One;
    /// <summary>The distance and duration of the bounce after stopping; a negative distance pushes into the obstacle.</summary>
    public float BounceDistance = 0.5f, BounceDuration = 0.1f;
    public Vector2 BounceHorizontalScale = Vector2.One, BounceVerticalScale = Vector2.One;
    public Curve BounceCurve = Curve.Identity;
}

/// <summary>The end of a move with a merge.</summary>
[Wired]
public sealed class GeneralMatchValues
{
    public Vector2 EndHorizontalScale = Vector2.One, EndVerticalScale = Vector2.One;
}
