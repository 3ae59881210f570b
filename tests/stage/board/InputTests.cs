/*
 * Drives a simulated finger through press and move, advances the loop by a frame after either, and
 * checks DetectInputDirection, which gives a direction as an int or -1 for none. Input is enabled
 * before the press where a swipe is wanted, because a finger that is already down at that moment
 * is ignored. The popup case shows that the press must also land on the board itself and not on
 * something above it.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class InputTests : BoardTest
{
    private static readonly Vector2 From = new(320, 400);

    // Distances are in units of the 640-wide screen; a swipe needs 46.
    [Theory]
    [InlineData(45, 0, Enum_Direction.None)]
    [InlineData(47, 0, Enum_Direction.Right)]
    [InlineData(-60, 0, Enum_Direction.Left)]
    [InlineData(-60, 30, Enum_Direction.Left)]
    [InlineData(50, 50, Enum_Direction.Top)]
    [InlineData(-50, 50, Enum_Direction.Top)]
    [InlineData(-50, -50, Enum_Direction.Bottom)]
    [InlineData(0, -60, Enum_Direction.Bottom)]
    public void A_slide_has_one_of_four_directions(float x, float y, Enum_Direction expected)
    {
        var detector = Controller.InputDetector!;
        detector.SetEnableInput(true);
        Input.Press(From);
        Loop.Advance(1);
        Assert.Equal(-1, detector.DetectInputDirection());
        Input.Move(From + new Vector2(x, y));
        Loop.Advance(1);
        // When both distances are equal the vertical axis wins: (50, 50) is Top, but (-60, 30) is
        // Left. Positive y counts as Top.
        Assert.Equal((int)expected, detector.DetectInputDirection());
        Input.Move(From + new Vector2(x, y) * 3);
        Loop.Advance(1);
        // None is exempt because its 45 units become 135 when tripled, which is enough for a
        // swipe.
        if (expected != Enum_Direction.None) Assert.Equal(-1, detector.DetectInputDirection());   // one swipe per touch
    }

    [Fact]
    public void A_finger_that_is_down_when_the_board_comes_to_rest_does_nothing()
    {
        var detector = Controller.InputDetector!;
        Input.Press(From);
        Loop.Advance(1);
        // Enabled only after the press, so even a move of 200 units must not count.
        Controller.SetEnableInput(true);
        Input.Move(From + new Vector2(200, 0));
        Loop.Advance(1);
        Assert.Equal(-1, detector.DetectInputDirection());
    }

    [Fact]
    public void A_swipe_on_a_popup_does_not_reach_the_board_below()
    {
        var popup = new GameObject("Popup", null, new RectTransform());
        popup.Add<Canvas>();
        popup.Add<HitTester>();
        new GameObject("Frame", popup.Transform, new RectTransform(0, 0, 500, 600)).Add<Image>();
        Loop.Advance(1);
        Controller.SetEnableInput(true);
        Input.Press(From);
        Loop.Advance(1);
        Assert.Equal(-1, Controller.InputDetector!.DetectInputDirection());
        Input.Move(From + new Vector2(200, 0));
        Loop.Advance(1);
        Assert.Equal(-1, Controller.InputDetector.DetectInputDirection());
    }
}
