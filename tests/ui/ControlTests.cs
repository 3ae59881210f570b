/*
 * Drives a button, a slider, a toggle and a text field by code and by simulated input, and checks
 * their values, events and looks. Values set by code can be read back at once, but input only
 * takes effect in the frame that Loop.Advance runs after it, so assertions on it follow a frame.
 * Touch and At from the base class supply whole presses and positions.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ControlTests : InterfaceTest
{
    [Fact]
    public void A_button_gives_way_at_once_and_one_failing_handler_stops_no_other()
    {
        LogWatch.Expect("a handler that fails");
        var button = Area("button", Ground, 0, 0, 100, 100).Add<Button>();
        var label = new GameObject("label", button.Transform, new RectTransform(0, 0, 10, 10));
        var face = button.Get<Image>()!;
        var (normal, pressed, disabled) = (face.Sprite, Sprite.Plain with { Name = "pressed" }, Sprite.Plain with { Name = "disabled" });
        (button.PressedSprite, button.DisabledSprite, button.Depth) = (pressed, disabled, 5);
        int clicks = 0;
        // A named method, so that the same handler can be taken off again further down.
        void Count() => clicks++;
        // Subscribed ahead of Count, so one counted click shows that the exception did not cut the
        // handler list short.
        button.Clicked += () => throw new InvalidOperationException("a handler that fails");
        button.Clicked += Count;
        Loop.Advance(1);

        Input.Press(At(0, 0));
        Loop.Advance(1);
        Assert.Equal((pressed, -5f), (face.Sprite, label.Transform.LocalPosition.Y));
        Input.Release(At(0, 0));
        Loop.Advance(1);
        Assert.Equal(normal, face.Sprite);
        Assert.Equal(0f, label.Transform.LocalPosition.Y);
        Assert.Equal(1, clicks);
        button.Interactable = false;
        Touch(At(0, 0));
        Assert.Equal((disabled, 1), (face.Sprite, clicks));
        button.Interactable = true;
        button.Clicked -= Count;
        Touch(At(0, 0));
        Assert.Equal((normal, 1), (face.Sprite, clicks));
    }

    [Fact]
    public void Values_set_by_code_notify_unless_set_silently()
    {
        var recorded = new List<object>();
        var slider = Area("slider", Ground, 0, 0, 200, 50).Add<Slider>();
        // 30 lies beyond the range of 0 to 1 that a slider starts with, yet it has to survive
        // until Max is raised, so the two may be set in this order.
        slider.Value = 30;
        slider.Max = 100;
        Assert.Equal(30, slider.Value);
        slider.Changed += value => recorded.Add(value);
        slider.Value = 40;
        // An equal value and the silent 50 report nothing, and 1000 is cut to Max, so the slider
        // records only 40 and 100.
        slider.Value = 40;
        slider.SetSilently(50);
        slider.Value = 1000;

        var toggle = Area("toggle", Ground, 0, 200, 100, 100).Add<Toggle>();
        toggle.Changed += value => recorded.Add(value);
        toggle.IsOn = true;
        toggle.SetSilently(false);
        Loop.Advance(1);
        Touch(At(0, 200));
        Assert.Equal([40f, 100f, true, true], recorded);
    }

    [Theory]
    [InlineData(true, 0.25f)]
    [InlineData(false, 0.5f)]
    public void A_slider_follows_the_finger(bool jumps, float afterPress)
    {
        var slider = Area("slider", Ground, 0, 0, 200, 50).Add<Slider>();
        slider.Handle = (RectTransform)Area("handle", slider.Transform, 0, 0, 20, 20).Transform;
        (slider.Value, slider.JumpsToPress) = (0.5f, jumps);
        Loop.Advance(1);
        // The slider spans -100 to 100, so -50 means 50 / 200 = 0.25 if the press jumps. Otherwise
        // the value stays at 0.5 until the finger moves.
        Input.Press(At(-50, 0));
        Loop.Advance(1);
        Assert.Equal(afterPress, slider.Value, 3);
        Input.Move(At(-10, 0));
        Loop.Advance(1);
        // From -50 to -10 is 40 / 200 = 0.2 in both modes, which gives 0.45 or 0.7.
        Assert.Equal(afterPress + 0.2f, slider.Value, 3);
    }

    [Fact]
    public void A_text_field_shows_each_letter_as_it_is_typed()
    {
        var field = Area("field", Ground, 0, 0, 400, 50).Add<TextField>();
        field.Text = new GameObject("text", field.Transform, RectTransform.Filling()).Add<PlainText>();
        field.Focus();
        int ink = 0;
        foreach (char letter in "MiaW")
        {
            Input.Type(letter.ToString());
            Loop.Advance(1);
            using var picture = SkiaSharp.SKBitmap.FromImage(Screen.Capture());
            int now = picture.Pixels.Count(pixel => pixel.Blue > pixel.Green + 20);   // the letters are plum
            // Checked after one frame per letter, so a letter that only appears together with the
            // next one fails.
            Assert.True(now > ink + 20, $"'{letter}' doesn't show.");
            ink = now;
        }
    }

    [Fact]
    public void A_text_field_takes_the_keys_until_something_else_is_pressed()
    {
        var field = Area("field", Ground, 0, 0, 200, 50).Add<TextField>();
        field.Text = new GameObject("text", field.Transform, RectTransform.Filling()).Add<PlainText>();
        field.Text.Alignment = TextAlignment.Left;
        field.Limit = 6;
        Loop.Advance(1);
        Touch(At(90, 0));
        Assert.True(field.IsFocused);
        Assert.Equal(-100, field.Text.PlaceOf(0).X);
        Type("abc");
        Press(Key.Left);
        Press(Key.Backspace);
        Type("한👍🏽xyz");   // a thumb with a skin tone is one character of four UTF-16 units
        // Left and Backspace removed the b. The limit of 6 counts UTF-16 units: a, c and 한 make 3,
        // and the thumb would make 7. Input stops there, so xyz is dropped although it would fit.
        Assert.Equal("a한c", field.Value);
        Type("xy\n");
        Assert.Equal("a한xyc", field.Value);
        Assert.Equal(field.Value, field.Text.Text);
        // A focused field captures the keyboard, so the key doesn't count as pressed for other
        // code.
        Input.KeyDown(Key.A);
        Loop.Advance(1);
        Assert.False(Input.IsPressed(Key.A));
        Press(Key.Escape);
        Assert.False(field.IsFocused || Input.IsPressed(Key.Escape));
        Touch(At(0, 0));
        Touch(At(0, 300));
        Assert.False(field.IsFocused || Input.AreKeysCaptured);
        field.KeepsFocus = true;
        Touch(At(0, 0));
        Touch(At(0, 300));
        Assert.True(field.IsFocused);

        static void Type(string text)
        {
            Input.Type(text);
            Loop.Advance(1);
        }

        static void Press(Key key)
        {
            Input.KeyDown(key);
            Input.KeyUp(key);
            Loop.Advance(1);
        }
    }
}
