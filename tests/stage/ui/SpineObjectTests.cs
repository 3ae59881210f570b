/*
 * Checks the wrapper around a skeleton animation: choice of skin by direction, colour tweens,
 * animation events and attachment to a bone. Each test builds its object with Make and needs no
 * stage, only the loop of EngineTest. Callbacks and events are noted in Recorded, whose order and
 * count show what ran and what was dropped.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SpineObjectTests : EngineTest
{
    /// <summary>
    /// Takes bones, slots and animations from the shared test toy and keeps its first skin in
    /// front. Each given name adds an empty skin, enough to test which one is chosen. With no
    /// names, only that first skin remains.
    /// </summary>
    private static DSpineObject Make(params string[] skins)
    {
        var toy = TestToy.Data();
        var data = new SkeletonData
        {
            Name = "toy",
            Bones = toy.Bones,
            Slots = toy.Slots,
            Animations = toy.Animations,
            Skins = [toy.Skins[0], .. skins.Select(name => new Skin(name))],
        };
        return DSpineUtil.CreateSpineObjectBySkeletonAsset(null, data, "toy");
    }

    [Fact]
    public void It_faces_left_and_turns_with_its_skin()
    {
        var toy = Make("toyL", "toyR");
        Assert.Equal(("toyL", false), (toy.Skeleton!.Skin!.Name, toy.Skeleton.FlipX));
        toy.SetFlipX(true, applyOnlySkin: false);
        Assert.Equal(("toyR", true), (toy.Skeleton.Skin.Name, toy.Skeleton.FlipX));
        // With applyOnlySkin the skin goes back to the left one while FlipX keeps the true of the
        // call before.
        toy.SetFlipX(false, applyOnlySkin: true);
        Assert.Equal(("toyL", true), (toy.Skeleton.Skin.Name, toy.Skeleton.FlipX));
        // A lone skin without a left or right form is not chosen, so Skin stays null.
        Assert.Null(Make("toy").Skeleton!.Skin);
    }

    [Fact]
    public void A_colour_change_ends_on_its_colour_and_gives_way_to_a_later_one()
    {
        var toy = Make();
        toy.SetColorTween(1, Color.White, Color.Black, () => Recorded.Add("first"));
        Assert.Equal(1, toy.GetColor().R);   // no time passes before the first frame
        float[] seen = new float[4];
        for (int i = 0; i < 4; i++)
        {
            // One frame of a quarter second takes a quarter off the way from white to black: 0.75,
            // 0.5, 0.25, 0.
            Loop.Advance(1, 0.25f);
            seen[i] = toy.GetColor().R;
        }
        Assert.Equal([0.75f, 0.5f, 0.25f, 0], seen);
        Loop.Advance(1, 0.25f);
        Assert.Equal(["first"], Recorded);

        toy.SetColorTween(1, Color.White, Color.Black, () => Recorded.Add("second"));
        // A tween of no length replaces the one just begun. The eight frames cover two seconds,
        // twice the length of the replaced tween, and its callback must still not come.
        toy.SetColorTween(0, Color.White, Color.Black, () => Recorded.Add("at once"));
        Loop.Advance(8, 0.25f);
        Assert.Equal(["first", "at once"], Recorded);

        toy.GameObject.SetActive(false);
        toy.SetColorTween(0, Color.White, Color.Black, () => Recorded.Add("asleep"));
        // On an inactive object the call returns without its callback having run, so the count
        // stays at two.
        Assert.Equal(2, Recorded.Count);
    }

    [Fact]
    public void It_plays_raises_events_and_follows_bones()
    {
        var toy = Make();
        using var events = toy.AnimationTrigger!.OnEvent.Subscribe(recorded => Recorded.Add(recorded.Event.Name));
        Assert.False(toy.HasAnimation(""));
        Assert.False(toy.HasAnimation("swim"));
        Assert.True(toy.HasAnimation("wave"));
        toy.SetAnimation("wave", false);
        // The clip does not loop, so 60 frames give each event once, in the order of the clip.
        Loop.Advance(60);
        Assert.Equal(["begin", "high"], Recorded);

        var hat = Make();
        // A scale other than one shows that attaching leaves the object's own size alone.
        // Detaching switches the follower off but keeps it, so the reference can still be read.
        hat.Transform.LocalScale = new Vector3(2);
        var follower = hat.AttachToBone(toy.SkeletonRenderer!, toy.FindBone("arm")!);
        Assert.Equal((new Vector3(2), true), (hat.Transform.LocalScale, follower.Enabled));
        hat.DetachFromBone();
        Assert.False(follower.Enabled);
    }
}
