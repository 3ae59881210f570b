using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Scrolls its content behind a viewport by dragging, with inertia, or with the wheel. Past either end the content resists and springs
/// back.
/// </summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    private const float Elasticity = 0.667f;        // a drag of one viewport beyond the end moves the content by 40 % of it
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
        var place = LimitToAxes(content.AnchoredPosition, _startedAt + view.ScreenToLocal(e.Position) - _pressedAt);
        var overshoot = Overshoot(content, view, place - content.AnchoredPosition);
        place += overshoot;
        if (IsElastic) place -= new Vector2(Stretch(overshoot.X, view.Width), Stretch(overshoot.Y, view.Height));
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
        view <= 0 ? 0 : (1 - 1 / (Math.Abs(distance) * Elasticity / view + 1)) * view * Math.Sign(distance);

    private Vector2 LimitToAxes(Vector2 old, Vector2 place) => new(Horizontal ? place.X : old.X, Vertical ? place.Y : old.Y);

    /// <summary>The offset that brings the content back within its limits after a move; zero while it fills the viewport.</summary>
    private Vector2 Overshoot(RectTransform content, RectTransform view, Vector2 move)
    {
        var (scale, pivot, rect, frame) = (content.LocalScale, content.Pivot, content.Rect, view.Rect);
        var place = new Vector2(content.LocalPosition.X, content.LocalPosition.Y) + move;
        return new Vector2(
            Horizontal ? Overshoot(place.X + rect.X * scale.X, rect.Width * scale.X, pivot.X, frame.X, frame.Width) : 0,
            Vertical ? Overshoot(place.Y + rect.Y * scale.Y, rect.Height * scale.Y, pivot.Y, frame.Y, frame.Height) : 0);
    }

    private static float Overshoot(float from, float length, float pivot, float viewFrom, float viewLength)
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
            var overshoot = Overshoot(content, view, default);
            if (_wheel != default) Coast(content, view, overshoot);
            else if (overshoot != default || _velocity != default)
                content.AnchoredPosition += new Vector2(Step(overshoot.X, ref _velocity.X), Step(overshoot.Y, ref _velocity.Y));
        }
        _before = content.AnchoredPosition;
    }

    /// <summary>One frame's movement along one axis: springing back, or coasting.</summary>
    private float Step(float overshoot, ref float speed)
    {
        float time = Clock.Delta;
        if (overshoot != 0)
        {
            float move = Spring(overshoot, ref speed, time);
            if (Math.Abs(overshoot - move) > 0.05f || Math.Abs(speed) > 1) return move;
            speed = 0;
            return overshoot;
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
    private void Coast(RectTransform content, RectTransform view, Vector2 overshoot)
    {
        var step = _wheel * (1 - MathF.Exp(-15 * Clock.Delta));
        _wheel = _wheel.LengthSquared() < 16 ? default : _wheel - step;
        _velocity = default;
        var past = Overshoot(content, view, step);
        if (past != default && IsElastic)
            step *= Math.Max(0, 1 - overshoot.Length() / (0.4f * Math.Max(1, Vertical ? view.Height : view.Width)));
        content.AnchoredPosition += IsElastic ? step : step + past;
    }
}
