/*
 * Turns touches into a swipe direction, one poll at a time. A touch that begins in the input area
 * sets _slideState to Started and stores _startPoint; later polls measure the distance from there.
 * Once it is long enough, the direction is returned and the state is reset, so the rest of that
 * touch yields nothing. A tap on a tappable block is handled when the touch begins and starts no
 * swipe.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public enum Enum_SlideState { NotStarted, Started }

/// <summary>Detects at most one swipe per touch that begins while the board is idle, and forwards taps to tappable blocks.</summary>
public sealed class DInputDetector : DInputBaseDetector
{
    /// <summary>The squared minimum swipe distance, on a screen 1,080 wide.</summary>
    private const float SquareDistance = 6000, ScreenScale = 1080f / 640;
    /// <summary>
    /// The least share of a unit vector that counts as a direction. An exact diagonal has about
    /// 0.707 on both axes and passes two tests, so up and right gives Top, which is tested first.
    /// </summary>
    private const float Cone = 0.7f;

    private readonly List<BoxCollider> _hits = [];
    private Enum_SlideState _slideState;

    public static List<Touch> GetTouches() => [.. Input.Touches];

    public override void ResetInput() => _slideState = Enum_SlideState.NotStarted;

    public override int DetectInputDirection()
    {
        if (!_enableInput) return -1;
        // Clears a swipe whose end was not seen, for example because it came while input was
        // disabled.
        if (Input.Touches.Count == 0) ResetInput();
        foreach (var touch in Input.Touches)
        {
            // Other fingers are ignored, so a second touch cannot disturb the swipe.
            if (touch.Finger != 0) continue;
            switch (touch.Phase)
            {
                case TouchPhase.Ended:
                    ResetInput();
                    break;
                case TouchPhase.Moved when _slideState == Enum_SlideState.Started:
                    // The factor is 1.6875 and the root of 6000 about 77.5, so a swipe needs about
                    // 46 units of touch position. A shorter way leaves the state at Started, and
                    // the next poll measures again from the same start.
                    var way = (touch.Position - _startPoint) * ScreenScale;
                    if (way.LengthSquared() < SquareDistance) break;
                    ResetInput();
                    return (int)DirectionOf(Vector2.Normalize(way));
                case TouchPhase.Began when touch.BeganOnInterface:
                    return -1;   // the touch hit a popup or a button
                case TouchPhase.Began:
                    // Taps come before swipes: a block that accepts the click uses up the touch.
                    if (inputType.HasFlag(InputType.Touch) && BlockAt(touch.Position) is { } block && block.IsValidClick())
                    {
                        block.OnClick();
                        return -1;
                    }
                    if (!inputType.HasFlag(InputType.Slide) || !IsInArea(touch.Position)) return -1;
                    if (_slideState == Enum_SlideState.NotStarted)
                        (_slideState, _startPoint) = (Enum_SlideState.Started, touch.Position);
                    break;
            }
        }
        return -1;
    }

    // The cones overlap slightly at the diagonals, so the order matters. Left is the fallback.
    private static Enum_Direction DirectionOf(Vector2 way) =>
        way.Y > Cone ? Enum_Direction.Top
        : way.X > Cone ? Enum_Direction.Right
        : -way.Y > Cone ? Enum_Direction.Bottom
        : Enum_Direction.Left;

    /// <summary>
    /// Returns null without a main camera, and when the position hits no field or an empty one. The
    /// mask limits the search to the fields' layer, and the first hit decides.
    /// </summary>
    private DBlockActor? BlockAt(Vector2 position)
    {
        if (Camera.Main is not { } camera) return null;
        var point = camera.ScreenToWorld(position);
        BoxCollider.FindAt(new(point.X, point.Y), _hits, Layers.Mask(DNormalFieldActor.LAYER));
        return _hits.Count > 0 ? _hits[0].Get<DNormalFieldActor>()?.Block : null;
    }

    private bool IsInArea(Vector2 position)
    {
        // Without a living area or a main camera, every position counts as inside.
        if (_area.Alive() is not { } area || Camera.Main is not { } camera) return true;
        // The rectangle is in the area's own coordinates, so the point is converted to them first.
        var point = area.WorldToLocal(camera.ScreenToWorld(position));
        return area.Rect.Contains(new Vector2(point.X, point.Y));
    }
}
