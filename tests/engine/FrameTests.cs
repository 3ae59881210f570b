/*
 * Pins down what happens within a frame and what waits for the next: posted work, fixed steps,
 * timers, input and the hooks at closing. The tests queue something, advance the loop by a known
 * number of frames and look at Recorded or the clock. Errors that are thrown on purpose are
 * announced to LogWatch first.
 */
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class FrameTests : EngineTest
{
    /// <summary>
    /// The first job posts "3" while it runs, which must wait a frame although the queue is being
    /// worked off. The failing job stands between "1" and "2" to show that later work still runs.
    /// </summary>
    [Fact]
    public void Posted_work_runs_in_order_and_never_in_the_posting_call_or_frame()
    {
        LogWatch.Expect("meant to fail");
        MainThread.Post(() => { Recorded.Add("1"); MainThread.Post(() => Recorded.Add("3")); });
        MainThread.Post(() => throw new InvalidOperationException("meant to fail"));
        MainThread.Post(() => Recorded.Add("2"));
        Assert.Empty(Recorded);
        Loop.Advance(1);
        Assert.Equal(["1", "2"], Recorded);
        Loop.Advance(1);
        Assert.Equal("3", Recorded[^1]);
    }

    /// <summary>
    /// One frame of five seconds is cut to Clock.LongestFrame, and only the fixed steps that fit
    /// into that run. Clock.Delta is the fixed step inside them and the frame's own length
    /// afterwards.
    /// </summary>
    [Fact]
    public void A_late_frame_is_a_longer_one_up_to_a_third_of_a_second()
    {
        int steps = 0;
        using var _ = Observable.EveryUpdate(Streams.FixedStep).Subscribe(_ => { steps++; Assert.Equal(Clock.FixedDelta, Clock.Delta); });
        Loop.Advance(1, 5);
        Assert.Equal(Clock.LongestFrame, Clock.Delta);
        Assert.Equal(16, steps);
    }

    /// <summary>
    /// Six frames make 0.1 seconds, so 14 frames hold two ticks. The failing subscriber comes
    /// first, and the recording one must still be reached, both times.
    /// </summary>
    [Fact]
    public void Timers_count_game_time_and_one_failing_subscriber_stops_nobody()
    {
        LogWatch.Expect("meant to fail");
        var subject = new Subject<int>();
        subject.Subscribe(_ => throw new InvalidOperationException("meant to fail"));
        subject.Subscribe(n => Recorded.Add(n.ToString()));
        Observable.Interval(TimeSpan.FromSeconds(0.1)).Subscribe(_ => subject.OnNext((int)Clock.Frame));
        Loop.Advance(14);
        Assert.Equal(["6", "12"], Recorded);
    }

    /// <summary>
    /// The first handler destroys the owner while 1 is being delivered. The third is bound to that
    /// owner and must be silent already for this value; the second is bound to nothing and gets
    /// both.
    /// </summary>
    [Fact]
    public void A_subscription_can_end_with_its_owner()
    {
        var owner = new GameObject("owner").Add<BoxCollider>();
        var subject = new Subject<int>();
        subject.Subscribe(_ => owner.GameObject.Destroy()).AddTo(owner);
        subject.Subscribe(n => Recorded.Add(n.ToString()));
        subject.Subscribe(_ => Recorded.Add("owner's")).AddTo(owner);
        subject.OnNext(1);
        subject.OnNext(2);
        Assert.Equal(["1", "2"], Recorded);
    }

    [Fact]
    public void What_a_handler_posts_waits_for_the_next_frame()
    {
        new GameObject("camera").Add<Camera>();
        var box = new GameObject("box").Add<BoxCollider>();
        box.GameObject.Add<PointerListener>().Add(PointerKind.Down, _ => MainThread.Post(() => Recorded.Add("answer")));
        Loop.Advance(1);
        Input.Press(new(320, 568));
        Loop.Advance(1);
        Assert.Empty(Recorded);
        Loop.Advance(1);
        Assert.Equal(["answer"], Recorded);
    }

    /// <summary>
    /// All three events arrive before the first frame and are handed out one per frame. The fourth
    /// frame must show no touch at all.
    /// </summary>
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

    /// <summary>
    /// KeyDown without a release in between acts like a keyboard's repeat: it types each time, but
    /// only the first counts as a press.
    /// </summary>
    [Fact]
    public void A_held_key_is_pressed_once_but_types_again_and_again()
    {
        for (int i = 0; i < 3; i++)
        {
            Input.KeyDown(Key.Escape);
            Loop.Advance(1);
            Recorded.Add($"{Input.IsPressed(Key.Escape)} {Input.IsHeld(Key.Escape)} {Input.IsTyped(Key.Escape)}");
        }
        Assert.Equal(["True True True", "False True True", "False True True"], Recorded);
    }

    private sealed class Recorder : Component
    {
        public List<string> Recorded = null!;
        protected override void OnPaused(bool paused) => Recorded.Add($"paused {paused}");
        /// <summary>
        /// Sets a value this late to prove that saving comes after the hook.
        /// </summary>
        protected override void OnQuit() { Recorded.Add("quit"); StoredSettings.Set("Last", "words"); }
        protected override void OnDestroyed() => Recorded.Add("destroyed");
    }

    [Fact]
    public void Quitting_calls_every_hook_and_then_saves_the_settings()
    {
        new GameObject("witness").Add(new Recorder { Recorded = Recorded });
        Loop.Advance(1);
        Loop.Close();
        Assert.Equal(["paused True", "quit", "destroyed"], Recorded);
        Storage.Use(Data);
        Assert.Equal("words", StoredSettings.GetText("Last"));
    }
}
