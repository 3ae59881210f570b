namespace Vorna;

/// <summary>The collect event's unlock notice as a step of the chain, skipped at a daily reset.</summary>
public sealed class DMissionCollectItemEventNotifyExecutor : DLobbyNoticeUnlockCollectItemEvent
{
    public override bool IsNeedSkipByDailyReset => true;
}
