/*
 * Checks how effects are played, ended, pooled and handed out again. Play starts one with a
 * callback that adds its name to Recorded, so the list shows how often an end was reported.
 * Loop.Advance lets the frames pass that an effect needs to finish. Many tests then ask for the
 * same effect once more and compare references, to see whether the pool gave the old emitter or
 * another one.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class EffectSystemTests : EngineTest
{
    private const string Match = DEffectSymbolsInGameCommon.BlockNormalMatching, Fever = DEffectSymbolsInGameCommon.FeverLoop;
    private static DEffectSystem Effects => DEffectSystem.Instance;

    private DEffectEmitter Play(string name, bool loop = false) =>
        Effects.PlayEffect(EDAssetBundle.InGameCommonEffect, name, new Vector3(1, 2, 0), loop, () => Recorded.Add(name), 20)!;

    [Fact]
    public void An_effect_reports_its_end_once_and_is_reused()
    {
        LogWatch.Expect("Effect_Nobody");
        var first = Play(Match);
        Assert.All(first.GetAllBelow<Renderer>(inactive: true), part =>
            Assert.Equal(20 + part.Get<DEffectBase>()!.AddSortingOrder, part.Order));
        Loop.Advance(120);
        Assert.Equal((1, false), (Recorded.Count, first.GameObject.ActiveInHierarchy));

        var again = Play(Match);
        // The finished emitter comes back from the pool. While it plays again, another request
        // must get a different one.
        Assert.Same(first, again);
        Assert.NotSame(again, Play(Match));
        Assert.Null(Effects.PlayEffect(EDAssetBundle.InGameCommonEffect, "Effect_Nobody", default, false, null, 0));
        Assert.Null(Effects.PlayEffect(EDAssetBundle.InGameCommonEffect, "", default, false, null, 0));
    }

    [Fact]
    public void A_looping_effect_runs_until_its_holder_returns_it()
    {
        var effect = Play(Fever, loop: true);
        var held = new HeldEffect(effect);
        Loop.Advance(300);
        Assert.True(effect.GameObject.ActiveInHierarchy);
        held.Return();
        // Returning a looping effect stops it without reporting an end, so nothing is recorded.
        Assert.Equal((0, false), (Recorded.Count, effect.GameObject.ActiveInHierarchy));

        // It has a new holder now, so the old one can't return it.
        Assert.Same(effect, Play(Fever, loop: true));
        held.Return();
        Assert.True(effect.GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void A_rented_effect_starts_fresh()
    {
        var effect = Effects.RentRenewal(EDAssetBundle.InGameCommonEffect, Match, default, 0)!;
        // The effect may be switched off while its look is taken, so inactive parts are included.
        // Tuples compare by value, so two looks can be compared directly.
        object[] Look() =>
            [.. effect.GetAllBelow<ParticleSystem>(inactive: true)
                .Select(part => (part.Transform.LocalScale, part.StartDelay, part.StartColor))];
        var fresh = Look();
        effect.SetScale(3);
        effect.SetStartDelay(9);
        effect.SetStartColor(Color.Black);
        // It is left looping as well. If the loop outlived the return, the last run of this test
        // wouldn't end within its 120 frames.
        effect.PlayEffectEmitter(true, null);
        Effects.Return(effect);

        Assert.Same(effect, Effects.RentRenewal(EDAssetBundle.InGameCommonEffect, Match, default, 0));
        Assert.Equal(fresh, Look());
        effect.PlayEffectEmitter(() => Recorded.Add("complete"));
        Loop.Advance(120);
        Assert.Single(Recorded);
    }

    [Fact]
    public void A_loaded_effect_stays_with_its_holder_and_loading_it_again_piles_nothing_up()
    {
        var holder = new GameObject("Holder").Transform;
        var effect = DSortingOrderComponent.Load(Match, holder, EDAssetBundle.InGameCommonEffect)!.EffectEmitter!;
        for (int i = 0; i < 2; i++)
        {
            effect.PlayEffectEmitter(false, null);
            // Played in place, the effect stays below its holder instead of moving to the pool.
            Assert.Equal((holder, true), (effect.Transform.Parent, effect.GameObject.ActiveInHierarchy));
            Loop.Advance(120);
            Assert.False(effect.GameObject.ActiveInHierarchy);
            // The ended effect is switched off but still belongs to its holder, so the pool must
            // not give it to someone else. The second round shows that the holder can play it
            // again.
            Assert.NotSame(effect, Play(Match));
        }
        DSortingOrderComponent.Load(Match, holder, EDAssetBundle.InGameCommonEffect);
        Assert.Equal(1, holder.ChildCount);
    }

    [Fact]
    public void An_end_that_plays_the_same_effect_again_leaves_that_one_alone()
    {
        DEffectEmitter? next = null;
        // The callback below uses this variable, so it has to be assigned before the call that
        // fills it.
        DEffectEmitter first = null!;
        first = Effects.PlayEffect(EDAssetBundle.InGameCommonEffect, Match, default, false, () =>
        {
            // The emitter goes back to the pool in the middle of its own ending and is taken out
            // again at once. What is left of the old ending must not stop the new run.
            Effects.Return(first);
            next = Play(Match);
        }, 0)!;
        while (next == null) Loop.Advance(1);
        Assert.Same(first, next);
        // One more frame lets the first ending finish, which is when it could wrongly switch off
        // the new run.
        Loop.Advance(1);
        Assert.True(next.GameObject.ActiveInHierarchy);
        Loop.Advance(120);
        // Only the second run was started by Play, so its end is the one that is recorded.
        Assert.Single(Recorded);
    }

    [Fact]
    public void An_effect_in_the_interface_keeps_its_size_when_it_is_used_again()
    {
        var canvas = new GameObject("Canvas", null, new RectTransform()).Add<Canvas>();
        float[] sizes = new float[3];
        DEffectEmitter? effect = null;
        for (int i = 0; i < 3; i++)
        {
            effect =
                Effects.PlayUIEffect(EDAssetBundle.UICommonEffect, "Effect_UI_SkillReady", canvas.Transform, new(3, 4), true, null, 5)!;
            // The scale is noted at each round. If it were multiplied at each use and not undone,
            // the three sizes would differ.
            sizes[i] = effect.GetBelow<ParticleSystem>()!.Transform.LocalScale.X;
            Assert.Equal(new Vector3(3, 4, 0), effect.Transform.LocalPosition);
            Effects.Return(effect);
        }
        Assert.Equal([Sprite.WorldScale, Sprite.WorldScale, Sprite.WorldScale], sizes);
        var reused = Effects.RentRenewal(EDAssetBundle.UICommonEffect, "Effect_UI_SkillReady", default, 0)!;
        // Outside the interface the same effect must be back at scale 1.
        Assert.Equal(1, reused.GetBelow<ParticleSystem>(inactive: true)!.Transform.LocalScale.X);

        // An effect that is destroyed with its parent is not handed out again.
        effect = Effects.PlayUIEffect(EDAssetBundle.UICommonEffect, "Effect_UI_ToyKing", canvas.Transform, default, true, null, 0)!;
        canvas.GameObject.Destroy();
        Effects.Return(effect);
        Assert.NotSame(effect, Effects.RentUIEffect(EDAssetBundle.UICommonEffect, "Effect_UI_ToyKing"));
    }

    [Fact]
    public void A_cleared_pool_recreates_its_effects_and_notifies_the_holders()
    {
        var effect = Play(Fever, loop: true);
        // The subscription lasts until the test ends. The looping effect reports no end, so the
        // list holds the pool's notice alone.
        using var recorded = Effects.OnClearPoolAsObservable().Subscribe(_ => Recorded.Add("cleared"));
        Effects.ClearPool();
        Assert.Equal(["cleared"], Recorded);
        Assert.True(effect.IsDestroyed);
        Assert.NotSame(effect, Play(Fever, loop: true));
    }

    [Fact]
    public void Pictures_hold_nothing_up_and_a_life_time_only_shortens()
    {
        var picture = new GameObject("picture");
        picture.Add<SpriteRenderer>();
        picture.Add<DEffectEmitter>().PlayEffectEmitter(() => Recorded.Add("picture"));
        // A picture has no particles to wait for, so its end is reported within the call, before a
        // single frame passes.
        Assert.Equal(["picture"], Recorded);

        var template = GameObject.Template("short");
        var particles = template.Add<ParticleSystem>();
        (particles.Burst, particles.Life) = (3, 2);
        template.Add<DEffectEmitter>();
        // The field is private and is found by its name as text, so renaming it breaks this test
        // only when it runs. It is set on the template before the copy is made, which takes the
        // value over.
        typeof(DEffectEmitter)
            .GetField("_lifeTime", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(
                template.Get<DEffectEmitter>(), 0.5f);
        template.Instantiate().Get<DEffectEmitter>()!.PlayEffectEmitter(() => Recorded.Add("short"));
        // The life time of half a second must end the effect after frame 28 and no later than
        // frame 32, although its particles would live for 2 seconds.
        Loop.Advance(28);
        Assert.Single(Recorded);
        Loop.Advance(4);
        Assert.Equal(["picture", "short"], Recorded);
    }
}
