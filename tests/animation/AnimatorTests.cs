/*
 * Plays clips written as text on a small object and checks the poses, calls and waits that result.
 * The constructor builds a toy with a child named Hat, a Listener and an Animator; a test then
 * sets a controller, plays a state and moves time with Step. Called methods and waiting routines
 * write to the same Recorded list, often with the frame number, so one comparison checks order and
 * timing. The first step after Play shows time 0, so n steps of 0.1 s reach (n - 1) × 0.1 s.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class AnimatorTests : EngineTest
{
    private sealed class Listener : Component
    {
        public List<string> Recorded = [];
        public Action<string>? Called;
        public float Fill;

        /// <summary>
        /// Clip texts and SetEvents name these methods in strings, so renaming one breaks its
        /// callers without a compile error.
        /// </summary>
        [ByName]
        private void Say(string word)
        {
            Recorded.Add($"{word}@{Clock.Frame}");
            Called?.Invoke(word);
        }

        [ByName]
        private void Count(int number) => Recorded.Add($"{number}");
    }

    private readonly GameObject _toy;
    private readonly Listener _listener;
    private readonly Animator _animator;

    public AnimatorTests()
    {
        _toy = new GameObject("toy");
        _ = new GameObject("Hat", _toy.Transform);
        _listener = _toy.Add<Listener>();
        // Replaces the listener's own list with the test's, so that calls and finished waits share
        // one order.
        _listener.Recorded = Recorded;
        _animator = _toy.Add<Animator>();
    }

    private static AnimatorController Controller(string text) => ClipReader.ReadController("test.animator", text, (_, _) => null);

    private float Scale => MathF.Round(_toy.Transform.LocalScale.X, 3);
    private void Step(int frames = 1, float seconds = 0.1f) => Loop.Advance(frames, seconds);

    /// <summary>
    /// StartRoutine runs this as far as the wait. If that is already done, the word is recorded at
    /// once, without a step.
    /// </summary>
    private IEnumerator<Wait> RecordAfter(Wait wait, string word)
    {
        yield return wait;
        Recorded.Add($"{word}@{Clock.Frame}");
    }

    [Fact]
    public void Shows_the_first_pose_in_the_next_picture_and_holds_the_last()
    {
        _animator.Controller = Controller("""
            state Idle
            state Grow
              scale : 0.1s 2, 0.3s 4
            """);
        Step();
        Assert.Equal("Idle", _animator.State);
        _animator.Play("Grow");
        // Play applies the first pose without a step. Before the first key, at 0.1 s, that key's
        // value 2 holds.
        Assert.Equal(2, Scale);
        Step(2);
        Assert.Equal(("Grow", 2f), (_animator.State, Scale));
        Step();
        Assert.Equal(3, Scale);
        Step();
        Assert.Equal((4, 1), (Scale, _animator.NormalizedTime));
        _toy.Transform.LocalScale = Vector3.One;
        Step();
        Assert.Equal(1, Scale);   // a finished clip sets nothing
    }

    [Fact]
    public void Every_event_comes_once_and_in_order_also_in_long_frames_and_before_the_end_is_seen()
    {
        _animator.Controller = Controller("""
            state Idle
            state Play
              call : 0s Say start, 0.1s Say a, 0.1s Say b, 0.25s Say c, 0.3s Say end
            state Beat  loop length 0.1
              call : 0s Say tick, 0.1s Say tock
            """);
        Step();
        _listener.StartRoutine(RecordAfter(Wait.For(_animator.Play("Play")), "through"));
        Step(5);
        // Time 0 falls in frame 2, so 0.1 s falls in frame 3 and 0.3 s in frame 5, which also
        // catches the call at 0.25 s. The waiter continues one frame after the last call.
        Assert.Equal(["start@2", "a@3", "b@3", "c@5", "end@5", "through@6"], Recorded);
        Recorded.Clear();
        _animator.Play("Play");
        Step(1, 0.01f);
        Step(1, 0.33f);
        Assert.Equal(["start", "a", "b", "c", "end"], Recorded.Select(word => word[..word.IndexOf('@')]));
        Recorded.Clear();
        _animator.Play("Beat");
        // This step only shows time 0, so its 0.01 s isn't counted: 0.25 + 0.05 + 60 × 0.1 = 6.3
        // s.
        Step(1, 0.01f);
        Step(1, 0.25f);
        Step(1, 0.05f);
        Step(60, 0.1f);
        Assert.Equal(64 + 63, Recorded.Count);   // 6.3 s: 64 loops have started and 63 have ended
        Assert.Equal(63, _animator.NormalizedTime, 3);
    }

    [Fact]
    public void A_handler_that_plays_something_else_ends_the_rest()
    {
        _animator.Controller = Controller("""
            state Idle
            state Play
              scale : 0s 2, 0.3s 2
              call : 0.1s Say on, 0.11s Say never
            """);
        _listener.Called = _ => _animator.Play("Idle");
        _animator.Play("Play");
        Step(1);
        // This frame goes from 0 to 0.2 s and passes both calls, but the handler of the first
        // leaves the state, which drops the second.
        Step(1, 0.2f);
        Step(2);
        Assert.Equal(["on@2"], Recorded);
        Assert.Equal(("Idle", 1f), (_animator.State, Scale));   // the previous state's changes are undone
    }

    [Fact]
    public void Leaves_to_the_next_state_and_loops_until_then()
    {
        _animator.Controller = Controller("""
            state Appear  then Idle
              scale : 0s 0, 0.2s 1
            state Idle  loop speed 2
              turn : 0s 0, 0.4s 40
            """);
        Step();
        Assert.Equal(("Appear", 0f), (_animator.State, Scale));
        // Appear uses 0.2 s of the 0.25 s. Idle gets the other 0.05 s, which at speed 2 is 0.1 s
        // of its clip, a quarter of the turn to 40.
        Step(1, 0.25f);
        Assert.Equal(("Idle", 1f), (_animator.State, Scale));
        Assert.Equal(10, _toy.Transform.LocalAngle, 2);
        // Adds 0.2 s × 2 = 0.4 s, one whole loop, so the angle stays and the normalized time
        // becomes 1.25.
        Step(2);
        Assert.Equal(10, _toy.Transform.LocalAngle, 2);
        Assert.Equal(1.25f, _animator.NormalizedTime, 3);
        _animator.Speed = 0;
        Step(2);
        Assert.Equal(1.25f, _animator.NormalizedTime, 3);
    }

    [Fact]
    public void Deactivating_stops_it_releases_waiters_and_restarts_it()
    {
        LogWatch.Expect("state 'Nowhere'");
        _animator.Controller = Controller("""
            state Idle
            state Play
              scale : 0s 2, 9s 3
            """);
        var host = new GameObject("host").Add<Listener>();
        host.StartRoutine(RecordAfter(Wait.For(_animator.Play("Play")), "free"));
        host.StartRoutine(RecordAfter(Wait.For(_animator.Play("Nowhere")), "missing"));
        Assert.Equal(["missing@0"], Recorded);
        Step();
        _toy.SetActive(false);
        Assert.Equal("", _animator.State);
        // Play on an inactive object returns a finished wait, so a routine can't hang on it. It
        // isn't remembered either: activation begins with the first state, Idle.
        Assert.True(_animator.Play("Play").IsDone);
        _toy.SetActive(true);
        Assert.Equal(("Idle", 1f), (_animator.State, Scale));
        Step();
        Assert.Equal(["missing@0", "free@2"], Recorded);
    }

    [Fact]
    public void Changes_everything_that_a_picture_is_made_of()
    {
        var hat = _toy.Find("Hat")!;
        var picture = hat.Add<SpriteRenderer>();
        var red = new Sprite("red", null!, default, default);
        _animator.Controller = ClipReader.ReadController("test.animator", """
            state Idle
            state Play
              Hat move   : 0s 1 2, 0.2s 3 4
              Hat color  : 0s #000000, 0.2s #ffffff
              Hat fade   : 0s 1, 0.2s 0
              Hat sprite : 0s none, 0.1s red
              Hat active : 0s true, 0.2s false
              Listener.Fill            : 0s 0, 0.2s 1 InQuad
              Hat SpriteRenderer.FlipX : 0.1s false, 0.2s true
            """, (_, name) => name == "red" ? red : null);
        _animator.Play("Play");
        // The second step reaches 0.1 s, halfway through: the position is (2, 3, 0), colour and
        // alpha are 0.5, and InQuad makes Fill 0.5² = 0.25. FlipX still holds its first key.
        Step(2);
        Assert.Equal(new Vector3(2, 3, 0), hat.Transform.LocalPosition);
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f, 0.5f), picture.Color);
        Assert.Equal(red, picture.Sprite);
        Assert.Equal(0.25f, MathF.Round(_listener.Fill, 4));
        Assert.False(picture.FlipX);
        Step();
        Assert.Equal((false, true), (hat.ActiveSelf, picture.FlipX));
        picture.FlipX = false;
        // Set after the clip's last write, so leaving the state must keep this black, while the
        // untouched position, Fill and sprite go back.
        picture.Color = Color.Black;
        _animator.Play("Idle");   // restores every value that nothing else has set since
        Assert.True(hat.ActiveSelf);
        Assert.False(picture.FlipX);
        Assert.Equal(Vector3.Zero, hat.Transform.LocalPosition);
        Assert.Equal(0f, _listener.Fill);
        Assert.Null(picture.Sprite);
        Assert.Equal(Color.Black, picture.Color);
    }

    [Fact]
    public void A_clip_player_plays_samples_and_rewinds_clips_by_name()
    {
        LogWatch.Expect("clip 'nowhere'");
        var player = _toy.Add<ClipPlayer>();
        player.Add(ClipReader.ReadClip("grow.clip", "scale : 0s 1, 0.2s 3\ncall : 0.2s Say end", (_, _) => null), "open");
        // The clip is known by the name passed to Add, not by its own. An unknown name has length
        // 0.
        Assert.Equal((0.2f, 0f), (player.Length("open"), player.Length("grow")));
        _listener.StartRoutine(RecordAfter(Wait.For(player.Play("open")), "through"));
        Step(2);
        Assert.Equal((true, 2), (player.IsPlaying, Scale));
        Step(2);
        Assert.Equal((false, 3), (player.IsPlaying, Scale));
        Assert.Equal(["end@3", "through@4"], Recorded);
        player.Sample("open", 0.05f);
        // 0.05 s is a quarter of the way from 1 to 3.
        Assert.Equal(1.5f, Scale);
        player.Rewind("open");
        Assert.Equal((false, 1), (player.IsPlaying, Scale));
        Assert.True(player.Play("nowhere").IsDone);
    }

    [Fact]
    public void Clips_can_be_replaced_while_it_runs()
    {
        _animator.Controller = Controller("state One\n scale : 0s 2\nstate Two");
        var other = ClipReader.ReadClip("big.clip", "scale : 0s 5", (_, _) => null);
        _animator.Controller = _animator.Controller!.With(clip => clip.Name == "One" ? other : null);
        Assert.Equal(("One", 5f), (_animator.State, Scale));
    }

    [Fact]
    public void Playing_leaves_no_garbage()
    {
        _animator.Controller = Controller("""
            state Idle  loop
              scale : 0s 1, 0.2s 2
              turn  : 0s 1, 0.2s 2
              Listener.Fill : 0s 1, 0.2s 2
            """);
        for (int i = 0; i < 100; i++) _toy.Instantiate();
        Step(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(20);
        // Allows ten bytes per copy and frame. The smallest object on a 64-bit runtime takes 24,
        // so one allocation per animator and frame would fail this.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 * 20 * 10);
    }

    [Theory]
    [InlineData("state A\n  mvoe : 0s 1 1", 2, "'mvoe' can't be changed")]
    [InlineData("\n# x\nstate A\n  scale : 0s 1, 0.2s 1 Slowly", 4, "'Slowly' is not an ease")]
    [InlineData("state A\n  scale : 0.2s 1, 0.1s 1", 2, "too early")]
    [InlineData("state A\n  move : 0s 1", 2, "has 1 values")]
    [InlineData("state A  then B", 1, "no state 'B'")]
    [InlineData("state A\n  call : 0.1s", 2, "calls nothing")]
    [InlineData("scale : 0s 1", 1, "a state must begin first")]
    [InlineData("state A  clip none", 1, "no clip 'none'")]
    public void Errors_are_reported_with_their_line(string text, int line, string what)
    {
        var mistake = Assert.Throws<ClipException>(() => Controller(text));
        Assert.Equal(line, mistake.Line);
        Assert.Contains(what, mistake.Reason);
    }

    [Fact]
    public void A_call_gets_the_argument_that_suits_the_method()
    {
        _animator.Controller = Controller("""
            state Idle
              call : 0.1s Say from-the-file
            """);
        _animator.Play("Idle");
        Step(3);
        DAnimatorUtil.SetEvents(_animator, "Idle", _toy, "Count", "word", 1.5f, 7);
        _animator.Play("Idle");
        Step(3);
        DAnimatorUtil.SetEvents(_animator, "Idle", _toy, "Say", "word", 1.5f, 7);
        _animator.Play("Idle");
        Step(3);
        // SetEvents replaces the call from the file, which therefore comes only once. Count takes
        // the int and Say the string.
        Assert.Equal(["from-the-file", "7", "word"], Recorded.Select(call => call.Split('@')[0]));
    }
}
