/*
 * Renders the test toy and checks single pixels, follower positions and allocations. Add builds a
 * toy from TestToy's data, gives its pictures a white texture and scales it by 0.01, so that 100
 * units of the drawing are 1 unit of the scene. The tests that read pixels first put up a camera
 * with a black background, then change the toy and advance the loop by a frame before they look.
 */
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SkeletonRendererTests : EngineTest
{
    private static SkeletonRenderer Add(float x = 0)
    {
        var data = TestToy.Data();
        data.TakeSprites(name => Sprite.Of(Texture.White) with { Name = name });
        var renderer = new GameObject("toy").Add<SkeletonRenderer>();
        renderer.Data = data;
        renderer.Transform.Position = new Vector3(x, 0, 0);
        renderer.Transform.LocalScale = new Vector3(0.01f);
        return renderer;
    }

    [Fact]
    public void The_picture_shows_the_last_change_and_colours_win_over_keys()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var toy = Add();
        // The flag's picture spans 40 to 60 across and 100 to 140 up, so its middle is at (0.5,
        // 1.2) after scaling. With the arm turned by 90 degrees its bone moves to (0, 150) and the
        // middle to (0, 1.7).
        Vector2 flagAtRest = new(0.5f, 1.2f), flagRaised = new(0, 1.7f);
        Loop.Advance(1);
        Assert.Equal((Color.White, Color.Black), (Pixel(flagAtRest), Pixel(flagRaised)));

        toy.Player!.Set(0, "wave", false)!.Time = 1;
        toy.Paused = true;
        Loop.Advance(1);
        Assert.Equal((Color.Black, Color.White), (Pixel(flagAtRest), Pixel(flagRaised)));

        toy.Skeleton!.FindSlot("flag")!.Tint = new Color(0, 1, 0);
        Loop.Advance(1);
        Assert.Equal(new Color(0, 1, 0), Pixel(flagRaised));
        // Black takes away the white and the green tint, so the blue left over is Light alone.
        toy.Color = Color.Black;
        toy.Light = new Color(0, 0, 1);
        Loop.Advance(1);
        Assert.Equal(new Color(0, 0, 1), Pixel(flagRaised));
    }

    [Fact]
    public void A_replacement_texture_is_drawn_and_only_the_fill_shader_shows_light()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var toy = Add();
        var model = toy.GameObject.Add<DSpineObject>();
        var original = ((PictureAttachment)toy.Skeleton!.FindSlot("flag")!.Attachment!).Sprite!.Texture;
        using var green = new SKBitmap(original.Width, original.Height);
        green.Erase(SKColors.Lime);
        model.SetReplacementMaterial(original, new Texture(SKImage.FromBitmap(green)));
        toy.Light = new Color(0, 0, 1);

        // The fill shader adds the blue light to the green texture, which gives (0, 1, 1); Plain
        // leaves it out.
        foreach (var (shader, color) in new[] { ("Plain", new Color(0, 1, 0)), (null, new Color(0, 1, 1)) })
        {
            model.ApplyShader(shader);
            Loop.Advance(1);
            Assert.Equal(color, Pixel(new(0.5f, 1.2f)));
        }
    }

    [Fact]
    public void Parts_of_a_split_skeleton_leave_room_between_them()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var toy = Add();
        var between = new GameObject("between").Add<SpriteRenderer>();
        between.Sprite = Sprite.Of(Texture.White) with { TexelsPerUnit = 1 };
        (between.Color, between.Order) = (new Color(1, 0, 0), 1);
        // The body gets order 0 and the flag order 2, so the red sprite with order 1 covers the
        // one and lies behind the other.
        toy.Split(["flag"], firstOrder: 0, step: 2);
        Loop.Advance(1);
        Assert.Equal((new Color(1, 0, 0), Color.White), (Pixel(new(0, 0.1f)), Pixel(new(0.5f, 1.2f))));
    }

    [Fact]
    public void A_follower_is_on_its_bone_in_the_same_frame()
    {
        var toy = Add(x: 1);
        toy.Animation = "wave";
        var follower = new GameObject("balloon").Add<BoneFollower>();
        (follower.Target, follower.BoneName) = (toy, "flag");
        follower.Apply();
        Assert.True(Vector3.Distance(new(1.5f, 1, 0), follower.Transform.Position) < 0.001f);
        Loop.Advance(30);
        // Moved and flipped after the last frame: a single further frame must bring both the pose
        // and the follower up to date.
        toy.Transform.Position = new Vector3(2, 0, 0);
        toy.Skeleton!.FlipX = true;
        Loop.Advance(1);
        var expected = toy.Skeleton.FindBone("flag")!.World.Translation * 0.01f + new Vector2(2, 0);
        Assert.True(Vector3.Distance(new(expected, 0), follower.Transform.Position) < 0.001f);
        Assert.Equal(-1, follower.Transform.LocalScale.X);
    }

    [Fact]
    public void A_dozen_dancers_make_no_garbage()
    {
        new GameObject("camera").Add<Camera>();
        for (int i = 0; i < 12; i++) Add(i * 0.1f).Animation = "wave";
        // These frames keep one-time allocations out of the measurement. Afterwards 120 frames may
        // average up to 2048 bytes for the twelve toys together, counted on this thread only.
        Loop.Advance(80);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Loop.Advance(120);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 120, 0, 2048);
    }
}
