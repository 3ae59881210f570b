/*
 * Runs whole homes frame by frame and checks what the toys' behaviour trees make of touches,
 * pauses and changes of step. A test builds a home, sends a touch or sets one directly, and then
 * advances the loop until an animation or a place shows the outcome. Animation names serve as the
 * visible state: move_0 is waited for as walking, climb_0 and ride_0 as the stages of a slide.
 * Places are compared in the toy's local coordinates, except where the picture's edge matters.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>The toys, driven by their behaviour trees.</summary>
public sealed class HomeLifeTests : HomeTest
{
    public static TheoryData<int> Toys => [.. Enumerable.Range(1, 12)];

    [Theory]
    [MemberData(nameof(Toys))]
    public void In_ten_minutes_of_random_touches_a_toy_keeps_moving_on_free_ground_and_plays(int toyId)
    {
        // At 60 frames a second a step lasts 7200 frames, two minutes, so five steps make the ten
        // minutes. A toy may stay on one spot for less than 900 frames, 15 seconds.
        const int FramesOfAStep = 2 * 60 * 60, LongestRest = 15 * 60;
        var home = Build(toyId, step: 1);
        var toy = home.CharacterCtrl!;
        int riding = 0;
        for (int step = 1; step <= 5; step++)
        {
            home.SetStep(step, true, true);
            int resting = 0;
            for (int frame = 0; frame < FramesOfAStep; frame++)
            {
                var before = PlaceOf(toy);
                // One frame in 120 brings a touch on average, about one in two seconds, somewhere
                // in the square that Build fits the home into.
                bool isTouched = Chance.Next(120) == 0;
                if (isTouched) home.SendTouchEventToCharacter(new(Chance.Next(2000f, 2006), Chance.Next(2000f, 2006), 0));
                Loop.Step();
                resting = PlaceOf(toy) == before ? resting + 1 : 0;
                Assert.True(resting < LongestRest, "it has frozen");
                float furthest = isTouched ? home.Grid.AffectedCellSize.X / 2 + 0.01f : 0.15f;   // a touch stands it on its node
                Assert.True(Vector2.Distance(before, PlaceOf(toy)) < furthest, "it has leapt");
                // Position is the place in the world, unlike the local one from PlaceOf, so it can
                // be held against the rectangle of the home.
                Assert.True(new Rect(2000, 2000, 6, 6).Contains(toy.CharacterTransform.Position.AsVector2()), "it has left the picture");
                if (toy.IsGround) Assert.True(toy.CurrentNode!.IsWalkable, "it stands in something");
                else if (toy.Model.Get<BoneFollower>() is { Enabled: true } seat && seat.Target == toy.AttachableObj!.SkeletonRenderer)
                    riding++;
            }
            // Step 1 has no plaything, so a ride counted there would be wrong. The count runs on
            // over the later steps and must have grown by the end.
            if (step < 2) Assert.Equal(0, riding);
        }
        Assert.NotEqual(0, riding);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]   // a thing, while there is no plaything yet
    public void A_touch_stands_a_walking_toy_on_its_node_where_it_answers_and_then_walks_on(bool isOnToy)
    {
        var home = Build(Nubo, step: 1);
        var (ctrl, toy) = (home.CharacterCtrl!, home.CharacterCtrl!.Model);
        Until(() => Playing(toy) == "move_0");
        Touch(home, isOnToy ? toy : Thing(home, "can-house").Model);
        Loop.Advance(1);
        Assert.Contains(Playing(toy), (string[])["react_0", "emo_0"]);
        Assert.Equal(home.Grid.GetWorldPosition(ctrl.CurrentNode!), PlaceOf(ctrl));
        Until(() => Playing(toy) == "move_0", seconds: 3);
    }

    [Theory]
    [InlineData(Nubo)]
    [InlineData(Tizo)]
    [InlineData(Iksi)]
    public void A_toy_climbs_its_slide_from_the_ground_and_ends_on_a_free_node(int toyId)
    {
        var home = Build(toyId);
        var toy = home.CharacterCtrl!;
        // Setting the touch directly spares the hit test, so the tree starts the play wherever the
        // toy happens to be.
        toy.SetLatestTouch(DioramaTouchType.OBJ);
        Until(() => Playing(toy.Model) == "climb_0");
        // The height is taken as the climb begins; by the start of the ride the toy must have
        // risen by more than 0.8 of the land's scale.
        float foot = PlaceOf(toy).Y;
        Until(() => Playing(toy.Model) == "ride_0");
        Assert.True(PlaceOf(toy).Y - foot > 0.8f * home.AppliedLandScale);
        Until(() => toy.IsGround);
        Assert.True(toy.CurrentNode!.IsWalkable);
    }

    [Fact]
    public void The_shed_is_open_whenever_the_train_is_near()
    {
        var home = Build(Mauno);
        var (train, door) = (Thing(home, "magnet-train").Model, Thing(home, "engine-shed").Model.FindBone("door-left")!);
        home.CharacterCtrl!.SetLatestTouch(DioramaTouchType.OBJ);
        Until(() => Playing(train) == "inter_0");
        // A round takes 144 frames: the door is folded to under a fifth of its width at the half
        // and almost full again at the end. Three rounds would show a drift between train and
        // shed.
        for (int round = 0; round < 3; round++)
        {
            Loop.Advance(72);
            Assert.True(door.ScaleX < 0.2f);
            Loop.Advance(72);
            Assert.True(door.ScaleX > 0.9f);
        }
    }

    [Fact]
    public void A_pause_holds_a_walk_and_a_flight_and_sleep_ends_the_flight_on_the_ground()
    {
        var home = Build(Lento);
        var (toy, balloon) = (home.CharacterCtrl!, Thing(home, "balloon").Model);
        Touch(home, balloon);
        Loop.Advance(20);
        PauseAndGoOn();
        Until(() => Playing(balloon) == "inter_0");
        Loop.Advance(120);
        PauseAndGoOn();

        // Switching the home off in mid-flight and on again must leave no half-finished ride: the
        // toy is on a free node and the balloon idles.
        home.GameObject.SetActive(false);
        home.GameObject.SetActive(true);
        Assert.True(toy.IsGround);
        Assert.True(toy.CurrentNode!.IsWalkable);
        Assert.Equal("idle_0", Playing(balloon));
        Until(() => Playing(toy.Model) == "move_0");

        void PauseAndGoOn()
        {
            var place = PlaceOf(toy);
            home.PauseUpdate = true;
            Loop.Advance(60);
            Assert.True(Vector2.Distance(place, PlaceOf(toy)) < 0.001f);
            home.PauseUpdate = false;
            Loop.Advance(10);
            // The upper limit shows that the 60 paused frames are not made up for: the toy goes on
            // from where it was held.
            Assert.InRange(Vector2.Distance(place, PlaceOf(toy)), 0.01f, 0.4f);
        }
    }
}
