using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class FrameTests : EngineTest
{
    [Fact]
    public void Posted_work_runs_in_order_and_never_in_the_posting_call_or_frame()
    {
        MainThread.Post(() => { Told.Add("1"); MainThread.Post(() => Told.Add("3")); });
        MainThread.Post(() => throw new InvalidOperationException("meant to fail"));
        MainThread.Post(() => Told.Add("2"));
        Assert.Empty(Told);
        Loop.Advance(1);
        Assert.Equal(["1", "2"], Told);
        Loop.Advance(1);
        Assert.Equal("3", Told[^1]);
    }

    [Fact]
    public void A_late_frame_is_a_longer_one_up_to_a_third_of_a_second()
    {
        int steps = 0;
        using var _ = Observable.EveryUpdate(Streams.FixedStep).Subscribe(_ => { steps++; Assert.Equal(Clock.FixedDelta, Clock.Delta); });
        Loop.Advance(1, 5);
        Assert.Equal(Clock.LongestFrame, Clock.Delta);
        Assert.Equal(16, steps);
    }

    [Fact]
    public void Timers_count_game_time_and_one_failing_subscriber_stops_nobody()
    {
        var subject = new Subject<int>();
        subject.Subscribe(_ => throw new InvalidOperationException("meant to fail"));
        subject.Subscribe(n => Told.Add(n.ToString()));
        Observable.Interval(TimeSpan.FromSeconds(0.1)).Subscribe(_ => subject.OnNext((int)Clock.Frame));
        Loop.Advance(14);
        Assert.Equal(["6", "12"], Told);
    }

    [Fact]
    public void A_scene_load_waits_for_the_next_frame_and_old_hooks_come_first()
    {
        var sign = new GameObject("sign");
        Scenes.Source = name => name == "Next" ? [GameObject.Template("new")] : null;
        var kept = new GameObject("kept");
        kept.Persist();
        var load = Scenes.Load("Next");
        Assert.NotNull(sign.Alive());
        Assert.False(load.IsDone);
        Loop.Advance(1);
        Assert.Null(sign.Alive());
        Assert.NotNull(kept.Alive());
        Assert.Equal("Next", Scenes.Active.Name);
        Assert.NotNull(Find.ByName("new"));
        Assert.True(load.IsDone);
        Scenes.Load("Missing");
        Loop.Advance(1);
        Assert.Equal("Next", Scenes.Active.Name);
    }

    private sealed class Seeker : Component
    {
        public bool HasFound;
        protected override void OnCreated() => HasFound = Find.ByName("later") != null && Find.First<Camera>() != null;
    }

    [Fact]
    public void The_first_hook_of_a_scene_finds_all_its_objects()
    {
        var (first, later) = (GameObject.Template("first"), GameObject.Template("later"));
        var seeker = first.Add<Seeker>();
        later.Add<Camera>();
        Scenes.Source = _ => [first, later];
        Scenes.Load("Next");
        Loop.Advance(1);
        Assert.True(seeker.HasFound);
    }

    [Fact]
    public void A_quick_tap_shows_each_phase_in_a_frame_of_its_own()
    {
        Input.Press(new(10, 10));
        Input.Move(new(20, 10));
        Input.Release(new(20, 10));
        var seen = new List<TouchPhase>();
        for (int i = 0; i < 4; i++)
        {
            Loop.Advance(1);
            seen.AddRange(Input.Touches.Select(t => t.Phase));
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended], seen);
    }
}
