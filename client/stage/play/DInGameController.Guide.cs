using Vorna.Engine;

namespace Vorna;

// The hint shown when the player hesitates.
public sealed partial class DInGameController
{
    private Routine _playGuideCoroutnie;

    public bool IsValidGuide { get; set; } = true;

    /// <summary>Schedules a hint after a delay.</summary>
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

    // No hint is shown during a move or a pause, without a toy machine, or after the time is up.
    private void PlayGuide()
    {
        if (IsValidGuide && !IsPause && !InGameData.IsDetermineContinue && IsCurrState<DInGameState_Idle>()
            && BoardManager.IsBoardDustyReady)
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
