namespace Vorna;

/// <summary>The result is sent and shown.</summary>
public sealed class DInGameState_GameOver : DInGameState
{
    public override void OnEnter() => DApplicationVorna.Instance.InGameConfigure?.ClearStage();
}
