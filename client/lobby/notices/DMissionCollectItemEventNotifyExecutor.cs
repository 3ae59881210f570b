namespace Vorna;

/// <summary>The notice of the collecting event as a step of the chain, where a new day makes it void.</summary>
public sealed class DMissionCollectItemEventNotifyExecutor : DLobbyNoticeUnlockCollectItemEvent
{
    public override bool IsNeedSkipByDailyReset => true;
}
