using Vorna.Engine;

namespace Vorna;

// The hint that comes when the player hesitates.
public sealed partial class DInGameController
{
    private Routine _playGuideCoroutnie;

    public bool IsValidGuide { get; set; } = true;

    /// <summary>Shows a hint after a while unless something stops it.</summary>
    public void ReservePlayGuide()
    {
        CancelReservedPlayGuide();
        _playGuideCoroutnie = StartRoutine(DoReservePlayGuide());
    }

    private IEnumerator<Wait> DoReservePlayGuide()
    {
        yield return Wait.Seconds(DInGameGuideFactor.PLAY_GUIDE_DELAY);
        PlayGuide();
    }

    // In the middle of a move a hint would be about blocks that are gone, without a toy machine there is none to give, and when the
    // time is up nobody can follow it.
    private void PlayGuide()
    {
        if (IsValidGuide && !InGameData.IsDetermineContinue && IsCurrState<DInGameState_Idle>() && BoardManager.IsBoardDustyReady)
            InGameGuideSystem.PlayGuide(BoardManager);
    }

    public void PlayGuideImmediate() => PlayGuide();
    public void CancelReservedPlayGuide() => _playGuideCoroutnie.Stop();
    public bool IsPlayingGuide() => InGameGuideSystem.IsPlaying;

    public void StopGuide()
    {
        CancelReservedPlayGuide();
        if (IsPlayingGuide()) InGameGuideSystem.StopGuide();
    }

    public void StopAndReservePlayGuide()
    {
        StopGuide();
        ReservePlayGuide();
    }
}
