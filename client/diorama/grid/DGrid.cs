using System.Numerics;
using Vorna.Engine;

namespace VORNA.PathFinding;

/// <summary>
/// Nodes laid out as a diamond: (0, 0) is its top corner, columns run to the lower right, rows to the lower left. The corners are
/// in the owner's own space; what is called a world position here is in the space of the owner's parent.
/// </summary>
public sealed class DGrid
{
    public static readonly SizeIndex DefaultGridSize = new(9, 9);
    public static readonly Vector2 DefaultCellSize = new(0.6f, 0.42f);

    private readonly List<DNode> _nodes = [];
    private readonly bool _defaultWalkable;
    private Vector2 _gridTopLeftPos, _gridBottomRightPos, _gridDelta;

    public DGrid(Vector2 topLeft, Vector2 bottomRight, SizeIndex gridSize, Vector2 cellSize, Transform owner, bool defaultWalkable)
    {
        (OwnerTransform, CellSize, _defaultWalkable) = (owner, cellSize, defaultWalkable);
        (GridSizeX, GridSizeY) = gridSize;
        RefreshGridRegion(topLeft, bottomRight);
        MakeNodes();
    }

    public Transform OwnerTransform { get; }
    public int GridSizeX { get; private set; }
    public int GridSizeY { get; private set; }
    public Vector2 CellSize { get; private set; }
    /// <summary>For callers to use; the grid itself doesn't read it.</summary>
    public int CellScaleCounter { get; set; }

    public Vector2 OrgGridDelta => _gridBottomRightPos - _gridTopLeftPos;
    public Vector2 OrgGridCenter => _gridTopLeftPos + 0.5f * OrgGridDelta;
    public Vector2 AffectedGridDelta => OrgGridDelta * OwnerTransform.LocalScale.AsVector2();
    public Vector2 GridCenter => OwnerTransform.LocalPosition.AsVector2() + OrgGridCenter * OwnerTransform.LocalScale.AsVector2();
    /// <summary>Scaled by how far the corners have moved apart since <see cref="RefreshGridRegion"/>.</summary>
    public Vector2 AffectedCellSize => CellSize * OrgGridDelta / _gridDelta;
    public float GridDistanceY => AffectedCellSize.Y * GridSizeY;
    public float AdjustY => GridDistanceY * 0.5f;
    /// <summary>Where node (0, 0) is.</summary>
    public Vector2 IsometricHolderPos => GridCenter + new Vector2(0, AdjustY);

    /// <summary>Moves the corners; the cells keep their size.</summary>
    public void RefreshGridRegion(Vector2 topLeft, Vector2 bottomRight)
    {
        ChangeGridAnchor(topLeft, bottomRight);
        _gridDelta = OrgGridDelta;
    }

    /// <summary>Moves the corners; the cells stretch with them.</summary>
    public void ChangeGridAnchor(Vector2 topLeft, Vector2 bottomRight) => (_gridTopLeftPos, _gridBottomRightPos) = (topLeft, bottomRight);

    public void SetCellSize(Vector2 cellSize) => CellSize = cellSize;

    /// <summary>Adds as many columns as rows. All nodes are new afterwards.</summary>
    public void Extend(int size)
    {
        GridSizeX += size;
        GridSizeY += size;
        MakeNodes();
    }

    private void MakeNodes()
    {
        _nodes.Clear();
        for (int y = 0; y < GridSizeY; y++)
            for (int x = 0; x < GridSizeX; x++) _nodes.Add(new DNode(x, y, _defaultWalkable));
    }

    public List<DNode> GetNodes() => _nodes;
    public bool IsInGrid(int x, int y) => x >= 0 && x < GridSizeX && y >= 0 && y < GridSizeY;

    /// <summary>A column past the last one wraps into the next row; <see cref="FindNode"/> doesn't do that.</summary>
    public DNode? GetNodeByNodeIndex(int x, int y) => _nodes.ElementAtOrDefault(x + y * GridSizeX);
    public DNode? GetNodeByNodeIndex(NodeIndex index) => GetNodeByNodeIndex(index.X, index.Y);

    /// <summary>Null when the column or the row lies outside.</summary>
    public DNode? FindNode(NodeIndex index) => IsInGrid(index.X, index.Y) ? GetNodeByNodeIndex(index) : null;

    public List<DNode> GetNeighbours(DNode node, bool ignoreDiagonal) => GetNeighboursInRage(node, 1, ignoreDiagonal);

    /// <summary>Column by column: this order decides between paths of the same length.</summary>
    public List<DNode> GetNeighboursInRage(DNode node, int range, bool ignoreDiagonal)
    {
        var neighbours = new List<DNode>();
        for (int i = -range; i <= range; i++)
            for (int k = -range; k <= range; k++)
            {
                if ((i == 0 && k == 0) || (ignoreDiagonal && Math.Abs(i + k) != 1)) continue;
                if (FindNode(new(node.X + i, node.Y + k)) is { } neighbour) neighbours.Add(neighbour);
            }
        return neighbours;
    }

    public Vector2 GetWorldPosition(DNode node) =>
        IsometricHolderPos + AffectedCellSize * new Vector2((node.X - node.Y) * 0.5f, (node.X + node.Y) * -0.5f);

    /// <summary>For a position outside the diamond, returns a node on its border.</summary>
    public DNode GetClosestNodeByWorldPosition(Vector2 position)
    {
        Vector2 way = position - IsometricHolderPos, cell = AffectedCellSize;
        float across = (way.X + cell.X) / cell.X - 1, down = (cell.Y - way.Y) / cell.Y - 1;
        int x = Math.Clamp((int)MathF.Round(across + down), 0, GridSizeX - 1);
        int y = Math.Clamp((int)MathF.Round(down - across), 0, GridSizeY - 1);
        return GetNodeByNodeIndex(x, y)!;
    }

    /// <summary>The node's sorting order.</summary>
    public int GetOrderForGrid(DNode node) => 10 * node.X * GridSizeY + 20 * node.Y * GridSizeX + 1;

    public void SetNodesDefaultValue() => _nodes.ForEach(node => node.IsWalkable = _defaultWalkable);

    /// <param name="size">The radius of nodes to change; 0 for the node alone.</param>
    public void SetWalkableFlag(DNode target, int size, bool flag)
    {
        target.IsWalkable = flag;
        if (size <= 0) return;
        foreach (var node in GetNeighboursInRage(target, size, false)) node.IsWalkable = flag;
    }

    public void SetWalkableFlag(NodeIndex index, int size, bool flag)
    {
        if (GetNodeByNodeIndex(index) is { } node) SetWalkableFlag(node, size, flag);
    }

    // Agreed names that nothing uses at present.
    public Vector2 GridBottomRight => 0.5f * AffectedGridDelta;
    public Vector2 GridTopLeft => -0.5f * AffectedGridDelta;
    public float GridRate => MathF.Abs(AffectedGridDelta.Y) / AffectedGridDelta.X;
    public DNode GetCenterNode() => _nodes[_nodes.Count / 2];
    public DNode GetRandomNode() => _nodes[Chance.Next(_nodes.Count)];
    public void SetTriggerIds(DNode node, List<string> triggerIds) => node.TriggerIds = triggerIds;
}
