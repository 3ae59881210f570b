using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// A swipe: first all blocks scan, then they move on the board at once, and only then play what has happened.
public abstract partial class DBlockActor
{
    /// <summary>What becomes of the block that moves into another.</summary>
    public enum FieldStateAfterMerge
    {
        /// <summary>It has merged away and leaves the board.</summary>
        Clear,
        /// <summary>It takes the place and slides on.</summary>
        Leave
    }

    private readonly List<BlockInstructionBase> _instructions = new(5);
    private readonly List<Routine> _instructionRoutines = new(5);
    /// <summary>What <see cref="GetMergeableBlocksOnFields"/> answers with: read it before you ask again.</summary>
    protected readonly List<DBlockActor> _cachedMergebleBlocks = new(8);
    private bool _hasMerged;   // as the one or the other side
    private SweepResult.SweepStepInfo? _validLastStepInfo;
    private Tween _motion;

    public IReadOnlyList<BlockInstructionBase> Instructions => _instructions;
    public SweepResult? Sweep { get; private set; }
    /// <summary>The block has got at least one step ahead in this swipe.</summary>
    protected bool HasMoved => _validLastStepInfo != null;

    /// <summary>Whether the block may come onto that field.</summary>
    public abstract bool IsMovableField(DNormalFieldActor field);
    /// <summary>With whom it merges on those fields.</summary>
    public abstract List<DBlockActor> GetMergeableBlocksOnFields(List<DNormalFieldActor> fields);

    public bool ScanFields(Enum_Direction direction)
    {
        Sweep = _boardManager.BlockCoach.SweepTest(this, direction);
        return Sweep.StepInfos.Count > 0;
    }

    /// <summary>Goes as far as it can and merges with whom it meets; true when it has moved.</summary>
    public bool Simulate()
    {
        if (Sweep is not { StepInfos.Count: > 0 } sweep) return false;
        foreach (var step in sweep.StepInfos)
        {
            if (!IsMovable(step.Fields)) break;
            _validLastStepInfo = step;
            ClearField();
            var victims = GetMergeableBlocksOnFieldsOverrided?.Invoke(step.Fields) ?? GetMergeableBlocksOnFields(step.Fields);
            var after = FieldStateAfterMerge.Leave;
            for (int i = 0; i < victims.Count; i++) after = Merge(victims[i], sweep.Direction, step);
            if (after == FieldStateAfterMerge.Clear)
            {
                ReserveDestroy();
                break;
            }
            OccupyField(step.Fields);
        }
        return HasMoved;
    }

    private bool IsMovable(List<DNormalFieldActor> fields)
    {
        foreach (var field in fields)
            if (!(IsMovableFieldOverrided?.Invoke(field) ?? IsMovableField(field))) return false;
        return true;
    }

    /// <summary>This block has come onto the other.</summary>
    public virtual FieldStateAfterMerge Merge(DBlockActor victim, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        _hasMerged = true;
        victim.MergedBy(this, direction, contactInfo);
        return FieldStateAfterMerge.Clear;
    }

    /// <summary>The other has come onto this block. What both give each other is settled here.</summary>
    public virtual void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo) =>
        _hasMerged = true;

    public void ForceStateReaciton()
    {
        PrepareReaction();
        SetState<DBlockState_Reaction>();
    }

    /// <summary>Decides how the block plays what has happened to it.</summary>
    public virtual void PrepareReaction()
    {
        if (_hasMerged) PushDefaultMatchInstruction(_validLastStepInfo?.GetCenterPosition() ?? GetFieldsCenterPosition());
        else if (_validLastStepInfo is { } step) PushDefaultMoveInstruction(step.GetCenterPosition());
        else PushDefaultWaitInstruction();
    }

    public virtual void PushDefaultMoveInstruction(Vector3 position) =>
        PushInstruction(new BlockGeneralNoneMatchMoveInstruction(this, position));
    public virtual void PushDefaultMatchInstruction(Vector3 position) =>
        PushInstruction(new BlockGeneralMatchMoveInstruction(this, position));
    public virtual void PushDefaultWaitInstruction() => PushInstruction(new BlockGeneralWaitInstruction(this));
    public void PushInstruction(BlockInstructionBase instruction) => _instructions.Add(instruction);

    /// <summary>Moves the block's object, and ends what is left of its last motion: a bounce outlives its instruction.</summary>
    public Tween Play(Tween motion)
    {
        _motion.Stop();
        return _motion = motion.OwnedBy(this);
    }

    /// <summary>The whole board is stuck: the block gives way a little and comes back, so that one feels the swipe all the same.</summary>
    public virtual void Lean(Enum_Direction direction)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        if (!_motion.IsPlaying) Play(Transform.PunchPosition(new Vector3(way.Column, -way.Row, 0) * 0.08f, 0.16f, 1));
    }

    public void DoExecuteInstructions() => StartRoutine(ExecuteInstructions());

    // All play together.
    private IEnumerator<Wait> ExecuteInstructions()
    {
        int use = Use;
        _instructionRoutines.Clear();
        foreach (var instruction in _instructions) _instructionRoutines.Add(StartRoutine(instruction.Execute()));
        for (int i = 0; i < _instructionRoutines.Count; i++) yield return Wait.For(_instructionRoutines[i]);
        OnCompleteInstruction();
        if (use != Use) yield break;   // it has gone, and may be another block already
        if (IsReactive()) Reaction();
        else SetState<DBlockState_Idle>();
    }

    /// <summary>The block has played its part: what it has gained is counted now.</summary>
    public virtual void OnCompleteInstruction() { }

    public void ClearInstructions()
    {
        _instructions.Clear();
        _hasMerged = false;
        _validLastStepInfo = null;
        Sweep = null;
    }
}
