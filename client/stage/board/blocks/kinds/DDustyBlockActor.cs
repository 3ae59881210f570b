using System.Numerics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna;

/// <summary>
/// The toy machine, the only 2 x 2 block. It swallows blocks of its colour, rainbow blocks and skill blocks, whichever of them moves,
/// and keeps sliding. Its lifetime runs down with the stage's clock.
/// </summary>
public sealed class DDustyBlockActor : DBlockActor
{
    public const string STATE_IDLE_NAME = "Idle", STATE_MATCH_COM_NAME = "Match_Com", STATE_MATCH_NAME = "Normal_Match",
        STATE_BIGMATCH_PREFIX_NAME = "Match_";
    public const int AdditinalSortOrder = 20;
    /// <summary>Between the sprites of its back and its teeth.</summary>
    private const int InsideSortOrder = AdditinalSortOrder + 1;

    private IDisposable? _lifeTimeDisposable;
    private bool _firstInit = true;
    private int _shownEffectStep;

    /// <summary>Seconds until another one takes its place.</summary>
    public float LifeTime { get; private set; }
    public bool IsDead => LifeTime <= 0;
    /// <summary>It is being removed at the end of its life.</summary>
    public bool IsPlayingDead { get; private set; }
    /// <summary>The id of the effect row that its total weight has reached; 0 for none yet.</summary>
    public int EffectStep { get; private set; }

    /// <summary>The side from which blocks enter in this swipe.</summary>
    public Enum_Direction FoodSide { get; private set; }

    public DDustyBlockModel? DustyBlockModel => _model as DDustyBlockModel;
    public override int InitSortingOrder => AdditinalSortOrder;

    public override DNormalFieldActor? Pivot => Fields.MinBy(one => one.Row + one.Column);

    public override void Initialize(DBoardManager boardManager, DBlockProperty property, List<DNormalFieldActor>? fields)
    {
        base.Initialize(boardManager, property, fields);
        _model!.SetSpineObject();
        _shownEffectStep = 0;
        _lifeTimeDisposable?.Dispose();
        _lifeTimeDisposable = boardManager.FactorManager.ConditionSystem.DecreaseDeltaAsObservable.Subscribe(seconds =>
            LifeTime -= seconds);
    }

    public override FieldStateAfterMerge Merge(DBlockActor victim, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.Merge(victim, direction, contactInfo);
        FoodSide = direction;
        return FieldStateAfterMerge.Leave;
    }

