using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SkeletonTrackTests
{
    private readonly SkeletonPlayer player = new(new Skeleton(TestToy.Data()));
    private readonly List<string> told = [];

    public SkeletonTrackTests()
    {
        player.Started += t => told.Add("start " + t.Animation.Name);
        player.Interrupted += t => told.Add("interrupt " + t.Animation.Name);
        player.Ended += t => told.Add("end " + t.Animation.Name);
        player.Completed += t => told.Add("complete " + t.Animation.Name);
        player.Fired += (t, e) => told.Add(e.Name);
    }

    private string Told()
    {
        string all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void Every_event_is_told_once_and_in_order()
    {
        player.Set(0, "wave", true);
        Assert.Equal("start wave", Told());
        player.Advance(0);
        Assert.Equal("begin", Told());
        player.Advance(0.5f);
        player.Advance(0);
        Assert.Equal("high", Told());
        player.Advance(2);
        Assert.Equal("complete wave, begin, high, complete wave, begin, high", Told());
        player.Set(0, "hop", false);
        player.Advance(5);
        player.Advance(5);
        Assert.Equal("interrupt wave, end wave, start hop, complete hop", Told());
    }

    [Fact]
    public void A_queued_animation_waits_for_the_cycle_to_end()
    {
        player.Set(0, "wave", true);
        player.Advance(1.3f);
        Told();
        player.Add(0, "hop", false);
        player.Add(0, "rest", true);
        player.Advance(0.6f);
        Assert.Equal("high", Told());
        player.Advance(0.2f);
        Assert.Equal("complete wave, begin, end wave, start hop", Told());
        Assert.Equal(0.1f, player.Current(0)!.Time, 0.001f);
        player.Advance(0.5f);
        Assert.Equal("complete hop, end hop, start rest", Told());
        Assert.Equal(0.2f, player.Current(0)!.Time, 0.001f);
    }

    [Fact]
    public void A_handler_may_play_something_else()
    {
        player.Fired += (t, e) => { if (e.Name == "high") player.Set(0, "hop", false); };
        player.Set(0, "wave", true);
        player.Advance(3.2f);
        Assert.Equal("start wave, begin, high, interrupt wave, end wave, start hop", Told());
        Assert.True(player.Stale);
    }

    [Fact]
    public void A_higher_track_wins_until_it_is_cleared()
    {
        player.Set(0, "wave", true);
        player.Set(1, "hop", false);
        player.Advance(0.5f);
        var (root, arm) = (player.Skeleton.FindBone("root")!, player.Skeleton.FindBone("arm")!);
        Assert.Equal((10f, 45f), (root.Y, arm.Rotation));
        player.Clear(1);
        player.Apply();
        Assert.Equal((0f, 45f), (root.Y, arm.Rotation));
        Assert.Null(player.Set(0, "fly", true));
        Assert.Equal("wave", player.Current(0)!.Animation.Name);
    }
}
