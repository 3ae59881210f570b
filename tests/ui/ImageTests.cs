/*
 * Checks how images are drawn by reading back pixels of the screen. A test places a 200 x 200
 * image in the middle, usually with the four-coloured texture, and Quarters renders a frame and
 * turns it into four letters. A wrong fill, border or repeat shows up as a wrong letter.
 */
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ImageTests : InterfaceTest
{
    /// <summary>Which quarter of the middle 200 x 200 units shows which colour, from the upper left, row by row.</summary>
    private static string Quarters()
    {
        Loop.Advance(1);
        using var image = Screen.Capture();
        using var bitmap = SKBitmap.FromImage(image);
        // The places lie 50 to each side of the middle (320, 568), in the centre of each quarter.
        // Bitmap rows count downwards, so 518 is the upper row.
        return string.Concat(new[] { (270, 518), (370, 518), (270, 618), (370, 618) }.Select(place =>
            Name(bitmap.GetPixel(place.Item1, place.Item2))));

        // Yellow is tried first because it would pass the red test too. White also gives y, since
        // blue isn't looked at there.
        static char Name(SKColor color) => color switch
        {
            { Red: > 200, Green: > 200 } => 'y',
            { Red: > 200 } => 'r',
            { Green: > 200 } => 'g',
            { Blue: > 200 } => 'b',
            _ => '.',
        };
    }

    /// <summary>Red and green above blue and yellow, 16 texels square.</summary>
    private static Texture FourColors()
    {
        using var surface = SKSurface.Create(new SKImageInfo(32, 32));
        SKColor[] colors = [new(255, 0, 0), new(0, 255, 0), new(0, 0, 255), new(255, 255, 0)];
        for (int i = 0; i < 4; i++)
        {
            using var paint = new SKPaint { Color = colors[i] };
            surface.Canvas.DrawRect(i % 2 * 16, i / 2 * 16, 16, 16, paint);
        }
        return new Texture(surface.Snapshot());
    }

    /// <summary>
    /// Whole ignores the amount. A radial fill starts at the top and runs clockwise, so 0.25 leaves
    /// only the upper right quarter; backwards it runs the other way.
    /// </summary>
    [Theory]
    [InlineData(Fill.Whole, 0.5f, false, "rgby")]
    [InlineData(Fill.Horizontal, 0.5f, false, "r.b.")]
    [InlineData(Fill.Vertical, 0.5f, true, "rg..")]
    [InlineData(Fill.Radial, 0.25f, false, ".g..")]
    [InlineData(Fill.Radial, 0.75f, false, ".gby")]
    [InlineData(Fill.Radial, 0.5f, true, "r.b.")]
    public void Shows_as_much_as_it_is_filled(Fill fill, float amount, bool backwards, string expected)
    {
        var image = Area("image", Ground, 0, 0, 200, 200).Get<Image>()!;
        (image.Sprite, image.Fill, image.FillAmount, image.FillsBackwards) = (Sprite.Of(FourColors()), fill, amount, backwards);
        Assert.Equal(expected, Quarters());
    }

    [Fact]
    public void A_missing_sprite_shows_nothing_and_borders_keep_their_size()
    {
        var image = Area("image", Ground, 0, 0, 200, 200).Get<Image>()!;
        Assert.Equal("yyyy", Quarters());   // a plain white area
        image.Sprite = null;
        Assert.Equal("....", Quarters());
        // The 20 is the upper border. It holds the red and green rows within the top 20 units, so
        // the stretched middle, where the samples lie, is blue and yellow.
        image.Sprite = Sprite.Of(FourColors()) with { Border = new Border(2, 20, 2, 2) };
        Assert.Equal("byby", Quarters());
    }

    [Fact]
    public void A_texture_repeats_beyond_its_edges()
    {
        var image = new GameObject("image", Ground, new RectTransform(0, 0, 200, 200)).Add<RawImage>();
        image.Texture = FourColors();
        Assert.Equal("rgby", Quarters());
        // Half a texture sideways swaps the columns, while 3 whole ones vertically change nothing.
        image.Part = new Rect(-0.5f, 3, 1, 1);
        Assert.Equal("gryb", Quarters());
    }
}
