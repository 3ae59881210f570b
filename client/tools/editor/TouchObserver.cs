using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The left mouse button as observables, whatever is under the pointer. All except the drag carry the pointer's screen position.
/// </summary>
public sealed class TouchObserver : Component
{
    public const int FirstClickMS = 200;
    private const double LongTapSeconds = 1;

    private readonly Subject<Vector2> _onDragStream = new(), _onDragEndStream = new(), _onDoubleClickStream = new();
    private readonly Subject<Vector2> _onLongTapStream = new(), _onClickStream = new();
    private double _pressedAt;
    private int _pressesInBurst;
    private bool _awaitsLongTap;

    /// <summary>A click is the press, not the release.</summary>
    public Observable<Vector2> onClickAsObservable => _onClickStream;
    /// <summary>Fires after two or more quick presses, once no further press follows.</summary>
    public Observable<Vector2> onDoubleClickAsObservable => _onDoubleClickStream;
    public Observable<Vector2> onLongTapAsObservable => _onLongTapStream;
    /// <summary>The mouse's two axes, in each frame between a press and its release.</summary>
    public Observable<Vector2> onDragAsObservable => _onDragStream;
    public Observable<Vector2> onDragEndAsObservable => _onDragEndStream;

    protected override void OnFrame()
    {
        double sincePress = Clock.Time - _pressedAt;
        if (_pressesInBurst > 0 && sincePress * 1000 >= FirstClickMS)
        {
            if (_pressesInBurst > 1) _onDoubleClickStream.OnNext(Input.Pointer);
            _pressesInBurst = 0;
        }
        if (Mouse.IsPressed(MouseButton.Left))
        {
            (_pressedAt, _awaitsLongTap) = (Clock.Time, true);
            _pressesInBurst++;
            _onClickStream.OnNext(Input.Pointer);
        }
        else if (Mouse.IsReleased(MouseButton.Left)) _onDragEndStream.OnNext(Input.Pointer);
        else if (Mouse.IsHeld(MouseButton.Left))
        {
            _onDragStream.OnNext(new Vector2(Mouse.Axis(Mouse.AxisX), Mouse.Axis(Mouse.AxisY)));
            if (!_awaitsLongTap || sincePress < LongTapSeconds) return;
            _awaitsLongTap = false;
            _onLongTapStream.OnNext(Input.Pointer);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var stream in new[] { _onDragStream, _onDragEndStream, _onDoubleClickStream, _onLongTapStream, _onClickStream })
            stream.OnCompleted();
    }
}
