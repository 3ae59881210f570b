using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests.Skeletons;

public class SkeletonTests
{
    static SkeletonPlayer NewPlayer() => new(new Skeleton(TestToy.Data()));

    static void Near(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    [Fact]
    public void TheDrawingStandsWhereItWasDrawn()
    {
        var skeleton = new Skeleton(TestToy.Data());
        Near(new(50, 100), skeleton.FindBone("flag")!.World.Translation);
        Assert.True(skeleton.TryGetBounds(out var min, out var max));
        Near(new(-20, 0), min);
        Near(new(60, 140), max);
        skeleton.FlipX = true;
        skeleton.Pose();
        skeleton.TryGetBounds(out min, out max);
        Near(new(-60, 0), min);
    }

    [Fact]
    public void WhatAHandHoldsStaysUpright()
    {
        var player = NewPlayer();
        player.Set(0, "wave", false);
        player.Advance(1);
        var flag = player.Skeleton.FindBone("flag")!;
        Near(new(0, 50), flag.World.Translation);
        Near(new(0, 51), Vector2.Transform(Vector2.UnitY, flag.World));
    }

    [Fact]
    public void AStoredSkeletonMovesLikeTheOriginal()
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
        for (int i = 0; i < a.Skeleton.Slots.Length; i++) Assert.Equal(a.Skeleton.Slots[i].Attachment?.Name, b.Skeleton.Slots[i].Attachment?.Name);

        // Whatever is missing or wrong, the reader refuses in one way.
        for (int length = 0; length < bytes.Length; length += 7)
            Assert.Throws<InvalidDataException>(() => SkeletonFile.Read(bytes.AsMemory(0, length)));
        for (int at = 0; at < bytes.Length; at += 3)
        {
            var damaged = bytes.ToArray();
            damaged[at] ^= 0xFF;
            try { new SkeletonPlayer(new(SkeletonFile.Read(damaged))).Set(0, "wave", true); } catch (InvalidDataException) { }
        }
    }

    [Fact]
    public void AMistakeInTheSourcesIsNamed()
    {
        var e = Assert.Throws<FormatException>(() => TestToy.Data(new RigPart("hat", "toy/hat", 0, 0, 1, 1)));
        Assert.Contains("hat", e.Message);
    }

    [Fact]
    public void AnimationsLetGoOfWhatTheyMovedButNotOfWhatWasSetByHand()
    {
        var player = NewPlayer();
        var (arm, body, face) = (player.Skeleton.FindBone("arm")!, player.Skeleton.FindSlot("body")!, player.Skeleton.FindSlot("face")!);
        player.Skeleton.FindBone("root")!.ScaleX = 2;
        player.Set(0, "wave", true);
        player.Advance(0.5f);
        Assert.Equal((-45f, "face_happy", 1f, 0f), (arm.Rotation, face.Attachment!.Name, body.Color.X, body.Color.Y));
        player.Set(0, "rest", true)!.BlendTime = 0;
        player.Advance(0);
        Assert.Equal((0f, "face_idle", 1f), (arm.Rotation, face.Attachment!.Name, body.Color.Y));
        Assert.Equal(2, player.Skeleton.FindBone("root")!.ScaleX);

        face.IgnoresAttachmentKeys = body.IgnoresColorKeys = true;
        (face.Attachment, body.Color) = (null, Vector4.Zero);
        player.Set(0, "wave", true);
        player.Advance(0.6f);
        Assert.Equal((null, Vector4.Zero), (face.Attachment, body.Color));
    }

    [Fact]
    public void ANewAnimationComesInOverTheOldPose()
    {
        var player = NewPlayer();
        var arm = player.Skeleton.FindBone("arm")!;
        player.Set(0, "wave", false);
        player.Advance(1);
        Assert.Equal(-90, arm.Rotation);
        player.Set(0, "rest", true)!.BlendTime = 0.2f;
        player.Advance(0);
        Assert.Equal(-90, arm.Rotation);
        player.Advance(0.1f);
        Assert.Equal(-45, arm.Rotation, 0.01f);
        player.Advance(0.1f);
        Assert.Equal(0, arm.Rotation);
    }
}
