/*
 * Reads, writes and restores one animated value, such as a position, an alpha or a component's
 * member. For resolves a track to its target and reuses a known slot for the same value, so that
 * several clips share one resting value. The constructor captures that value, each pose passes
 * through Write, and Restore puts the value back if the target still holds what was written last.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Binds a track to one animated value of one object.</summary>
internal sealed class ClipSlot
{
    private readonly ClipChange _change;
    private readonly object _target;
    private readonly MemberAccess? _member;
    /// <summary>
    /// Captured once, when the slot is created, and not again when another clip starts.
    /// </summary>
    private readonly Vector4 _rest;
    private readonly Sprite? _restSprite;
    private Vector4 _last;
    private Sprite? _lastSprite;
    /// <summary>
    /// True from the first pose until Restore, so that a slot without a pose is never restored.
    /// </summary>
    private bool _isWritten;

    private ClipSlot(ClipChange change, object target, MemberAccess? member)
    {
        (_change, _target, _member) = (change, target, member);
        // Read depends on the three fields above, so they must be set first.
        if (change == ClipChange.Sprite) _restSprite = (Sprite?)member!.GetObject(target);
        else _rest = Read();
    }

    public bool IsTargetDestroyed => _target is IDestroyable { IsDestroyed: true };

    /// <summary>Finds or creates the slot for a track; null if the track's target doesn't exist.</summary>
    public static ClipSlot? For(ClipTrack track, GameObject player, List<ClipSlot> known)
    {
        var (target, member) = Target(track, player);
        if (target == null) return null;
        // A second slot for the same value would capture an already animated value as its resting
        // one. ClipRun.Play also compares slots by reference to leave alone what the next clip
        // animates too.
        var slot = known.Find(slot => slot._change == track.Change && slot._target == target && slot._member == member);
        if (slot == null) known.Add(slot = new ClipSlot(track.Change, target, member));
        return slot;
    }

    private static (object?, MemberAccess?) Target(ClipTrack track, GameObject player)
    {
        if ((track.Path == "" ? player : player.Find(track.Path)) is not { } gameObject)
            return default;
        switch (track.Change)
        {
            case ClipChange.Size: return (gameObject.Transform as RectTransform, null);
            case ClipChange.Color: return (gameObject.Get<IColored>(), null);
            // Prefers an object's own fading; otherwise the alpha of its colour is animated.
            case ClipChange.Fade: return ((object?)gameObject.Get<IFading>() ?? gameObject.Get<IColored>(), null);
            case ClipChange.Active: return (gameObject, null);
            case ClipChange.Sprite or ClipChange.Member:
                // The first match in component order wins. The name must be that of the exact
                // type, not of a base class, and an empty name accepts any component that has the
                // member.
                foreach (var component in gameObject.Components)
                    if ((track.Component == "" || track.Component == component.GetType().Name)
                        && MemberAccess.Of(component.GetType(), track.Member) is { } member)
                        return (component, member);
                return default;
            default: return (gameObject.Transform, null);
        }
    }

    public void Write(ClipTrack track, float time)
    {
        // A new slot must write even a null sprite, which would otherwise equal the initial
        // _lastSprite and be skipped. Afterwards a sprite is set only when it changes, while other
        // values are written for every pose.
        bool isNew = !_isWritten;
        _isWritten = true;
        if (_change != ClipChange.Sprite) Write(track.At(time), track.Numbers);
        else if (track.SpriteAt(time) is var sprite && (isNew || sprite != _lastSprite)) _member!.SetObject(_target, _lastSprite = sprite);
    }

    /// <summary>Restores the value from before the first clip, unless other code has changed it since.</summary>
    public void Restore()
    {
        if (!_isWritten || IsTargetDestroyed) return;
        _isWritten = false;
        // Numbers are compared with a tolerance that grows with their size: around 100, a
        // deviation of about 0.1 still counts as unchanged. Passing 4 writes back all components,
        // including a depth that the track may have left out.
        if (_change == ClipChange.Sprite)
        {
            if (ReferenceEquals(_member!.GetObject(_target), _lastSprite)) _member.SetObject(_target, _restSprite);
        }
        else if ((Read() - _last).LengthSquared() < 1e-6f * (1 + _last.LengthSquared())) Write(_rest, 4);
    }

    /// <summary>
    /// Unused components are 0 so that they don't affect the comparison in Restore. A colour drops
    /// its alpha for the same reason: a fade on the same object must not make it look changed.
    /// </summary>
    private Vector4 Read() => _change switch
    {
        ClipChange.Move => _target is RectTransform rect
            ? new Vector4(rect.AnchoredPosition, rect.LocalPosition.Z, 0)
            : new Vector4(((Transform)_target).LocalPosition, 0),
        ClipChange.Turn => new Vector4(((Transform)_target).LocalAngles, 0),
        ClipChange.Scale => new Vector4(((Transform)_target).LocalScale, 0),
        ClipChange.Size => new Vector4(((RectTransform)_target).Size, 0, 0),
        ClipChange.Color => Tweens.ToVector(((IColored)_target).Color) with { W = 0 },
        ClipChange.Fade => new Vector4(_target is IFading fading ? fading.Alpha : ((IColored)_target).Color.A, 0, 0, 0),
        ClipChange.Active => new Vector4(((GameObject)_target).ActiveSelf ? 1 : 0, 0, 0, 0),
        _ => _member!.Get(_target)
    };

    /// <summary>Components that the track doesn't specify are kept: a position's z, and the rotation about other axes.</summary>
    private void Write(Vector4 value, int numbers)
    {
        switch (_change)
        {
            case ClipChange.Move:
                var place = (Transform)_target;
                float depth = numbers > 2 ? value.Z : place.LocalPosition.Z;
                if (place is RectTransform rect) rect.AnchoredPosition = new Vector2(value.X, value.Y);
                else place.LocalPosition = new Vector3(value.X, value.Y, depth);
                // A RectTransform has only received x and y so far, so its depth is set here. The
                // position is read again to keep the x and y that result from the anchored
                // position.
                if (numbers > 2) place.LocalPosition = place.LocalPosition with { Z = depth };
                break;
            case ClipChange.Turn:
                var turned = (Transform)_target;
                turned.LocalAngles = numbers == 1 ? turned.LocalAngles with { Z = value.X } : new Vector3(value.X, value.Y, value.Z);
                break;
            case ClipChange.Scale:
                var scaled = (Transform)_target;
                // One number scales x and y alike and keeps z: 2 turns (1, 1, 3) into (2, 2, 3).
                scaled.LocalScale = new Vector3(value.X, numbers == 1 ? value.X : value.Y, numbers > 2 ? value.Z : scaled.LocalScale.Z);
                break;
            case ClipChange.Size: ((RectTransform)_target).Size = new Vector2(value.X, value.Y); break;
            case ClipChange.Color:
                var colored = (IColored)_target;
                colored.Color = new Color(value.X, value.Y, value.Z, colored.Color.A);
                break;
            case ClipChange.Fade:
                if (_target is IFading fading) fading.Alpha = value.X;
                else ((IColored)_target).Color = ((IColored)_target).Color.WithAlpha(value.X);
                break;
            case ClipChange.Active: ((GameObject)_target).SetActive(value.X >= 0.5f); break;
            default: _member!.Set(_target, value); break;
        }
        // Read back rather than copied from value, which lacks the components that were kept. With
        // a two-number move at depth 5, Restore would otherwise see a foreign change and leave the
        // object where it is.
        _last = Read();
    }
}
