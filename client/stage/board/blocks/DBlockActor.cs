using System.Numerics;
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

/// <summary>The behaviour of a block. Each kind overrides what differs.</summary>
public abstract partial class DBlockActor : DActor, ICaster
{
    public const float Scale = 0.8f;

    [Wired] protected DBlockModel? _model;
    protected DBoardManager _boardManager = null!;
    protected DBlockProperty _property = null!;

    private readonly DStateMachine _stateMachine = new();
    private readonly DBlockState _init, _idle, _reaction, _destroy;
    private readonly List<IBlockBuff> _buffs = [], _terminatedBuffs = [];
    private readonly HeldEffects _effects = new();
    private readonly List<DNormalFieldActor> _cachedAdjoiningFields = new(9);
    private DBlockExtraInfo? _extraInfo;

    /// <summary>Runs once when the block is removed, before it returns to the pool.</summary>
    public Action? BeforeReturnAction { get; set; }
    public List<DNormalFieldActor> Fields { get; private set; } = [];
    public bool IsApplyFeverPoint { get; set; } = true;
    /// <summary>The index of its colour among the stage's characters.</summary>
    public int AlignOrder { get; private set; }
    /// <summary>Incremented when the actor is rented or returned, so that code that keeps a block can detect reuse.</summary>
    public int Use { get; private set; }

    /// <summary>False while the actor is in its pool.</summary>
    public bool IsRented { get; private set; }

    // While set, these replace the kind's own movement and merge rules.
    public Func<DNormalFieldActor, bool>? IsMovableFieldOverrided { get; set; }
    public Func<List<DNormalFieldActor>, List<DBlockActor>>? GetMergeableBlocksOnFieldsOverrided { get; set; }

    public DBlockModel? Model => _model;
    public int Row => _property.Row;
    public int Column => _property.Column;
    public int Id => _property.BlockID;
    public Enum_Block BlockType => _property.BlockType;
    public Enum_BlockColor Color => _property.Color;
    public DBlockColorDescriptor? ColorDescriptor => _property.ColorDescriptor;
    public int ColorId => _property.ColorId;
    public string ResourceId => _property.ResourceId;
    public int Size => _property.Size;
    public bool IsAffectedSkill => _property.IsAffectedSkill;
    public bool Colorable => _property.Colorable;
    public int AlignPriority => _property.AlignPriority;
    public int LastBonus => _property.LastBonus;
    public int Step => _property.Step;
    public int Priority => _property.Priority;
    public int SkillPoint => (_property as IAffectSkillPoint)?.SkillPoint ?? 0;

    public virtual int InitSortingOrder => 0;
    /// <summary>Its upper left field.</summary>
    public virtual DNormalFieldActor? Pivot => Fields.Count > 0 ? Fields[0] : null;

    protected DBlockActor() =>
        (_init, _idle, _reaction, _destroy) =
            (new DBlockState_Init(this), new DBlockState_Idle(this), new DBlockState_Reaction(this), new DBlockState_Destroy(this));

    public DNormalFieldActor? GetPivot() => Pivot;
    public virtual void PublishInGameLog(DInGameController inGameController, int skillId) { }

    /// <summary>Sets up the pooled actor as a new block.</summary>
    public virtual void Initialize(DBoardManager boardManager, DBlockProperty property, List<DNormalFieldActor>? fields)
    {
        Use++;
        IsRented = true;
        (_boardManager, _property) = (boardManager, property);
        property.Initialize(boardManager);
        TotalMergeCount = GainMergeCountAtOnce = TotalPurity = GainPurityAtOnce = 0;
        IsApplyFeverPoint = true;
        if (fields != null)
        {
            Fields = fields;
            SetCoord(fields);
            SyncToField(fields);
        }
        ResetRules();
        Transform.LocalScale = new Vector3(Scale);
        SetAlignOrder();
        boardManager.PublishInGameFigure(new DInGameFigure_Block_Generate(GetType(), Id, ColorId, Step));

        _model!.Initialize(boardManager, property);
        _model.SetSprite();
        SetSortingOrder(InitSortingOrder);
        SetState<DBlockState_Init>();
        ResetBlock();
    }

    /// <summary>Restores its kind's own rules; an immovable block gets a rule that blocks all movement.</summary>
    public void ResetRules()
    {
        IsMovableFieldOverrided = _property.MoveType == Enum_BlockMoveType.MOVE ? null : static _ => false;
        GetMergeableBlocksOnFieldsOverrided = null;
    }

    protected override void OnFrame()
    {
        _stateMachine.Update();
        foreach (var buff in _terminatedBuffs) _buffs.Remove(buff);
        _terminatedBuffs.Clear();
        for (int i = 0; i < _buffs.Count; i++) _buffs[i].Update();
        UpdateBlock();
    }

    public virtual void UpdateBlock() { }

    // Position

