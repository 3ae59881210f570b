/*
 * Checks which object hears about a pointer, and in what order. Listen attaches handlers that
 * write the object's name and the event into the shared list Recorded, the tests play input frame
 * by frame, and TakeEvents hands over what was heard. Interface areas are covered first, then
 * colliders in the world, which get a press only where no area lies in front of them.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class PointerTests : InterfaceTest
{
    private static readonly PointerKind[] Presses = [PointerKind.Down, PointerKind.Up, PointerKind.Click], Drags =
    [
        PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag,
    ];

    /// <summary>
    /// Adds a new listener component on every call, so listening twice for one kind on the same
    /// object records that event twice.
    /// </summary>
    private void Listen(GameObject target, params PointerKind[] kinds)
    {
        var listener = target.Add<PointerListener>();
        foreach (var kind in kinds) listener.Add(kind, _ => Recorded.Add($"{target.Name} {kind}"));
    }

    /// <summary>
    /// Empties the list as well, so the next check sees only what happened after this one.
    /// </summary>
    private string[] TakeEvents()
    {
        string[] heard = [.. Recorded];
        Recorded.Clear();
        return heard;
    }

    [Fact]
    public void Events_go_to_the_nearest_handler_upwards_in_their_order()
    {
        Loop.Advance(1);
        var list = Area("list", Ground, 0, 0, 400, 400);
        var button = Area("button", list.Transform, 0, 0, 100, 100);
        var icon = Area("icon", button.Transform, 0, 0, 50, 50);
        Listen(list, Drags);
        Listen(button, Presses);
        Listen(button, PointerKind.Down);   // two handlers on one object are both called
        Loop.Advance(1);

        Touch(At(0, 0));
        Assert.Equal(["button Down", "button Down", "button Up", "button Click"], TakeEvents());
        // The icon has no handler yet, so its events climb to the button. A move of 5 units is too
        // short for a drag and still ends in a click.
        Touch(At(0, 0), At(0, 5));
        Assert.Equal(["button Down", "button Down", "button Up", "button Click"], TakeEvents());
        Touch(At(0, 0), At(0, 20), At(0, 30));
        // The drag belongs to the list, a different object from the pressed one, so the button
        // gets its Up before the drag begins and no Click. The frame that begins the drag also
        // delivers the first Drag.
        Assert.Equal(["button Down", "button Down", "button Up", "list BeginDrag", "list Drag", "list Drag", "list EndDrag"], TakeEvents());

        Listen(icon, [.. Presses, .. Drags]);   // an object that handles drags itself is still clicked
        Touch(At(0, 0), At(0, 20));
        Assert.Equal(["icon Down", "icon BeginDrag", "icon Drag", "icon Up", "icon Click", "icon EndDrag"], TakeEvents());
        // Released outside the icon, so there is no click even though the icon owns both press and
        // drag.
        Touch(At(0, 0), At(0, 300));
        Assert.DoesNotContain("icon Click", TakeEvents());
    }

    [Fact]
    public void Enter_and_exit_follow_the_pointer_without_a_press()
    {
        Listen(Area("button", Ground, 0, 0, 100, 100), PointerKind.Enter, PointerKind.Exit);
        Loop.Advance(1);
        // Two positions inside the button and two outside, so moving on within either must not
        // repeat an event.
        foreach (float x in new[] { 0, 10, 200, 300 })
        {
            Input.Move(At(x, 0));
            Loop.Advance(1);
        }
        Assert.Equal(["button Enter", "button Exit"], TakeEvents());
    }

    [Fact]
    public void A_gate_blocks_without_reacting_and_the_scene_can_switch_all_off()
    {
        var below = Area("below", Ground, 0, 0, 100, 100);
        var above = Area("above", Ground, 0, 0, 100, 100);
        Listen(below, PointerKind.Click);
        Listen(above, PointerKind.Click);
        var group = above.Add<CanvasGroup>();
        group.Interactable = false;
        Loop.Advance(1);
        Touch(At(0, 0));
        // A group that isn't interactable still catches the touch, so the area behind it hears
        // nothing either. Only with BlocksTouches off does the touch pass through.
        Assert.Empty(TakeEvents());
        group.BlocksTouches = false;
        Loop.Advance(1);
        Touch(At(0, 0));
        Assert.Equal(["below Click"], TakeEvents());

        var input = new GameObject("input").Add<PointerInput>();
        input.Enabled = false;
        Touch(At(0, 0));
        Assert.Empty(TakeEvents());
        input.Enabled = true;
        Input.Press(At(0, 0));
        Loop.Advance(1);
        // Switched off in the middle of a press, so the release must not turn into a click.
        input.GameObject.SetActive(false);
        Input.Release(At(0, 0));
        Loop.Advance(2);
        Assert.Empty(TakeEvents());
    }

    [Fact]
    public void Only_one_finger_is_followed_but_each_knows_where_it_began()
    {
        Listen(Area("left", Ground, -100, 0, 100, 100), Presses);
        Listen(Area("right", Ground, 100, 0, 100, 100), Presses);
        Loop.Advance(1);
        Input.Press(At(-100, 0), 1);
        Loop.Advance(1);
        Input.Press(At(100, 0), 2);
        Input.Press(At(0, 300), 3);
        Loop.Advance(1);
        // The second finger is known to have begun on an area although the right area hears
        // nothing from it, because the first finger is being followed.
        Assert.Equal([true, true, false], Input.Touches.Select(touch => touch.BeganOnInterface));
        Input.Release(At(100, 0), 2);
        Input.Release(At(-100, 0), 1);
        Loop.Advance(1);
        Assert.Equal(["left Down", "left Up", "left Click"], TakeEvents());
    }

    [Fact]
    public void A_press_that_the_interface_leaves_goes_to_the_front_collider()
    {
        var toy = new GameObject("toy");
        Listen(toy, PointerKind.Down);
        var back = new GameObject("back").Add<BoxCollider>();
        Listen(back.GameObject, PointerKind.Down);
        var hand = new GameObject("hand", toy.Transform).Add<BoxCollider>();
        toy.Add<SpriteRenderer>().Order = 3;
        back.GameObject.Add<SpriteRenderer>().Order = 2;
        Loop.Advance(1);
        // The hand has no renderer of its own and comes first through the toy's order of 3 against
        // 2. It has no listener either, so its press climbs to the toy.
        Assert.Equal([hand, back], BoxCollider.At(Vector2.Zero));
        Touch(At(0, 0));
        toy.Transform.Position = new Vector3(2, 0, 0);
        Assert.Equal([back], BoxCollider.At(Vector2.Zero));
        Touch(At(0, 0));
        // The cover has no handler, yet it keeps the press in the middle from the collider behind
        // it. The last touch, two world units to the side, misses the cover and reaches the toy.
        Area("cover", Ground, 0, 0, 100, 100);
        Loop.Advance(1);
        Touch(At(0, 0));
        Touch(At(2 * Sprite.WorldScale, 0));
        Assert.Equal(["toy Down", "back Down", "toy Down"], TakeEvents());
    }
}
