namespace Vorna;

/// <summary>Spawns new blocks.</summary>
public sealed class DInGameState_Spawn : DInGameState
{
    public override void OnEnter()
    {
        var spawn = BoardManager.Spawner;
        BoardManager.Spawner = null;
        spawn?.Invoke();
    }

    public override void OnUpdate()
    {
        if (_inGameController.SpawnCount < 1 && BoardManager.IsCheckAllBlockState<DBlockState_Idle>())
            _inGameController.SetState<DInGameState_Idle>();
    }
}
