using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>Keeps its object on a node while the land under the grid moves.</summary>
public sealed class DGridFollower : Component
{
    public Vector2 OffsetPostion;

    public DGrid? TargetGrid { get; private set; }
    public DNode? TargetNode { get; private set; }
    /// <summary>A follower that had no target in its first frame stays still until this is set again.</summary>
    public bool Valid { get; set; } = true;

    public void SetTarget(DGrid grid, DNode node) => (TargetGrid, TargetNode) = (grid, node);

    public void UpdatePosition()
    {
        if (Valid && TargetGrid != null && TargetNode != null)
            Transform.LocalPosition = new Vector3(OffsetPostion + TargetGrid.GetWorldPosition(TargetNode), 0);
    }

    protected override void OnStarted()
    {
        if (TargetNode == null) Valid = false;
        if (Enabled) UpdatePosition();
    }

    protected override void OnFrame() => UpdatePosition();
}
