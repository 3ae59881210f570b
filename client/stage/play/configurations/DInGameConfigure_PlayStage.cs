/*
 * Takes a lobby stage from the server's start response to its result screens. The constructor
 * copies the response into the shared InGameData and User before any controller is set, so it must
 * not use _inGameController; StartStage and ClearStage both need it. ClearStage hands its callback
 * to SendResult, which has already initialised the shared result process, so OnResClearStage only
 * queues the steps and starts them.
 */
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.DInGameResultProcess.ENUM_Process_Step;

namespace Vorna;

/// <summary>A stage started from the lobby.</summary>
public sealed class DInGameConfigure_PlayStage : DInGameConfigure
{
    public DInGameConfigure_PlayStage(DResponse response)
    {
        var stage = response.GetResponseMessage<PlayStage>()!;
        User.UpdateBestScore(stage.weeklyBestScore);
        SetCharacters(stage.equippedCharacter, stage.characterList);
        // SetCharacters has just reset the buffs and emptied the event list, so both are filled
        // after it; done earlier, they would be lost.
        InGameData.BuffList = stage.appliedBuffList;
        DApplicationVorna.At<DEventControlSystem>().AddEventIds(stage.appliedEventIdList);
        if (response.GetResponseMessage<MissionCollectItemInfoOnPlayStage>() is { } collecting)
            InGameData.InGameEvents.Add(new DInGameEvent_CollectItem(collecting));
    }

    public override void StartStage()
    {
        PrepareStage();
        _inGameController.GameManager.StartGame();
    }

    public override void ClearStage() => SendResult(VornaSceneName.Lobby, NetworkHandler.RequestClearStage, OnResClearStage);

    private void OnResClearStage(DResponse response)
    {
        var result = response.GetResponseMessage<ClearStage>()!;
        var process = DInGameResultProcess.Instance;
        // Published ahead of the queue, because the experience popup's figures and the log both
        // look the stones up among the published figures.
        PublishMagicStones(result.stageStateResult.rewardList);
        process.OpenBlindPopup();
        process.AddProcess(CHARACTER_EXP, () =>
            process.OpenStep(DCharacterExpPopup.Address,
            popup => popup.SetInGameController(_inGameController), new DCharacterExpPopupComponent_ClearStage(result)));
        process.AddProcessFriendRankOverTakeNotify(_inGameController);
        process.AddProcess(RESULT, () => process.OnResClearStage(new DInGameLastScorePopupComponent_ClearStage(result)));
        if (App.PopNotify<MissionQuibStampEventRewardNotify>() != null)
            process.AddProcess(STAMP_MISSION_COMPLETE, () =>
                process.OpenStep(DRewardNotiPopup.Address, popup =>
                    popup.SetCompleteStampEventMissionNotify()));
        // The message is present only for some responses, so this step is queued only when there
        // is something to show.
        if (response.GetResponseMessage<MissionCollectItemInfoOnClearStage>() is { } collected)
            process.AddProcess(COLLECT_EVENT_REWARD, () =>
                process.OpenStep(DCollectEventPopup.Address,
                    component: new DCollectEventPopupComponent_ClearStage(collected)));
        AddInGameLog(process);
        process.StartProcess(null);
    }
}
