/*
 * Checks scrolling by finger and by wheel, including the glide after a release and the pull beyond
 * the ends. The constructor builds a 500 high view around a 2000 high content before each test,
 * and the tests then play input frame by frame. They read the content's anchored height, which
 * runs from 0 at the top to 2000 - 500 = 1500 at the bottom.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ScrollViewTests : InterfaceTest
{
    private readonly ScrollView _view;
    private readonly RectTransform _content = new()
    {
        AnchorMin = new(0, 1),
        AnchorMax = Vector2.One,
        Pivot = new(0.5f, 1),
        SizeDelta = new(0, 2000),
    };

    public ScrollViewTests()
    {
        _view = Area("view", Ground, 0, 0, 400, 500).Add<ScrollView>();
        new GameObject("content", _view.Transform, _content);
        _view.Content = _content;
        Loop.Advance(1);
    }

    [Fact]
    public void Follows_the_finger_then_glides_and_stops_within_its_ends()
    {
        int clicks = 0;
        // 900 above the content's middle is 100 below its upper edge, so the button is centred on
        // 150, where the presses land.
        var button = Area("button", _content, 0, 900, 400, 100).Add<Button>();
        button.Clicked += () => clicks++;
        Loop.Advance(1);
        Touch(At(0, 150), At(0, 155));
        Assert.Equal((0f, 1), (_content.AnchoredPosition.Y, clicks));
        Input.Press(At(0, 150));
        Loop.Advance(1);
        for (int i = 1; i <= 5; i++)
        {
            Input.Move(At(0, 150 + 20 * i));
            Loop.Advance(1);
        }
        Assert.Equal(80, _content.AnchoredPosition.Y, 0.1f);   // it starts where the press became a drag
        Input.Release(At(0, 250));
        Loop.Advance(300);
        Assert.InRange(_content.AnchoredPosition.Y, 200, 1500);
        // Still the one from the short touch: the press that became a drag didn't click the
        // button.
        Assert.Equal(1, clicks);
        float rest = _content.AnchoredPosition.Y;
        Loop.Advance(1);
        Assert.Equal(rest, _content.AnchoredPosition.Y);
    }

    [Fact]
    public void Can_be_pulled_beyond_its_end_and_springs_back()
    {
        Input.Press(At(0, 240));
        Loop.Advance(1);
        // 11 units are enough to begin the drag but don't move the content yet, so the pull counts
        // from 229.
        Input.Move(At(0, 229));
        Loop.Advance(1);
        Input.Move(At(0, 229 - 500));
        Loop.Advance(1);
        // Beyond the end the content resists: 500 units of finger give about 200.
        Assert.Equal(-200, _content.AnchoredPosition.Y, 2f);
        Input.Release(At(0, 229 - 500));
        Loop.Advance(60);
        Assert.Equal(0, _content.AnchoredPosition.Y, 0.1f);
    }

    [Fact]
    public void The_wheel_moves_it_and_reaches_beyond_the_end_too()
    {
        Input.Move(At(0, 0));
        Input.Scroll(-2);
        Loop.Advance(60);
        // Two steps move it 240, so one is worth 120.
        Assert.Equal(240, _content.AnchoredPosition.Y, 6f);
        float furthest = 0;
        for (int i = 0; i < 90; i++)
        {
            // 30 steps ask for 3600 where about 1260 remain, which pushes it past the end. The
            // other 60 frames leave time to record the furthest point.
            if (i < 30) Input.Scroll(-1);
            Loop.Advance(1);
            furthest = Math.Max(furthest, _content.AnchoredPosition.Y);
        }
        Assert.InRange(furthest, 1600, 1700);
        Loop.Advance(60);
        Assert.Equal(1500, _content.AnchoredPosition.Y, 0.1f);
    }
}
