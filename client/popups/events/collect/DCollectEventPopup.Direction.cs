/*
 * Plays what a cleared stage has brought, as a routine whose parts wait for one another.
 * DoRewardDirection starts at the step from before the stage, fills its gauge, and for each reward
 * gained shows it and moves to the next step. After the event's last step it plays the stamp and a
 * notice instead. Init must have run first, because the steps and goals come from _eventInfo. The
 * closing buttons are released only at the end.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

// After a stage: the gauge fills, each reward shows, and the next step appears. Counts are totals since the event began.
public sealed partial class DCollectEventPopup
{
    private const float GaugeSeconds = 1, Pause = 0.5f, NextStepDelay = 0.3f;

    /// <summary>
    /// Gives null if no entry has this step.
    /// </summary>
    public static MissionCollectItemReward? GetStepReward(List<MissionCollectItemReward> rewards, int step) =>
        rewards.Find(entry => entry.step == step);

    /// <summary>Shows a step with its reward, and returns its goal: 0 for a step that the event doesn't list.</summary>
    internal int ShowStep(int step, int count)
    {
        var entry = GetStepReward(_eventInfo.rewardInfo.rewardList, step);
        int goal = entry?.conditionCount ?? 0;
        SetRewardOrderText(step, _eventInfo.maxStep);
        SetReward(entry?.reward);
        SetMissionProgress(count, goal);
        return goal;
    }

    public void StartRewardDirection(MissionCollectItemInfoOnClearStage message) => StartRoutine(DoRewardDirection(message));

    public IEnumerator<Wait> DoRewardDirection(MissionCollectItemInfoOnClearStage message)
    {
        var gained = message.rewardResultList;
        // With goals of 10 and 25, a stage that lifts the total from 4 to 13 fills 4 to 10, shows
        // the reward, then shows step 2 and fills 10 to 13. Without a gained reward only this
        // first fill runs.
        int step = message.preStep, goal = ShowStep(step, message.preAccomplishedCount);
        PlayRewardEffect(gained, step);
        yield return Wait.For(FillUp(message.preAccomplishedCount));

        foreach (var (i, result) in gained.Index())
        {
            yield return Wait.For(ShowGained(result.reward));
            // No step follows the last one, so the loop ends here and goes on to the buttons
            // below.
            if (step >= _eventInfo.maxStep)
            {
                yield return Wait.For(DoMaxStepDirection());
                yield return UntilClosed(ShowFinishedNotice());
                break;
            }
            // Only the step after the last reward gets this effect, as it is the one that the
            // player is left with.
            if (i == gained.Count - 1)
            {
                _nextRewardEffect?.EffectEmitter?.PlayEffectEmitter(false, null);
                DSoundPlayer.PlaySound("SFX_UI_CollectEvent_Com_NextReward_Appear");
            }
            yield return Wait.Seconds(NextStepDelay);
            // Counts are running totals, so the next gauge begins at the goal just reached and not
            // at zero.
            int reached = goal;
            goal = ShowStep(++step, reached);
            PlayRewardEffect(gained, step);
            yield return Wait.Seconds(Pause);
            yield return Wait.For(FillUp(reached));
        }
        _rewardViewButton.Interactable = true;
        _clearStageButtonPanel.SetActive(true);

        IEnumerator<Wait> FillUp(int from)
        {
            // The total may lie beyond this step, so it is cut to the goal: 13 of 10 fills to 10.
            // Math.Max keeps the upper bound from falling below 0, for which Math.Clamp would
            // throw.
            yield return Wait.For(DoGaugeDirection(from, Math.Clamp(message.curAccomplishedCount, 0, Math.Max(goal, 0)), goal));
            yield return Wait.Seconds(Pause);
        }
    }

    public IEnumerator<Wait> DoGaugeDirection(int prevValue, int currValue, int goalValue)
    {
        // The tween reports fractions, so the last whole number is remembered and the sound plays
        // only when it changes.
        int heard = prevValue;
        yield return Wait.For(Tweens.Number(prevValue, currValue, GaugeSeconds, value =>
        {
            ShowCount(value, goalValue);
            if ((int)value != heard) DSoundPlayer.PlaySound("SFX_UI_CollectEvent_Com_Gauge");
            heard = (int)value;
        }).OwnedBy(this));
        // Sets the exact end value whatever the tween reported last. The sound after it plays even
        // if the count didn't move.
        ShowCount(currValue, goalValue);
        DSoundPlayer.PlaySound("SFX_UI_CollectEvent_Com_Gauge");
        yield return Wait.Seconds(Pause);
    }

    public IEnumerator<Wait> DoMaxStepDirection()
    {
        // ShowCount changes only the gauge and the number, so the completed text has to be
        // switched on here.
        ShowFinished(true);
        RewardStamp.SetActive(true);
        MissionEffects.Play(MissionEffects.Stamp, _rewardImage.Transform, CanvasSortingOrder + 10);
        DSoundPlayer.PlaySound("SFX_UI_Stamp");
        yield return Wait.For(_rewardStampAnim.Play(CLEAR_MARK_ANI_CLIP));
        yield return Wait.Seconds(Pause);
    }

    /// <summary>
    /// Switched on for a step whose reward is among those gained, and off for the step that remains
    /// open.
    /// </summary>
    private void PlayRewardEffect(List<MissionCollectItemRewardResult> gainRewards, int step) =>
        SetEffect(_getEffect, gainRewards.Exists(gain => gain.step == step));

    private static IEnumerator<Wait> ShowGained(Reward reward)
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        var earned = new DCollectEventRewardPopupComponent(
            title: StringDescriptor.GetString("All_Common_Words_Reward"),
            subTitle: StringDescriptor.GetString("Event_CollectEvent_Title_RewardGetPopUp"),
            reward,
            bottomText: StringDescriptor.GetString("Manage_DioramaStepUp_PopUp_StepUpReward"));
        yield return UntilClosed(DCollectEventRewardPopup.Address.OpenWith(earned));
    }

    private static DPopupBase ShowFinishedNotice() =>
        EventDialogs.ShowNotice("Event_CollectEvent_Desc_EventFinishPopUp", () => DSoundPlayer.PlaySound("SFX_UI_Btn_Cancel"));

    /// <summary>
    /// A popup that couldn't be opened counts as closed, so the routine goes on instead of waiting
    /// forever.
    /// </summary>
    private static Wait UntilClosed(DPopupBase? popup) => Wait.Until(() => popup?.IsActive != true);
}
