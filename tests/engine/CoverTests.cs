/*
 * Draws three overlapping, partly see-through layers to the screen and then to a texture, and
 * compares the two pictures pixel by pixel. Window makes the one sprite that the layers share, and
 * the cases mirror, turn or fade them.
 */
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class CoverTests : EngineTest
{
    /// <summary>Only the screen culls covered and empty areas, so a camera's texture serves as the reference.</summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(-1.3f, 0, 1)]
    [InlineData(1, 20, 1)]
    [InlineData(1, 0, 0.5f)]
    public void Leaving_out_what_nobody_sees_changes_no_pixel(float scale, float angle, float alpha)
    {
        var camera = new GameObject("Camera").Add<Camera>();
        camera.Background = Color.Black;
        var window = Window();
        for (int i = 0; i < 3; i++)
        {
            var layer = new GameObject("Layer").Add<SpriteRenderer>();
            (layer.Sprite, layer.Order) = (window, i);
            // Red is full in each layer and tells it from the black background; green goes 0, 0.5,
            // 1 and tells the layers apart.
            layer.Color = new Color(1, i / 2f, 1 - i / 2f, alpha);
            layer.Transform.LocalPosition = new(i * 0.83f - 1, i * 1.37f - 1, 0);
            layer.Transform.LocalScale = new(scale, 1, 1);
            layer.Transform.LocalAngle = i == 1 ? angle : 0;
        }
        Loop.Advance(1);
        using var shown = SKBitmap.FromImage(Screen.Capture());

        using var target = new RenderTexture(640, 1136);
        camera.Target = target;
        Loop.Advance(1);
        using var whole = target.Read();
        // Guards against two empty pictures, which would be equal without proving anything.
        Assert.True(whole.Pixels.Distinct().Count() > 3);
        // Pixels are paired by index, so both pictures need the same size. A summed difference of
        // up to 8 passes as rounding.
        Assert.DoesNotContain(shown.Pixels.Zip(whole.Pixels), pair =>
            Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) > 8);
    }

    /// <summary>An opaque frame around a hole, and a half-transparent pane.</summary>
    private static Sprite Window()
    {
        using var bitmap = new SKBitmap(400, 400);
        bitmap.Erase(SKColors.White);
        bitmap.Erase(SKColors.Transparent, new SKRectI(90, 90, 200, 310));
        bitmap.Erase(SKColors.White.WithAlpha(128), new SKRectI(200, 90, 310, 310));
        // PNG is lossless, so the hole and the pane keep their exact alpha on the way into the
        // texture.
        return Sprite.Of(Texture.Decode(bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray())!);
    }
}
