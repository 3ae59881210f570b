/*
 * Connects a block's state machine to the virtual methods of DBlockActor, so that a kind changes
 * its behaviour by overriding those and not by adding states. Each actor creates its states once
 * and reuses them after every return to the pool, so a state must not keep data from one use to
 * the next.
 */
namespace Vorna;

/// <summary>A state of a block. It forwards to the block, whose kind defines the behaviour.</summary>
public abstract class DBlockState(DBlockActor block) : DStateBase
{
    protected DBlockActor _block = block;
}

public sealed class DBlockState_Init(DBlockActor block) : DBlockState(block)
{
    public override void OnEnter() => _block.OnEnter_Init();
    public override void OnUpdate() => _block.OnUpdate_Init();
    public override void OnExit() => _block.OnExit_Init();
}

public sealed class DBlockState_Idle(DBlockActor block) : DBlockState(block)
{
    public override void OnEnter() => _block.OnEnter_Idle();
    public override void OnUpdate() => _block.OnUpdate_Idle();
    public override void OnExit() => _block.OnExit_Idle();
}

/// <summary>
/// Runs the block's Move methods: setting this state calls OnEnter_Move.
/// </summary>
public sealed class DBlockState_Reaction(DBlockActor block) : DBlockState(block)
{
    public override void OnEnter() => _block.OnEnter_Move();
    public override void OnUpdate() => _block.OnUpdate_Move();
    public override void OnExit() => _block.OnExit_Move();
}

public sealed class DBlockState_Destroy(DBlockActor block) : DBlockState(block)
{
    public override void OnEnter() => _block.OnEnter_Destroy();
    public override void OnUpdate() => _block.OnUpdate_Destroy();
    public override void OnExit() => _block.OnExit_Destroy();
}
