/*
 * Looks up an object or a grid node and writes it to a shared variable that later tasks read.
 * Success means that something was found.
 */
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Tasks that store something in a variable for later tasks.

public sealed class DASetTargetGameObject : DioramaTask
{
    [Wired] private BehaviorFindType _findType = BehaviorFindType.BY_TAG;
    [Wired] private string _findParam = "";
    [Wired] private SharedGameObject _storeTarget = new();

    /// <summary>
    /// The result is stored even when it is null, so a failed search also clears an earlier target.
    /// </summary>
    protected override bool Begin() => (_storeTarget.Value = DBehaviorUtil.FindSharedGameObject(Owner, _findType, _findParam)) != null;
}

public sealed class DASetTargetNode : DioramaTask
{
    [Wired] private NodeIndex _nodeIndex;
    [Wired] private SharedDNode _storeTargetNode = new();

    protected override bool Begin() => (_storeTargetNode.Value = Owner.Grid.FindNode(_nodeIndex)) != null;
}

/// <summary>The node of a thing, or one beside it.</summary>
public sealed class DASetTargetNodeByObject : DioramaTask
{
    [Wired] private SharedGameObject _target = new();
    [Wired] private SharedDNode _storeTargetNode = new();
    [Wired] private NodeIndex _indexOffset;

    /// <summary>
    /// A thing at node (4, 2) with offset (-1, 0) stores node (3, 2). Without a thing or its node,
    /// the variable keeps its old value; an offset that leads off the grid sets it to null.
    /// </summary>
    protected override bool Begin() =>
        DBehaviorUtil.ConvertTo<DDioramaEnvObject>(_target)?.TargetNode is { } node
        && (_storeTargetNode.Value = Owner.Grid.FindNode(new(node.X + _indexOffset.X, node.Y + _indexOffset.Y))) != null;
}
