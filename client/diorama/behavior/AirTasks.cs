/*
 * Moves the toy onto bones and nodes through the air by handing the work to its controller, Owner.
 * Each Begin first looks up its bone, node or plaything and returns false if that is missing,
 * which DioramaTask reports as a failure. Attaching and detaching finish at once; the jumps,
 * flights and the slide wait until a callback or the end of a routine calls Complete. Jumps onto a
 * bone leave the raised drawing order in place, while a jump to a node resets it on landing.
 */
using System.Numerics;
using Vorna.Engine;
using static Vorna.DDioramaCharacterController;

namespace Vorna;

// Tasks that take the toy off the ground and back. An additional order of 100 draws it in front of the thing that it rides.

public sealed class DAAttachToTargetBone : DioramaTask
{
    [Wired] private SharedGameObject _sharedTargetObject = new();
    [Wired] private string _boneName = "";
    [Wired] private bool _useBoneRot;
    [Wired] private int _addtionalOrder = 100;

    protected override bool Begin()
    {
        // The pattern both tests for null and unpacks the pair, so a missing object, renderer or
        // bone fails the task before the toy changes.
        if (DBehaviorUtil.FindBone(_sharedTargetObject, _boneName) is not var (renderer, bone))
            return false;
        Owner.AttachToBone(renderer, bone, _useBoneRot);
        Owner.SetAddtionalOrder(_addtionalOrder, applyNow: false);
        return true;
    }
}

public sealed class DADetachFromTargetBone : DioramaTask
{
    protected override bool Begin()
    {
        Owner.DetachFromBone();
        return true;
    }
}

public sealed class DAJumpToTargetBone : WaitingDioramaTask
{
    [Wired] private SharedGameObject _sharedTargetObject = new();
    [Wired] private string _boneName = "";
    [Wired] private float _jumpPower = DefaultJumpPower, _jumpDuration = DefaultJumpDuration;
    [Wired] private int _addtionalOrder = 100;

    protected override bool Begin()
    {
        if (DBehaviorUtil.FindBone(_sharedTargetObject, _boneName) is not var (renderer, bone))
            return false;
        Owner.SetAddtionalOrder(_addtionalOrder, applyNow: false);
        // A refused jump returns false and fails the task; otherwise the task runs until the
        // landing calls Complete.
        return Owner.JumpTo(renderer, bone, _jumpDuration, _jumpPower, Vector2.Zero, Complete);
    }
}

public sealed class DAJumpToTargetNode : WaitingDioramaTask
{
    [Wired] private SharedDNode _sharedTargetNode = new();
    [Wired] private float _jumpPower = DefaultJumpPower, _jumpDuration = DefaultJumpDuration;
    [Wired] private int _addtionalOrder = 100;
    public string[]? AnimNames;

    protected override bool Begin()
    {
        if (_sharedTargetNode.Value is not { } node) return false;
        Owner.SetAddtionalOrder(_addtionalOrder, applyNow: false);
        return Owner.JumpTo(node, _jumpDuration, _jumpPower, Vector2.Zero, AnimNames, () =>
        {
            // Back on the ground the toy needs its normal order again. It is applied before
            // Complete, so the next task already finds it reset.
            Owner.SetAddtionalOrder(0, applyNow: true);
            Complete();
        });
    }
}

/// <summary>Flies over some nodes, and optionally on to a bone.</summary>
public sealed class DADoFlyingToTargetNode : WaitingDioramaTask
{
    public float FlyDuration = 1;
    /// <summary>Column, row, and the additional order on the way there.</summary>
    public Vector3[] NodeIndexes = [];
    public Vector3 Offset;
    public SharedGameObject LastTargetObject = new();
    public string LastBoneName = "";
    public Ease EaseType = Ease.Linear;
    public bool ApplyToward = true;

    protected override bool Begin()
    {
        var path = new List<Vector3>();
        foreach (var index in NodeIndexes)
        {
            // One index outside the grid fails the whole flight before the toy has moved.
            if (Owner.Grid.FindNode(new((int)index.X, (int)index.Y)) is not { } node) return false;
            // Z carries the drawing order, not a depth: the index (3, 2, 100) becomes the world
            // position of column 3, row 2, with order 100.
            path.Add(new Vector3(Owner.Grid.GetWorldPosition(node), index.Z));
        }
        // At least one node is required, even if a last bone is given.
        if (path.Count == 0) return false;
        // The bone is optional; without it the flight ends at the last node. Its point is read
        // once, here, with order 0.
        if (DBehaviorUtil.FindBone(LastTargetObject, LastBoneName) is var (renderer, bone))
            path.Add(new Vector3(Owner.PointOf(renderer, bone), 0));
        return Run(Owner.DoFlyingToTarget(Offset.AsVector2(), path, FlyDuration, ApplyToward, EaseType, null));
    }
}

/// <summary>Flies about over the home, and then onto the plaything.</summary>
public sealed class DAFly : WaitingDioramaTask
{
    private const int Turns = 4;
    private const float Seconds = 5, Height = 1.25f, ShareOfHeight = 0.2f;

    protected override bool Begin() =>
        Owner is { AttachableObj: { } plaything, Stage.Collider: { } home } && plaything.FindBone(AttachableBone) is { } seat
        && Run(Fly(home, plaything.SkeletonRenderer!, seat));

    private IEnumerator<Wait> Fly(BoxCollider home, SkeletonRenderer plaything, Bone seat)
    {
        // Random points around the collider's centre, spread over its full width but only a fifth
        // of its height. The spread into the array below evaluates them once, giving five points
        // with the seat.
        var turns = Enumerable.Range(0, Turns)
            .Select(_ => new Vector3(home.Offset, 0) + DMathUtil.GetRandomVector3(home.Size.X, home.Size.Y * ShareOfHeight));
        Vector3[] path = [.. turns, new(Owner.PointOf(plaything, seat), 0)];
        // The seat's position was taken at the start, so the toy is attached only after landing,
        // to follow the bone from then on. An abort stops the routine and skips that.
        yield return Wait.For(Owner.DoFlyingToTarget(new Vector2(0, Height), path, Seconds, true, Ease.Linear, null));
        Owner.AttachToBone(plaything, seat, false);
    }
}

/// <summary>Slides down the plaything.</summary>
public sealed class DASlide : WaitingDioramaTask
{
    /// <summary>
    /// Needs the plaything and both of its bones, the holder as the top and the other as the sled;
    /// if any is missing, nothing starts.
    /// </summary>
    protected override bool Begin() =>
        Owner.AttachableObj is { } slide && slide.FindBone(AttachableHolder) is { } top && slide.FindBone(AttachableBone) is { } sled
        && Run(Owner.DoSlide(slide, top, sled));
}
