/*
 * Changes the appearance of the toy, or of a target object in DASetFlip and DASetOrder. The tasks
 * take effect within Begin and succeed at the next check, except DADoChangeColor, which starts a
 * tween and runs until that is done. Those with a target fail if it lacks the needed component.
 */
using Vorna.Engine;

namespace Vorna;

// Tasks that change how something looks: side, tilt, colour, shadow, and drawing order.

public sealed class DASetFlip : DioramaTask
{
    [Wired] private SharedGameObject _target = new();
    [Wired] private bool _flip;

    protected override bool Begin()
    {
        // A Spine model takes precedence; an object of the home is flipped through its own method
        // only when it has no such model.
        if (DBehaviorUtil.ConvertToSpineObject(_target) is { } model) model.SetFlipX(_flip, false);
        else if (DBehaviorUtil.ConvertTo<DDioramaEnvObject>(_target) is { } thing) thing.SetFlipX(_flip);
        else return false;
        return true;
    }
}

public sealed class DASetZRotation : DioramaTask
{
    public float Z_RotationAngle;

    protected override bool Begin()
    {
        // Passes the current side along, so only the tilt changes.
        Owner.SyncZRot(Owner.Model.Skeleton!.FlipX, Z_RotationAngle);
        return true;
    }
}

public sealed class DADoChangeColor : DioramaTask
{
    public Color TargetColor = Color.White;
    public float Duration;
    public Ease EaseType = Ease.Linear;

    private Tween _change;

    protected override bool Begin()
    {
        _change = Owner.Model.SkeletonRenderer!.ColorTo(TargetColor, Duration).Ease(EaseType);
        return true;
    }

    /// <summary>
    /// Polls the tween itself, so no callback is needed.
    /// </summary>
    protected override bool IsDone() => _change.IsDone;
    /// <summary>
    /// On an abort the colour stays where the tween had brought it.
    /// </summary>
    protected override void OnEnd() => _change.Stop();
}

public sealed class DAActiveShadow : DioramaTask
{
    public bool IsActive, PlaceUnderCharacter;
    /// <summary>NONE leaves it as it is.</summary>
    public eShadowScaleType ShadowType = eShadowScaleType.NONE;

    protected override bool Begin()
    {
        if (ShadowType != eShadowScaleType.NONE) Owner.SetShadow(ShadowType);
        Owner.Shadow?.GameObject.SetActive(IsActive);
        Owner.SetShadowOrder(PlaceUnderCharacter);
        return true;
    }
}

public sealed class DASetAddtionalOrder : DioramaTask
{
    /// <summary>Trees may set it, but it is not read: the task always acts on the toy.</summary>
    public SharedGameObject _sharedObject = new();
    [Wired] private int _additionalOrder;

    protected override bool Begin()
    {
        // Applied immediately, unlike in the jump tasks, which only set the value before the toy
        // leaves.
        Owner.SetAddtionalOrder(_additionalOrder, applyNow: true);
        return true;
    }
}

public sealed class DASetOrder : DioramaTask
{
    public enum OrderType { Force, BY_Grid, OffsetGrid }

    [Wired] private OrderType _type;
    [Wired] private SharedGameObject _sharedObject = new();
    [Wired] private int _order, _offset;

    protected override bool Begin()
    {
        if (DBehaviorUtil.ConvertToSpineObject(_sharedObject) is not { } model) return false;
        // Force uses _order as it is and needs no grid. The other types need a follower with both
        // a grid and a node: if the node's order is 40 and _offset is 5, BY_Grid gives 40 and
        // OffsetGrid 45.
        if (_type == OrderType.Force) model.SetSortingOrder(_order);
        else if (model.Get<DGridFollower>() is { TargetGrid: { } grid, TargetNode: { } node })
            model.SetSortingOrder(grid.GetOrderForGrid(node) + (_type == OrderType.OffsetGrid ? _offset : 0));
        else return false;
        return true;
    }
}
