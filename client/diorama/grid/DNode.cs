namespace VORNA.PathFinding;

/// <summary>A cell of a grid, with the working data of the last path search.</summary>
public sealed class DNode(int x, int y, bool walkable)
{
    public int X => x;
    public int Y => y;
    public bool IsWalkable { get; set; } = walkable;
    /// <summary>The extra cost of entering it.</summary>
    public int Cost { get; set; }
    public List<string> TriggerIds { get; set; } = [];

    /// <summary>Where the path came from.</summary>
    public DNode? Parent { get; set; }
    /// <summary>The cost of the path from the start.</summary>
    public int GCost { get; set; }
    /// <summary>The estimated cost to the target.</summary>
    public int HCost { get; set; }
    public int FCost => GCost + HCost;

    public override string ToString() => $"{X}_{Y}";
}
