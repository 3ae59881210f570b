using System.Numerics;

namespace Vorna.Engine;

/// <summary>A 2D box in the world that can be found by position, and pressed where no UI element covers it.</summary>
public sealed class BoxCollider : Component
{
    private static readonly List<BoxCollider> All = [];

    /// <summary>The centre of the box, in local space.</summary>
    [Wired] public Vector2 Offset { get; set; }
    [Wired] public Vector2 Size { get; set; } = Vector2.One;

    public bool Contains(Vector2 world) =>
        Matrix3x2.Invert(Transform.ToWorld2D, out var back) && Rect.Around(Offset, Size).Contains(Vector2.Transform(world, back));

    /// <summary>Finds all colliders at a world point, front to back: by the drawing order of their renderers, then by hierarchy.</summary>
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
