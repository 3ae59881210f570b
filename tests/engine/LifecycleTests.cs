/*
 * A random stress test for the hooks of components. Actor.Act makes one random change to the
 * scene; the test calls it between frames, and the hooks and routines of actors call it again from
 * inside the engine's own work. Each actor keeps flags of the hooks it has seen and checks them at
 * each new one. Chance is seeded per round, so a failing round can be repeated.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>
/// Hooks and routines make random changes to the scene, and the test checks that every hook is called in the right order.
/// </summary>
public sealed class LifecycleTests : EngineTest
{
    [Fact]
    public void Whatever_hooks_do_active_components_are_enabled_and_each_hook_runs_once()
    {
        // Each loaded scene brings one actor, so the next round has something to start from.
        Scenes.Source = name =>
        {
            var root = GameObject.Template(name);
            root.Add<Actor>();
            return [root];
        };
        for (int seed = 0; seed < 150; seed++)
        {
            Chance.Seed(seed);
            for (int frame = 0; frame < 30; frame++)
            {
                for (int i = 0; i < 6; i++) Actor.Act(null);
                Loop.Advance(1);
                // A destroyed actor must have had its destroyed hook, unless it was never created.
                // Templates have actors too, but no scene, so the count below leaves them out.
                foreach (var actor in Actor.All)
                    actor.Check(actor.IsOn == actor.IsActive && (!actor.IsDestroyed || actor.IsGone || !actor.IsMade), "after a frame");
                Assert.Equal(Actor.All.Count(actor => !actor.IsDestroyed && actor.GameObject.Scene != null),
                    Find.All<Actor>(inactive: true).Count);
            }
            Scenes.Load("next");
            Loop.Advance(1);
            // Keeps the list short; above 300 entries the hooks would stop making changes.
            Actor.All.RemoveAll(actor => actor.IsDestroyed);
        }
        Assert.Empty(Actor.Failures);
    }

    private sealed class Actor : Component
    {
        public static readonly List<Actor> All = [];
        /// <summary>
        /// Failures are collected and asserted at the end, because an exception thrown in a hook
        /// ends only that hook's call and would not reach the test.
        /// </summary>
        public static readonly List<string> Failures = [];
        /// <summary>
        /// Shared by all actors, since a change made in one actor's hook can call the hooks of
        /// another.
        /// </summary>
        private static int _depth;

        public bool IsMade { get; private set; }
        public bool IsOn { get; private set; }
        public bool IsGone { get; private set; }
        private bool _isStarted;

        public Actor() => All.Add(this);

        public void Check(bool isRight, string when)
        {
            if (!isRight) Failures.Add($"{when}: made {IsMade}, on {IsOn}, active {IsActive}, gone {IsGone}");
        }

        protected override void OnCreated() => OnHook(!IsMade, IsMade = true, "created");
        protected override void OnEnabled() => OnHook(IsMade && !IsOn, IsOn = true, "enabled");
        protected override void OnStarted() => OnHook(IsOn && !_isStarted, _isStarted = true, "started");
        protected override void OnFrame() => Check(IsOn && _isStarted, "frame");
        protected override void OnDisabled() => OnHook(IsOn, !(IsOn = false), "disabled");
        protected override void OnDestroyed() => OnHook(IsMade && !IsOn && !IsGone, IsGone = true, "destroyed");

        /// <summary>
        /// Arguments are evaluated from left to right: isRight sees the old flags, then the second
        /// argument sets the new one, and only then does the body run. The flag must be set before
        /// Act, which can trigger further hooks on this same actor. A failure's text therefore
        /// shows the flags after the change.
        /// </summary>
        private void OnHook(bool isRight, bool _, string what)
        {
            Check(isRight, what);
            // Acts in one of three calls and at most four levels deep, so that chains of hooks
            // come to an end.
            if (_depth > 3 || All.Count > 300 || Chance.Next(3) > 0) return;
            _depth++;
            Act(this);
            _depth--;
        }

        private IEnumerator<Wait> Steps()
        {
            try
            {
                for (int i = 0; i < 3; i++)
                {
                    // Asks for the object and not the component, because a disabled component
                    // keeps its routines.
                    Check(GameObject.ActiveInHierarchy, "routine");
                    yield return Chance.Next(2) == 0 ? Wait.Frame : Wait.EndOfFrame;
                }
            }
            finally { OnHook(true, true, "routine's end"); }
        }

        private static Actor? Any()
        {
            var actor = All.Count > 0 ? All[Chance.Next(All.Count)] : null;
            return actor is { IsDestroyed: false, GameObject.Scene: not null } ? actor : null;
        }

        public static void Act(Actor? self)
        {
            Actor? one = Chance.Next(3) == 0 && self is { GameObject.Scene: not null } ? self : Any(), other = Any();
            switch (Chance.Next(13))
            {
                case 0 or 1: new GameObject("new", other?.Transform).Add<Actor>(); break;
                case 2: one?.GameObject.Add<Actor>(); break;
                case 3: one?.GameObject.Destroy(); break;
                case 4: one?.GameObject.DestroyNow(); break;
                case 5: one?.Destroy(); break;
                case 6 or 7: one?.GameObject.SetActive(!one.GameObject.ActiveSelf); break;
                case 8: if (one != null) one.Enabled = !one.Enabled; break;
                case 9 or 10:
                    // Under a common root, other could lie below one and the move would close a
                    // circle. Without other, one becomes a root itself.
                    if (one != null && other?.Transform.Root != one.Transform.Root)
                        one.Transform.SetParent(other?.Transform); break;
                // Copying multiplies whole trees, so it stops earlier than the other changes.
                case 11: if (All.Count < 200) one?.GameObject.Instantiate(other?.Transform); break;
                case 12: if (one is { IsActive: true }) one.StartRoutine(one.Steps()); break;
            }
        }
    }
}
