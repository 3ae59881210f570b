using System.Numerics;

namespace Vorna.Engine;

public enum ChildSize : byte
{
    /// <summary>Children keep the size they have.</summary>
    Own,
    /// <summary>Each gets its preferred size.</summary>
    Preferred,
    /// <summary>They divide the available space equally.</summary>
    Fill
}

/// <summary>Arranges its active children whenever one of them or its own size changes.</summary>
public abstract class LayoutGroup : Component, ILayout, IPreferredSize
{
    private Border _padding;
    private Vector2 _alignment = new(0, 1);

    [Wired] public Border Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>The children's alignment in the free space: (0, 1) for the upper left corner, (0.5, 0.5) for the middle.</summary>
    [Wired] public Vector2 Alignment { get => _alignment; set => Set(ref _alignment, value); }

    public float PreferredWidth => Preferred((RectTransform)Transform, Layout.X);
    public float PreferredHeight => Preferred((RectTransform)Transform, Layout.Y);

    protected internal override void OnEnabled() => Layout.Changed(Transform);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (GameObject != null) Layout.Changed(Transform);
    }

    private protected float Margins(int axis) => axis == Layout.X ? _padding.Left + _padding.Right : _padding.Top + _padding.Bottom;

    /// <summary>The area inside the padding along one axis.</summary>
    private protected (float Start, float Length) Room(RectTransform rect, int axis) =>
        ((axis == Layout.X ? rect.Rect.X + _padding.Left : rect.Rect.Y + _padding.Bottom), rect.Size[axis] - Margins(axis));

    private protected abstract float Preferred(RectTransform rect, int axis);
    internal abstract void Place(RectTransform rect, int axis);
}
