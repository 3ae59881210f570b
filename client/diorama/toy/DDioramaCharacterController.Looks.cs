/*
 * Turns and tilts the toy, and keeps its drawing order, its shadow and its attached effects in
 * step with it. The toy's order comes from a grid node or from the thing that carries it, plus an
 * additional order. In each late frame UpdateOrders derives the orders of the shadow and the
 * effects from it. Effects are rented from the shared pool and held by name until they are
 * detached.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Facing, drawing order, shadow and effects.
public sealed partial class DDioramaCharacterController
{
    public const int DefaultShadowOrder = 10;
    public const float ShadowAdjSize = 2;
    public const string DefaultShadowImageName = "Img_Com_Cha_Shadow_x", SpotShadowImageName = "Img_Com_Cha_Shadow_xs";
    public const string DefaultEffectName = "Effect_Diorama_Move_Water01";
    /// <summary>A direction with a smaller x than this doesn't turn the toy.</summary>
    private const float MinTurnX = 0.15f;

    /// <summary>
    /// Keyed by the resolved effect name, so a name is held once; emptied without returning
    /// anything when the effect system clears its pool.
    /// </summary>
    private readonly Dictionary<string, HeldEffect> _attachedEffectDict = [];
    private int _addtionalOrder;
    /// <summary>
    /// The tilt as given, before mirroring, so that SyncFlip can apply it again after a turn.
    /// </summary>
    private float _zRot;
    private bool _isShadowUnderCharacter;

    public SpriteRenderer? Shadow { get; private set; }

    public void SyncFlip(Vector2 direction)
    {
        if (!(MathF.Abs(direction.X) > MinTurnX)) return;   // also for no direction at all, which is NaN
        Model.SetFlipX(direction.X > 0, false);
        SyncZRot(direction.X > 0, _zRot);
    }

    /// <summary>
    /// The tilt is mirrored with the drawing: an angle of 10 becomes -10 when flipped.
    /// </summary>
    public void SyncZRot(bool flip, float angle)
    {
        _zRot = angle;
        CharacterTransform.LocalAngle = flip ? -angle : angle;
    }

    /// <summary>
    /// Without applyNow the model keeps its order until the next sorting, or until the next late
    /// frame while it rides on a carrier.
    /// </summary>
    public void SetAddtionalOrder(int order, bool applyNow)
    {
        _addtionalOrder = order;
        if (applyNow) SyncSortOrderByCurNode();
    }

    public void SyncSortOrderByCurNode() => SortAt(CurrentNode ?? SyncCurNodeByLocalPos());
    public void SyncSortOrderByLocalPos() => SortAt(SyncCurNodeByLocalPos());
    private void SortAt(DNode node) => Model.SetSortingOrder(Grid.GetOrderForGrid(node) + _addtionalOrder);

    /// <summary>
    /// The carrier's order must be taken over first, because the shadow and the effects read the
    /// model's order.
    /// </summary>
    private void UpdateOrders()
    {
        if (_boneFollower is { Enabled: true } && _boneFollower.Target?.Get<DDioramaEnvObject>() is { } carrier)
            Model.SetSortingOrder(carrier.GetSortingOrder() + _addtionalOrder);
        Shadow?.Enabled = IsGround;
        UpdateShadowOrder();
        foreach (var held in _attachedEffectDict.Values) held.Emitter?.SetSortingOrder(Model.GetSortingOrder() + _addtionalOrder + 1);
    }

    private void AttachShadow(eShadowScaleType type)
    {
        // The skeleton's own shadow would follow it into the air, and cover things behind it.
        Model.Skeleton?.FindSlot("shadow")?.Tint = Color.White.WithAlpha(0);
        Shadow = new GameObject("shadowHolder", CharacterTransform).Add<SpriteRenderer>();
        SetShadow(type);
        SetShadowOrder(false);
    }

    /// <summary>
    /// SPOT has its own image at scale 1; the others share one image and differ only in scale.
    /// </summary>
    public void SetShadow(eShadowScaleType type)
    {
        if (Shadow == null) return;
        Shadow.Sprite = DSpritePackManager.Instance.GetSprite(EDAssetBundle.SpriteAtlasCommonUI,
            type == eShadowScaleType.SPOT ? SpotShadowImageName : DefaultShadowImageName);
        Shadow.Transform.LocalScale = GetShadowScale(type);
    }

    public static Vector3 GetShadowScale(eShadowScaleType type) => type switch
    {
        eShadowScaleType.SMALL => new(1.4f, ShadowAdjSize, 1),
        eShadowScaleType.NORMAL or eShadowScaleType.LARGE => new(ShadowAdjSize, ShadowAdjSize, 1),
        _ => Vector3.One,
    };

    /// <param name="underCharacter">Right behind the toy, not on the land behind all things.</param>
    public void SetShadowOrder(bool underCharacter)
    {
        _isShadowUnderCharacter = underCharacter;
        UpdateShadowOrder();
    }

    /// <summary>
    /// With the model at 30 the shadow gets 29 under the character; otherwise the land's order plus
    /// 10, wherever the toy stands.
    /// </summary>
    private void UpdateShadowOrder() =>
        Shadow?.Order = _isShadowUnderCharacter ? Model.GetSortingOrder() - 1 : Stage.LandObject.GetSortingOrder() + DefaultShadowOrder;

    /// <summary>The effect follows the toy, or one of its bones, until it is detached.</summary>
    public void AttachEffect(string? effectName, Bone? bone)
    {
        string name = EffectOrDefault(effectName);
        // The name is checked before renting, so a repeated call takes no second emitter from the
        // pool.
        if (_attachedEffectDict.ContainsKey(name) || RentEffect(name) is not { } emitter) return;
        _attachedEffectDict[name] = new(emitter);
        emitter.Transform.SetParent(CharacterTransform, keepWorld: false);
        emitter.Transform.LocalPosition = Vector3.Zero;
        if (bone != null) DSpineUtil.AttachToBone(emitter.GameObject, Model.SkeletonRenderer!, bone, false, false, false);
        emitter.SetSortingOrder(Model.GetSortingOrder() + 1);
        // A looping effect never completes, so it doesn't go back to the pool by itself;
        // DetachEffect has to return it.
        emitter.PlayEffectEmitter(loop: true, null);
    }

    public void DetachEffect(string? effectName)
    {
        if (_attachedEffectDict.Remove(EffectOrDefault(effectName), out var held)) held.Return();
    }

    public void DetachEffectAll()
    {
        // Works on a copy of the keys, because DetachEffect removes entries during the loop.
        foreach (string name in _attachedEffectDict.Keys.ToArray()) DetachEffect(name);
    }

    /// <summary>An inactive diorama effect on this home's layer, following no bone.</summary>
    internal DEffectEmitter? RentEffect(string name)
    {
        if (DEffectSystem.Instance.RentRenewal(EDAssetBundle.DioramaEffect, name, Vector3.Zero, 0) is not { } emitter)
            return null;
        foreach (var part in emitter.GetAllBelow<Transform>(inactive: true)) part.GameObject.Layer = GameObject.Layer;
        // A reused emitter may still have the follower of an earlier attachment, which would move
        // it away from its new parent.
        emitter.Get<BoneFollower>()?.Enabled = false;
        return emitter;
    }

    private static string EffectOrDefault(string? name) => string.IsNullOrEmpty(name) ? DefaultEffectName : name;
}
