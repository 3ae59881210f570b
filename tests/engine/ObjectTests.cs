/*
 * Tests objects and components: the order of hooks, copies of templates, transforms and what is
 * left of destroyed objects. Recorder writes its hooks to the static list Hooks, which the
 * constructor empties, as the test class is created anew for each test. Make attaches such a
 * recorder. The small components Finder, Bad, Mover and Leaver each do one awkward thing inside a
 * hook, and the tests check that the others still get their calls.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ObjectTests : EngineTest
{
    private static readonly List<string> Hooks = [];

    private class Recorder : Component
    {
        public string Label = "";
        /// <summary>
        /// A reference that copying has to redirect when its target is copied along.
        /// </summary>
        [Wired] private Recorder? _other;
        public Recorder? Other { get => _other; set => _other = value; }
        protected override void OnCreated() => Hooks.Add(Label + " created");
        protected override void OnEnabled() => Hooks.Add(Label + " enabled");
        protected override void OnStarted() => Hooks.Add(Label + " started");
        protected override void OnFrame() => Hooks.Add(Label + " frame");
        protected override void OnDisabled() => Hooks.Add(Label + " disabled");
        protected override void OnDestroyed() => Hooks.Add(Label + " destroyed");
    }

    public ObjectTests() => Hooks.Clear();

    private static Recorder Make(GameObject on, string label)
    {
        // The label is set before Add, because Add can run the created hook at once.
        var teller = new Recorder { Label = label };
        on.Add(teller);
        return teller;
    }

    [Fact]
    public void Hooks_run_inside_the_call_and_in_order()
    {
        var template = GameObject.Template("A");
        Make(template, "a");
        var below = GameObject.Template("B");
        Make(below, "b");
        below.Transform.SetParent(template.Transform);
        // Neither adding to a template nor joining two of them runs a hook; that begins with the
        // copy.
        Assert.Empty(Hooks);

        var copy = template.Instantiate();
        // A parent gets both hooks before its child gets any. In the next frame, by contrast, all
        // are started before the first frame hook.
        Assert.Equal(["a created", "a enabled", "b created", "b enabled"], Hooks);
        Hooks.Clear();
        Loop.Advance(1);
        Assert.Equal(["a started", "b started", "a frame", "b frame"], Hooks);
        Hooks.Clear();
        copy.SetActive(false);
        Loop.Advance(1);
        Assert.Equal(["a disabled", "b disabled"], Hooks);
        Hooks.Clear();
        copy.SetActive(true);
        copy.Destroy();
        // The object counts as gone right after Destroy, even before the next frame.
        Assert.Null(copy.Alive());
        Assert.Empty(Find.All<Recorder>(inactive: true));
        Loop.Advance(1);
        // Disabling goes from parent to child, destroying from child to parent.
        Assert.Equal(["a enabled", "b enabled", "a disabled", "b disabled", "b destroyed", "a destroyed"], Hooks);
    }

    [Fact]
    public void A_component_is_found_while_its_created_hook_runs()
    {
        // The field is static and could hold a finder from an earlier run.
        Finder.Found = null;
        var finder = new GameObject("x").Add<Finder>();
        Assert.Same(finder, Finder.Found);
    }

    private sealed class Finder : Component
    {
        public static Finder? Found;
        protected override void OnCreated() => Found = Find.First<Finder>();
    }

    [Fact]
    public void A_copy_points_into_itself_and_keeps_references_out_of_it()
    {
        var outside = Make(new GameObject("outside"), "o");
        var template = GameObject.Template("T");
        Recorder first = Make(template, "1"), second = Make(template, "2");
        first.Other = second;
        second.Other = outside;

        // The reference from first to second lies inside the template and must lead to the second
        // copy; the one to outside must stay as it is.
        var copies = template.Instantiate().GetAll<Recorder>();
        Assert.Same(copies[1], copies[0].Other);
        Assert.Same(outside, copies[1].Other);
        Assert.Equal("1", copies[0].Label);
    }

    [Fact]
    public void Places_survive_new_parents_and_flat_scales()
    {
        var board = new GameObject("board").Transform;
        board.Position = new Vector3(3, 2, 0);
        board.LocalScale = new Vector3(2, 2, 0);
        board.LocalAngle = 90;
        var block = new GameObject("block").Transform;
        block.Position = new Vector3(3, 4, 0);
        block.SetParent(board);
        Assert.Equal(new Vector3(3, 4, 0), Round(block.Position));
        // The block is 2 above the board. Turned back by 90 degrees that is (2, 0), and divided by
        // the scale of 2 it is (1, 0). The scale of 0 in z can't be divided by and has to give 0,
        // even for the z of 5 below.
        Assert.Equal(new Vector3(1, 0, 0), Round(block.LocalPosition));
        Assert.Equal(new Vector3(1, 0, 0), Round(board.WorldToLocal(new Vector3(3, 4, 5))));
        // Without keepWorld the local place (1, 0, 0) stays and becomes the place in the world.
        block.SetParent(null, keepWorld: false);
        Assert.Equal(new Vector3(1, 0, 0), Round(block.Position));
    }

    /// <summary>
    /// Hides the tiny errors that turning by 90 degrees leaves in floats.
    /// </summary>
    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 4), MathF.Round(v.Y, 4), MathF.Round(v.Z, 4));

    [Fact]
    public void A_failing_hook_ends_that_call_only()
    {
        LogWatch.Expect("meant to fail");
        // Made before the good one, so its exception comes before the hook that must still run.
        new GameObject("bad").Add<Bad>();
        Make(new GameObject("good"), "g");
        Loop.Advance(2);
        Assert.Equal(2, Hooks.Count(h => h == "g frame"));
    }

    private sealed class Bad : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("meant to fail");
    }

    private sealed class Mover : Component
    {
        /// <summary>
        /// Null until a test sets them, so the hook that runs when a Mover is added to an active
        /// object moves nothing.
        /// </summary>
        public Transform? Child, Goal;
        protected override void OnEnabled() => Child?.SetParent(Goal);
        protected override void OnDisabled() => Child?.SetParent(Goal);
    }

    /// <summary>
    /// The parent's hook takes the first child away while the engine is passing the change down.
    /// The moved child must still get its hooks, and "next", which slides into its place, must not
    /// be skipped. Parent and goal start in opposite states, so the moved child ends up in the
    /// state the parent is changing to.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_hook_moves_out_of_the_tree_still_wakes_or_sleeps(bool wakes)
    {
        var parent = new GameObject("parent");
        parent.SetActive(!wakes);
        var goal = new GameObject("goal");
        goal.SetActive(wakes);
        var mover = parent.Add<Mover>();
        Make(new GameObject("child", parent.Transform), "moved");
        Make(new GameObject("next", parent.Transform), "next");
        Hooks.Clear();
        (mover.Child, mover.Goal) = (parent.Transform[0], goal.Transform);
        parent.SetActive(wakes);
        string[] expected = wakes
            ? ["moved created", "moved enabled", "next created", "next enabled"]
            : ["moved disabled", "next disabled"];
        // Sorted, because only the set of calls matters here and not their order.
        Assert.Equal(expected, Hooks.Order());
    }

    private sealed class Leaver : Component
    {
        protected override void OnCreated() => DestroyNow();
    }

    /// <summary>
    /// Leaver is the first component and removes itself while the hooks of its object are being
    /// called, so "a" moves up in the list and must still be reached.
    /// </summary>
    [Fact]
    public void A_component_destroyed_in_its_first_hook_does_not_skip_the_hooks_of_others()
    {
        var template = GameObject.Template("T");
        template.Add<Leaver>();
        Make(template, "a");
        template.Instantiate();
        Assert.Equal(["a created", "a enabled"], Hooks);
    }

    [Fact]
    public void A_destroyed_object_reads_as_null()
    {
        var dead = new GameObject("dead");
        dead.DestroyNow();
        var orphan = new GameObject("orphan", dead.Transform);
        // A destroyed parent counts as none, so the new object becomes a root and can be found.
        Assert.Null(orphan.Transform.Parent);
        Assert.Same(orphan, Find.ByName("orphan"));
        orphan.Transform.SetParent(dead.Transform);
        dead.Transform.SetParent(orphan.Transform);
        Assert.Equal(0, orphan.Transform.ChildCount);
        dead.Add<Mover>();
        Assert.Null(Find.First<Mover>(inactive: true));
    }

    [Fact]
    public void A_routine_that_is_cleaned_up_finds_nothing_of_its_dead_tree()
    {
        var parent = new GameObject("parent");
        Make(new GameObject("child", parent.Transform), "c");
        var host = parent.Add<Mover>();
        Recorder? found = null;
        host.StartRoutine(Steps());
        parent.Destroy();
        Assert.Null(found);

        IEnumerator<Wait> Steps()
        {
            try { yield return Wait.Seconds(9); }
            finally
            {
                // Searches inactive objects as well, so the child is missing because it is dead
                // and not just because it is switched off.
                found = host.GetBelow<Recorder>(inactive: true);
                new GameObject("late", parent.Transform);
            }
        }
    }
}
