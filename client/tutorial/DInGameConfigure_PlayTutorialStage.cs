/*
 * Builds the guided stage from the server's response, runs it and reports its result. The
 * constructor reads the toys, StartStage wires the game manager and starts play, and ClearStage
 * sends a request whose answer OnResClearTutorialStage turns into a series of result steps.
 */
using Vorna.Protocol;
using VORNA.Network.Request;
using static Vorna.DInGameResultProcess.ENUM_Process_Step;

namespace Vorna;

/// <summary>The first whole stage, in which the tutorial guides the player.</summary>
public sealed class DInGameConfigure_PlayTutorialStage : DInGameConfigure
{
    public DInGameConfigure_PlayTutorialStage(DResponse response)
    {
        var stage = response.GetResponseMessage<PlayTutorialStage>()!;
        SetCharacters(stage.equippedCharacter, stage.characterList);
        // Drops the controller of an earlier stage, so the tutorial's input and board calls do
        // nothing until StartStage hands over the new one.
        TutorialSystem.InitGameController(null);
    }

    public override bool CanPause => false;

    public override void StartStage()
    {
        var ui = _inGameController.InGameUI!;
        var gameManager = _inGameController.GameManager;
        UseFullRules();
        // The start direction, the game-over handler and the tutorial's controller are set before
        // StartGame, so they are in place when play begins.
        gameManager.StartDirector = ui.StartDirection.Play;
        gameManager.GameOver = _inGameController.SetState<DInGameState_GameOver>;
        TutorialSystem.InitGameController(_inGameController);
        gameManager.StartGame();
        ui.SetActivePauseButton(false);
        ui.ConveyerBelt?.ShowSpotsShadows(true);
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.TUTORIAL_P_06);
    }

    public override void ClearStage() =>
        SendResult(VornaSceneName.Tutorial, NetworkHandler.RequestClearTutorialStage, OnResClearTutorialStage);

    private void OnResClearTutorialStage(DResponse response)
    {
        var result = response.GetResponseMessage<ClearTutorialStage>()!;
        var process = DInGameResultProcess.Instance;
        PublishMagicStones(result.stageStateResult.rewardList);
        process.OpenBlindPopup();
        process.AddProcessFriendRankOverTakeNotify(_inGameController);
        // The steps are added as callbacks that capture the result; StartProcess comes last, once
        // the list is complete.
        process.AddProcess(RESULT, () => process.OnResClearStage(new DInGameLastScorePopupComponent_ClearTutorialStage(result)));
        process.AddProcess(CHARACTER_EXP, () =>
            process.OpenStep(DCharacterExpPopup.Address,
            popup => popup.SetInGameController(_inGameController), new DCharacterExpPopupComponent_ClearTutorialStage(result)));
        AddInGameLog(process);
        process.StartProcess(null);
    }
}
