using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

public enum SortOrderSyncType { None, TargetObject, Postion }

// Movement on the ground. Speeds are in units per frame, not per second.
public sealed partial class DDioramaCharacterController
{
    private const string WalkAnimation = "move_0";

    private Vector2 _nodeOffset;

    public float MoveSpeed { get; set; } = 0.01f;

    public void SetNodeOffset(Vector2 offset) => GridFollower.OffsetPostion = _nodeOffset = offset;

    public DNode SyncCurNodeByLocalPos() => Grid.GetClosestNodeByWorldPosition(Position);

    public void TeleportTo(DNode? node)
    {
        if (node == null) return;
        Model.DetachFromBone();
        StandOn(node, _nodeOffset);
        SyncSortOrderByCurNode();
    }

    /// <summary>Aborts a walk or jump without calling its callback, and puts the toy on the nearest node.</summary>
    public void ClearAction()
    {
        StopRoutines();
        TeleportTo(SyncCurNodeByLocalPos());
        Play(DDioramaStage.IdleAnimation);
    }

    public bool MoveTo(DNode target, float speed, string? animName, Action? onComplete) =>
        MoveTo(target, speed, _nodeOffset, animName, onComplete);

    /// <summary>False when there is no path, or the toy is already there.</summary>
    /// <param name="speed">0 for the default.</param>
    public bool MoveTo(DNode target, float speed, Vector2 offset, string? animName, Action? onComplete)
    {
        StopRoutines();
        if (CurrentNode == null) TeleportTo(SyncCurNodeByLocalPos());
        if (!GameObject.ActiveInHierarchy || DPathFinder.FindPath(CurrentNode!, target, Grid, false) is not { Count: > 0 } path)
            return false;
        StartRoutine(Walk(path, speed > 0 ? speed : MoveSpeed, offset, animName, onComplete));
        return true;
    }

    private IEnumerator<Wait> Walk(List<DNode> path, float speed, Vector2 offset, string? animName, Action? onComplete)
    {
        StopFollowing();
        IsGround = true;
        Play(string.IsNullOrEmpty(animName) ? WalkAnimation : animName);
        foreach (var node in path)
        {
            yield return Wait.For(DoApproachTo(() => Grid.GetWorldPosition(node) + offset, speed, false, null));
            CurrentNode = node;
            GridFollower.SetTarget(Grid, node);
            SyncSortOrderByCurNode();
        }
        Play(DDioramaStage.IdleAnimation);
        StandOn(path[^1], offset);
        onComplete?.Invoke();
    }

    /// <summary>Moves straight towards a point that may move, and stops within half a step of it.</summary>
    public IEnumerator<Wait> DoApproachTo(Func<Vector2> target, float speed, bool syncSortOrder, Action? onComplete)
    {
        for (float step = speed * Clock.Delta; speed > 0; step = speed)
        {
            var way = target() - Position;
            if (way.Length() <= step / 2 + 1e-6f) break;
            var direction = Vector2.Normalize(way);
            SyncFlip(direction);
            Position += direction * step;
            if (syncSortOrder) SyncSortOrderByLocalPos();
            yield return NextFrame;
        }
        onComplete?.Invoke();
    }

    /// <summary>The same towards a bone, on which it then stays.</summary>
    public IEnumerator<Wait> DoApproachToBone(SkeletonRenderer renderer, Bone bone, float speed, Vector2 offset,
        SortOrderSyncType sortType, Action? onComplete)
    {
        StopFollowing();
        if (sortType == SortOrderSyncType.TargetObject) Model.SetSortingOrder(renderer.Order);
        yield return Wait.For(DoApproachTo(() => PointOf(renderer, bone) + offset, speed, sortType == SortOrderSyncType.Postion, null));
        AttachToBone(renderer, bone, false);
        onComplete?.Invoke();
    }

    private void StandOn(DNode node, Vector2 offset)
    {
        (IsGround, CurrentNode) = (true, node);
        SetNodeOffset(offset);
        Position = Grid.GetWorldPosition(node) + offset;
        GridFollower.SetTarget(Grid, node);
        GridFollower.Enabled = true;
    }

    /// <summary>Stops following its node or bone.</summary>
    private void StopFollowing()
    {
        Model.DetachFromBone();
        GridFollower.Enabled = false;
    }
}
