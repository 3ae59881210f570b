/*
 * Checks labels at both ends of drawing. One test renders a frame, captures the screen and counts
 * pixels of exact colours to find where the text stands and how much of it there is. The other
 * draws fifty labels into a `DrawList` without a screen and demands that unchanged text allocates
 * nothing, even while position and colour change.
 */
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class LabelTests : EngineTest
{
    // The number of pixels of a colour on the screen, and the centre of their area.
    private static (int Count, Vector2 Middle) FindPixels(Color color)
    {
        using var image = Screen.Capture();
        using var picture = SKBitmap.FromImage(image);
        var wanted = color.ToSkia();
        int count = 0;
        // The minimum starts beyond the screen so that the first match replaces it. Without a
        // match the middle becomes 4999.5, which fails the range checks.
        Vector2 min = new(9999), max = default;
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y) == wanted)
                {
                    count++;
                    min = Vector2.Min(min, new Vector2(x, y));
                    max = Vector2.Max(max, new Vector2(x, y));
                }
        return (count, (min + max) / 2);
    }

    [Fact]
    public void A_label_stands_where_its_object_is_and_a_new_colour_or_number_shows_at_once()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        var label = new GameObject("score").Add<Label>();
        (label.Text, label.Size, label.Color, label.OutlineWidth, label.OutlineColor) = ("8", 60, red, 0.1f, blue);
        label.Transform.Position = new Vector3(0, 2, 0);
        Loop.Advance(1);
        var (ink, middle) = FindPixels(red);
        Assert.InRange(middle.X, 317, 322);
        // Two units above the middle at 81.14 pixels each: 568 - 162.28 = 405.72, since y grows
        // downwards in the picture.
        Assert.InRange(middle.Y, 568 - 2 * 81.14f - 3, 568 - 2 * 81.14f + 3);
        Assert.True(FindPixels(blue).Count > 100);

        (label.Text, label.Color) = ("88<color=#ff0000>8</color>", green);
        Loop.Advance(1);
        // Two digits take the new green and the tagged one stays red, so there is about twice the
        // first ink in green and once in red.
        Assert.InRange(FindPixels(green).Count, ink * 1.9f, ink * 2.1f);
        Assert.InRange(FindPixels(red).Count, ink * 0.9f, ink * 1.1f);
    }

    [Fact]
    public void Texts_that_stay_the_same_make_no_garbage()
    {
        var list = new DrawList();
        var labels = Enumerable.Range(0, 50).Select(i => new GameObject("label").Add<PlainText>()).ToList();
        foreach (var label in labels) label.Text = "Level 12";
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int i = 0; i < 10; i++) Frame(i);
        }));

        void Frame(int i)
        {
            list.Begin(null, Matrix3x2.Identity);
            foreach (var label in labels)
            {
                label.Transform.LocalPosition = new Vector3(i, 0, 0);
                // Alpha falls from 1 to 0.55 over the ten frames, so the colour differs each time
                // while the text doesn't.
                label.Color = new Color(1, 1, 1, 1 - i * 0.05f);
                label.Draw(list);
            }
            list.End();
        }
    }
}
