/*
 * Checks where canvases are drawn and where they take touches, by comparing single pixels with the
 * elements found at a point. NewCanvas and Area build the scene from plain coloured squares, and
 * At lists the touched elements from the top down. Changes to the scene show after Loop.Advance,
 * while the last two tests call DrawNow and check its result without a further frame.
 */
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class CanvasTests : EngineTest
{
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    private static Canvas NewCanvas(Camera? camera)
    {
        var canvas = new GameObject("canvas", null, new RectTransform()).Add<Canvas>();
        canvas.Camera = camera;
        // A canvas without a hit tester is drawn but takes no touches, as the test of nested
        // canvases shows.
        canvas.GameObject.Add<HitTester>();
        return canvas;
    }

    /// <summary>
    /// With x left at 0 the square lies in the middle of its parent, so one of size 100 covers
    /// points up to 50 away.
    /// </summary>
    private static Image Area(Component parent, Color color, float x = 0, float size = 100)
    {
        var image = new GameObject("image", parent.Transform, new RectTransform(x, 0, size, size)).Add<Image>();
        image.Color = color;
        return image;
    }

    private static List<Component> At(float x, float y)
    {
        var found = new List<Component>();
        // Returning false lets the search go on to the elements below, so the list holds all that
        // react and not just the topmost.
        Picture.Touched(new Vector2(x, y), (element, reacts) => { if (reacts) found.Add(element); return false; });
        return found;
    }

    [Fact]
    public void A_canvas_fills_the_view_of_its_camera_and_lies_over_all_when_the_camera_goes()
    {
        // In a window 500 wide the middle is pixel 250, while touches find the same middle at x
        // 320.
        Screen.Resize(500, 1136);
        var camera = new GameObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(5, 5, -10);
        var canvas = NewCanvas(camera);
        var image = Area(canvas, Red);
        Loop.Advance(1);
        Assert.Equal(Screen.Height, ((RectTransform)canvas.Transform).Height);
        // The canvas is centred on its camera and lies 10 in front of it, at z 0.
        Assert.True(Vector3.Distance(new Vector3(5, 5, 0), image.Transform.Position) < 0.001f);
        // One unit of a camera's canvas is 1 / WorldScale in the world. Multiplied by 100, the
        // three compared decimals apply to the full width of the image.
        Assert.Equal(100 / Sprite.WorldScale, image.Transform.Scale.X * 100, 3);
        Assert.Same(image, Assert.Single(At(320, Screen.Height / 2)));
        canvas.Enabled = false;
        Loop.Advance(1);
        Assert.Equal(Color.Black, Pixel(250, 568));
        canvas.Enabled = true;

        camera.GameObject.Destroy();
        Loop.Advance(1);
        // With no camera left, the canvas is drawn straight onto the screen and keeps taking
        // touches.
        Assert.Equal(Red, Pixel(250, 568));
        Assert.Same(image, Assert.Single(At(320, Screen.Height / 2)));
        canvas.Enabled = false;
        Loop.Advance(1);
        Assert.Equal(Color.Black, Pixel(250, 568));
        Assert.Empty(At(320, Screen.Height / 2));
    }

    [Fact]
    public void A_nested_canvas_lifts_an_element_above_a_dim_and_takes_touches_with_its_hit_tester()
    {
        var canvas = NewCanvas(new GameObject("camera").Add<Camera>());
        var lifted = Area(canvas, Green);
        var dim = Area(canvas, Blue, size: 500);
        Loop.Advance(1);
        // The later sibling lies above the earlier one and comes first in the list.
        Assert.Equal([dim, lifted], At(320, 568));

        var own = lifted.GameObject.Add<Canvas>();
        (own.HasOwnOrder, own.Order) = (true, 5);
        Loop.Advance(1);
        Assert.Equal(Green, Pixel(320, 568));
        // The element is now drawn above the dim, but its own canvas takes it away from the outer
        // hit tester. Touches miss it until that canvas has a hit tester too.
        Assert.Equal([dim], At(320, 568));
        lifted.GameObject.Add<HitTester>();
        Loop.Advance(1);
        Assert.Equal([lifted, dim], At(320, 568));
    }

    [Fact]
    public void Groups_and_masks_reach_sprites_in_nested_canvases()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var canvas = NewCanvas(Camera.Main);
        var panel = Area(canvas, Color.Black, size: 200);
        panel.GameObject.Add<Mask>();
        var group = panel.GameObject.Add<CanvasGroup>();
        // Half of red over black gives the 0.5 checked below, although the sprite sits in a canvas
        // with an order of its own.
        group.Alpha = 0.5f;
        group.Interactable = false;
        var inner = new GameObject("inner", panel.Transform, new RectTransform(0, 0, 400, 400)).Add<Canvas>();
        (inner.HasOwnOrder, inner.Order) = (true, 50);
        var sprite = new GameObject("sprite", inner.Transform).Add<SpriteRenderer>();
        // At 4/400 texels to the unit, 4 texels cover 400 units, twice the width of the mask.
        sprite.Sprite = Sprite.Plain with { TexelsPerUnit = 4 / 400f };
        (sprite.Color, sprite.Order) = (Red, 60);
        Loop.Advance(1);
        Assert.Equal(0.5f, Pixel(320, 568).R, 0.01f);
        // The mask ends 100 from the middle, so 120 lies outside it.
        Assert.Equal(Color.Black, Pixel(320 + 120, 568));
        // The panel lies at this point and its canvas has a hit tester, but the group is not
        // interactable, so nothing there reacts.
        Assert.Empty(At(320, 568));
    }

    [Fact]
    public void A_camera_draws_at_once_what_was_made_a_line_above()
    {
        var camera = new GameObject("camera").Add<Camera>();
        camera.Target = new RenderTexture(200, 100);
        var image = Area(NewCanvas(camera), Red);
        // The anchors span the right half of the 200 by 100 target at full height, and a zero
        // SizeDelta adds nothing. The image therefore starts at x 100: 95 is empty and 105 is red.
        var rect = (RectTransform)image.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (new(0.5f, 0), Vector2.One, Vector2.Zero);
        // No frame has run since the canvas was made, so DrawNow has to do the layout itself.
        camera.DrawNow();
        using var picture = camera.Target.Read();
        Assert.Equal(SKColors.Empty, picture.GetPixel(95, 50));
        Assert.Equal(SKColors.Red, picture.GetPixel(105, 2));
        Assert.Equal(SKColors.Red, picture.GetPixel(195, 97));
    }

    [Fact]
    public void A_picture_taken_between_frames_leaves_the_screen_as_it_was()
    {
        var camera = new GameObject("camera").Add<Camera>();
        var image = Area(NewCanvas(camera), Red);
        Loop.Advance(1);
        camera.Target = new RenderTexture(50, 50);
        // Draws the canvas for a target of 50 by 50. No frame follows, so the pixel and the touch
        // 40 from the middle must still fit the layout for the screen.
        camera.DrawNow();
        camera.Target = null;
        Assert.Equal(Red, Pixel(320 + 40, 568 + 40));
        Assert.Same(image, Assert.Single(At(320 + 40, 568)));
    }
}
