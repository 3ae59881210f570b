using System.Numerics;
using Vorna;
using Vorna.Engine;

namespace VORNA.PathFinding;

/// <summary>Finds paths over the walkable nodes of a grid.</summary>
public static class DPathFinder
{
    private const int StraightStep = 10, DiagonalStep = 14;

    /// <summary>No node is walkable yet.</summary>
    public static DGrid GenerateGrid(Vector2 topLeft, Vector2 bottomRight, SizeIndex gridSize, Vector2 cellSize, Transform owner) =>
        new(topLeft, bottomRight, gridSize, cellSize, owner, defaultWalkable: false);

    public static List<DNode> CollectWalkableNodeList(DGrid grid) => grid.GetNodes().FindAll(node => node.IsWalkable);

    public static DNode? FindRandomWalkableNode(DGrid grid) =>
        CollectWalkableNodeList(grid) is { Count: > 0 } nodes ? DCollectionUtil.GetRandomElement(nodes) : null;

    /// <summary>The node itself if it is walkable, or else one up to two cells away, or else any walkable node.</summary>
    public static DNode? FindClosestWalkableNode(DGrid grid, DNode target) => target.IsWalkable
        ? target
        : grid.GetNeighboursInRage(target, 2, false).Find(node => node.IsWalkable) ?? FindRandomWalkableNode(grid);

    /// <summary>A shortest path, without the start; null when there is none. The start need not be walkable.</summary>
    public static List<DNode>? FindPath(DNode start, DNode target, DGrid grid, bool ignoreDiagonal)
    {
        List<DNode> open = [start];
        HashSet<DNode> closed = [];
        while (open.MinBy(node => (node.FCost, node.HCost)) is { } current)   // ties go to the node that was opened first
        {
            if (current == target) return RetracePath(start, target);
            open.Remove(current);
            closed.Add(current);
            foreach (var next in grid.GetNeighbours(current, ignoreDiagonal))
            {
                if (!next.IsWalkable || closed.Contains(next)) continue;
                int cost = current.GCost + GetEstimate(current, next) + next.Cost;
                if (!open.Contains(next)) open.Add(next);
                else if (cost >= next.GCost) continue;
                (next.GCost, next.HCost, next.Parent) = (cost, GetEstimate(next, target), current);
            }
        }
        return null;
    }

    public static List<DNode> RetracePath(DNode start, DNode end)
    {
        var path = new List<DNode>();
        for (var node = end; node != start; node = node.Parent!) path.Add(node);
        path.Reverse();
        return path;
    }

    public static int GetEstimate(DNode a, DNode b)
    {
        int across = Math.Abs(a.X - b.X), down = Math.Abs(a.Y - b.Y);
        return DiagonalStep * Math.Min(across, down) + StraightStep * Math.Abs(across - down);
    }
}
