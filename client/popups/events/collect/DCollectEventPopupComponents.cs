using VORNA.Network.Request;

namespace Vorna;

/// <summary>Fills the collecting event's popup, depending on where it was opened from.</summary>
public abstract class DCollectEventPopupComponent : IPopupComponent
{
    protected DCollectEventPopup _popup = null!;

    public virtual void Init(DPopupBase popup) => _popup = (DCollectEventPopup)popup;

    public abstract void OnCompleteOpenAnim();
}

/// <summary>From the list of events.</summary>
public sealed class DCollectEventPopupComponent_UIFlow(GetMissionCollectItemEventInfo message) : DCollectEventPopupComponent
{
    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        var info = message.eventInfo;
        _popup.ClearStageButtonPanel.SetActive(false);
        _popup.ButtonPanel.SetActive(!info.isFirst);
        _popup.Init(info);
        _popup.SetRewardOrderText(info.rewardInfo.step, info.maxStep);
        _popup.SetReward(info.mission.reward);
        _popup.SetMissionProgress(info.mission.accomplishedCount, info.mission.conditionCount);
        _popup.RewardStamp.SetActive(info.isCompleted);
        _popup.RewardViewButton.Interactable = true;
    }

    public override void OnCompleteOpenAnim()
    {
        if (message.eventInfo.isFirst) _popup.OnTutorialPopup();
    }
}

/// <summary>After a stage, to show the progress made in it.</summary>
public sealed class DCollectEventPopupComponent_ClearStage(MissionCollectItemInfoOnClearStage message) : DCollectEventPopupComponent
{
    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        _popup.ButtonPanel.SetActive(false);
        _popup.ClearStageButtonPanel.SetActive(false);
        _popup.Init(message.eventInfo);
        _popup.ShowStep(message.preStep, message.preAccomplishedCount);
        // The stage that finishes the event gets its stamp at the end.
        _popup.RewardStamp.SetActive(message.eventInfo.isCompleted && message.rewardResultList.Count == 0);
        _popup.RewardViewButton.Interactable = false;
    }

    public override void OnCompleteOpenAnim() => _popup.StartRewardDirection(message);
}
