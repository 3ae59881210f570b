using System.Numerics;

namespace Vorna.Engine;

/// <summary>A flat box of the world that can be pressed where no element of the interface lies over it, and found by its place.</summary>
public sealed class BoxCollider : Component
{
    private static readonly List<BoxCollider> All = [];

    /// <summary>The middle of the box, from the object's place.</summary>
    [Wired] public Vector2 Offset { get; set; }
    [Wired] public Vector2 Size { get; set; } = Vector2.One;

    public bool Contains(Vector2 world) =>
        Matrix3x2.Invert(Transform.ToWorld2D, out var back) && Rect.Around(Offset, Size).Contains(Vector2.Transform(world, back));

    /// <summary>
    /// All at a point of the world as they stand on this line, front one first: by the place in the drawing order of what they
    /// belong to, then by hierarchy.
    /// </summary>
    public static void FindAt(Vector2 world, List<BoxCollider> found, uint mask = uint.MaxValue)
    {
        found.Clear();
        foreach (var collider in All)
            if (collider.IsActive && (mask & 1u << collider.GameObject.Layer) != 0 && collider.Contains(world)) found.Add(collider);
        if (found.Count > 1) found.Sort(FrontFirst);
    }

    public static List<BoxCollider> At(Vector2 world, uint mask = uint.MaxValue)
    {
        var found = new List<BoxCollider>();
        FindAt(world, found, mask);
        return found;
    }

    private static readonly Comparison<BoxCollider> FrontFirst = (a, b) =>
    {
        int byOrder = b.Place.CompareTo(a.Place);
        return byOrder != 0 ? byOrder : b.Transform.CompareInHierarchy(a.Transform);
    };

    private (int, int) Place => (GetBelow<Renderer>() ?? GetAbove<Renderer>()) is { } shown ? (shown.LayerIndex, shown.Order) : default;

    protected internal override void OnCreated() => All.Add(this);
    protected internal override void OnDestroyed() => All.Remove(this);
}
