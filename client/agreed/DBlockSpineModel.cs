/*
 * Passes a block's animation calls on to a skeleton object and does without it when there is none:
 * setters then do nothing and the sorting order is 0.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A block view animated by a skeleton.</summary>
public class DBlockSpineModel : DBlockModel
{
    [Wired] private DSpineObject? _spine;

    private SkeletonPlayer? Movements => _spine?.SpineAnimationState;

    public override void SetSortingOrder(int order) => _spine?.SetSortingOrder(order);
    public override int GetSortingOrder() => _spine?.GetSortingOrder() ?? 0;
    public override void SetAnimation(string animName, bool loop) => _spine?.SetAnimation(animName, loop);
    public override void AddAnimation(string animName, bool loop) => _spine?.AddAnimation(animName, loop);
    /// <summary>
    /// Only removes the handlers. It has to run before ReleaseResourceData, after which the player
    /// can't be reached through this view.
    /// </summary>
    public override void Dispose() => Movements?.ClearHandlers();
    public override void ReleaseResourceData() => _spine = null;

    public override void SetEndEvent(Action<TrackEntry> callback)
    {
        // Without a skeleton the callback is dropped, not kept for later.
        if (Movements is { } movements) movements.Ended += callback;
    }

    public override void SetCompleteEvent(Action<TrackEntry> callback)
    {
        if (Movements is { } movements) movements.Completed += callback;
    }
}
