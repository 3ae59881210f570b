using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// A rectangle positioned relative to its parent's. Anchors are fractions of the parent's rectangle; everything else is in UI units.
/// Anchored and local position are kept in sync, and the size is always up to date.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _sizeDelta = new(100), _anchored, _size = new(100);
    private Vector2 _knownPivot = new(0.5f);   // the pivot when the children were last placed
    internal bool IsListed;   // queued for layout
    private bool _placing;

    public RectTransform() { }

    /// <summary>A rectangle of fixed size around a point of its parent (0 to 1 from the bottom left corner).</summary>
    public RectTransform(float x, float y, float width, float height, float anchorX = 0.5f, float anchorY = 0.5f)
    {
        _anchorMin = _anchorMax = new Vector2(anchorX, anchorY);
        _anchored = new Vector2(x, y);
        _sizeDelta = new Vector2(width, height);
        Refresh();
    }

    /// <summary>Fills its parent up to these margins.</summary>
    public static RectTransform Filling(float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        new()
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            OffsetMin = new Vector2(left, bottom),
            OffsetMax = new Vector2(-right, -top),
        };

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The origin for position and rotation: 0 to 1 from the bottom left corner.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>The size, where the anchors are one point; else what is added to the size between them.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The pivot's offset from the corresponding point between the anchors.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set => Set(ref _anchored, value); }

    /// <summary>From the lower left anchor to the rectangle's lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchored - _pivot * _sizeDelta;
        set
        {
            var change = value - OffsetMin;
            _sizeDelta -= change;
            _anchored += change * (Vector2.One - _pivot);
            Refresh();
        }
    }

    /// <summary>From the upper right anchor to the rectangle's upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _anchored + (Vector2.One - _pivot) * _sizeDelta;
        set
        {
            var change = value - OffsetMax;
            _sizeDelta += change;
            _anchored += change * _pivot;
            Refresh();
        }
    }

    /// <summary>The actual size. Setting it keeps the anchors.</summary>
    public Vector2 Size { get => _size; set => SizeDelta = _sizeDelta + value - _size; }
    public float Width { get => _size.X; set => Size = _size with { X = value }; }
    public float Height { get => _size.Y; set => Size = _size with { Y = value }; }

    /// <summary>The rectangle in its own coordinates, in which the pivot is at (0, 0).</summary>
    public Rect Rect => new(-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y);

    /// <summary>A point of the screen in this rectangle's own coordinates.</summary>
    public Vector2 ScreenToLocal(Vector2 screen)
    {
        var world = Canvas.ScreenToWorld(this, screen);
        return Matrix3x2.Invert(ToWorld2D, out var back) ? Vector2.Transform(new Vector2(world.X, world.Y), back) : default;
    }

    /// <summary>Raised when the width or height has changed.</summary>
    public event Action? Resized;

    /// <summary>The point in the parent's coordinates to which <see cref="AnchoredPosition"/> is relative.</summary>
    private Vector2 Reference
    {
        get
        {
            if (Parent is not RectTransform parent) return default;
            return (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot) * parent._size;
        }
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Refresh();
    }

    /// <summary>Recomputes the size and local position, and those of children that depend on them.</summary>
    private void Refresh()
    {
        var size = _sizeDelta;
        if (Parent is RectTransform parent) size += (_anchorMax - _anchorMin) * parent._size;
        var (oldSize, oldPivot) = (_size, _knownPivot);
        (_size, _knownPivot) = (size, _pivot);
        var place = Reference + _anchored;
        _placing = true;
        LocalPosition = new Vector3(place, LocalPosition.Z);
        _placing = false;
        if (size == oldSize && _pivot == oldPivot) return;
        for (int i = 0; i < ChildCount; i++) (this[i] as RectTransform)?.Refresh();
        if (size == oldSize) return;
        Layout.Changed(this);
        Guard.Raise(Resized);
    }

    protected override void OnMoved()
    {
        if (!_placing) _anchored = new Vector2(LocalPosition.X, LocalPosition.Y) - Reference;
    }

    protected internal override void OnChildrenChanged() => Layout.Changed(this);

    protected override void OnParentChanged(bool keepWorld)
    {
        if (keepWorld)
        {
            _sizeDelta = _size;
            if (Parent is RectTransform parent) _sizeDelta -= (_anchorMax - _anchorMin) * parent._size;
            OnMoved();
        }
        Refresh();
    }

    protected override void CopyFrom(Transform other)
    {
        var from = (RectTransform)other;
        (_anchorMin, _anchorMax, _pivot, _sizeDelta, _anchored) =
            (from._anchorMin, from._anchorMax, from._pivot, from._sizeDelta, from._anchored);
        Refresh();
    }
}
