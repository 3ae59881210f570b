namespace Vorna;

/// <summary>New blocks come.</summary>
public sealed class DInGameState_Spawn : DInGameState
{
    /// <summary>Blocks of a combo reward that are still on their way to the board.</summary>
    public static int SpawnCount { get; set; }

    public override void OnEnter()
    {
        var spawn = BoardManager.Spawner;
        BoardManager.Spawner = null;
        spawn?.Invoke();
    }

    public override void OnUpdate()
    {
        if (SpawnCount < 1 && BoardManager.IsCheckAllBlockState<DBlockState_Idle>()) _inGameController.SetState<DInGameState_Idle>();
    }
}
