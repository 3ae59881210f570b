/*
 * Carries the data of a finished stage into the popup. Each subclass wraps one kind of message;
 * its Init stores the popup through the base class and then passes the message's values to Show,
 * which calls the popup's methods in the order they need.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Fills the popup from the answer that ends a stage.</summary>
public abstract class DInGameLastScorePopupComponent : IPopupComponent
{
    protected DInGameLastScorePopup? _popup;

    /// <summary>
    /// A popup of another type leaves the field null, and the subclasses then show nothing.
    /// </summary>
    public virtual void Init(DPopupBase popup) => _popup = popup as DInGameLastScorePopup;
    public virtual void OnCompleteOpenAnim() { }

    protected void Show(StageScoreResult score, StageStateResult state, long bestScore, long weeklyBestScore,
        bool canRetry, params List<Reward> eventRewards)
    {
        // Comes before the routine starts, because it sets the record flags and hides the news
        // that the routine may reveal.
        _popup!.ShowScore(score, bestScore, weeklyBestScore);
        _popup.ShowGain(state.coinReward, state.expReward);
        _popup.StartRoutine(_popup.DoTextDirection(score.totalScore));
        // Event rewards go first, and the flag makes their items show the event mark.
        _popup.InitRewardList([.. eventRewards.Select(reward => new DInGameLastScoreReward(reward, true)),
            .. state.rewardList.Select(reward => new DInGameLastScoreReward(reward, false))]);
        _popup.SetCanRetryState(canRetry);
    }
}

public sealed class DInGameLastScorePopupComponent_ClearStage(ClearStage message) : DInGameLastScorePopupComponent
{
    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        if (_popup != null)
            Show(message.stageScoreResult, message.stageStateResult, message.bestScore, message.weeklyBestScore,
                message.canRetry, message.eventRewardList);
    }
}

/// <summary>A tutorial stage sets no records and can't be retried.</summary>
public sealed class DInGameLastScorePopupComponent_ClearTutorialStage(ClearTutorialStage message) : DInGameLastScorePopupComponent
{
    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        // Bests of 0 rule out both records and give a stage with a score the practice verdict.
        if (_popup != null) Show(message.stageScoreResult, message.stageStateResult, 0, 0, false);
    }
}
