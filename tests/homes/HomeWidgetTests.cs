/*
 * Drives two input widgets with simulated pointer moves. Drag presses at a fixed point, makes one
 * move per frame, releases, and leaves 30 frames for the widget to settle.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class HomeWidgetTests : EngineTest
{
    private static void Drag(params Vector2[] moves)
    {
        var at = new Vector2(320, 568);
        Input.Move(at);
        Loop.Advance(2);
        Input.Press(at);
        foreach (var move in moves)
        {
            Loop.Advance(1);
            // The moves add up, so each one is relative to the last point.
            Input.Move(at += move);
        }
        Loop.Advance(1);
        Input.Release(at);
        Loop.Advance(30);
    }

    /// <summary>
    /// All start on page 1: a short swipe of 12 is enough to turn, one of 300, a page and a half,
    /// still turns only one, and an upright one turns none.
    /// </summary>
    [Theory]
    [InlineData(-12, 0, 2)]
    [InlineData(300, 0, 0)]
    [InlineData(0, 80, 1)]
    public void A_swipe_turns_exactly_one_page(float x, float y, int page)
    {
        var canvas = new GameObject("canvas", null, new RectTransform());
        canvas.Add<Canvas>();
        canvas.Add<HitTester>();
        var view = new GameObject("view", canvas.Transform, new RectTransform(0, 0, 200, 400)).Add<DHorizontalScrollSnapUnit>();
        view.GameObject.Add<Image>();
        view.Content = (RectTransform)new GameObject("pages", view.Transform, new RectTransform(0, 0, 800, 400, 0, 0.5f)).Transform;
        (view.Content.Pivot, view.Horizontal, view.Vertical) = (new(0, 0.5f), true, false);
        view.GoToScreen(1);
        Loop.Advance(30);
        Drag(new Vector2(x, y));
        // Pages are 200 wide, so page 2 means -400.
        Assert.Equal(-200 * page, view.Content.AnchoredPosition.X, 0.5f);
    }

    [Fact]
    public void A_drag_reports_the_opposite_direction_and_only_when_it_changes()
    {
        new GameObject("observer").Add<DragObserver>().onDragAsObservable.Where(delta => delta != default)
            .Subscribe(delta => Recorded.Add($"{delta.X}"));
        // The second 5 repeats the first and is not reported.
        Drag(new(5, 0), new(5, 0), new(-2, 0));
        Assert.Equal(["-5", "2"], Recorded);
    }
}
