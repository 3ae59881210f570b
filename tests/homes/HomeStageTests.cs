/*
 * Checks how a home is put together from its plan, how a change of step alters it, and how its
 * pictures are taken. Most tests build a real home and compare its things, nodes and tints before
 * and after a call. For broken plans BuildChanged edits a parsed copy of a real one and builds
 * from that. Several tests end by counting what remains in the scene, because a home that failed
 * or was only photographed must leave no objects.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class HomeStageTests : HomeTest
{
    /// <summary>
    /// Names are sorted, so a comparison does not depend on the order in which the plan lists the
    /// things.
    /// </summary>
    private static string[] Shown(DDioramaStage home) =>
        [.. home.EnvObjects.OfType<DDioramaSpineEnvObject>().Where(thing => thing.IsActive).Select(thing => thing.Data.ResourceID).Order()];

    private static DDioramaStage? BuildChanged(Action<JsonNode> change)
    {
        // The text is parsed anew on each call, so one change never reaches the next home.
        var plan = JsonNode.Parse(ResourceSystem.GetDioramaStageInfo("Dio_Nubo")!.Text)!;
        change(plan);
        return DDioramaStage.Create("Changed", JSON.FromJson<DioramaStageData>(plan.ToJsonString()), true, 5);
    }

    [Fact]
    public void A_lower_step_takes_things_away_frees_their_ground_and_brings_the_toy_back()
    {
        var home = Build(Nubo);
        // Node (7, 1) is blocked in the finished home and must become walkable once the thing on
        // it is gone.
        var (toy, underFountain) = (home.CharacterCtrl!, Node(home, 7, 1));
        Assert.False(underFountain.IsWalkable);
        Touch(home, Thing(home, "can-house").Model);   // any thing calls the toy to its plaything
        Until(() => Playing(Thing(home, "gutter").Model) == "inter_0");

        home.SetStep(1, true, true);
        Assert.Equal(["can-house"], Shown(home));
        Assert.True(underFountain.IsWalkable && toy.IsGround);
        // A toy that was playing is put back on its start node and into its idle animation by the
        // step change itself, before any frame runs.
        Assert.Equal((home.Grid.GetWorldPosition(home.StartNode), "idle_0"), (PlaceOf(toy), Playing(toy.Model)));
    }

    [Fact]
    public void What_a_step_adds_fades_in_and_a_fade_that_is_stopped_counts_as_done()
    {
        var home = Build(Sarvi, step: 1);
        var shed = Thing(home, "toolbox-shed").Model.Skeleton!;
        Loop.Advance(1);
        Assert.Null(shed.FindSlot("smoke")!.Attachment);

        home.SetStep(2, true, true);
        home.DoAppearNewEnvObject(1, () => Recorded.Add("done"));
        // With a first argument of 1 the fade is half done after 30 frames, so it takes about 60.
        // The shed was there before: only its new smoke fades, while its body stays opaque.
        Loop.Advance(30);
        Assert.Equal(0.5f, Thing(home, "crane-hook").Model.GetSlots()[0].Tint.A, 0.05f);
        Assert.Equal(0.5f, shed.FindSlot("smoke")!.Tint.A, 0.05f);
        Assert.Equal(1, shed.FindSlot("body")!.Tint.A);

        // The change of step stops the fade about halfway, yet its callback must still come, or a
        // caller waiting for it would hang. With 0 the callback comes within the call.
        home.SetStep(1, true, true);
        Loop.Advance(1);
        home.DoAppearNewEnvObject(0, () => Recorded.Add("at once"));
        Assert.Equal(["done", "at once"], Recorded);
    }

    [Fact]
    public void A_touch_stays_in_its_own_home_and_wakes_the_effect_that_waits_for_it()
    {
        // Both homes lie in the same rectangle, so the point touched is inside both; only the one
        // that was asked may react.
        var (home, other) = (Build(Nubo), Build(Nubo));
        var house = Thing(home, "can-house");
        var hearts = home.EnvObjects.Single(thing => thing.Parent == house);
        Assert.False(hearts.IsActive);

        Assert.True(Touch(home, house.Model));
        Assert.Equal(DioramaTouchType.OBJ, home.CharacterCtrl!.LatestTouch);
        Assert.Equal(DioramaTouchType.NONE, other.CharacterCtrl!.LatestTouch);
        Loop.Advance(20);
        Assert.True(hearts.IsActive);
        // The tree has used up the touch by now, so the same touch is not answered twice.
        Assert.Equal(DioramaTouchType.NONE, home.CharacterCtrl.LatestTouch);

        // Ten units is more than the home's width of six, so the other toy now lies outside it.
        home.Transform.LocalPosition += new Vector3(10, 0, 0);
        Assert.False(Touch(home, other.CharacterCtrl.Model));
    }

    [Fact]
    public void A_wrong_plan_costs_one_thing_or_the_home_and_leaves_nothing_behind()
    {
        LogWatch.Expect("Changed lacks object", "can't be built");
        int things = BuildChanged(_ => { })!.EnvObjects.Count;
        Assert.Equal(things - 2, BuildChanged(plan => plan["cellObjDatas"]![0]!["objId"] = 9999)!.EnvObjects.Count);   // and its child
        Assert.Equal(things - 1, BuildChanged(plan => plan["landBoneAttachedObjDatas"]![0]!["attachedBoneName"] = "x")!.EnvObjects.Count);
        // Column 9 is outside the grid; the thing is kept and put on 0_0.
        Assert.Equal("0_0", $"{BuildChanged(plan => plan["cellObjDatas"]![1]!["nodeIndex"]!["X"] = 9)!.EnvObjects[3].TargetNode}");
        Assert.Single(BuildChanged(plan => plan["cellObjDatas"] = new JsonArray([null]))!.EnvObjects);

        // Counted with the inactive ones, so a half-built home that was merely hidden would be
        // noticed too.
        int components = Find.All<Component>(inactive: true).Count;
        Assert.Null(BuildChanged(plan => plan["landData"]!["gridSize"]!["X"] = int.MaxValue));
        Assert.Null(BuildChanged(plan => plan["landData"] = null));
        Assert.Null(DDioramaStage.CreateLand("Bare", new GameObject("no skeleton")));
        Assert.Null(DDioramaStage.CreateDioramaOnly(99, 1, Homes));
        Assert.Equal(components, Find.All<Component>(inactive: true).Count);
    }

    [Fact]
    public void A_thumbnail_is_taken_once_and_holds_the_whole_home()
    {
        LogWatch.Expect("Home 99");
        var thumbnails = DApplicationVorna.At<DDioramaThumbnailManager>();
        foreach (int id in Homes.GetDioramaIds())
        {
            var picture = thumbnails.GetThumbnail(id, 5, true, id)!;
            // The second request must return the same object, which shows that the picture was
            // kept and not drawn again.
            Assert.Same(picture, thumbnails.GetThumbnail(id, 5, true, id));
            using var pixels = SkiaSharp.SKBitmap.FromImage(picture.Image);
            int last = pixels.Width - 1;
            // A point in the middle, three quarters of the way down, must be opaque, so the home
            // is really drawn. The four edges must be less than half opaque, so nothing is cut
            // off.
            Assert.Equal(255, pixels.GetPixel(last / 2, last * 3 / 4).Alpha);
            for (int i = 0; i <= last; i++)
                Assert.True(new[] { (i, 0), (i, last), (0, i), (last, i) }.All(at => pixels.GetPixel(at.Item1, at.Item2).Alpha < 128));
        }
        Assert.Null(thumbnails.GetThumbnail(99, 1, true, -1));
        Assert.Empty(Find.All<DDioramaStage>(inactive: true));
    }

    [Fact]
    public void The_generator_writes_every_step_of_every_home()
    {
        var generator = Resources.Load<GameObject>("Prefabs/Etc/DioramaSnapShots")!.Instantiate().Get<DDioramaSnapShotGenerator>()!;
        generator.DoSnapshotAll();
        Until(() => !generator.doing);
        // Twelve homes with five steps each make 60 pictures.
        Assert.Equal(60, Directory.GetFiles(Path.Combine(Data, "ThumbNail"), "*_0?.png").Length);
    }
}
