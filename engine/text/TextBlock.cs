using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// What all texts on objects share. A text lays itself out when it has changed and is only placed otherwise, so moving,
/// scaling, fading and recolouring it cost nothing. In the world it stands around the object's place, as large as in the interface.
/// </summary>
public abstract class TextBlock : Renderer
{
    private readonly TextLayout _layout = new();
    private readonly TextMesh _mesh = new();
    private string _text = "";
    private TextStyle _style = new();
    private TextAlignment _alignment = TextAlignment.Center;
    private bool _wraps, _fits, _written, _placed;
    private Rect _box;
    private float _builtFor, _lastScale;
    private int _still, _fonts, _sheets;

    [Wired] public string Text { get => _text; set => Set(ref _text, value ?? "", rewrite: true); }
    [Wired] public TextAlignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>Lines end at the edge of the box, not only where the text says so.</summary>
    [Wired] public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// <summary>Letters shrink, down to half their size, before the text stands out of its box.</summary>
    [Wired] public bool Fits { get => _fits; set => Set(ref _fits, value); }

    [Wired] public float Size { get => _style.Size; set { if (value != _style.Size) Style = _style with { Size = value }; } }

    /// <summary>The colour of the letters; its alpha fades outline and shadow too.</summary>
    [Wired] public Color Color { get; set; } = TextStyle.Plum;

    /// <summary>The width that the text would take without wrapping.</summary>
    public float PreferredWidth => MathF.Ceiling(Measure(float.PositiveInfinity).X);

    /// <summary>The height that the text needs at its box's present width.</summary>
    public float PreferredHeight => MathF.Ceiling(Measure(_wraps && Box.Width > 0 ? Box.Width : float.PositiveInfinity).Y);

    protected TextStyle Style
    {
        get => _style;
        set => Set(ref _style, value, rewrite: true);
    }

    private Rect Box => default;

    /// <summary>The size of the text when no line is longer than <paramref name="width"/>.</summary>
    public Vector2 Measure(float width)
    {
        Write();
        _placed = false;
        return _layout.Measure(width);
    }

    public override void Draw(DrawList list)
    {
        if (_text.Length == 0) return;
        Write();
        var toWorld = Matrix3x2.CreateScale(1 / Sprite.WorldScale) * Transform.ToWorld2D;
        var box = Box;
        if (!_placed || box != _box)
        {
            (_placed, _box, _builtFor) = (true, box, 0);
            _layout.Place(box, _alignment, _wraps, _fits);
        }
        var toPixels = toWorld * list.View * Matrix3x2.CreateScale(Screen.Scale);
        float scale = MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant()));
        if (NeedsMesh(scale))
        {
            _sheets = Glyphs.Version;
            _mesh.Build(_layout, _style, _builtFor, -toPixels.M32);
        }
        _mesh.Draw(list, LayerIndex, Order, toWorld, Color);
    }

    // Letters are drawn for the size at which the text comes to rest, not for each size that it passes.
    private bool NeedsMesh(float scale)
    {
        _still = MathF.Abs(scale - _lastScale) < 0.001f * scale ? _still + 1 : 0;
        _lastScale = scale;
        if (_builtFor == 0) _builtFor = _still > 2 || scale > Screen.Scale ? scale : Screen.Scale;
        else if (_still == 3 && (scale > _builtFor * 1.04f || scale < _builtFor * 0.6f)) _builtFor = scale;
        else return _sheets != Glyphs.Version;
        return true;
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
    }
}
