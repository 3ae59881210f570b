/*
 * Starts tweens that read a transform's position, angles or scale when they begin and write it on
 * each step. Tweens.Begin returns the run before it begins, so each method fills in the goal and
 * helpers afterwards and wraps the run in a handle. Plain moves and scalings share Make, and the
 * punches share Punch; both keep their getter in Extra and their setter in More. Apart from the
 * path, which has its own state, the start value is in From and the goal or offset in To.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Tweens of a transform. Points are in world space unless stated otherwise.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform transform, Vector3 point, float seconds) =>
        Make(transform, seconds, point, static run => Place(run).Position, static (run, value) => Place(run).Position = value);

    public static Tween MoveToLocal(this Transform transform, Vector3 point, float seconds) =>
        Make(transform, seconds, point, static run => Place(run).LocalPosition, static (run, value) => Place(run).LocalPosition = value);

    /// <summary>Follows a moving target; if that is destroyed, moves to its last position.</summary>
    public static Tween MoveTo(this Transform transform, Transform goal, float seconds)
    {
        var run = Tweens.Begin(transform, seconds, static run => Keep(run, Place(run).Position), static (run, t) =>
        {
            // The end point is refreshed while the goal lives, but the start stays fixed, so t = 1
            // lands on the goal's present position. Once it is destroyed, To keeps the last point.
            if (((Transform)run.Extra!).Alive() is { } goal) run.To = new Vector4(goal.Position, 0);
            Place(run).Position = Between(run, t);
        });
        run.Extra = goal;
        // Gives a destination even if the goal is destroyed before the first step.
        run.To = new Vector4(goal.Position, 0);
        return new Tween(run);
    }

    /// <summary>
    /// Moves at constant speed along a smooth path through the points. The current position is waypoint 0 (it may be the first point);
    /// <paramref name="reached"/> is called with the index of each waypoint.
    /// </summary>
    public static Tween MoveAlong(this Transform transform, IReadOnlyList<Vector3> points, float seconds,
        Action<int>? reached = null, bool local = false)
    {
        var path = new TweenPath(points, reached, local);
        // The curve is built when the tween begins, not here, because it depends on where the
        // transform is after a delay.
        var run = Tweens.Begin(transform, seconds, static run => ((TweenPath)run.Extra!).Begin(Place(run)),
            static (run, t) => ((TweenPath)run.Extra!).Move(Place(run), t));
        run.Extra = path;
        return new Tween(run);
    }

    /// <summary>Rotates about z to an angle in degrees, in the shorter direction.</summary>
    public static Tween RotateTo(this Transform transform, float angle, float seconds)
    {
        var run = Tweens.Begin(transform, seconds, static run =>
        {
            Keep(run, Place(run).LocalAngles);
            // To.Z holds the target angle up to here and the signed difference from now on. From
            // 350 to 10 the difference is -340, which the remainder turns into 20, so the rotation
            // ends at 370, the same direction as 10.
            run.To.Z = MathF.IEEERemainder(run.To.Z - run.From.Z, 360);
        }, static (run, t) => Place(run).LocalAngles = new Vector3(run.From.X, run.From.Y, run.From.Z + run.To.Z * t));
        run.To.Z = angle;
        return new Tween(run);
    }

    public static Tween ScaleTo(this Transform transform, float scale, float seconds) => transform.ScaleTo(new Vector3(scale), seconds);

    public static Tween ScaleTo(this Transform transform, Vector3 scale, float seconds) =>
        Make(transform, seconds, scale, static run => Place(run).LocalScale, static (run, value) => Place(run).LocalScale = value);

    /// <summary>Displaces it by an offset and lets it swing back with decreasing amplitude.</summary>
    /// <param name="swings">The number of swings.</param>
    /// <param name="elasticity">How far it swings to the other side: 0 not at all, 1 as far as to the first.</param>
    public static Tween PunchPosition(this Transform transform, Vector3 offset, float seconds, int swings = 4, float elasticity = 1) =>
        Punch(transform, offset, seconds, swings, elasticity, static run => Place(run).LocalPosition, static (run, value) =>
            Place(run).LocalPosition = value);

    /// <summary>
    /// The amount is added to the scale, not multiplied: 0.2 takes a scale of 2 to 2.2 at the first
    /// peak.
    /// </summary>
    public static Tween PunchScale(this Transform transform, Vector3 by, float seconds, int swings = 4, float elasticity = 1) =>
        Punch(transform, by, seconds, swings, elasticity, static run => Place(run).LocalScale, static (run, value) =>
            Place(run).LocalScale = value);

    public static Tween PunchAngle(this Transform transform, float degrees, float seconds, int swings = 4, float elasticity = 1) =>
        Punch(transform, new Vector3(0, 0, degrees), seconds, swings, elasticity, static run =>
            Place(run).LocalAngles, static (run, value) => Place(run).LocalAngles = value);

    private static Transform Place(TweenRun run) => (Transform)run.Target!;
    /// <summary>
    /// Keeps W, because Punch stores its number of swings there before the tween begins.
    /// </summary>
    private static void Keep(TweenRun run, Vector3 start) => run.From = new Vector4(start, run.From.W);

    private static Vector3 Between(TweenRun run, float t)
    {
        var at = run.From + (run.To - run.From) * t;
        // At t = 1 the goal is taken as it is, since the blend can miss it by a rounding error. An
        // ease that overshoots still goes through the blend.
        return t == 1 ? new Vector3(run.To.X, run.To.Y, run.To.Z) : new Vector3(at.X, at.Y, at.Z);
    }

    /// <summary>
    /// The getter and setter travel in the run, so the two lambdas given to Begin capture nothing
    /// and are shared by all calls.
    /// </summary>
    private static Tween Make(Transform transform, float seconds, Vector3 to, Func<TweenRun, Vector3> get, Action<TweenRun, Vector3> set)
    {
        var run = Tweens.Begin(transform, seconds, static run => Keep(run, ((Func<TweenRun, Vector3>)run.Extra!)(run)),
            static (run, t) => ((Action<TweenRun, Vector3>)run.More!)(run, Between(run, t)));
        (run.Extra, run.More, run.To) = (get, set, new Vector4(to, 0));
        return new Tween(run);
    }

    /// <summary>
    /// The spare W components carry the settings: From.W the number of swings, at least 1, and To.W
    /// the elasticity.
    /// </summary>
    private static Tween Punch(Transform transform, Vector3 by, float seconds, int swings, float elasticity,
        Func<TweenRun, Vector3> get, Action<TweenRun, Vector3> set)
    {
        var run = Tweens.Begin(transform, seconds, static run => Keep(run, ((Func<TweenRun, Vector3>)run.Extra!)(run)), static (run, t) =>
        {
            float swings = run.From.W, elasticity = run.To.W;
            // The minimum keeps t = 1 in the last swing instead of starting another one.
            int swing = Math.Min((int)(t * swings), (int)swings - 1);
            // Each swing is half a sine wave, weaker than the one before, and odd swings go to the
            // other side. With 4 swings, elasticity 1 and t = 0.3, swing is 1 and the strength is
            // 0.75 * -1 * sin(0.2 pi), about -0.44.
            float strength = (1 - swing / swings) * (swing % 2 == 1 ? -elasticity : 1) * MathF.Sin((t * swings - swing) * MathF.PI);
            // The sine of pi isn't exactly zero in floats; this makes the punch end precisely at
            // the start value.
            if (t is 0 or 1) strength = 0;
            ((Action<TweenRun, Vector3>)run.More!)(run,
                new Vector3(run.From.X, run.From.Y, run.From.Z) + strength * new Vector3(run.To.X, run.To.Y, run.To.Z));
        });
        (run.Extra, run.More, run.To, run.From.W) = (get, set, new Vector4(by, elasticity), Math.Max(1, swings));
        // The swings already shape the motion, so the default ease of Begin is replaced; it would
        // squeeze the first swings together.
        return new Tween(run).Ease(Ease.Linear);
    }
}
