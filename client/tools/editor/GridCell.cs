using Vorna.Engine;

namespace Vorna;

/// <summary>A node as the grid viewer draws it, one unit wide and high.</summary>
public sealed class GridCell : Component
{
    /// <summary>The rim, which shows whether the node is walkable.</summary>
    public SpriteRenderer Main = null!;
    /// <summary>The inside, which carries the marks.</summary>
    public SpriteRenderer Sub = null!;
}
