/*
 * Checks path search and the conversion between places and nodes on bare DGrid instances, without
 * a home or a running loop. Grid() gives a test its own grid with every node walkable, which the
 * test then blocks or stretches. Nodes and paths are compared by their text, column_row.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna.Tests;

public sealed class GridTests
{
    private static DGrid Grid(int columns = 9, int rows = 9) =>
        new(new(-3, 4), new(3, 0), new(columns, rows), DGrid.DefaultCellSize, new Transform(), defaultWalkable: true);

    [Theory]
    [InlineData("S..T", "1_0 2_0 3_0")]
    [InlineData("S..|..T", "1_1 2_1")]
    [InlineData("...|S#T|...", "1_0 2_1")]   // of two equal paths, the one found first
    [InlineData("S#|#T", "1_1")]             // corners may be cut
    [InlineData("S#T", null)]
    public void The_way_is_the_shortest(string map, string? way)
    {
        // Characters are columns and the parts between the bars are rows, so "S#|#T" puts S on 0_0
        // and T on 1_1. A path leaves out its start and includes its target.
        string[] rows = map.Split('|');
        var grid = Grid(rows[0].Length, rows.Length);
        grid.GetNodes().ForEach(node => node.IsWalkable = rows[node.Y][node.X] != '#');
        DNode At(char mark) => grid.GetNodes().Single(node => rows[node.Y][node.X] == mark);
        var path = DPathFinder.FindPath(At('S'), At('T'), grid, false);
        Assert.Equal(way, path == null ? null : string.Join(' ', path));
        // Start and target on one node give an empty path; null means that no way exists.
        Assert.Empty(DPathFinder.FindPath(At('S'), At('S'), grid, false)!);
    }

    [Fact]
    public void Places_lead_back_to_their_nodes_also_on_a_stretched_land()
    {
        var grid = Grid();
        grid.ChangeGridAnchor(new(-6, 4), new(6, 0));
        // The anchor grows from 6 to 12 in width and stays 4 high, so only the cell's X follows.
        Assert.Equal(new Vector2(1.2f, 0.42f), grid.AffectedCellSize);
        Assert.All(grid.GetNodes(), node => Assert.Same(node, grid.GetClosestNodeByWorldPosition(grid.GetWorldPosition(node))));
        Assert.Equal("8_8", $"{grid.GetClosestNodeByWorldPosition(new(0, -100))}");
    }

    [Fact]
    public void Only_FindNode_checks_the_bounds()
    {
        var grid = Grid();
        // Index (9, 0) runs over a row of nine into the next one, giving 0_1.
        Assert.Equal("0_1", $"{grid.GetNodeByNodeIndex(9, 0)}");
        Assert.Null(grid.FindNode(new(9, 0)));
        grid.SetWalkableFlag(new NodeIndex(0, 0), 1, false);
        // A range of 1 around the corner covers 3 x 3 nodes, of which only four lie in the grid.
        Assert.Equal(81 - 4, DPathFinder.CollectWalkableNodeList(grid).Count);
        Assert.Equal("0_2", $"{DPathFinder.FindClosestWalkableNode(grid, grid.GetNodes()[0])}");
    }
}
