/*
 * Checks the order of a player's events and how tracks share the skeleton. The constructor
 * subscribes handlers that write events to one list; Recorded returns it as text and empties it,
 * so an assertion covers what happened since the last call. Advance moves the time on and raises
 * what lies on the way.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SkeletonTrackTests
{
    private readonly SkeletonPlayer _player = new(new Skeleton(TestToy.Data()));
    private readonly List<string> _recorded = [];

    public SkeletonTrackTests()
    {
        _player.Started += t => _recorded.Add("start " + t.Animation.Name);
        _player.Interrupted += t => _recorded.Add("interrupt " + t.Animation.Name);
        _player.Ended += t => _recorded.Add("end " + t.Animation.Name);
        _player.Completed += t => _recorded.Add("complete " + t.Animation.Name);
        _player.Fired += (t, e) => _recorded.Add(e.Name);
    }

    private string Recorded()
    {
        string all = string.Join(", ", _recorded);
        _recorded.Clear();
        return all;
    }

    [Fact]
    public void Every_event_is_raised_once_and_in_order()
    {
        _player.Set(0, "wave", true);
        Assert.Equal("start wave", Recorded());
        _player.Advance(0);
        Assert.Equal("begin", Recorded());
        _player.Advance(0.5f);
        _player.Advance(0);
        Assert.Equal("high", Recorded());
        // From 0.5 to 2.5, past two ends of a cycle of length 1.
        _player.Advance(2);
        Assert.Equal("complete wave, begin, high, complete wave, begin, high", Recorded());
        _player.Set(0, "hop", false);
        // hop completes at 0.4 and doesn't loop: the second step adds no event, and no end is
        // raised for it.
        _player.Advance(5);
        _player.Advance(5);
        Assert.Equal("interrupt wave, end wave, start hop, complete hop", Recorded());
    }

    [Fact]
    public void A_queued_animation_waits_for_the_cycle_to_end()
    {
        _player.Set(0, "wave", true);
        _player.Advance(1.3f);
        Recorded();
        _player.Add(0, "hop", false);
        _player.Add(0, "rest", true);
        _player.Advance(0.6f);
        Assert.Equal("high", Recorded());
        // The time goes from 1.9 to 2.1: wave completes at 2 and even begins anew before hop takes
        // over with the remaining 0.1. In the next step hop completes at 0.4, and rest starts with
        // the 0.2 left over.
        _player.Advance(0.2f);
        Assert.Equal("complete wave, begin, end wave, start hop", Recorded());
        Assert.Equal(0.1f, _player.Current(0)!.Time, 0.001f);
        _player.Advance(0.5f);
        Assert.Equal("complete hop, end hop, start rest", Recorded());
        Assert.Equal(0.2f, _player.Current(0)!.Time, 0.001f);
    }

    [Fact]
    public void A_handler_may_play_something_else()
    {
        // The recorder subscribed first, so high is listed before the change. The rest of the 3.2
        // is not given to hop, or its completion at 0.4 would be listed.
        _player.Fired += (t, e) => { if (e.Name == "high") _player.Set(0, "hop", false); };
        _player.Set(0, "wave", true);
        _player.Advance(3.2f);
        Assert.Equal("start wave, begin, high, interrupt wave, end wave, start hop", Recorded());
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
        // Poses again without moving the time: the root falls back to 0 and wave keeps the arm at
        // 45.
        _player.Apply();
        Assert.Equal((0f, 45f), (root.Y, arm.Rotation));
        Assert.Null(_player.Set(0, "fly", true));
        Assert.Equal("wave", _player.Current(0)!.Animation.Name);
    }
}
