/*
 * Wraps the callbacks of one skeleton player as R3 observables. The properties only hold a recipe:
 * a handler is added to the player when someone subscribes and removed when that subscription is
 * disposed, so a forgotten subscription keeps its handler on the player.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A skeleton player's events as streams.</summary>
public sealed class SkeletonStreams(SkeletonPlayer player)
{
    public Observable<TrackEntry> OnStart { get; } = Of(h => player.Started += h, h => player.Started -= h);
    public Observable<TrackEntry> OnInterrupt { get; } = Of(h => player.Interrupted += h, h => player.Interrupted -= h);
    public Observable<TrackEntry> OnEnd { get; } = Of(h => player.Ended += h, h => player.Ended -= h);
    /// <summary>At the end of each cycle.</summary>
    public Observable<TrackEntry> OnComplete { get; } = Of(h => player.Completed += h, h => player.Completed -= h);
    /// <summary>
    /// FromEvent passes on one value, so the handler's two arguments are packed into a tuple first.
    /// </summary>
    public Observable<(TrackEntry Entry, SkeletonEvent Event)> OnEvent { get; } =
        Observable.FromEvent<Action<TrackEntry, SkeletonEvent>, (TrackEntry, SkeletonEvent)>(next =>
            (entry, fired) => next((entry, fired)), h => player.Fired += h, h => player.Fired -= h);

    private static Observable<TrackEntry> Of(Action<Action<TrackEntry>> add, Action<Action<TrackEntry>> remove) =>
        Observable.FromEvent(add, remove);
}
