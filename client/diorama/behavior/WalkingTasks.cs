/*
 * Moves the toy between nodes, to a bone or by teleport, and pushes arbitrary objects sideways.
 * Walks go through Owner.MoveTo: DAMoveToRandomNode waits for its callback, while
 * DAMoveToTargetNode compares the current node at each tick. DAMoveTo bypasses the grid and shifts
 * a transform itself in IsDone. DASetEnableGridFollower switches the component that ties a model
 * to its node.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Tasks that move the toy on the ground. A speed of 0 and an empty animation name mean the defaults.

public sealed class DAMoveToRandomNode : WaitingDioramaTask
{
    [Wired] private SharedVariable<float> _moveSpeed = new();
    public string AnimName = "";
    /// <summary>Chooses among the plan's walk targets for this step, if there is one besides the current node.</summary>
    public bool UseCandidateNode = true;

    protected override bool Begin()
    {
        // Stays null when candidates are off or the step has none; the current node is left out so
        // that the toy really moves.
        var others = UseCandidateNode ? Owner.Stage.GetCandidateNodes()?.FindAll(node => node != Owner.CurrentNode) : null;
        // The fallback searches the whole grid and may pick the node where the toy already stands,
        // which is handled below as an immediate success.
        var target = others is { Count: > 0 } ? DCollectionUtil.GetRandomElement(others) : DPathFinder.FindRandomWalkableNode(Owner.Grid);
        if (target == null) return false;
        if (target != Owner.CurrentNode)
            return Owner.MoveTo(target, _moveSpeed.Value, AnimName, Complete);
        Complete();
        return true;
    }
}

public sealed class DAMoveToTargetNode : DioramaTask
{
    [Wired] private SharedVariable<float> _moveSpeed = new();
    [Wired] private SharedDNode _sharedTargetNode = new();
    public string AnimName = "";

    /// <summary>
    /// Being there already counts as success without starting a walk; the order of the two tests
    /// ensures that.
    /// </summary>
    protected override bool Begin() =>
        _sharedTargetNode.Value is { } target && (IsDone() || Owner.MoveTo(target, _moveSpeed.Value, AnimName, null));

    protected override bool IsDone() => Owner.CurrentNode == _sharedTargetNode.Value;
}

/// <summary>Pushes any object sideways towards a random world position, in units per second, until it is near.</summary>
public sealed class DAMoveTo : DioramaTask
{
    private const int Reach = 5;

    /// <summary>
    /// Used as it stands: 0 is no default here and leaves the object where it is.
    /// </summary>
    [Wired] private SharedVariable<float> _moveSpeed = new();
    [Wired] private SharedGameObject _target = new();
    [Wired] private Vector3 _targetPosition;

    protected override bool Begin()
    {
        if (_target.Value.Alive() is not { } moved) return false;
        // Only X is drawn anew, around the world's origin; Y and Z stay. Any wired position is
        // overwritten.
        _targetPosition = moved.Transform.Position with { X = Chance.Next(-Reach, Reach) };
        return true;
    }

    protected override bool IsDone()
    {
        var moved = _target.Value!.Transform;
        var way = _targetPosition - moved.Position;
        float distance = way.Length(), step = _moveSpeed.Value * Clock.Delta;
        // The last step lands exactly on the target instead of overshooting, which also avoids
        // dividing by a distance of 0.
        moved.Position += distance <= step ? way : way / distance * step;
        // Tests the distance from before this step. With a step of 1, a distance of 5.5 shrinks to
        // 4.5 but still counts as running; the next tick moves on to 3.5 and succeeds.
        return distance < Reach;
    }
}

public sealed class DATeleportTo : DioramaTask
{
    [Wired] private SharedDNode _targetNode = new();

    protected override bool Begin()
    {
        Owner.TeleportTo(_targetNode.Value);
        return true;
    }
}

public sealed class DADoApproachToTargetBone : WaitingDioramaTask
{
    public SharedGameObject SharedTarget = new();
    public string BoneName = "";
    public Vector3 Offset;
    public float Speed = 0.01f;
    public SortOrderSyncType SortSyncType;

    /// <summary>
    /// The routine's end completes the task; a missing bone fails it at once.
    /// </summary>
    protected override bool Begin() =>
        DBehaviorUtil.FindBone(SharedTarget, BoneName) is var (renderer, bone)
        && Run(Owner.DoApproachToBone(renderer, bone, Speed, Offset.AsVector2(), SortSyncType, null));
}

public sealed class DASetEnableGridFollower : DioramaTask
{
    [Wired] private SharedGameObject _sharedObject = new();
    public SharedVariable<bool> enable = new();

    protected override bool Begin()
    {
        // Needs a Spine model that also has a follower; otherwise nothing changes and the task
        // fails.
        var follower = DBehaviorUtil.ConvertToSpineObject(_sharedObject)?.Get<DGridFollower>();
        follower?.Enabled = enable.Value;
        return follower != null;
    }
}
