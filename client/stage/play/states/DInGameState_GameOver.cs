namespace Vorna;

/// <summary>The result is sent and shown.</summary>
public sealed class DInGameState_GameOver : DInGameState
{
    public override void OnEnter() => App.InGameConfigure?.ClearStage();
}
