using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SkeletonTrackTests
{
    private readonly SkeletonPlayer _player = new(new Skeleton(TestToy.Data()));
    private readonly List<string> _told = [];

    public SkeletonTrackTests()
    {
        _player.Started += t => _told.Add("start " + t.Animation.Name);
        _player.Interrupted += t => _told.Add("interrupt " + t.Animation.Name);
        _player.Ended += t => _told.Add("end " + t.Animation.Name);
        _player.Completed += t => _told.Add("complete " + t.Animation.Name);
        _player.Fired += (t, e) => _told.Add(e.Name);
    }

    private string Told()
    {
        string all = string.Join(", ", _told);
        _told.Clear();
        return all;
    }

    [Fact]
    public void Every_event_is_told_once_and_in_order()
    {
        _player.Set(0, "wave", true);
        Assert.Equal("start wave", Told());
        _player.Advance(0);
        Assert.Equal("begin", Told());
        _player.Advance(0.5f);
        _player.Advance(0);
        Assert.Equal("high", Told());
        _player.Advance(2);
        Assert.Equal("complete wave, begin, high, complete wave, begin, high", Told());
        _player.Set(0, "hop", false);
        _player.Advance(5);
        _player.Advance(5);
        Assert.Equal("interrupt wave, end wave, start hop, complete hop", Told());
    }

    [Fact]
    public void A_queued_animation_waits_for_the_cycle_to_end()
    {
        _player.Set(0, "wave", true);
        _player.Advance(1.3f);
        Told();
        _player.Add(0, "hop", false);
        _player.Add(0, "rest", true);
        _player.Advance(0.6f);
        Assert.Equal("high", Told());
        _player.Advance(0.2f);
        Assert.Equal("complete wave, begin, end wave, start hop", Told());
        Assert.Equal(0.1f, _player.Current(0)!.Time, 0.001f);
        _player.Advance(0.5f);
        Assert.Equal("complete hop, end hop, start rest", Told());
        Assert.Equal(0.2f, _player.Current(0)!.Time, 0.001f);
    }

    [Fact]
    public void A_handler_may_play_something_else()
    {
        _player.Fired += (t, e) => { if (e.Name == "high") _player.Set(0, "hop", false); };
        _player.Set(0, "wave", true);
        _player.Advance(3.2f);
        Assert.Equal("start wave, begin, high, interrupt wave, end wave, start hop", Told());
        Assert.True(_player.Stale);
    }

    [Fact]
    public void A_higher_track_wins_until_it_is_cleared()
    {
        LogWatch.Expect("animation 'fly'");
        _player.Set(0, "wave", true);
        _player.Set(1, "hop", false);
        _player.Advance(0.5f);
        var (root, arm) = (_player.Skeleton.FindBone("root")!, _player.Skeleton.FindBone("arm")!);
        Assert.Equal((10f, 45f), (root.Y, arm.Rotation));
        _player.Clear(1);
        _player.Apply();
        Assert.Equal((0f, 45f), (root.Y, arm.Rotation));
        Assert.Null(_player.Set(0, "fly", true));
        Assert.Equal("wave", _player.Current(0)!.Animation.Name);
    }
}
