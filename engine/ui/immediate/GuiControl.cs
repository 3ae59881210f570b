using System.Numerics;

namespace Vorna.Engine;

/// <summary>The object behind a control of <see cref="Gui"/>. It lives as long as every pass asks for it.</summary>
internal sealed class GuiControl : Component
{
    private static int _lastId;

    private readonly Dictionary<(string Name, int Count), GuiControl> _children = [];
    private readonly Dictionary<string, int> _counts = [];
    private readonly List<GuiControl> _used = [];
    private Image? _face;
    private (string Text, float Width, float Size) _cutFor;

    public int Id { get; } = ++_lastId;
    public RectTransform Rect => (RectTransform)Transform;
    public TextBlock? Caption { get; private set; }
    /// <summary>Clicked or typed into since the last pass.</summary>
    public bool WasUsed { get; set; }
    /// <summary>How far the pointer has scrolled it since the last pass.</summary>
    public Vector2 Scrolled { get; set; }
    public bool IsOnTop { get; set; }
    public bool IsModal { get; set; }

    /// <summary>Gets or creates a child control. Controls with the same name are distinguished by their order.</summary>
    public GuiControl Child(string name, Rect place)
    {
        int count = _counts[name] = _counts.GetValueOrDefault(name) + 1;
        if (!_children.TryGetValue((name, count), out var child))
        {
            var rect = new RectTransform { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.UnitY, Pivot = Vector2.UnitY };
            _children[(name, count)] = child = new GameObject(name, Transform, rect).Add<GuiControl>();
        }
        (child.Rect.AnchoredPosition, child.Rect.Size) = (new(place.X, -place.Y), place.Size);
        _used.Add(child);
        return child;
    }

    /// <summary>Destroys the children that this pass didn't use, and sorts the others in its order.</summary>
    public void EndPass()
    {
        foreach (var (key, gone) in _children.Where(child => !_used.Contains(child.Value)).ToList())
        {
            _children.Remove(key);
            gone.GameObject.Destroy();
        }
        int index = Caption == null ? 0 : 1;
        foreach (var child in _used.OrderBy(child => child.IsOnTop))
        {
            if (Transform[index] != child.Transform) child.Transform.SetSiblingIndex(index);
            index++;
        }
        _used.Clear();
        _counts.Clear();
    }

    public void Paint(Color color, Sprite? shape = null)
    {
        _face ??= GameObject.Add<Image>();
        (_face.Color, _face.Sprite) = (color, shape ?? Sprite.Plain);
    }

    /// <param name="text">Null when a text field writes the caption itself.</param>
    /// <param name="style">How it looks.</param>
    /// <param name="indent">Room for an icon on the left.</param>
    public void Write(string? text, GuiStyle style, float indent = 0)
    {
        if (Caption == null || Caption is Label != style.HasTags)
        {
            Caption?.GameObject.Destroy();
            var owner = new GameObject("Caption", Transform, RectTransform.Filling(0, 0, 0, 0));
            Caption = style.HasTags ? owner.Add<Label>() : owner.Add<PlainText>();
            _cutFor = default;
        }
        var rect = (RectTransform)Caption.Transform;
        rect.SizeDelta = new(-2 * style.Padding - indent, 0);
        (Caption.Color, Caption.Size, Caption.Alignment) = (style.TextColor, style.TextSize, style.Alignment);
        (Caption.Wraps, Caption.Fits, Caption.TakesTouches) = (style.Wraps, !style.Wraps && !style.Cuts && text != null, false);
        if (text == null) return;

        rect.AnchoredPosition = new(indent / 2, 0);
        if (style.Cuts) WriteCut(Caption, text, rect.Width);
        else (Caption.Text, _cutFor) = (text, default);
    }

    public bool TakeUse()
    {
        bool wasUsed = WasUsed;
        WasUsed = false;
        return wasUsed;
    }

    private void WriteCut(TextBlock caption, string text, float width)
    {
        if (_cutFor == (text, width, caption.Size)) return;
        _cutFor = (text, width, caption.Size);
        int mostThatFit = Math.Max(0, (int)(width / caption.Size * 5));   // avoids laying out a very long text
        string line = text[..Math.Min(text.Length, mostThatFit)].ReplaceLineEndings(" ");
        caption.Text = line;
        for (int length = line.Length; length > 0 && caption.PreferredWidth > width;)
        {
            length = Math.Clamp((int)(length * width / caption.PreferredWidth), 0, length - 1);
            caption.Text = line[..length] + "…";
        }
    }
}
