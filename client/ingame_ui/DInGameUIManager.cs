using Vorna.Engine;

namespace Vorna;

/// <summary>What stands around the board during a stage.</summary>
public sealed class DInGameUIManager : Component, IInGameComponent
{
    private DInGameController _inGameController = null!;

    public DInGameTimeBoardUI? TimeBoard => null;
    public Component? ComboWidget => null;
    public DInGameConveyorBelt? ConveyerBelt;
    public DInGameSkillButton? SkillButton;
    public DInGameLastBonusUIManager? LastBonusUIManager { get; private set; }
    public DInGameCollectEventUI? CollectEventUI => null;
    public DInGameStartDirection StartDirection { get; private set; } = null!;

    public void Init(DInGameController controller) => _inGameController = controller;

    public void Link(DInGameController controller)
    {
        StartDirection = GameObject.GetOrAdd<DInGameStartDirection>();
        StartDirection.Init(controller);
        LastBonusUIManager = GameObject.GetOrAdd<DInGameLastBonusUIManager>();
    }

    public void Dispose() { }

    public void SetActivePauseButton(bool active) { }
    public void InvokeScoreUI(int score, Transform target) { }
    public void InvokeDustyScoreUI(int score, int matchWeight, Transform target, int? bufferingScore = null) { }
    public void InvokeDustyBufferingScoreUI(int score, Transform target) { }
    public void InvokeComboScoreUI(int score, Transform? target) { }
    public void InvokeDustyBigMatchText(int amount, Transform target) { }
    public void DeactiveBigMatchText() { }
    public void ActiveComboUI(DInGameController controller) { }
    public void InactiveComboUI() { }
    public void InvokeBubbleBlockUsingUI(string bonusName, Transform target) { }
    public void InvokeComboBubbleBlockCreationUI(Transform target, string text) { }
    public void PlayFeverTime() { }
    public void UpdateCoin() { }

    public void InvokeTimeUpDirection(Action finish)
    {
        DSoundPlayer.PlaySound("SFX_UI_Ingame_TimeUp");
        finish();
    }

    /// <summary>The bought seconds come on, and play goes on.</summary>
    public IEnumerator<Wait> DoContinueDirection()
    {
        AddTime();
        DSoundPlayer.PlayBGM("BGM_Ingame_Common_1");
        yield return Wait.Frame;
        _inGameController.LockUserInput = false;
        _inGameController.Resume();
    }

    public void AddTime()
    {
        _inGameController.FactorManager.IncreaseCondition(_inGameController.GameManager.ContinueAddtionTime);
        _inGameController.GameManager.ContinueAddtionTime = 0;
    }
}
