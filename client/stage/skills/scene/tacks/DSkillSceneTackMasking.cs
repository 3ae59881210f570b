/*
 * Works on the range of the scene's current skill, and ends the scene if there is none. OnPlay
 * lays the tiles and prepares a shine for each block. UpdatePlay then runs two independent clocks,
 * one for lifting and shining the blocks and one for fading the tiles. OnEnd restores the sorting
 * orders and gives back the rented sprites, which _fieldSlices and _blockShines keep track of
 * until then.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A fade passes through these in order and back to None, which leaves the tiles' colour alone.
/// FadeIn is only the wait before FadeInPlay, and is skipped when FadeInStartTime is zero.
/// </summary>
public enum EDMaskingFadeState { None, FadeIn, FadeInPlay, FadeHold, FadeOut }

/// <summary>
/// Shows the skill's range: lays a tile on each of its fields and lifts the blocks there above the tiles, order by order, with a shine on
/// those that the skill acts on.
/// </summary>
public sealed class DSkillSceneTackMasking(SkillSceneTackMasking data) : DSkillSceneTack
{
    private const float SliceScale = 1.39f;
    /// <summary>
    /// The first two are added to the tack's order: tiles at 50 lie under lifted blocks at 51 and
    /// shines at 52.
    /// </summary>
    private const int BlockOrder = 1, ShineOrder = 2, ToyMachineOrder = 101, ToyMachineShineOrder = 100;

    private static readonly Color Clear = Color.White.WithAlpha(0);

    private readonly Dictionary<DNormalFieldActor, SpriteRenderer> _fieldSlices = [];
    private readonly List<DSkillSceneFieldBlockShine> _blockShines = [];
    private EDMaskingFadeState _fadeState;
    private Color _sliceColor;
    private float _elapsedTime, _shineElapsedTime, _lerpValue;

    public int SkillID => data.SkillID;
    public float IntervalTime => data.InterValTime;
    public bool IsFade => data.IsFade;
    public float FadeInStartTime => data.FadeInStartTime;
    public float FadeInEndTime => data.FadeInEndTime;
    public float FadeOutStartTime => data.FadeOutStartTime;
    public float FadeOutEndTime => data.FadeOutEndTime;
    public float ShineStartTime => data.ShineStartTime;
    /// <summary>
    /// Zero stands for the whole length. With an EndFrame of 20 that is 2 s, while the tack ends
    /// after about 1.9 s, so the shine lasts until then.
    /// </summary>
    public float ShineEndTime => data.ShineEndTime == 0 ? Duration : data.ShineEndTime;

    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Masking;

    protected override void OnPlay()
    {
        if (UsableSkill(SkillID) is not { SkillRange.Count: > 0 } skill)
        {
            SkillSceneSystem.ForceEnd();
            return;
        }

        foreach (var range in skill.SkillRange)
            Mask(new(range.Field, skill.InvokeRange.Exists(invoked => invoked.Field == range.Field), range.Order));

        _shineElapsedTime = 0;
        // Must follow the loop, since it colours only the tiles already in _fieldSlices.
        SetSliceColor(IsFade ? Clear : Color.White);
        if (!IsFade) SetFadeState(EDMaskingFadeState.None);
        else SetFadeState(FadeInStartTime != 0 ? EDMaskingFadeState.FadeIn : EDMaskingFadeState.FadeInPlay);
    }

    /// <summary>
    /// Makes one shine per block. A block on several fields of the range takes its order and
    /// IsInvoked from the first one listed, and all its fields get tiles, even those outside the
    /// range.
    /// </summary>
    private void Mask(FieldInvokedInfo info)
    {
        InsertFieldSlice(info.Field);
        if (info.Field.Block is not { } block || _blockShines.Exists(shine => shine.Block == block))
            return;
        block.Fields.ForEach(InsertFieldSlice);
        var sprite = block is DDustyBlockActor ? RegistToyBlockEffect(block) : RegistNormalBlockEffect(info.Field);
        sprite.GameObject.SetActive(false);
        // With a start of 0.5, an interval of 0.1 and order 3, the block is due at 0.8 s.
        _blockShines.Add(new(block, sprite, ShineStartTime + IntervalTime * info.Order, info.IsInvoked));
    }

    private void InsertFieldSlice(DNormalFieldActor field)
    {
        if (_fieldSlices.ContainsKey(field)) return;
        var slice = SkillSceneSystem.FieldSlicePoolManager.Rent<SpriteRenderer>();
        (slice.Transform.Position, slice.Transform.LocalScale) = (field.Transform.Position, new Vector3(SliceScale, SliceScale, 1));
        string sprite = (field.Row + field.Column) % 2 == 0 ? "Field_Topview_Masking_001" : "Field_Topview_Masking_002";
        DSpriteUtil.SetSprite(slice, EDAssetBundle.Sprite_InGame_UI, sprite, SortingOrder);
        _fieldSlices.Add(field, slice);
    }

    private SpriteRenderer RegistNormalBlockEffect(DNormalFieldActor field)
    {
        var sprite = SkillSceneSystem.BlockShinePoolManager.Rent<SpriteRenderer>();
        (sprite.Transform.Position, sprite.Order) = (field.Transform.Position, SortingOrder + ShineOrder);
        return sprite;
    }

    // The toy machine is lifted at once.
    private SpriteRenderer RegistToyBlockEffect(DBlockActor toyMachine)
    {
        // From an initial order of 5 on layer 50, it goes to 156. The shine's order is read after
        // this, so that it counts from the new value.
        toyMachine.SetSortingOrder(toyMachine.InitSortingOrder + SortingOrder + ToyMachineOrder);
        var sprite = SkillSceneSystem.DustyBlockShine;
        (sprite.Transform.Position, sprite.Order) = (toyMachine.Transform.Position, toyMachine.GetSortingOrder() + ToyMachineShineOrder);
        return sprite;
    }

    protected override void UpdatePlay(float delta)
    {
        UpdateShine(delta);
        UpdateFade(delta);
    }

    private void UpdateShine(float delta)
    {
        _shineElapsedTime += delta;
        // From then on the shines are hidden and waiting blocks are no longer lifted; those
        // already lifted stay so until OnEnd.
        bool isOver = _shineElapsedTime > ShineEndTime;
        foreach (var shine in _blockShines)
        {
            if (!isOver && !shine.BlockShineOn && _shineElapsedTime > shine.BlockShineTime && shine.IsBlockThere)
            {
                shine.BlockShineOn = true;
                // The toy machine has its order from RegistToyBlockEffect, which this would
                // overwrite.
                if (shine.Block is not DDustyBlockActor) shine.Block.SetSortingOrder(SortingOrder + BlockOrder);
            }
            shine.Sprite.GameObject.SetActive(!isOver && shine.BlockShineOn && shine.Apply);
        }
    }

    private void UpdateFade(float delta)
    {
        _elapsedTime += delta;
        // _elapsedTime restarts in each state, hence the differences: fade times of 0.5, 1, 2 and
        // 2.4 make the states last about 0.5, 0.5, 1 and 0.4 s.
        switch (_fadeState)
        {
            case EDMaskingFadeState.FadeIn:
                if (_elapsedTime > FadeInStartTime) SetFadeState(EDMaskingFadeState.FadeInPlay);
                break;
            case EDMaskingFadeState.FadeInPlay:
                if (DodateFade(FadeInEndTime - FadeInStartTime, Color.White, delta)) SetFadeState(EDMaskingFadeState.FadeHold);
                break;
            case EDMaskingFadeState.FadeHold:
                if (_elapsedTime > FadeOutStartTime - FadeInEndTime) SetFadeState(EDMaskingFadeState.FadeOut);
                break;
            case EDMaskingFadeState.FadeOut:
                if (DodateFade(FadeOutEndTime - FadeOutStartTime, Clear, delta)) SetFadeState(EDMaskingFadeState.None);
                break;
        }
    }

    private void SetFadeState(EDMaskingFadeState state) => (_fadeState, _elapsedTime, _lerpValue) = (state, 0, 0);

    /// <summary>Moves the tiles' colour one step towards the target; true once the fade is over.</summary>
    private bool DodateFade(float duration, Color targetColor, float delta)
    {
        bool isDone = _elapsedTime > duration || _lerpValue >= 1;
        _lerpValue = isDone ? 1 : Math.Min(1, _lerpValue + delta / duration);
        // Starts from the current colour with a growing weight, so the fade isn't linear: with a
        // duration of 0.4 and steps of 0.1, alpha goes from 0 to 0.25, 0.625, about 0.91 and 1.
        SetSliceColor(Color.Lerp(_sliceColor, targetColor, _lerpValue));
        return isDone;
    }

    private void SetSliceColor(Color color)
    {
        _sliceColor = color;
        foreach (var slice in _fieldSlices.Values) slice.Color = color;
    }

    protected override void OnEnd()
    {
        foreach (var (field, slice) in _fieldSlices)
        {
            field.Block?.SetSortingOrder(field.Block.InitSortingOrder);
            SkillSceneSystem.FieldSlicePoolManager.Return(slice);
        }
        foreach (var shine in _blockShines)
        {
            // Also reaches blocks that have left the tiled fields. One whose Use has changed since
            // OnPlay is left alone.
            if (shine.IsBlockThere) shine.Block.SetSortingOrder(shine.Block.InitSortingOrder);
            // The toy machine's shine is the scene's own and not from the pool, so it is only
            // hidden.
            if (shine.Block is DDustyBlockActor) shine.Sprite.GameObject.SetActive(false);
            else SkillSceneSystem.BlockShinePoolManager.Return(shine.Sprite);
        }
        // A field left in here would get no tile at the next play, as InsertFieldSlice would skip
        // it.
        _fieldSlices.Clear();
        _blockShines.Clear();
    }

    /// <summary>A field of the range, and whether the skill acts on it.</summary>
    private readonly record struct FieldInvokedInfo(DNormalFieldActor Field, bool IsInvoked, uint Order);

    private sealed class DSkillSceneFieldBlockShine(DBlockActor block, SpriteRenderer sprite, float blockShineTime, bool apply)
    {
        private readonly int _use = block.Use;

        public DBlockActor Block { get; } = block;
        public SpriteRenderer Sprite => sprite;
        public float BlockShineTime => blockShineTime;

        /// <summary>Whether the skill acts on the block.</summary>
        public bool Apply => apply;

        public bool BlockShineOn { get; set; }
        public bool IsBlockThere => Block.Use == _use;
    }
}