    public void SetCoord(List<DNormalFieldActor> fields)
    {
        int row = int.MaxValue, column = int.MaxValue;
        foreach (var field in fields) (row, column) = (Math.Min(row, field.Row), Math.Min(column, field.Column));
        _property.SetCoord(row, column);
    }

    public void SyncToField(List<DNormalFieldActor> fields)
    {
        if (Transform.Parent != _boardManager.Transform) Transform.SetParent(_boardManager.Transform, keepWorld: false);
        Transform.Position = DBlockUtil.GetCenterPosition(fields);
    }

    public void ClearField()
    {
        foreach (var field in Fields)
            if (field.Block == this) field.Clear();
    }

    public void OccupyField(List<DNormalFieldActor> fields)
    {
        Fields = fields;
        foreach (var field in fields) field.SetBlock(this, true);
        SetCoord(fields);
    }

    public bool IsMyField(DNormalFieldActor field) => Fields.Contains(field);
    public Vector3 GetFieldsCenterPosition() => DBlockUtil.GetCenterPosition(Fields);
    public bool CheckIntersectBlock(DBlockActor target) => DBoardManager.CheckIntersectBlock(this, target);
    public bool CheckIntersect(DCoord pivot, int size) => DBoardManager.CheckIntersectCoord(DCoord.Memoize(Row, Column), Size, pivot, size);

    /// <summary>The fields beside the block, as of the last update.</summary>
    public List<DNormalFieldActor> AdjoiningFields => _cachedAdjoiningFields;

    public void UpdateAdjoiningFields()
    {
        _cachedAdjoiningFields.Clear();
        foreach (var own in Fields)
            foreach (var field in own.AdjoiningFields.Values)
                if (field != null && !IsMyField(field)) _cachedAdjoiningFields.Add(field);
    }

    public bool IsExistEmptyAdjoingField => _cachedAdjoiningFields.Exists(static beside => beside.IsEmpty());

    // States

    public DBlockState GetState<T>() where T : DBlockState =>
        typeof(T) == typeof(DBlockState_Init) ? _init : typeof(T) == typeof(DBlockState_Idle) ? _idle
            : typeof(T) == typeof(DBlockState_Reaction) ? _reaction : _destroy;

    public void SetState<T>() where T : DBlockState => SetState(GetState<T>());
    public void SetState(DBlockState state) => _stateMachine.SetState(state);
    public DBlockState? GetCurrentState() => _stateMachine.CurrState as DBlockState;
    public bool IsCurrentState<T>() where T : DBlockState => _stateMachine.CurrState is T;

    /// <summary>Removes the block once its animations have ended.</summary>
    public void ReserveDestroy() => _extraInfo = new DBlockExtraMergeInfo(_destroy);
    public void SetExtraInfo(DBlockExtraInfo info) => _extraInfo = info;
    /// <summary>Whether it is marked for removal.</summary>
    public bool IsReactive() => _extraInfo?.NextState != null;

    public void ResetExtraInfo()
    {
        _extraInfo?.Dispose();
        _extraInfo = null;
    }

    public void Reaction()
    {
        if (_extraInfo is not { } info) return;
        var next = info.NextState;
        ResetExtraInfo();
        if (next != null) SetState(next);
    }

    public virtual void OnEnter_Init() { }
    public virtual void OnUpdate_Init() => SetState<DBlockState_Idle>();
    public virtual void OnExit_Init() { }

    public virtual void OnEnter_Idle()
    {
        // The match animation ends squashed, because the block normally disappears. A block that a rock ran into may stay.
        if (_instructions.Exists(static instruction => instruction is BlockGeneralMatchMoveInstruction))
            _model!.Transform.LocalScale = Vector3.One;
        ResetMergeFactors();
        ClearInstructions();
    }

    public virtual void OnUpdate_Idle() { }
    public virtual void OnExit_Idle() { }
    public virtual void OnEnter_Move() { }
    public virtual void OnUpdate_Move() { }
    public virtual void OnExit_Move() { }

    public virtual void OnEnter_Destroy()
    {
        if (IsApplyFeverPoint) ApplyFeverPoint();
        PublishRemoval();
    }

    public virtual void OnUpdate_Destroy() { }
    public virtual void OnExit_Destroy() { }

    // Clicks, skills and fever

    public virtual bool IsValidClick() => false;
    public virtual void OnClick() => _boardManager.PublishInGameFigure(new DInGameFigure_Block_Use(GetType(), Id, ColorId, Step));
    public virtual void FinishFever() { }

    // Removal

    protected void PublishRemoval() => _boardManager.PublishInGameFigure(new DInGameFigure_Block_Remove(GetType(), Id, ColorId, Step));

    // Skills keep references to blocks across waits, so removing an already removed block does nothing.
    public void RemoveBySkill()
    {
        if (IsRented) OnRemoveBySkill();
    }

    /// <summary>Removes the block without score or statistics.</summary>
    public void RemoveForce()
    {
        if (IsRented) OnRemoveForce();
    }

    public void Remove()
    {
        if (IsRented) OnRemove();
    }

