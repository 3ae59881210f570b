using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Publishes the pointer's movement, negated, while the button is held. Repeated equal values are published once.</summary>
public sealed class DragObserver : Component
{
    private readonly Subject<Vector2> _onDragStream = new();
    private Vector2? _position, _delta;

    public Observable<Vector2> onDragAsObservable => _onDragStream;

    public void OnMouseDrag(Vector2 delta) => _onDragStream.OnNext(delta);

    protected override void OnFrame()
    {
        var delta = _position - Input.Pointer;
        bool isNew = delta != _delta;
        (_position, _delta) = (Input.Pointer, delta);
        if (isNew && Mouse.IsHeld(MouseButton.Left)) OnMouseDrag(delta!.Value);
    }

    protected override void OnDestroyed() => _onDragStream.Dispose();
}
