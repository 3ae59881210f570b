using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Scrolls its content behind a viewport by dragging, with inertia, or with the wheel. Past either end the content resists and springs
/// back.
/// </summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    private const float Give = 0.667f;        // a drag of one viewport beyond the end moves the content by 40 % of it
    private const float SpringTime = 0.1f;
    private const float WheelStep = 120;

    private Vector2 _velocity, _pressedAt, _startedAt, _before, _wheel;
    private bool _isDragging;

    [Wired] public RectTransform? Content { get; set; }

    /// <summary>The visible area; the content's parent by default.</summary>
    [Wired] public RectTransform? Viewport { get; set; }
    [Wired] public bool Horizontal { get; set; }
    [Wired] public bool Vertical { get; set; } = true;

    /// <summary>The fraction of its speed that the content keeps one second after release.</summary>
    [Wired] public float DecelerationRate { get; set; } = 0.135f;
    [Wired] public bool HasInertia { get; set; } = true;

    /// <summary>Can be pulled beyond its ends.</summary>
    [Wired] public bool IsElastic { get; set; } = true;

    /// <summary>In units per second.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }
    public bool IsDragging => _isDragging;

    private RectTransform? View => Viewport.Alive() ?? Content.Alive()?.Parent as RectTransform;

    /// <summary>Ends every movement where it is.</summary>
    public void StopMovement() => _velocity = _wheel = default;

    protected internal override void OnDisabled()
    {
        _isDragging = false;
        StopMovement();
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (Content.Alive() is not { } content || View is not { } view) return;
        _isDragging = true;
        StopMovement();
        _pressedAt = view.ScreenToLocal(e.Position);
        _startedAt = _before = content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!_isDragging || Content.Alive() is not { } content || View is not { } view) return;
        var place = Free(content.AnchoredPosition, _startedAt + view.ScreenToLocal(e.Position) - _pressedAt);
        var beyond = Beyond(content, view, place - content.AnchoredPosition);
        place += beyond;
        if (IsElastic) place -= new Vector2(Stretch(beyond.X, view.Width), Stretch(beyond.Y, view.Height));
        content.AnchoredPosition = place;
    }

    public virtual void OnEndDrag(PointerEvent e) => _isDragging = false;

    public virtual void OnWheel(PointerEvent e)
    {
        if (Vertical) _wheel.Y -= e.Wheel * WheelStep;
        else if (Horizontal) _wheel.X += e.Wheel * WheelStep;
    }

    /// <summary>How far the content follows a finger that is this far beyond the end.</summary>
    private static float Stretch(float distance, float view) =>
        view <= 0 ? 0 : (1 - 1 / (Math.Abs(distance) * Give / view + 1)) * view * Math.Sign(distance);

    private Vector2 Free(Vector2 old, Vector2 place) => new(Horizontal ? place.X : old.X, Vertical ? place.Y : old.Y);

    /// <summary>The offset that brings the content back within its limits after a move; zero while it fills the viewport.</summary>
    private Vector2 Beyond(RectTransform content, RectTransform view, Vector2 move)
    {
        var (scale, pivot, rect, frame) = (content.LocalScale, content.Pivot, content.Rect, view.Rect);
        var place = new Vector2(content.LocalPosition.X, content.LocalPosition.Y) + move;
        return new Vector2(
            Horizontal ? Beyond(place.X + rect.X * scale.X, rect.Width * scale.X, pivot.X, frame.X, frame.Width) : 0,
            Vertical ? Beyond(place.Y + rect.Y * scale.Y, rect.Height * scale.Y, pivot.Y, frame.Y, frame.Height) : 0);
    }

    private static float Beyond(float from, float length, float pivot, float viewFrom, float viewLength)
    {
        if (length < viewLength)   // content smaller than the viewport is aligned by its pivot
        {
            from -= (viewLength - length) * pivot;
            length = viewLength;
        }
        if (from > viewFrom) return viewFrom - from;
        return Math.Max(viewFrom + viewLength - from - length, 0);
    }

    protected internal override void OnLateFrame()
    {
        if (Content.Alive() is not { } content || View is not { } view || Clock.Delta <= 0) return;
        if (_isDragging)
        {
            var speed = (content.AnchoredPosition - _before) / Clock.Delta;
            _velocity = HasInertia ? Vector2.Lerp(_velocity, speed, Math.Min(Clock.Delta * 10, 1)) : default;
        }
        else
        {
            var beyond = Beyond(content, view, default);
            if (_wheel != default) Roll(content, view, beyond);
            else if (beyond != default || _velocity != default)
                content.AnchoredPosition += new Vector2(Step(beyond.X, ref _velocity.X), Step(beyond.Y, ref _velocity.Y));
        }
        _before = content.AnchoredPosition;
    }

    /// <summary>One frame's movement along one axis: springing back, or coasting.</summary>
    private float Step(float beyond, ref float speed)
    {
        float time = Clock.Delta;
        if (beyond != 0)
        {
            float move = Spring(beyond, ref speed, time);
            if (Math.Abs(beyond - move) > 0.05f || Math.Abs(speed) > 1) return move;
            speed = 0;
            return beyond;
        }
        speed *= MathF.Pow(DecelerationRate, time);
        if (Math.Abs(speed) < 1) speed = 0;
        return speed * time;
    }

    /// <summary>A spring without overshoot, exact for any frame time.</summary>
    private static float Spring(float way, ref float speed, float time)
    {
        const float stiffness = 2 / SpringTime;
        float fade = MathF.Exp(-stiffness * time), change = speed - stiffness * way;
        speed = (speed - stiffness * change * time) * fade;
        return way - (way - change * time) * fade;
    }

    /// <summary>Applies part of the pending wheel movement, with increasing resistance past the end.</summary>
    private void Roll(RectTransform content, RectTransform view, Vector2 beyond)
    {
        var step = _wheel * (1 - MathF.Exp(-15 * Clock.Delta));
        _wheel = _wheel.LengthSquared() < 16 ? default : _wheel - step;
        _velocity = default;
        var past = Beyond(content, view, step);
        if (past != default && IsElastic)
            step *= Math.Max(0, 1 - beyond.Length() / (0.4f * Math.Max(1, Vertical ? view.Height : view.Width)));
        content.AnchoredPosition += IsElastic ? step : step + past;
    }
}
