/*
 * Keeps a block's reaction open for a time taken from the general move values, without animating
 * anything.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Waits while other blocks move.</summary>
public sealed class BlockGeneralWaitInstruction(DBlockActor targetBlock) : BlockInstructionBase(targetBlock)
{
    public override IEnumerator<Wait> Execute()
    {
        // Covers squash and slide, the two steps that a moving block waits for: 0.05 and 0.1 make
        // 0.15 seconds.
        yield return Wait.Seconds(DBlockMoveFactor.GeneralMoveFactor.StartDelay + DBlockMoveFactor.GeneralMoveFactor.Duration);
    }
}

/// <summary>Waits for the approaching toy machine.</summary>
public sealed class BlockWaitFixedTimeInstruction(DBlockActor targetBlock) : BlockInstructionBase(targetBlock)
{
    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.Seconds(DBlockMoveFactor.GeneralMoveFactor.Duration);
    }
}
