using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VornaFigure;

namespace Vorna;

/// <summary>
/// Configures one kind of stage. It is created from the server's response before the stage loads, sets the stage up after the fade-in,
/// and handles its end.
/// </summary>
public abstract class DInGameConfigure
{
    protected DInGameController _inGameController = null!;

    public void SetInGameController(DInGameController inGameController) => _inGameController = inGameController;
    /// <summary>The tutorial's stages can't be paused, and so can't be left.</summary>
    public virtual bool CanPause => true;

    public abstract void StartStage();
    public abstract void ClearStage();

    /// <summary>Fills in the data of the next stage, clearing everything from the previous one.</summary>
    protected static void SetCharacters(AppearCharacterInGame equippedCharacter, List<AppearCharacterInGame> characterList)
    {
        InGameData.EquippedCharacterInfo = new(equippedCharacter, isEquipped: true);
        InGameData.NPCInfoList.Clear();
        InGameData.NPCInfoList.AddRange(characterList.OrderBy(character => character.slot)
            .Select(character => new DInGameCharacterInfo(character, isEquipped: false)));
        InGameData.BuffList = [];
        InGameData.InGameEvents.Clear();
    }

    /// <summary>Applies the rules of a normal stage.</summary>
    protected void UseFullRules()
    {
        _inGameController.IsValidGuide = true;
        _inGameController.EndConditionTimeAction = () =>
        {
            _inGameController.EndConditionTime();
            DSoundPlayer.StopBGM(0);
        };
        _inGameController.InputDetector?.SetInputType(InputType.All);
        _inGameController.BoardManager.NextBlockColorGenerator = gameManager => gameManager.GetRandomColor();
        _inGameController.BoardManager.MaintainToyMachine = boardManager => boardManager.MaintainDusty();
    }

    /// <summary>Prepares a normal stage, from its start direction to its result. What is left is to start the game.</summary>
    protected void PrepareStage()
    {
        var ui = _inGameController.InGameUI!;
        DSoundPlayer.FirstDustySound = false;
        UseFullRules();
        ui.ConveyerBelt?.ShowSpotsShadows(true);
        _inGameController.GameManager.StartDirector = ui.StartDirection.Play;
        ui.StartDirection.DoUnlockUserInputComplete = () => ui.SetActivePauseButton(true);
        _inGameController.GameManager.GameOver = _inGameController.SetState<DInGameState_GameOver>;
    }

    /// <summary>Collects the stage's results, sends them with the request, and prepares the move to the next scene.</summary>
    protected void SendResult(string nextSceneName, ClearRequest request, Action<DResponse> onResponse)
    {
        var factors = _inGameController.FactorManager;
        _inGameController.PublishInGameFigure(
            new DInGameFigure_TimeInfo((int)factors.GetInitialConditionValue(), (int)factors.GetElapsedConditionValue()));
        var stageState = _inGameController.StageState.Get();
        var stageScore = _inGameController.GameManager.GetCurrentStageScore();
        var process = DInGameResultProcess.Instance;
        process.Initialize();
        process.SetMoveSceneName(nextSceneName);
        bool isAnswered = false;
        request(stageState, stageScore, _inGameController.MissionState.Get(), _inGameController.CharacterStageState.Get(), response =>
        {
            isAnswered = true;
            onResponse(response);
        }).OnEnded(() =>
        {
            if (!isAnswered) process.LeaveAfterNotice();
        });
    }

    protected delegate PendingRequest ClearRequest(VORNA_ST_StageState stageState, VORNA_ST_StageScore stageScore,
        VORNA_ST_StageMissionState stageMissionState,
        List<VORNA_ST_StageCharacterState> stageCharacterStateList, Action<DResponse> onResponse);

    protected void PublishMagicStones(List<Reward> rewardList)
    {
        foreach (var reward in rewardList)
            if (GameData.ItemDescriptorManager.Get(reward) is { ItemType: VORNA_ENUM_Item.DIORAMA_ELEMENT } item)
                _inGameController.PublishInGameFigure(new DInGameFigure_MagicStoneInfo(item.ItemParam, reward.rewardAmount));
    }

    // Sends the log without waiting for the response.
    protected void AddInGameLog(DInGameResultProcess process) =>
        process.AddProcess(DInGameResultProcess.ENUM_Process_Step.INGAME_INDICATOR, () =>
    {
        NetworkHandler.RequestInGameLog(_inGameController.InGameLog.Get());
        process.UpdateProcess();
    });

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;
}
