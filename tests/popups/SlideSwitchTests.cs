/*
 * Tests the two-sided switch with taps and drags, comparing the slider value (0 for Left, 1 for
 * Right), the direction and the reported changes.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SlideSwitchTests : InterfaceTest
{
    [Fact]
    public void A_tap_changes_the_side_and_a_drag_ends_on_the_nearer_one()
    {
        var slide = Resources.Load<GameObject>("Prefabs/UI/Kit/SlideSwitch")!.Instantiate(Ground).Get<DSlideOnOffUI>()!;
        slide.Init(direction => Recorded.Add($"{direction}"), Enum_Direction.Left, "Off", "On");
        Loop.Advance(1);
        var slider = slide.Get<Slider>()!;

        Touch(At(210, 0));   // the side that is not held
        Assert.Equal((1, Enum_Direction.Right), (slider.Value, slide.IsDirection));
        Touch(At(220, 0), At(205, 0), At(202, 0));
        Assert.Equal(1, slider.Value);
        Touch(At(220, 0), At(180, 0), At(170, 300), At(175, 300));   // out of the switch, and released there
        Assert.Equal((0, Enum_Direction.Left), (slider.Value, slide.IsDirection));
        Touch(At(-200, 0));
        // The short drag ended on the side already held and reports nothing. The last tap, far to
        // the left while Left was held, still gives Right: a tap toggles.
        Assert.Equal(["Right", "Left", "Right"], Recorded);
    }
}
