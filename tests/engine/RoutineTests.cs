/*
 * Tests when routines start, resume and end. Steps is the common routine: it records its name with
 * 0 at once, then a number and the frame after each wait, and "left" in its finally block, whether
 * it ran to its end or was stopped. The expected lists thus show both the order and the exact
 * frame of each step.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class RoutineTests : EngineTest
{
    private sealed class Host : Component;

    private readonly Host _host;

    public RoutineTests() => _host = new GameObject("host").Add<Host>();

    private IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        try
        {
            Recorded.Add($"{name}0");
            for (int i = 0; i < waits.Length; i++)
            {
                yield return waits[i];
                Recorded.Add($"{name}{i + 1}@{Clock.Frame}");
            }
        }
        finally { Recorded.Add(name + " left"); }
    }

    [Fact]
    public void Runs_at_once_and_waits_for_frames_times_and_conditions()
    {
        bool open = false;
        _host.StartRoutine(Steps("a", Wait.Frame, Wait.Seconds(0), Wait.Seconds(0.05f), Wait.Until(() => open), Wait.EndOfFrame));
        Assert.Equal(["a0"], Recorded);
        Loop.Advance(5);
        // Waiting for zero seconds still takes a frame. The 0.05 seconds take three, from frame 2
        // to frame 5, and the condition then holds the routine.
        Assert.Equal(["a0", "a1@1", "a2@2", "a3@5"], Recorded);
        open = true;
        Loop.Advance(1);
        // The end of a frame belongs to the same frame, so both last steps say 6.
        Assert.Equal(["a4@6", "a5@6", "a left"], Recorded[4..]);
    }

    [Fact]
    public void A_waiting_routine_resumes_in_the_frame_in_which_the_other_ends_or_is_stopped()
    {
        var quick = _host.StartRoutine(Steps("q", Wait.Frame));
        _host.StartRoutine(Steps("w", Wait.For(quick), Wait.Frame));
        var slow = _host.StartRoutine(Steps("s", Wait.Seconds(99)));
        _host.StartRoutine(Steps("v", Wait.For(slow)));
        Recorded.Clear();
        Loop.Advance(1);
        Assert.Equal(["q1@1", "q left", "w1@1"], Recorded);
        Recorded.Clear();
        slow.Stop();
        // Stop runs the finally block inside the call; the routine waiting for it goes on in the
        // next frame.
        Assert.Equal(["s left"], Recorded);
        Loop.Advance(1);
        // The routine "w" also takes its last step in this frame, so the list holds more than this
        // entry.
        Assert.Contains("v1@2", Recorded);
    }

    [Fact]
    public void Deactivating_ends_routines_but_a_disabled_component_keeps_them()
    {
        var routine = _host.StartRoutine(Steps("a", Wait.Frame, Wait.Frame));
        _host.Enabled = false;
        Loop.Advance(1);
        Assert.Contains("a1@1", Recorded);
        _host.GameObject.SetActive(false);
        _host.GameObject.SetActive(true);
        // Two more frames show that activating the object again doesn't revive the routine.
        Loop.Advance(2);
        Assert.True(routine.IsDone);
        Assert.Equal("a left", Recorded[^1]);
    }

    [Fact]
    public void A_routine_may_stop_itself_and_its_step_still_finishes()
    {
        _host.StartRoutine(StopItself());
        Loop.Advance(3);
        Assert.Equal(["on", "left"], Recorded);
    }

    private IEnumerator<Wait> StopItself()
    {
        try
        {
            yield return Wait.Frame;
            // The running step can't be broken off, so "on" is still recorded; the finally block
            // follows at the next yield.
            _host.StopRoutines();
            Recorded.Add("on");
            yield return Wait.Frame;
            Recorded.Add("never");
        }
        finally { Recorded.Add("left"); }
    }

    [Fact]
    public void Hundreds_of_short_ones_leave_next_to_no_garbage()
    {
        static IEnumerator<Wait> Short() { yield return Wait.Frame; }
        // A first round of the same size lets the engine allocate whatever it keeps for reuse.
        for (int i = 0; i < 300; i++) _host.StartRoutine(Short());
        Loop.Advance(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 300; i++) _host.StartRoutine(Short());
        Loop.Advance(2);
        // At most 200 bytes for each routine, including the iterator that the call to Short
        // creates.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 300 * 200);
    }
}
