using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// Swipe handling: all blocks scan their paths, then move instantly on the board, and only then animate the result.
public abstract partial class DBlockActor
{
    /// <summary>What becomes of the block that moves into another.</summary>
    public enum FieldStateAfterMerge
    {
        /// <summary>It has merged away and leaves the board.</summary>
        Clear,
        /// <summary>It takes over the field and keeps sliding.</summary>
        Leave
    }

    /// <summary>Whether the block has merged in this swipe, as either the moving or the hit one.</summary>
    public enum BlockSimulationResult { None, Match }

    private readonly List<BlockInstructionBase> _instructions = new(5);
    private readonly List<Routine> _instructionRoutines = new(5);
    private BlockSimulationResult _simulationResult;
    private SweepResult.SweepStepInfo? _validLastStepInfo;
    private Tween _motion;

    public IReadOnlyList<BlockInstructionBase> Instructions => _instructions;
    public SweepResult? Sweep { get; private set; }
    /// <summary>The block has moved at least one field in this swipe.</summary>
    protected bool HasMoved => _validLastStepInfo != null;

    /// <summary>Whether the block may enter that field.</summary>
    public bool IsMovableField(DNormalFieldActor field) => field.Block is not { } block || block == this || CanMerge(block);

    /// <summary>The blocks on those fields that it merges with.</summary>
    public List<DBlockActor> GetMergeableBlocksOnFields(List<DNormalFieldActor> fields)
    {
        var blocks = new List<DBlockActor>();
        foreach (var field in fields)
            if (field.Block is { } block && block != this && CanMerge(block)) blocks.Add(block);
        return blocks;
    }

    private bool CanMerge(DBlockActor other) => BlockRules.CanMerge(BlockType, Color, other.BlockType, other.Color);

    public bool ScanFields(Enum_Direction direction)
    {
        Sweep = _boardManager.BlockCoach.SweepTest(this, direction);
        return Sweep.StepInfos.Count > 0;
    }

    /// <summary>Moves as far as possible, merging on the way. Returns whether it has moved.</summary>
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

    /// <summary>This block has moved onto the other.</summary>
    public virtual FieldStateAfterMerge Merge(DBlockActor victim, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        _simulationResult = BlockSimulationResult.Match;
        victim.MergedBy(this, direction, contactInfo);
        return FieldStateAfterMerge.Clear;
    }

    /// <summary>The other block has moved onto this one. The effects of the merge on both are applied here.</summary>
    public virtual void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo) =>
        _simulationResult = BlockSimulationResult.Match;

    public void ForceStateReaciton()
    {
        PrepareReaction();
        SetState<DBlockState_Reaction>();
    }

    /// <summary>Chooses the animation instructions for what happened to the block.</summary>
    public virtual void PrepareReaction()
    {
        if (_simulationResult == BlockSimulationResult.Match)
            PushDefaultMatchInstruction(_validLastStepInfo?.GetCenterPosition() ?? GetFieldsCenterPosition());
        else if (_validLastStepInfo is { } step) PushDefaultMoveInstruction(step.GetCenterPosition());
        else PushDefaultWaitInstruction();
    }

    public virtual void PushDefaultMoveInstruction(Vector3 position) =>
        PushInstruction(new BlockGeneralNoneMatchMoveInstruction(this, position));
    public virtual void PushDefaultMatchInstruction(Vector3 position) =>
        PushInstruction(new BlockGeneralMatchMoveInstruction(this, position));
    public virtual void PushDefaultWaitInstruction() => PushInstruction(new BlockGeneralWaitInstruction(this));
    public void PushInstruction(BlockInstructionBase instruction) => _instructions.Add(instruction);

    /// <summary>Plays a tween on the block and stops the previous one, since a bounce outlasts its instruction.</summary>
    public Tween Play(Tween motion)
    {
        _motion.Stop();
        return _motion = motion.OwnedBy(this);
    }

    /// <summary>Feedback for a swipe that moves nothing: the block nudges in that direction and springs back.</summary>
    public virtual void Lean(Enum_Direction direction)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        if (!_motion.IsPlaying) Play(Transform.PunchPosition(new Vector3(way.Column, -way.Row, 0) * 0.08f, 0.16f, 1));
    }

    public void DoExecuteInstructions() => StartRoutine(ExecuteInstructions());

    // Runs all instructions in parallel.
    private IEnumerator<Wait> ExecuteInstructions()
    {
        int use = Use;
        _instructionRoutines.Clear();
        foreach (var instruction in _instructions) _instructionRoutines.Add(StartRoutine(instruction.Execute()));
        for (int i = 0; i < _instructionRoutines.Count; i++) yield return Wait.For(_instructionRoutines[i]);
        OnCompleteInstruction();
        if (use != Use) yield break;   // the block was removed, and its actor may have been reused
        if (IsReactive()) Reaction();
        else SetState<DBlockState_Idle>();
    }

    /// <summary>Called when the block's animations have ended, to score what it has gained.</summary>
    public virtual void OnCompleteInstruction() { }

    public void ClearInstructions()
    {
        _instructions.Clear();
        _simulationResult = BlockSimulationResult.None;
        _validLastStepInfo = null;
        Sweep = null;
    }

    // Agreed names that nothing uses at present.
    public enum BlockSimulationState { None, Doing, Terminated }
}