    protected virtual void OnRemoveBySkill()
    {
        PublishRemoval();
        Remove();
    }

    protected virtual void OnRemoveForce() => Remove();

    protected virtual void OnRemove()
    {
        ClearField();
        Delete();
    }

    /// <summary>Doesn't clear its fields, which belong to another block after a merge.</summary>
    public void Delete()
    {
        if (!IsRented) return;
        Dispose();
        var action = BeforeReturnAction;
        BeforeReturnAction = null;
        action?.Invoke();
        Return();
    }

    public virtual void Dispose()
    {
        _effects.ReturnAll();
        ResetMergeFactors();
        TotalMergeCount = TotalMatchWeight = TotalPurity = 0;
        ResetExtraInfo();
        _model?.Dispose();
        _property.Dispose();
    }

    public virtual void Return() { }

    /// <summary>Resets the actor when it returns to the pool.</summary>
    public override void OnReturn()
    {
        foreach (var buff in _buffs.ToArray()) buff.Dispose();
        _buffs.Clear();
        _terminatedBuffs.Clear();
        ClearInstructions();
        Tweens.StopAll(this);
        _stateMachine.CurrState = _stateMachine.PrevState = null;
        Use++;
        IsRented = false;
        base.OnReturn();
    }

    // Effects, buffs and appearance

    /// <summary>The effect is returned when the block is removed, if it hasn't ended before.</summary>
    public void RegistEffect(DEffectEmitter effect) => _effects.Add(effect);

    /// <summary>Plays an effect that is attached to the block or to a part of it.</summary>
    protected DEffectEmitter? AttachEffect(string effectName, int sortingOrder, Transform? part = null)
    {
        part ??= Transform;
        if (DEffectSystem.Instance.RentRenewal(EDAssetBundle.InGameCommonEffect, effectName, part.Position, sortingOrder) is not { } effect)
            return null;
        effect.Transform.SetParent(part, keepWorld: false);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.PlayEffectEmitter(false, null);
        RegistEffect(effect);
        return effect;
    }

    /// <summary>Plays an effect at the block's position, which outlives the block.</summary>
    protected DEffectEmitter? PlayEffect(string effectName, int sortingOrder = (int)eDGameSortingLayer.Effect) =>
        DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect, effectName, Transform.Position,
            false, null, sortingOrder);

    /// <summary>Plays the burst effect in the block's colour, or in all colours during fever.</summary>
    protected void PlayMatchingEffect()
    {
        if (_boardManager.FactorManager.IsFever()) PlayEffect(DEffectSymbolsInGameCommon.BlockFeverMatching, 5);
        else PlayEffect(DEffectSymbolsInGameCommon.BlockNormalMatching, 5)?.SetStartColor(ColorDescriptor?.Color ?? Engine.Color.White);
    }

    /// <summary>Scales up briefly, as feedback when a skill affects it.</summary>
    public void Hop() =>
        Tweens.Sequence().Append(_model!.Transform.ScaleTo(1.2f, 0.1f)).Append(_model.Transform.ScaleTo(1, 0.1f)).OwnedBy(this);

    public IReadOnlyList<IBlockBuff> Buffs => _buffs;

    public void PushBuff(IBlockBuff buff)
    {
        _buffs.Add(buff);
        buff.Start();
    }

    /// <summary>The buff is removed at the block's next update.</summary>
    public void TerminateBuff(IBlockBuff buff) => _terminatedBuffs.Add(buff);

    /// <summary>Triggers all of the block's item actions.</summary>
    public void Act()
    {
        if (_property.Actings is { } actings)
            foreach (var acting in actings) acting.Act(this);
    }

    public DBlockProperty CloneProperty() => _property.Clone();

    public void SetSortingOrder(int order) => _model?.SetSortingOrder(order);
    public int GetSortingOrder() => _model?.GetSortingOrder() ?? 0;
    public void SetModelColor(Color color) => _model?.SetColor(color);

    public void SetColor(Enum_BlockColor color)
    {
        _property.BindColor(color);
        _model?.SetColor();
    }

    public void SetStep(int step)
    {
        _property.SetStep(step);
        _model?.SetStep();
    }

    public void SetAlignOrder(int order) => AlignOrder = order;
    public void SetAlignOrder() => AlignOrder = Color == Enum_BlockColor.None
        ? 0
        : Math.Max(0, _boardManager.GameManager.OrderCharacterInfos?.FindIndex(info => info.ColorDescriptor?.ColorName == Color) ?? 0);

    // Agreed names that nothing uses at present.
    public const string STATE_PREFIX_NAME = "DBlockState_";
    public virtual void OnPostMergeAction() { }
    public virtual void FinishMove() { }
    public virtual void AnimationState_End(TrackEntry track) { }
    public virtual void AnimationState_Complete(TrackEntry track) { }
}

/// <summary>A temporary modifier of a block.</summary>
public interface IBlockBuff
{
    void Start();
    void Update();
    void Dispose();
}
