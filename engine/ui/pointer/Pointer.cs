/*
 * Follows one finger in Press and the pointer in Hover, both static state that Run advances. Run
 * looks for the followed finger among the touches, cancels the press if it is gone or input is
 * off, and otherwise moves the press on through Begin or Follow. HitTest picks the target, and
 * each PointerRoute climbs from there to its nearest handler, so the events of one press can reach
 * different objects. Hovering is tested separately at the end of each run.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Turns touches into pointer events for the frontmost UI element, or else the frontmost collider. It follows one finger at a time.
/// </summary>
public static class Pointer
{
    private static readonly PointerRoute<IPointerDown> Down = new(PointerKind.Down, (handler, e) => handler.OnPointerDown(e));
    private static readonly PointerRoute<IPointerUp> Up = new(PointerKind.Up, (handler, e) => handler.OnPointerUp(e));
    private static readonly PointerRoute<IPointerClick> Click = new(PointerKind.Click, (handler, e) => handler.OnPointerClick(e));
    private static readonly PointerRoute<IBeginDrag> BeginDrag = new(PointerKind.BeginDrag, (handler, e) => handler.OnBeginDrag(e));
    private static readonly PointerRoute<IDrag> Drag = new(PointerKind.Drag, (handler, e) => handler.OnDrag(e));
    private static readonly PointerRoute<IEndDrag> EndDrag = new(PointerKind.EndDrag, (handler, e) => handler.OnEndDrag(e));
    private static readonly PointerRoute<IPointerEnter> Enter = new(PointerKind.Enter, (handler, e) => handler.OnPointerEnter(e));
    private static readonly PointerRoute<IPointerExit> Exit = new(PointerKind.Exit, (handler, e) => handler.OnPointerExit(e));
    private static readonly PointerRoute<IWheel> Wheel = new(PointerKind.Wheel, (handler, e) => handler.OnWheel(e));

    private static readonly PointerEvent Press = new(), Hover = new();
    private static int? _finger;
    private static GameObject? _dragged, _entered;
    private static bool _isDown;   // the pressed object hasn't been sent Up yet, so a click is still possible

    /// <summary>
    /// It captures nothing, so its result comes back through _hit and _hitReacts. Returning true
    /// ends the search at the frontmost element, while ElementsAt returns false to go on.
    /// </summary>
    private static readonly Func<Component, bool, bool> TakeFirst = (element, reacts) =>
    {
        (_hit, _hitReacts) = (element.GameObject, reacts);
        return true;
    };
    private static GameObject? _hit;
    private static bool _hitReacts;

    /// <summary>All UI elements that take touches at a screen point, front to back.</summary>
    public static List<GameObject> ElementsAt(Vector2 screen)
    {
        var found = new List<GameObject>();
        Picture.Touched(screen, (element, _) =>
        {
            found.Add(element.GameObject);
            return false;
        });
        return found;
    }

    /// <summary>
    /// Also true for an element that takes touches without reacting. It leaves the element in _hit,
    /// where HitTest picks it up.
    /// </summary>
    public static bool IsOnInterface(Vector2 screen)
    {
        _hit = null;
        Picture.Touched(screen, TakeFirst);
        return _hit != null;
    }

    /// <summary>The target at the event's position; null if there is none or it is blocked.</summary>
    private static GameObject? HitTest(PointerEvent e)
    {
        if (IsOnInterface(e.Position))
        {
            e.WorldPosition = Canvas.ScreenToWorld(_hit!.Transform, e.Position);
            // An element that doesn't react still covers what lies behind it, so the colliders
            // aren't searched.
            return _hitReacts ? _hit : null;
        }
        var collider = Picture.Collider(e.Position, out var world);
        e.WorldPosition = world;
        return collider?.GameObject;
    }

    internal static void Run()
    {
        var input = PointerInput.Current;
        bool isOn = input is null or { IsActive: true };
        Touch? followed = null;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) touch.BeganOnInterface = IsOnInterface(touch.Position);
            if (touch.Finger == _finger) followed = touch;
        }
        if (followed == null || !isOn) Cancel();
        if (!isOn) return;
        // Only a touch in its Began phase starts a press, so a finger that was already down isn't
        // taken up when the followed one lifts. Begin leaves followed null, so the new touch is
        // first followed in the next run.
        if (followed == null)
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began)
                {
                    Begin(touch);
                    break;
                }
        if (followed != null) Follow(followed, input?.DragThreshold ?? 10);
        UpdateHover();
    }

    private static void Begin(Touch touch)
    {
        _finger = touch.Finger;
        (Press.Position, Press.PressPosition, Press.Delta, Press.IsDragging) = (touch.Position, touch.Position, default, false);
        Press.Target = HitTest(Press);
        _isDown = true;
        TextField.LeaveFor(Press.Target);
        Drag.Find(Press.Target)?.Get<ScrollView>()?.StopMovement();   // touching anything in a coasting list stops it
        Down.Send(Down.Find(Press.Target), Press);
    }

    /// <summary>
    /// On release the order is Drag if the finger moved, Up, Click, then EndDrag. Up and Click are
    /// left out if Move has already sent Up.
    /// </summary>
    private static void Follow(Touch touch, float threshold)
    {
        (Press.Position, Press.Delta) = (touch.Position, touch.Delta);
        if (touch.Delta != default) Move(threshold);
        if (touch.Phase != TouchPhase.Ended) return;

        if (_isDown)
        {
            Up.Send(Up.Find(Press.Target), Press);
            TryClick();
        }
        End();
    }

    /// <summary>A click is a release on what was pressed, or on another part of the same handler.</summary>
    private static void TryClick()
    {
        // The second hit test overwrites WorldPosition. Restoring it makes Click report the world
        // point of the press, while Position is that of the release.
        var world = Press.WorldPosition;
        if (Click.Find(Press.Target) is not { } clicked || Click.Find(HitTest(Press)) != clicked)
            return;
        Press.WorldPosition = world;
        Click.Send(clicked, Press);
    }

    private static void Move(float threshold)
    {
        // With a threshold of 10, a press at (100, 100) becomes a drag at (106, 108), as the
        // distance is exactly 10.
        if (!Press.IsDragging && Vector2.Distance(Press.Position, Press.PressPosition) >= threshold)
        {
            _dragged = Drag.Find(Press.Target);
            // Without a drag handler the press can still click, however far the finger has moved.
            if (_dragged == null) return;
            Press.IsDragging = true;
            // If one object handles both clicks and drags, _isDown stays true, so Up waits for the
            // release and a click can still follow.
            if (Click.Find(Press.Target) is { } clicked && clicked != _dragged)
            {
                _isDown = false;
                Up.Send(Up.Find(Press.Target), Press);   // the button comes up as soon as its list moves
            }
            BeginDrag.Send(_dragged, Press);
        }
        if (Press.IsDragging) Drag.Send(_dragged, Press);
    }

    private static void End()
    {
        if (Press.IsDragging) EndDrag.Send(_dragged, Press);
        Press.IsDragging = false;
        Press.Target = _dragged = null;
        _finger = null;
    }

    /// <summary>Ends a press without a click.</summary>
    private static void Cancel()
    {
        if (_finger == null) return;
        if (_isDown) Up.Send(Up.Find(Press.Target), Press);
        End();
    }

    private static void UpdateHover()
    {
        (Hover.Position, Hover.Delta, Hover.Wheel) = (Input.Pointer, default, Input.Wheel);
        Hover.Target = HitTest(Hover);
        var entered = Enter.Find(Hover.Target) ?? Exit.Find(Hover.Target);
        // _entered is the handler, not the element hit, so moving between children of one handler
        // sends nothing.
        if (entered != _entered)
        {
            Exit.Send(_entered, Hover);
            _entered = entered;
            Enter.Send(entered, Hover);
        }
        if (Input.Wheel != 0) Wheel.Send(Wheel.Find(Hover.Target), Hover);
    }

    /// <summary>
    /// Forgets the press and the hover without sending Up, EndDrag or Exit. _isDown can keep its
    /// value, because it is read only while a finger is followed and Begin sets it.
    /// </summary>
    internal static void Clear()
    {
        _finger = null;
        _dragged = _entered = _hit = Press.Target = Hover.Target = null;
        Press.IsDragging = false;
    }
}
