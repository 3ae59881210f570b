using Vorna.Engine;

namespace Vorna;

/// <summary>Stands still as long as others move.</summary>
public sealed class BlockGeneralWaitInstruction(DBlockActor targetBlock) : BlockInstructionBase(targetBlock)
{
    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.Seconds(DBlockMoveFactor.GeneralMoveFactor.StartDelay + DBlockMoveFactor.GeneralMoveFactor.Duration);
    }
}

/// <summary>Waits for the toy machine that is coming.</summary>
public sealed class BlockWaitFixedTimeInstruction(DBlockActor targetBlock) : BlockInstructionBase(targetBlock)
{
    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.Seconds(DBlockMoveFactor.GeneralMoveFactor.Duration);
    }
}
