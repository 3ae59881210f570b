/*
 * Checks that packing a texture doesn't change the picture on the screen, and which calls unpack
 * it again. Shown draws a frame and returns its pixels for comparison.
 */
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class PackedPictureTests : EngineTest
{
    private const string Sky = "places/grounds/title-1-sky";

    [Fact]
    public void A_packed_picture_is_drawn_as_before_and_is_unpacked_by_loading_it()
    {
        new GameObject("Main Camera").Add<Camera>();
        var sprite = Resources.Load<Sprite>(Sky)!;
        new GameObject("Sky").Add<SpriteRenderer>().Sprite = sprite;
        var before = Shown();
        // A blank screen would also look the same before and after.
        Assert.True(before.Distinct().Count() > 3);

        sprite.Texture.Pack();
        Assert.True(sprite.Texture.IsPacked);
        Assert.Equal(before, Shown());

        // Packed once more after drawing, so that only the load below can be what unpacks it.
        sprite.Texture.Pack();
        Assert.Same(sprite, Resources.Load<Sprite>(Sky));
        Assert.False(sprite.Texture.IsPacked);
    }

    [Fact]
    public void A_scene_change_packs_only_the_pictures_that_were_not_asked_for_again()
    {
        string[] names = [Sky, "places/grounds/title-2-clouds", "places/grounds/title-3-hills"];
        var sprites = Array.ConvertAll(names, name => Resources.Load<Sprite>(name)!);

        // Everything is marked first, then two pictures are asked for in different ways, by
        // Prepare and by Unpack. Only the third still has its mark when PackUnused runs.
        Texture.MarkAllUnused();
        Assert.True(Resources.Prepare(names[0]).IsCompleted);
        Bundle.Unpack(sprites[1]);
        Texture.PackUnused();
        Assert.Equal([false, false, true], sprites.Select(sprite => sprite.Texture.IsPacked));
    }

    private static SKColor[] Shown()
    {
        Loop.Advance(1);
        using var picture = Screen.Capture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.Pixels;
    }
}
