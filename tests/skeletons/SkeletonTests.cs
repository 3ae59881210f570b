/*
 * Checks how a skeleton is posed, stored, read back and animated, without drawing anything. Most
 * tests set an animation on track 0 of a SkeletonPlayer and call Advance, which applies the pose,
 * before they read bones and slots. Expected positions are in the units of TestToy's drawing, with
 * the root at the origin and y pointing up.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SkeletonTests
{
    private static SkeletonPlayer NewPlayer() => new(new Skeleton(TestToy.Data()));

    private static void Near(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    [Fact]
    public void The_drawing_stands_where_it_was_drawn()
    {
        var skeleton = new Skeleton(TestToy.Data());
        Near(new(50, 100), skeleton.FindBone("flag")!.World.Translation);
        // From the body's left edge, 80 - 100 = -20, to the flag's right edge, 160 - 100 = 60; the
        // flag's top is at 200 - 60 = 140. Flipped, it runs from -60 to 20.
        Assert.Equal(new Rect(-20, 0, 80, 140), skeleton.Bounds(Matrix3x2.Identity));
        skeleton.FlipX = true;
        skeleton.Pose();
        Assert.Equal(new Rect(-60, 0, 80, 140), skeleton.Bounds(Matrix3x2.Identity));
    }

    [Fact]
    public void What_a_hand_holds_stays_upright()
    {
        var player = NewPlayer();
        player.Set(0, "wave", false);
        player.Advance(1);
        var flag = player.Skeleton.FindBone("flag")!;
        Near(new(0, 150), flag.World.Translation);
        // The flag bone is level: one unit up still points up, where the arm's turn of 90 degrees
        // would have made it (-1, 150).
        Near(new(0, 151), Vector2.Transform(Vector2.UnitY, flag.World));
    }

    [Fact]
    public void A_stored_skeleton_moves_like_the_original()
    {
        var data = TestToy.Data();
        var bytes = SkeletonFile.Write(data);
        var (a, b) = (new SkeletonPlayer(new(data)), new SkeletonPlayer(new(SkeletonFile.Read(bytes))));
        foreach (var player in new[] { a, b })
        {
            player.Set(0, "wave_R", true);
            player.Advance(0.7f);
        }
        for (int i = 0; i < a.Skeleton.Bones.Length; i++) Assert.Equal(a.Skeleton.Bones[i].World, b.Skeleton.Bones[i].World);
        for (int i = 0; i < a.Skeleton.Slots.Length; i++)
            Assert.Equal(a.Skeleton.Slots[i].Attachment?.Name, b.Skeleton.Slots[i].Attachment?.Name);

        // Any damage makes the reader fail with the same kind of exception.
        LogWatch.Expect("animation 'wave'");   // the damage may hit its name
        for (int length = 0; length < bytes.Length; length += 7)
            Assert.Throws<InvalidDataException>(() => SkeletonFile.Read(bytes.AsMemory(0, length)));
        // A flipped byte may still give a readable skeleton, so success is allowed here, unlike
        // with a cut one. Any exception but InvalidDataException escapes the catch and fails the
        // test.
        for (int at = 0; at < bytes.Length; at += 3)
        {
            var damaged = bytes.ToArray();
            damaged[at] ^= 0xFF;
            try { new SkeletonPlayer(new(SkeletonFile.Read(damaged))).Set(0, "wave", true); } catch (InvalidDataException) { }
        }
    }

    [Fact]
    public void A_mistake_in_the_sources_is_named()
    {
        var e = Assert.Throws<FormatException>(() => TestToy.Data(new RigPart("hat", "toy/hat", 0, 0, 1, 1)));
        Assert.Contains("hat", e.Message);
    }

    [Fact]
    public void Animations_let_go_of_what_they_moved_but_not_of_what_was_set_by_hand()
    {
        var player = NewPlayer();
        var (arm, body, face) = (player.Skeleton.FindBone("arm")!, player.Skeleton.FindSlot("body")!, player.Skeleton.FindSlot("face")!);
        player.Skeleton.FindBone("root")!.ScaleX = 2;
        player.Set(0, "wave", true);
        player.Advance(0.5f);
        // Halfway through a linear turn of 90 degrees; the face key sits at exactly 0.5 and
        // already counts.
        Assert.Equal(45f, arm.Rotation);
        Assert.Equal("face_happy", face.Attachment!.Name);
        Assert.Equal(1f, body.Color.R);
        Assert.Equal(0f, body.Color.G);
        // Without a blend, rest takes over at once although no time passes. It has no keys, so
        // what wave changed goes back to the drawing, while the root's scale, which wave doesn't
        // touch, stays.
        player.Set(0, "rest", true)!.BlendTime = 0;
        player.Advance(0);
        Assert.Equal(0f, arm.Rotation);
        Assert.Equal("face_idle", face.Attachment!.Name);
        Assert.Equal(1f, body.Color.G);
        Assert.Equal(2, player.Skeleton.FindBone("root")!.ScaleX);

        // 0.6 is past the face key at 0.5, so only these switches keep both values.
        face.IgnoresAttachmentKeys = body.IgnoresColorKeys = true;
        (face.Attachment, body.Color) = (null, Color.Clear);
        player.Set(0, "wave", true);
        player.Advance(0.6f);
        Assert.Equal((null, Color.Clear), (face.Attachment, body.Color));
    }

    [Fact]
    public void A_new_animation_comes_in_over_the_old_pose()
    {
        var player = NewPlayer();
        var arm = player.Skeleton.FindBone("arm")!;
        player.Set(0, "wave", false);
        player.Advance(1);
        Assert.Equal(90, arm.Rotation);
        // The blend lasts 0.2: the arm stays at 90 at first, is halfway at 45 after 0.1 and ends
        // at 0.
        player.Set(0, "rest", true)!.BlendTime = 0.2f;
        player.Advance(0);
        Assert.Equal(90, arm.Rotation);
        player.Advance(0.1f);
        Assert.Equal(45, arm.Rotation, 0.01f);
        player.Advance(0.1f);
        Assert.Equal(0, arm.Rotation);
    }
}
