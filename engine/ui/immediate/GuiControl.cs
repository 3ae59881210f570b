using System.Numerics;

namespace Vorna.Engine;

/// <summary>The object behind a control of <see cref="Gui"/>. It lives as long as every pass asks for it.</summary>
internal sealed class GuiControl : Component
{
    private readonly Dictionary<(string Name, int Count), GuiControl> _children = [];
    private readonly Dictionary<string, int> _counts = [];
    private readonly List<GuiControl> _asked = [];
    private Image? _face;

    public RectTransform Rect => (RectTransform)Transform;
    public PlainText? Caption { get; private set; }
    /// <summary>Clicked or typed into since the last pass.</summary>
    public bool WasUsed { get; set; }
    /// <summary>How far the pointer has scrolled it since the last pass.</summary>
    public Vector2 Scrolled { get; set; }
    public bool IsOnTop { get; set; }

    /// <summary>Controls of one name are told apart by their order.</summary>
    public GuiControl Child(string name, Rect place)
    {
        int count = _counts[name] = _counts.GetValueOrDefault(name) + 1;
        if (!_children.TryGetValue((name, count), out var child))
        {
            var rect = new RectTransform { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.UnitY, Pivot = Vector2.UnitY };
            _children[(name, count)] = child = new GameObject(name, Transform, rect).Add<GuiControl>();
        }
        (child.Rect.AnchoredPosition, child.Rect.Size) = (new(place.X, -place.Y), place.Size);
        _asked.Add(child);
        return child;
    }

    /// <summary>Drops the children that this pass hasn't asked for, and puts the others in its order.</summary>
    public void EndPass()
    {
        foreach (var (key, gone) in _children.Where(child => !_asked.Contains(child.Value)).ToList())
        {
            _children.Remove(key);
            gone.GameObject.Destroy();
        }
        int index = Caption == null ? 0 : 1;
        foreach (var child in _asked.OrderBy(child => child.IsOnTop))
        {
            if (Transform[index] != child.Transform) child.Transform.SetSiblingIndex(index);
            index++;
        }
        _asked.Clear();
        _counts.Clear();
    }

    public void Paint(Color color) => (_face ??= GameObject.Add<Image>()).Color = color;

    public void Write(string? text, GuiStyle style)
    {
        float padding = style.Padding;
        Caption ??= new GameObject("Caption", Transform, RectTransform.Filling(padding, 0, padding, 0)).Add<PlainText>();
        (Caption.Color, Caption.Size, Caption.Alignment) = (style.TextColor, style.TextSize, style.Alignment);
        (Caption.Wraps, Caption.Fits, Caption.TakesTouches) = (style.Wraps, !style.Wraps && text != null, false);
        if (text != null) Caption.Text = text;
    }

    public bool TakeUse()
    {
        bool wasUsed = WasUsed;
        WasUsed = false;
        return wasUsed;
    }
}
