/*
 * Marks out a skill's range during a cut-in. OnPlay lays the tiles and makes one shine record for
 * each block in the range; UpdatePlay then advances the clock, from which UpdateShine lifts the
 * blocks and switches their shines, and UpdateFade sets the tiles' opacity. OnEnd puts the sorting
 * orders back and gives up the sprites. _fieldSlices and _blockShines carry the state between
 * these steps and are empty again after OnEnd.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Shows the skill's range: lays a tile on each of its fields and lifts the blocks there above the tiles, order by order, with a shine on
/// those that the skill acts on.
/// </summary>
public sealed class DSkillSceneTackMasking(SkillSceneTackMasking data) : DSkillSceneTack
{
    private const float SliceScale = 1.39f;
    /// <summary>
    /// Offsets from the tack's SortingOrder, where the tiles lie: at 10, tiles are at 10, ordinary
    /// blocks at 11 and their shines at 12. The toy machine also adds its own InitSortingOrder, and
    /// its shine counts from the machine's new order.
    /// </summary>
    private const int BlockOrder = 1, ShineOrder = 2, ToyMachineOrder = 101, ToyMachineShineOrder = 100;

    private readonly Dictionary<DNormalFieldActor, SpriteRenderer> _fieldSlices = [];
    private readonly List<DSkillSceneFieldBlockShine> _blockShines = [];
    private float _elapsedTime;

    protected override bool HeedsLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Masking;

    protected override void OnPlay()
    {
        // With no usable skill or an empty range there is nothing to show, so the scene is ended
        // before anything is rented.
        if (UsableSkill(data.SkillID) is not { SkillRange.Count: > 0 } skill)
        {
            SkillSceneSystem.ForceEnd();
            return;
        }

        foreach (var range in skill.SkillRange)
        {
            InsertFieldSlice(range.Field);
            // An empty field keeps its tile but gets no shine. A block that covers several fields
            // is recorded once, at the first of them in the range, and that entry's Order sets its
            // time.
            if (range.Field.Block is not { } block || _blockShines.Exists(shine => shine.Block == block)) continue;
            // Tiles the whole block, even where it reaches beyond the range.
            block.Fields.ForEach(InsertFieldSlice);
            var sprite = block is DDustyBlockActor ? RegistToyBlockEffect(block) : RegistNormalBlockEffect(range.Field);
            sprite.GameObject.SetActive(false);
            // With a start of 0.5, an interval of 0.1 and Order 3, the block's turn comes at 0.8.
            _blockShines.Add(new(block, sprite, data.ShineStartTime + data.InterValTime * range.Order,
                skill.InvokeRange.Exists(invoked => invoked.Field == range.Field)));
        }
        _elapsedTime = 0;
        // Sets the opacity for time 0 at once, so that rented tiles don't show with whatever
        // colour they had before the first update.
        UpdateFade();
    }

    private void InsertFieldSlice(DNormalFieldActor field)
    {
        // Ranges and large blocks can name a field twice; a second Add would throw.
        if (_fieldSlices.ContainsKey(field)) return;
        var slice = SkillSceneSystem.FieldSlicePoolManager.Rent<SpriteRenderer>();
        (slice.Transform.Position, slice.Transform.LocalScale) = (field.Transform.Position, new Vector3(SliceScale, SliceScale, 1));
        // Makes a chequered pattern: row 0, column 0 gets 001, and its neighbour in column 1 gets
        // 002.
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
        // Must come before the shine is placed, as that reads the machine's order back.
        toyMachine.SetSortingOrder(toyMachine.InitSortingOrder + SortingOrder + ToyMachineOrder);
        var sprite = SkillSceneSystem.DustyBlockShine;
        (sprite.Transform.Position, sprite.Order) = (toyMachine.Transform.Position, toyMachine.GetSortingOrder() + ToyMachineShineOrder);
        return sprite;
    }

    protected override void UpdatePlay(float delta)
    {
        _elapsedTime += delta;
        UpdateShine();
        UpdateFade();
    }

    private void UpdateShine()
    {
        // A ShineEndTime of 0 means that the shine lasts for the tack's whole Duration.
        bool isOver = _elapsedTime > (data.ShineEndTime == 0 ? Duration : data.ShineEndTime);
        foreach (var shine in _blockShines)
        {
            // Happens once for each block, and not at all if the block has gone before its turn.
            // Blocks that the skill doesn't act on are lifted too, but their sprite stays hidden.
            if (!isOver && !shine.BlockShineOn && _elapsedTime > shine.BlockShineTime && shine.IsBlockThere)
            {
                shine.BlockShineOn = true;
                if (shine.Block is not DDustyBlockActor) shine.Block.SetSortingOrder(SortingOrder + BlockOrder);
            }
            shine.Sprite.GameObject.SetActive(!isOver && shine.BlockShineOn && shine.Apply);
        }
    }

    private void UpdateFade()
    {
        // Fade-in times what the fade-out has left. Halfway through a fade-out, Faded gives 1 -
        // 0.5³ = 0.875, so a fully shown tile is down to 0.125. Equal start and end times switch
        // at once, without a division by zero.
        float alpha = data.IsFade
            ? Faded(data.FadeInStartTime, data.FadeInEndTime) * (1 - Faded(data.FadeOutStartTime, data.FadeOutEndTime))
            : 1;
        foreach (var slice in _fieldSlices.Values) slice.Color = Color.White.WithAlpha(alpha);
    }

    // From 0 to 1, quickly at first.
    private float Faded(float start, float end) =>
        _elapsedTime <= start ? 0 : _elapsedTime >= end ? 1 : 1 - MathF.Pow((end - _elapsedTime) / (end - start), 3);

    protected override void OnEnd()
    {
        foreach (var (field, slice) in _fieldSlices)
        {
            // Resets whichever block stands on the field now, which need not be the one that stood
            // there in OnPlay.
            field.Block?.SetSortingOrder(field.Block.InitSortingOrder);
            SkillSceneSystem.FieldSlicePoolManager.Return(slice);
        }
        foreach (var shine in _blockShines)
        {
            // Also reaches blocks that have since left the tiled fields.
            if (shine.IsBlockThere) shine.Block.SetSortingOrder(shine.Block.InitSortingOrder);
            // The toy machine's shine belongs to the scene system and not to the pool, so it is
            // hidden instead of returned.
            if (shine.Block is DDustyBlockActor) shine.Sprite.GameObject.SetActive(false);
            else SkillSceneSystem.BlockShinePoolManager.Return(shine.Sprite);
        }
        _fieldSlices.Clear();
        _blockShines.Clear();
    }

    private sealed class DSkillSceneFieldBlockShine(DBlockActor block, SpriteRenderer sprite, float blockShineTime, bool apply)
    {
        /// <summary>
        /// The block's Use when it was recorded. Once the two differ, IsBlockThere is false, and
        /// the record no longer changes the order of that actor.
        /// </summary>
        private readonly int _use = block.Use;

        public DBlockActor Block { get; } = block;
        public SpriteRenderer Sprite => sprite;
        public float BlockShineTime => blockShineTime;

        /// <summary>The skill acts on the block.</summary>
        public bool Apply => apply;

        public bool BlockShineOn { get; set; }
        public bool IsBlockThere => Block.Use == _use;
    }
}
