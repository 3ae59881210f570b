/*
 * Checks the timing, order and callbacks of tweens and sequences by stepping the game loop by
 * hand. Most tests start a tween on the shared toy, let Walk advance the loop in steps of 0.1
 * seconds, and compare the rounded X after each frame. Callbacks go through Record, which stamps a
 * word with the current frame, so one list proves both order and timing. Host runs routines that
 * wait for a tween, to compare its end with that of an ordinary wait.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TweenTests : EngineTest
{
    private const float Step = 0.1f;
    private readonly Transform _toy = new GameObject("toy").Transform;

    /// <summary>
    /// Rounding to three digits hides the float error of repeated 0.1 steps, so positions can be
    /// compared exactly.
    /// </summary>
    private float X => MathF.Round(_toy.LocalPosition.X, 3);
    private Tween Slide(float to, float seconds) => _toy.MoveToLocal(new Vector3(to, 0, 0), seconds).Ease(Ease.Linear);
    private void Record(string word) => Recorded.Add($"{word}@{Clock.Frame}");

    /// <summary>The toy's position after each of the next frames.</summary>
    private float[] Walk(int frames) => [.. Enumerable.Range(0, frames).Select(_ => { Loop.Advance(1, Step); return X; })];

    [Fact]
    public void Moves_with_the_clock_and_ends_in_the_frame_in_which_the_same_pause_ends()
    {
        var host = new GameObject("host").Add<Host>();
        host.StartRoutine(RecordAfter(Wait.Seconds(0.4f), "pause"));
        var tween = Slide(4, 0.4f).Then(() => Record("end"));
        host.StartRoutine(RecordAfter(Wait.For(tween), "routine"));
        // A distance of 4 in 0.4 seconds is 1 per frame; the fifth frame shows that the toy then
        // rests.
        Assert.Equal([1, 2, 3, 4, 4], Walk(5));
        Assert.Equal(["end@4", "pause@4", "routine@4"], Recorded);
        Assert.True(tween.IsDone);
    }

    private sealed class Host : Component;

    /// <summary>
    /// The word is recorded when the routine resumes, so its stamp is the frame in which the wait
    /// was released.
    /// </summary>
    private IEnumerator<Wait> RecordAfter(Wait wait, string word)
    {
        yield return wait;
        Record(word);
    }

    [Fact]
    public void Delay_loops_pause_stop_and_complete()
    {
        Slide(2, 0.2f).Delay(0.2f).BackAndForth(2).Then(() => Record("end"));
        // Two frames of delay, two out and two back: the delay is not repeated between the halves,
        // and the end is called once, after the way back.
        Assert.Equal([0, 0, 1, 2, 1, 0], Walk(6));
        Assert.Equal(["end@6"], Recorded);

        var loop = Slide(2, 0.2f).Loop();
        // A loop that ends exactly on a frame already shows the start of its next round, hence 0
        // and not 2 in the second frame.
        Assert.Equal([1, 0, 1], Walk(3));
        loop.Pause();
        Assert.Equal([1, 1], Walk(2));
        loop.Resume();
        Assert.Equal([0, 1], Walk(2));
        loop.Stop();
        Assert.True(loop.IsDone);
        Assert.Equal([1], Walk(1));

        var rest = Slide(9, 5).Then(() => Record("now"));
        rest.Complete();
        rest.Complete();
        Assert.Equal(9, X);
        // Complete jumps to the goal and calls the end at once, without a frame passing; the
        // second call on the finished tween adds nothing.
        Assert.Equal(["end@6", $"now@{Clock.Frame}"], Recorded);
    }

    [Fact]
    public void Without_its_target_it_ends_silently_and_releases_waiters()
    {
        // The host is an object of its own, so its routines outlive the toy and can report their
        // release.
        var host = new GameObject("host").Add<Host>();
        var tween = Slide(9, 9).Then(() => Record("never"));
        var sequence = Tweens.Sequence().Append(Slide(9, 9)).Append(() => Record("never")).Then(() => Record("never"));
        // A number tween has no object to move, so OwnedBy ties its life to the toy.
        var owned = Tweens.Number(0, 1, 9, _ => { }).OwnedBy(_toy).Then(() => Record("never"));
        foreach (var waited in new[] { tween, sequence, owned }) host.StartRoutine(RecordAfter(Wait.For(waited), "free"));
        Loop.Advance(1);
        _toy.GameObject.Destroy();
        Loop.Advance(1);
        Assert.Equal(["free@2", "free@2", "free@2"], Recorded);
        tween.Stop();   // a stale handle must not affect a reused tween
        Assert.False(tween.IsPlaying);
    }

    [Fact]
    public void A_sequence_plays_parts_in_order_and_together()
    {
        Tweens.Sequence()
            .Append(Slide(2, 0.2f)).Join(_toy.ScaleTo(3, 0.1f).Then(() => Record("grown")))
            .Append(0.1f).Append(() => Record("call"))
            .Append(Slide(0, 0.2f))
            .Loop(2).Then(() => Record("end"));
        // One round lasts 0.2 + 0.1 + 0.2 seconds, or five frames; the joined scaling runs beside
        // the first slide and adds no time. The call after the pause falls in frame 3, and in
        // frame 8 of the second round.
        Assert.Equal([1, 2, 2, 1, 0, 1, 2, 2, 1, 0, 0], Walk(11));
        Assert.Equal(["grown@1", "call@3", "grown@6", "call@8", "end@10"], Recorded);
        Assert.Equal(3, _toy.LocalScale.X);
    }

    [Fact]
    public void A_late_frame_skips_no_call_of_a_sequence_and_an_ease_over_the_end_calls_once()
    {
        int calls = 0;
        Tweens.Sequence().Append(Slide(1, 0.1f)).Append(() => calls++).Loop(3);
        // One frame of 0.3 seconds covers all three rounds of 0.1, and each round still makes its
        // call.
        Loop.Advance(1, 0.3f);
        Assert.Equal(3, calls);
        Assert.Equal(1, X);
        Tweens.Sequence().Append(Slide(2, 0.5f)).Append(() => calls++).Append(Slide(3, 0.5f)).Ease(Curve.Parse("0 0, 0.5 0.8, 1 0.4"));
        // The ease carries the one-second sequence to 0.8, past the call at 0.5, then back to 0.4.
        // That lies inside the first slide, from 1 to 2 in 0.5 seconds: 1 + 0.4 / 0.5 = 1.8.
        // Passing the call backwards does not repeat it, so the count goes from 3 to 4.
        Assert.Equal(1.8f, Walk(10)[^1]);
        Assert.Equal(4, calls);
    }

    [Fact]
    public void A_sequence_may_be_stopped_by_its_own_call()
    {
        // Assigned first because the lambda captures the variable before the sequence exists.
        Tween sequence = default;
        sequence = Tweens.Sequence().Append(() => sequence.Stop()).Append(() => Record("never")).Then(() => Record("never"));
        Loop.Advance(2);
        Assert.Empty(Recorded);
        Assert.True(sequence.IsDone);
    }

    [Fact]
    public void A_path_goes_through_its_points_at_an_even_speed_and_reports_them()
    {
        var way = new List<int>();
        _toy.MoveAlong([new(1, 0, 0), new(3, 0, 0), new(4, 0, 0)], 0.4f, way.Add).Ease(Ease.Linear);
        var xs = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            Loop.Advance(1, Step);
            xs.Add($"{_toy.Position.X:0.0} {way.Count}");
        }
        // The path is 4 long from the toy's place at 0, so each frame covers 1 whatever the
        // spacing of the points. The start counts as point 0, which is why two are reported after
        // the first frame.
        Assert.Equal(["1.0 2", "2.0 2", "3.0 3", "4.0 4"], xs);
        Assert.Equal([0, 1, 2, 3], way);
    }

    [Fact]
    public void Follows_a_moving_goal_and_turns_the_shorter_way()
    {
        var goal = new GameObject("goal").Transform;
        goal.Position = new Vector3(2, 0, 0);
        _toy.MoveTo(goal, 0.2f).Ease(Ease.Linear);
        _toy.LocalAngle = 170;
        _toy.RotateTo(-170, 0.2f).Ease(Ease.Linear);
        Assert.Equal([1], Walk(1));
        // From 170 to -170 the shorter way is 20 degrees across the half turn. Halfway, the angle
        // may read 180 or -180, so its sign is ignored.
        Assert.Equal(180, Math.Abs(_toy.LocalAngle), 2);
        goal.Position = new Vector3(10, 0, 0);
        // The goal's position is read again in each frame, so the tween ends at 10 although it set
        // out for 2.
        Assert.Equal([10], Walk(1));
        Assert.Equal(-170, _toy.LocalAngle, 2);
    }

    [Fact]
    public void A_punch_swings_out_and_comes_back_exactly()
    {
        _toy.PunchPosition(new Vector3(-1, 0, 0), 0.4f, swings: 2, elasticity: 0.5f);
        var xs = Walk(4);
        // The first swing reaches the full offset, the second goes a quarter as far the other way,
        // and the last frame lands on the starting place.
        Assert.Equal([-1, 0, 0.25f, 0], xs);
    }

    [Fact]
    public void Colour_and_alpha_change_independently()
    {
        var picture = _toy.GameObject.Add<SpriteRenderer>();
        picture.ColorTo(Color.Black, 0.2f).Ease(Ease.Linear);
        picture.FadeTo(0, 0.2f).Ease(Ease.Linear);
        Loop.Advance(1, Step);
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f, 0.5f), picture.Color);
    }

    [Fact]
    public void A_failing_tween_ends_alone()
    {
        LogWatch.Expect("broken");
        Tweens.Number(0, 1, 1, _ => throw new InvalidOperationException("broken")).Then(() => Record("never"));
        Slide(1, 0.1f).Then(() => throw new InvalidOperationException("broken"));
        Slide(2, 0.2f);
        // The last slide reads its start when it first plays, after the first slide has put the
        // toy at 1: halfway from 1 to 2 is 1.5. A start taken at creation would give 1.
        Assert.Equal([1.5f, 2], Walk(2));
        Assert.Empty(Recorded);
    }

    [Fact]
    public void Running_tweens_leave_no_garbage()
    {
        for (int i = 0; i < 500; i++) Slide(1, 60);
        // The limit is just below one per tween and frame, so an allocation in each update would
        // exceed it.
        Assert.InRange(Garbage.Of(() => Loop.Advance(20)), 0, 500 * 20 - 1);
    }

    [Fact]
    public void A_sequence_can_take_what_is_moving_already()
    {
        Tweens.Delay(0.2f, () => { });
        var moving = Slide(1, 0.4f);
        // Takes over a tween that is halfway through its own run; from then on the sequence must
        // drive it, after its pause of 0.2 seconds.
        Tweens.Delay(0.2f, () => Tweens.Sequence().Append(0.2f).Append(moving));
        Walk(10);
        Assert.Equal(1, X);
        // Each of the next tweens must get its own pooled object.
        Transform[] others = [.. Enumerable.Range(0, 4).Select(_ => new GameObject("other").Transform)];
        foreach (var other in others) other.MoveTo(Vector3.UnitX, 0.1f);
        Walk(2);
        Assert.All(others, other => Assert.Equal(1, other.Position.X));
    }
}
