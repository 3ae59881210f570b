using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// The base class of text components. Layout is redone only when the text changes, so moving, scaling, fading and recolouring are
/// cheap. UI text is placed in its rectangle; world text is centred on its object, at the same size as in the UI.
/// </summary>
public abstract class TextBlock : Graphic, IPreferredSize
{
    private readonly TextLayout _layout = new();
    private readonly TextMesh _mesh = new();
    private string _text = "";
    private TextStyle _style = new();
    private TextAlignment _alignment = TextAlignment.Center;
    private bool _wraps, _fits, _written, _placed, _built;
    private Rect _box;
    private float _builtFor, _lastScale;
    private int _stillFrames, _fonts, _pictures;

    protected TextBlock() => Color = TextStyle.Plum;

    [Wired] public string Text { get => _text; set => Set(ref _text, value ?? "", rewrite: true); }
    [Wired] public TextAlignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>Wraps lines at the edge of the rectangle.</summary>
    [Wired] public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// <summary>Shrinks the text to fit the rectangle, and ends it in "…" where that would make it unreadable.</summary>
    [Wired] public bool Fits { get => _fits; set => Set(ref _fits, value); }

    [Wired] public string Font { get => _style.Font; set => Style = _style with { Font = value }; }

    /// <summary>The outline's width as a fraction of the font size; 0 for no outline.</summary>
    [Wired] public float OutlineWidth { get => _style.OutlineWidth; set => Style = _style with { OutlineWidth = value }; }
    [Wired] public Color OutlineColor { get => _style.OutlineColor; set => Style = _style with { OutlineColor = value }; }

    [Wired] public float Size { get => _style.Size; set { if (value != _style.Size) Style = _style with { Size = value }; } }

    /// <summary>The distance between baselines, as a multiple of the font size.</summary>
    [Wired]
    public float LineHeight
    {
        get => _style.LineHeight;
        set { if (value != _style.LineHeight) Style = _style with { LineHeight = value }; }
    }

    /// <summary>The size of its letters after <see cref="Fits"/> has made them smaller.</summary>
    public float FittedSize
    {
        get
        {
            Place();
            return Size * _layout.Shrink;
        }
    }

    /// <summary>The width that the text would take without wrapping.</summary>
    public float PreferredWidth => MathF.Ceiling(Measure(float.PositiveInfinity).X);

    /// <summary>The height that it needs at the rectangle's present width.</summary>
    public float PreferredHeight => MathF.Ceiling(Measure(_wraps && Rect.Width > 0 ? Rect.Width : float.PositiveInfinity).Y);

    protected TextStyle Style { get => _style; set => Set(ref _style, value, rewrite: true); }

    /// <summary>The size of the text when no line is longer than <paramref name="width"/>.</summary>
    public Vector2 Measure(float width)
    {
        Write();
        _placed = false;   // measuring redoes the line breaks
        return _layout.Measure(width);
    }

    /// <summary>The caret position before the character at this index, on the baseline and in local units.</summary>
    public Vector2 PlaceOf(int character)
    {
        Place();
        return _layout.PlaceOf(character);
    }

    protected override void Draw(DrawList list, int layer, int order)
    {
        if (_text.Length == 0 || Color.A * list.State.Alpha <= 0) return;
        var toWorld = Transform is RectTransform ? Transform.ToWorld2D : Matrix3x2.CreateScale(1 / Sprite.WorldScale) * Transform.ToWorld2D;
        var toPixels = toWorld * list.View;
        if (list.Camera?.Target == null) toPixels *= Matrix3x2.CreateScale(Screen.Scale);
        float scale = MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant()));
        if (scale == 0) return;

        Place();
        if (UpdateResolution(scale) || !_built || _pictures != Glyphs.Version)
        {
            (_built, _pictures) = (true, Glyphs.Version);
            _mesh.Build(_layout, _style, _builtFor, -toPixels.M32);
        }
        _mesh.Draw(list, layer, order, toWorld, Color);
    }

    // Glyphs are rendered again only once the scale has settled, not for every size during an animation.
    private bool UpdateResolution(float scale)
    {
        _stillFrames = MathF.Abs(scale - _lastScale) < 0.001f * scale ? _stillFrames + 1 : 0;
        _lastScale = scale;
        if (_builtFor == 0) _builtFor = Screen.Scale;
        else if (_stillFrames == 2 && (scale > _builtFor * 1.02f || scale < _builtFor * 0.7f)) _builtFor = scale;
        else return false;
        return true;
    }

    private void Place()
    {
        Write();
        var box = Rect;
        if (_placed && box == _box) return;
        (_placed, _built, _box) = (true, false, box);
        _layout.Place(box, _alignment, _wraps, _fits);
    }

    private protected virtual void Write(TextLayout layout) => layout.Write(_text, _style);

    private void Write()
    {
        if (_written && _fonts == Typefaces.Version) return;
        (_written, _placed, _fonts) = (true, false, Typefaces.Version);
        Write(_layout);
    }

    private void Set<T>(ref T field, T value, bool rewrite = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _placed = false;
        if (rewrite) _written = false;
        if (GameObject != null) ChangeSize();
    }
}
