/*
 * Tests how scenes replace, join and leave one another. A test fills _scenes with functions that
 * make the recorders of a scene; Scenes.Source looks them up by name, and Root wraps each recorder
 * in a template. Hooks and the Loaded event all write to the one list Recorded, so a single
 * comparison shows their order.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SceneTests : EngineTest
{
    private sealed class Recorder : Component
    {
        public string Label = "";
        /// <summary>
        /// Run inside the hooks, after the entry is recorded, so a test can act in the middle of
        /// loading.
        /// </summary>
        public Action? Created, Started;
        public static List<string> Recorded = [];
        protected override void OnCreated() { Recorded.Add(Label + " created"); Created?.Invoke(); }
        protected override void OnEnabled() => Recorded.Add(Label + " enabled");
        protected override void OnStarted() { Recorded.Add(Label + " started"); Started?.Invoke(); }
        protected override void OnDisabled() => Recorded.Add(Label + " disabled");
        protected override void OnDestroyed() => Recorded.Add(Label + " destroyed");
    }

    /// <summary>
    /// Holds functions and not recorders, so each load gets fresh components.
    /// </summary>
    private readonly Dictionary<string, Func<Recorder[]>> _scenes = [];

    public SceneTests()
    {
        Recorder.Recorded = Recorded;
        // An unknown name gives null, which means that there is no such scene.
        Scenes.Source = name => _scenes.TryGetValue(name, out var make) ? [.. make().Select(Root)] : null;
        Scenes.Loaded += RecordLoaded;
    }

    public override void Dispose()
    {
        // The event is static and would otherwise keep calling this test's handler during later
        // tests.
        Scenes.Loaded -= RecordLoaded;
        base.Dispose();
    }

    private void RecordLoaded(Scene scene) => Recorded.Add(scene.Name + " loaded");

    private static GameObject Root(Recorder recorder)
    {
        // The label is also the object's name, by which Find.ByName finds it.
        var root = GameObject.Template(recorder.Label);
        root.Add(recorder);
        return root;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Old_hooks_come_first_then_new_ones_then_the_event(bool acrossFrames)
    {
        _scenes["A"] = () => [new() { Label = "a" }];
        _scenes["B"] = () => [new() { Label = "b" }, new() { Label = "c" }];
        Scenes.Load("A");
        Loop.Advance(1);
        Recorded.Clear();
        var load = Scenes.Load("B", acrossFrames);
        // Load only asks for the change; the old scene stays active until the loop advances.
        Assert.Equal("A", Scenes.Active.Name);
        Loop.Advance(acrossFrames ? 2 : 1);   // a scene read on another thread arrives within a frame and is activated in the next
        Assert.Equal(
            ["a disabled", "a destroyed", "b created", "b enabled", "c created", "c enabled", "B loaded", "b started", "c started"],
            Recorded);
        Assert.True(load.IsDone);
    }

    [Fact]
    public void Finders_see_the_whole_scene_from_the_first_hook_on()
    {
        Recorder? found = null;
        // The hook of "a" runs before "b" has had any, yet "b" must be found already.
        _scenes["A"] = () => [new() { Label = "a", Created = () => found = Find.ByName("b")?.Get<Recorder>() }, new() { Label = "b" }];
        Scenes.Load("A");
        Loop.Advance(1);
        Assert.Equal("b", found?.Label);
    }

    [Fact]
    public void A_scene_that_asks_for_the_next_one_lives_for_a_frame()
    {
        _scenes["A"] = () => [new() { Label = "a", Created = () => Scenes.Load("B") }];
        _scenes["B"] = () => [];
        Scenes.Load("A");
        Loop.Advance(1);
        // The request comes from the created hook, but the scene still gets its first frame. B
        // takes over in the one after.
        Assert.Contains("a started", Recorded);
        Loop.Advance(1);
        Assert.Equal("B", Scenes.Active.Name);
    }

    [Fact]
    public void A_load_at_once_cancels_one_that_is_open_and_a_bad_scene_leaves_the_old_one()
    {
        LogWatch.Expect("meant to fail", "no scene 'B'");
        _scenes["A"] = () => [new() { Label = "a" }];
        _scenes["B"] = () => throw new InvalidDataException("meant to fail");
        var open = Scenes.Load("B", acrossFrames: true);
        Scenes.Load("A");
        // The open load counts as done as soon as the second one is asked for, without a frame in
        // between.
        Assert.True(open.IsDone);
        Loop.Advance(1);
        // This time B's function throws, and A must remain the active scene.
        Scenes.Load("B");
        Loop.Advance(1);
        Assert.Equal("A", Scenes.Active.Name);
    }

    [Fact]
    public void A_scene_can_unload_itself_from_its_own_routine()
    {
        _scenes["A"] = () => [];
        _scenes["B"] = () => [new() { Label = "b" }];
        Scenes.Load("A");
        Scenes.LoadBeside("B");
        Loop.Advance(1);
        Find.First<Recorder>()!.StartRoutine(Leave());
        Loop.Advance(2);
        Assert.False(Scenes.IsLoaded("B"));
        // Unloading waits for the step that asked for it. Then the routine is cleaned up, and only
        // after that do the component's hooks run.
        Assert.Equal(["last step", "left", "b disabled", "b destroyed"], Recorded[^4..]);

        IEnumerator<Wait> Leave()
        {
            try
            {
                yield return Wait.Frame;
                Scenes.Unload("B");
                Recorded.Add("last step");
                // Far longer than the two frames of the test, so "left" can only come from the
                // unloading.
                yield return Wait.Seconds(9);
            }
            finally { Recorded.Add("left"); }
        }
    }
}
