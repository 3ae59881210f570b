/*
 * Checks drawing from two sides. Capture runs the gallery program in a process of its own and
 * returns the pixels of the picture it writes, so that a page drawn with OpenGL can be compared
 * with the same page drawn in software. The other tests draw a Fan mesh through a camera into a
 * small render texture and read the pixels back, to look at shared edges, degenerate triangles and
 * clipping.
 */
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SoftwareDrawingTests : EngineTest
{
    [Theory]
    [InlineData("lobby", "640x1136")]
    [InlineData("effects", "640x1136")]
    [InlineData("images", "333x700")]
    [InlineData("popup", "1000x700")]
    public void A_page_looks_the_same_with_OpenGL_and_in_software(string page, string size)
    {
        SKColor[] expected = Capture(page, size, "opengl"), drawn = Capture(page, size, "software");
        // Red and blue differences are added, so a pixel with 20 and 30 counts as different, and
        // one with 20 and 28 does not.
        int different = expected.Zip(drawn).Count(pair =>
            Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Blue - pair.Second.Blue) > 48);
        // Two blank pictures would agree perfectly, so the page must also show more than 1000
        // colours.
        Assert.True(drawn.Distinct().Count() > 1000);
        // Half a percent may differ, which is 3635 pixels of a 640x1136 picture.
        Assert.InRange(different, 0, expected.Length / 200);
    }

    [Fact]
    public void Triangles_that_share_edges_paint_each_pixel_once_and_broken_ones_paint_nothing()
    {
        var camera = new GameObject("Camera").Add<Camera>();
        using var target = camera.Target = new RenderTexture(101, 77);
        new GameObject("Fan").Add<Fan>();
        camera.DrawNow();
        using var picture = target.Read();
        // Half of 255 rounds to 128. An edge pixel painted twice would come out near 191, and a
        // gap would add a second value, so one shared colour rules out both.
        Assert.Equal(128, Assert.Single(picture.Pixels.Distinct()).Alpha);
    }

    [Theory]
    [InlineData(1e12f, 0, 128)]
    [InlineData(1e12f, 4, 128)]
    [InlineData(float.NaN, 4, 0)]
    public void A_huge_mask_hides_nothing_and_a_broken_one_everything(float side, float radius, byte alpha)
    {
        var camera = new GameObject("Camera").Add<Camera>();
        using var target = camera.Target = new RenderTexture(20, 20);
        var fan = new GameObject("Fan").Add<Fan>();
        fan.Clip = (Rect.Around(Vector2.Zero, new Vector2(side)), radius);
        camera.DrawNow();
        using var picture = target.Read();
        Assert.Equal(alpha, Assert.Single(picture.Pixels.Distinct()).Alpha);
    }

    /// <summary>Half transparent and far larger than the picture.</summary>
    private sealed class Fan : Component, IDrawn
    {
        private const int Blades = 37;

        public (Rect Area, float Radius)? Clip { get; set; }

        public void Draw(DrawList list)
        {
            if (Clip is { } clip) list.Clip(Matrix3x2.Identity, clip.Area, clip.Radius);
            var color = new Color(1, 1, 1, 0.5f);
            list.BeginMesh(0, 0, Texture.White, Blend.Normal, Blades + 2, 3 * Blades + 6);
            for (int i = 0; i < Blades; i++)
                list.Vertex(Vector2.Transform(new Vector2(500, 0), Matrix3x2.CreateRotation(i * MathF.Tau / Blades)),
                    new(i * 99, -i), color);
            list.Vertex(new(0.3f, -1.1f), Vector2.One, color);
            // This corner has no usable position, so the triangle that refers to it must be
            // dropped without harming the others.
            list.Vertex(new(float.NaN, float.PositiveInfinity), Vector2.One, color);
            // The modulo joins the last blade to the first: for i = 36 the corners are 37, 36 and
            // 0.
            for (int i = 0; i < Blades; i++) list.Triangle(Blades, i, (i + 1) % Blades);
            list.Triangle(0, Blades, Blades + 1);
            list.Triangle(0, Blades, Blades);
        }
    }

    private static SKColor[] Capture(string page, string size, string drawing)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Vorna.Gallery.dll"), file = Path.GetTempFileName();
        var start = new ProcessStartInfo("dotnet",
            [program, page, "--frames", "40", "--seed", "1", "--window", "--size", size, "--drawing", drawing, "--capture", file]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.RedirectStandardOutput = true;
        using var gallery = Process.Start(start)!;
        // The output is read to its end before waiting, because a child that fills the pipe would
        // block and not exit.
        string log = gallery.StandardOutput.ReadToEnd();
        gallery.WaitForExit();
        using var picture = SKBitmap.Decode(file);
        // Deleted before the exit code is checked, so that a failed run leaves no file behind.
        File.Delete(file);
        Assert.Equal(0, gallery.ExitCode);
        // After a fall-back, software would be compared with itself. Only on Linux is OpenGL sure to work without a display.
        if (OperatingSystem.IsLinux()) Assert.DoesNotContain("no OpenGL", log);
        return picture.Pixels;
    }
}
