using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Lays out the UI before it is drawn. Only changed parts are redone, starting from the outermost group or fitter connected to the
/// change: first all widths, then all heights.
/// </summary>
public static class Layout
{
    internal const int X = 0, Y = 1;
    private const int MaxPasses = 8;   // any remaining changes are handled in the next frame

    private static List<RectTransform> _changed = [], _arranging = [];

    /// <summary>Applies pending layout now, for code that needs final sizes in the middle of a frame.</summary>
    public static void Run()
    {
        Canvas.PlaceAll();
        for (int round = 0; round < MaxPasses && _changed.Count > 0; round++)
        {
            (_changed, _arranging) = (_arranging, _changed);
            foreach (var root in _arranging) Arrange(root);
            _arranging.Clear();
        }
    }

    private static void Arrange(RectTransform root)
    {
        bool isShown = root is { IsDestroyed: false, GameObject.ActiveInHierarchy: true };
        for (int axis = X; axis <= Y && isShown; axis++)
        {
            Fit(root, axis);
            Place(root, axis);
        }
        root.IsListed = false;   // cleared last, so that its own changes don't queue it again
    }

    /// <summary>Call this when an element's size, children or preferred size have changed.</summary>
    internal static void Changed(Transform element)
    {
        RectTransform? outermost = null;
        for (var at = element; at != null; at = at.Parent)
        {
            if (Has<ILayout>(at)) outermost = at as RectTransform;
            else if (at != element) break;
        }
        if (outermost == null || outermost.IsListed) return;
        outermost.IsListed = true;
        _changed.Add(outermost);
    }

    private static bool Has<T>(Transform at) where T : class => at.GameObject?.Get<T>() is Component { IsActive: true };

    private static void Fit(RectTransform rect, int axis)
    {
        for (int i = 0; i < rect.ChildCount; i++)
            if (TakesPart(rect[i], out var child) && Has<ILayout>(child)) Fit(child, axis);
        if (rect.GameObject.Get<SizeFitter>() is not { IsActive: true } fitter || !(axis == X ? fitter.Width : fitter.Height))
            return;
        SetSize(rect, axis, Preferred(rect, axis));
    }

    private static void Place(RectTransform rect, int axis)
    {
        if (rect.GameObject.Get<LayoutGroup>() is { IsActive: true } group) group.Place(rect, axis);
        for (int i = 0; i < rect.ChildCount; i++)
            if (TakesPart(rect[i], out var child) && Has<ILayout>(child)) Place(child, axis);
    }

    internal static bool TakesPart(Transform transform, out RectTransform rect)
    {
        rect = (transform as RectTransform)!;
        return rect != null && rect.GameObject.ActiveSelf;
    }

    /// <summary>The largest preferred size of its components, or its current size if none has one.</summary>
    internal static float Preferred(RectTransform rect, int axis)
    {
        float size = -1;
        foreach (var component in rect.GameObject.Components)
            if (component is IPreferredSize part && component.Enabled)
                size = Math.Max(size, axis == X ? part.PreferredWidth : part.PreferredHeight);
        return size < 0 ? rect.Size[axis] : size;
    }

    internal static void SetSize(RectTransform rect, int axis, float size)
    {
        if (axis == X) rect.Width = size;
        else rect.Height = size;
    }

    /// <summary>Moves a child's left or bottom edge to a position in its parent's coordinates.</summary>
    internal static void SetStart(RectTransform rect, int axis, float start)
    {
        var place = rect.LocalPosition;
        place[axis] = start + rect.Pivot[axis] * rect.Size[axis];
        rect.LocalPosition = place;
    }

    internal static void Clear() => _changed.Clear();
}

/// <summary>A component that sets sizes or positions of elements.</summary>
internal interface ILayout;
