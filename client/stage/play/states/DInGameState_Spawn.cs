namespace Vorna;

/// <summary>Spawns new blocks.</summary>
public sealed class DInGameState_Spawn : DInGameState
{
    /// <summary>The number of combo reward blocks still flying to the board.</summary>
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
