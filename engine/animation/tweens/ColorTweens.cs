/*
 * Builds tweens that read the target's colour or alpha when they begin and then write a blend of
 * start and goal on each step. Tweens.Begin returns before the run begins, so the goal can be set
 * afterwards. The lambdas are static and reach the target through the run, which avoids a closure
 * per tween.
 */
namespace Vorna.Engine;

/// <summary>Changes of colour over time.</summary>
public static class ColorTweens
{
    public static Tween ColorTo(this IColored target, Color color, float seconds)
    {
        var run = Tweens.Begin(target, seconds, static run => run.From = Tweens.ToVector(((IColored)run.Target!).Color),
            static (run, t) => ((IColored)run.Target!).Color = Tweens.ToColor(run.From + (run.To - run.From) * t));
        run.To = Tweens.ToVector(color);
        return new Tween(run);
    }

    /// <summary>Changes the alpha only.</summary>
    public static Tween FadeTo(this IColored target, float alpha, float seconds)
    {
        // The other channels are read afresh on each step, so a change of colour by other code
        // during the fade is kept.
        var run = Tweens.Begin(target, seconds, static run => run.From.W = ((IColored)run.Target!).Color.A, static (run, t) =>
        {
            var colored = (IColored)run.Target!;
            colored.Color = colored.Color.WithAlpha(run.From.W + (run.To.W - run.From.W) * t);
        });
        run.To.W = alpha;
        return new Tween(run);
    }

    /// <summary>Fades a group with all below it.</summary>
    public static Tween FadeTo(this IFading target, float alpha, float seconds)
    {
        var run = Tweens.Begin(target, seconds, static run => run.From.X = ((IFading)run.Target!).Alpha,
            static (run, t) => ((IFading)run.Target!).Alpha = run.From.X + (run.To.X - run.From.X) * t);
        run.To.X = alpha;
        return new Tween(run);
    }
}
