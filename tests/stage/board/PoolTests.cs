/*
 * Follows one object through a pool, from preloading through rent and return until it is rented
 * again, while the callbacks given to Alloc write each step into Recorded.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class PoolTests : EngineTest
{
    [Fact]
    public void A_pool_keeps_its_first_template_and_reuses_its_objects()
    {
        var pools = new DObjectPoolManager();
        pools.Alloc<SpriteRenderer>(Template("first"), null, one => Recorded.Add("rent"), one => Recorded.Add("return"));
        // A second Alloc for the same type changes neither template nor callbacks, as the name and
        // the Recorded list show below.
        pools.Alloc<SpriteRenderer>(Template("second"), null);
        pools.PreloadAsync<SpriteRenderer>(3, 2);

        // An item rented while the pool is still filling counts too.
        var one = pools.Rent<SpriteRenderer>();
        Loop.Advance(5);
        // Three were asked for and one is out, so two are waiting.
        Assert.Equal(2, ((DObjectPool<SpriteRenderer>)pools.GetPool(typeof(SpriteRenderer))!).Count);
        Assert.Equal("first", one.GameObject.Name);
        Assert.True(one.GameObject.ActiveSelf);
        pools.Return(one);
        Assert.False(one.GameObject.ActiveSelf);
        // The returned object queues behind the two that wait, so it comes out third.
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(_ => pools.Rent<SpriteRenderer>() == one));
        Assert.Equal(["rent", "return", "rent", "rent", "rent"], Recorded);
    }

    private static GameObject Template(string name)
    {
        var template = GameObject.Template(name);
        template.Add<SpriteRenderer>();
        return template;
    }
}
