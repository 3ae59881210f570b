/*
 * Checks the order of calls a state machine makes on its states and the reuse of items by a pool.
 * The states write each call into the shared Recorded list, while the pool is judged by whether
 * Rent gives back the same object.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StateAndPoolTests : EngineTest
{
    private sealed class State(string name, List<string> recorded) : DStateBase
    {
        public override void OnEnter() => recorded.Add("into " + name);
        public override void OnUpdate() => recorded.Add("in " + name);
        public override void OnExit() => recorded.Add("out of " + name);
    }

    [Fact]
    public void A_state_is_left_before_the_next_is_entered()
    {
        var machine = new DStateMachine();
        DStateBase a = new State("a", Recorded), b = new State("b", Recorded);
        // Without a state an update has to do nothing.
        machine.Update();
        machine.SetState(a);
        // Setting the current state again must neither leave nor enter it, hence a single "into
        // a".
        machine.SetState(a);
        machine.Update();
        machine.SetState(b);
        Assert.Equal(["into a", "in a", "out of a", "into b"], Recorded);
        Assert.Same(a, machine.PrevState);
    }

    private sealed class Item : Component;
    private sealed class Pool : DPoolManager<Item>;

    [Fact]
    public void A_pool_hands_out_again_what_came_back()
    {
        var pool = new GameObject("Pool").Add<Pool>();
        var template = GameObject.Template("Spark");
        template.Add<Item>();
        var first = pool.Rent(template, "Spark");
        first.GameObject.Name = "Spark";
        pool.Return(first);
        // A second return must not store the item twice, or the two rents below would hand out the
        // same object to two users.
        pool.Return(first);
        Assert.False(first.GameObject.ActiveSelf);
        Assert.Same(pool.Transform, first.Transform.Parent);

        Assert.Same(first, pool.Rent(template, "Spark"));
        Assert.NotSame(first, pool.Rent(template, "Spark"));
        pool.Return(first);
        first.GameObject.DestroyNow();   // as when its parent is destroyed
        // The destroyed item still came back before, so Rent has to pass over it and make another.
        Assert.NotSame(first, pool.Rent(template));
    }
}