    public override void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.MergedBy(instigator, direction, contactInfo);
        if (!BlockRules.IsFood(instigator.BlockType, instigator.Color, Color)) return;
        // a side set by its own movement takes precedence
        if (GainMergeCountAtOnce == 0) FoodSide = DInGameDefine.OppositeDirection(direction);
        Swallow(instigator);
    }

    /// <summary>Takes the block and all that has merged into it in this swipe.</summary>
    public void Swallow(DBlockActor block)
    {
        var merged = block.PopMergedBlocks();
        merged.Add(new(block));
        AddMergedBlocks(merged);
        AddMergeCount(merged.Count);
        foreach (var one in merged)
        {
            AddPurity(one.OrigProperty.Purity);
            one.LinkActor.IsApplyFeverPoint = false;   // set now, because it may be removed before this block's animation ends
            one.LinkActor.SetSortingOrder(InsideSortOrder);
        }
    }

    public override void PushDefaultMoveInstruction(Vector3 position) =>
        PushInstruction(new BlockDustyMoveInstruction(this, GetFieldsCenterPosition()));

    public override void PushDefaultMatchInstruction(Vector3 position)
    {
        ShowInnerCount();
        PushInstruction(new BlockDustyMatchInstruction(this, GetFieldsCenterPosition()));
        _boardManager.IsMatchDustyBlock = true;
    }

    public override void Lean(Enum_Direction direction)
    {
        base.Lean(direction);
        DustyBlockModel!.Look(direction);
    }

    public override void OnCompleteInstruction()
    {
        if (GainMergeCountAtOnce > 0) CountSwipe();
        EffectStep = GameData.BlockDescriptorManager.GetNumEffectByAmount(TotalMatchWeight)?.Id ?? 0;
        ResetMergeFactors();
    }

    private void CountSwipe()
    {
        var factors = _boardManager.FactorManager;
        var settings = GameData.GlobalDescriptorManager;
        BlockMetaInfo[] merged = [.. GetMergedBlocks()];

        ApplyMergeExpFactor();
        ApplySkillPoint(merged.Sum(block =>
            block.OrigProperty is IAffectSkillPoint skill ? skill.SkillPoint * block.OrigProperty.Step : 0));
        factors.Combo();
        factors.Score(new DScore_DustyMerging(_boardManager, this, [.. merged.Select(block => block.OrigProperty)]));

        bool isFever = factors.IsFever();
        foreach (var block in merged)
            if (block.OrigProperty is DNormalBlockProperty normal)
                _boardManager.PublishInGameFigure(new DInGameFigure_DustyBlockInfo_MergedNormalBlock(normal.ColorId, normal.Step));
        _boardManager.PublishInGameFigure(new DInGameFigure_DustyBlockInfo_PurityGainOnce(ColorId, GainPurityAtOnce));
        _boardManager.PublishInGameFigure(new DInGameFigure_RainbowBlockDustyMergeInfo(ColorId,
            merged.Count(block => block.OrigProperty is DRainbowBlockProperty), isFever));
        _boardManager.PublishInGameFigure(new DInGameFigure_DustyMergeInfo(ColorId, merged.Length, isFever));

        int amount = GetMatchWeight();
        _boardManager.InGameUI?.DeactiveBigMatchText();
        if (amount >= settings.BigMatchStartAmount) PlayBigMatch(amount);
        if (amount >= settings.GetCoinConditionMatchCount)
        {
            AcquireCoinByMerge(amount);
            PlayCoinSound(merged);
        }
        _boardManager.PublishInGameFigure(new DInGameFigure_DustyMergeInfoAtOnce(ColorId, amount, isFever));
        _boardManager.PublishMessage(new DustyMergeAction(amount));
    }

    /// <summary>Records a big match and shows the text and effect for its size.</summary>
    public void PlayBigMatch(int amount)
    {
        _boardManager.PublishInGameFigure(new DInGameFigure_BigMatch());
        if (_boardManager.EventManager.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BLOCK_BIG_MATCH))
            _boardManager.EventManager.Invoke<DInGameEvent_CollectItem>(this);
        if (GameData.BlockDescriptorManager.GetBigMatchTextDescriptor(amount) is not { } words)
            return;
        _boardManager.InGameUI?.InvokeDustyBigMatchText(amount, Transform);
        AttachEffect(words.EffectResId, GetSortingOrder());
    }

    /// <summary>Sends skill points flying to the skill button.</summary>
    public void ApplySkillPoint(int points) => _boardManager.GameManager.ThrowSkillGauge(points, Transform.Position);

    /// <summary>Silent if a coin skill was swallowed, which has its own sound.</summary>
    public static void PlayCoinSound(IEnumerable<BlockMetaInfo> merged)
    {
        if (!merged.Any(block => block.OrigProperty is DSkillBlockProperty skill && skill.HasSkill(Enum_Skill.GET_COIN)))
            DSoundPlayer.PlaySound("SFX_Ingame_CoinGet");
    }

    public void EmitEffectWithBlockColor(string effectName)
    {
        if (ColorDescriptor is { } color) AttachEffect(effectName, 0)?.SetStartColor(color.Color);
    }

    /// <summary>Plays an effect where the machine shows its number.</summary>
    public void PlayInfoEffect(string effectName) => AttachEffect(effectName, 0, DustyBlockModel!.InfoLayer);

    public void ShowInnerCount() => ShowInnerCount(TotalMatchWeight);

    public void ShowInnerCount(int count)
    {
        DustyBlockModel!.ShowInnerBlock(false);
        DustyBlockModel.ShowInnerCount(true);
        DustyBlockModel.SetInnerCount(count);
    }

    public void HideInnerCount()
    {
        DustyBlockModel!.ShowInnerBlock(true);
        DustyBlockModel.ShowInnerCount(false);
    }

    /// <summary>Called when the stage ends. Does nothing.</summary>
    public void Terminate() { }

    public override void UpdateBlock()
    {
        if (EffectStep == _shownEffectStep) return;
        _shownEffectStep = EffectStep;
        if (EffectStep >= 1 && GameData.BlockDescriptorManager.GetNumEffect(EffectStep).EffectResId is { Length: > 0 } effect)
            PlayEffect(effect);
    }

    public override void OnEnter_Init()
    {
        LifeTime = InGameData.ToyMachineChangeTime;
        EffectStep = 0;
        _model!.PlayAnimation(STATE_IDLE_NAME);
        if (_firstInit) _firstInit = false;
        else EmitEffectWithBlockColor(DEffectSymbolsInGameCommon.DustyReplacePost);
        HideInnerCount();
    }

    public override void OnEnter_Move()
    {
        _model!.Transform.LocalScale = Vector3.One;
        if (Sweep != null) DustyBlockModel!.Look(Sweep.Direction);
        if (HasMoved) _boardManager.PublishInGameFigure(new DInGameFigure_DustyBlockInfo_Move());
    }

    /// <summary>Skills can't remove it.</summary>
    protected override void OnRemoveBySkill() { }

    protected override void OnRemove()
    {
        IsPlayingDead = true;
        _boardManager.GameManager.PrevToyMachineFields = Fields;
        _boardManager.GameManager.IsPlayGuideBeforeDeadDusty = _boardManager.IsPlayingGuide();
        _boardManager.StopGuide();
        _boardManager.CurrentDusty = null;
        base.OnRemove();
        IsPlayingDead = false;
    }

    public override void Dispose()
    {
        _lifeTimeDisposable?.Dispose();
        _boardManager.FactorManager.Score(new DScore_DustyBuffering(_boardManager, this));
        _boardManager.PublishMessage(new DustyDisposed(this));
        base.Dispose();
    }

    public override void Return() => _boardManager.ActorManager.Return(this);

    // Agreed names that nothing uses at present.
    public const string STATE_APPEAR_NAME = "Appear", STATE_DISAPPEAR_NAME = "Disappear";
}
