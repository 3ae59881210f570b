using System.Numerics;

namespace Vorna.Engine;

/// <summary>A value within a range, set by dragging or only displayed.</summary>
public class Slider : Pressable, IBeginDrag, IDrag
{
    private float _unclamped, _min, _max = 1, _grip;   // the value is kept unclamped, because the range may be set after it
    private RectTransform? _handle, _fill;

    /// <summary>Moves with the value between the left and right edge of its parent.</summary>
    [Wired]
    public RectTransform? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            Show();
        }
    }

    /// <summary>Reaches from the left edge of its parent to the value.</summary>
    [Wired]
    public RectTransform? Filled
    {
        get => _fill;
        set
        {
            _fill = value;
            Show();
        }
    }

    [Wired]
    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Show();
        }
    }

    [Wired]
    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Show();
        }
    }

    [Wired] public bool WholeNumbers { get; set; }

    /// <summary>A press beside the handle moves it there; otherwise it moves only by dragging.</summary>
    [Wired] public bool JumpsToPress { get; set; } = true;

    /// <summary>A change raises <see cref="Changed"/>.</summary>
    [Wired]
    public float Value
    {
        get
        {
            float value = Math.Clamp(_unclamped, _min, Math.Max(_min, _max));
            return WholeNumbers ? MathF.Round(value) : value;
        }
        set
        {
            float before = Value;
            SetSilently(value);
            if (Value != before) Guard.Raise(Changed, Value);
        }
    }

    /// <summary>The value as a fraction of the range.</summary>
    public float Fraction
    {
        get => _max == _min ? 0 : Math.Clamp((Value - _min) / (_max - _min), 0, 1);
        set => Value = _min + (_max - _min) * value;
    }

    public event Action<float>? Changed;

    public void SetSilently(float value)
    {
        _unclamped = float.IsNaN(value) ? _min : value;
        Show();
    }

    private void Show()
    {
        float share = Fraction;
        if (Handle.Alive() is { } handle)
        {
            handle.AnchorMin = handle.AnchorMin with { X = share };
            handle.AnchorMax = handle.AnchorMax with { X = share };
        }
        if (Filled.Alive() is { } fill) fill.AnchorMax = fill.AnchorMax with { X = share };
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!Interactable || Track is not { } track) return;
        float pressed = FractionAt(track, e.Position);
        bool isOnHandle = Handle.Alive() is { } handle && handle.Rect.Contains(handle.ScreenToLocal(e.Position));
        if (!isOnHandle && JumpsToPress) Fraction = pressed;
        _grip = Fraction - pressed;
    }

    public void OnBeginDrag(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e)
    {
        if (Interactable && Track is { } track) Fraction = FractionAt(track, e.Position) + _grip;
    }

    /// <summary>The area that the range is mapped to.</summary>
    private RectTransform? Track => (Handle.Alive() ?? Filled.Alive())?.Parent as RectTransform ?? Transform as RectTransform;

    private static float FractionAt(RectTransform track, Vector2 screen) =>
        track.Width <= 0 ? 0 : (track.ScreenToLocal(screen).X - track.Rect.X) / track.Width;
}
