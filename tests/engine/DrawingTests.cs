/*
 * Checks drawing order, the camera's conversions and the memory used per frame. Block puts a
 * coloured square into the scene, Loop.Advance draws it, and Pixel reads the result back, with
 * (320, 568) as the middle of the screen.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class DrawingTests : EngineTest
{
    private static SpriteRenderer Block(Color color, int order, float x = 0, Transform? parent = null)
    {
        var renderer = new GameObject("block", parent).Add<SpriteRenderer>();
        renderer.Sprite = Sprite.Of(Texture.White) with { TexelsPerUnit = 4 };
        renderer.Color = color;
        renderer.Order = order;
        renderer.Transform.Position = new Vector3(x, 0, 0);
        return renderer;
    }

    /// <summary>
    /// Red is made first but has the higher order, so green would cover it if the hierarchy
    /// decided. Blue's 5000 counts only inside its group; it comes to the front once the group's
    /// own order, 2, beats red's 1.
    /// </summary>
    [Fact]
    public void Order_wins_over_hierarchy_and_a_group_draws_as_one()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        Block(red, 1);
        Block(green, 0);
        Loop.Advance(1);
        Assert.Equal(red, Pixel(320, 568));

        var group = new GameObject("group").Add<SortingGroup>();
        Block(blue, 5000, parent: group.Transform);
        Loop.Advance(1);
        Assert.Equal(red, Pixel(320, 568));
        group.Order = 2;
        Loop.Advance(1);
        Assert.Equal(blue, Pixel(320, 568));
        Assert.Equal(Color.Black, Pixel(320 + 60, 568));   // one unit is 81 pixels wide
    }

    [Fact]
    public void The_camera_converts_both_ways_in_any_window()
    {
        var camera = new GameObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(2, 1, -10);
        foreach (var (width, height) in new[] { (640, 1136), (1920, 1080), (300, 900), (50, 40) })
        {
            Screen.Resize(width, height);
            // The point straight ahead of the camera has x = 320 in each window, so only the
            // vertical middle depends on the window's shape.
            Assert.True(Vector2.Distance(new Vector2(320, Screen.Height / 2), camera.WorldToScreen(new Vector3(2, 1, 0))) < 0.001f);
            var back = camera.ScreenToWorld(camera.WorldToScreen(new Vector3(-3, 5, 0)));
            Assert.True(Vector3.Distance(new Vector3(-3, 5, 0), back) < 0.001f);
        }
    }

    [Fact]
    public void Steady_frames_make_next_to_no_garbage()
    {
        new GameObject("camera").Add<Camera>();
        for (int i = 0; i < 200; i++) Block(Color.White, i, i * 0.01f);
        // Lets first-time allocations happen before the measuring starts.
        Loop.Advance(30);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Loop.Advance(100);
        // The counter only grows, even when garbage is collected, so the difference is all that
        // this thread allocated. The limit is an average of 2048 bytes a frame.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 2048);
    }
}
