/*
 * Ends play on entry, prepares the popups that follow and builds four bonus components. If one or
 * more are valid, the controller plays the list and gets Finish as its callback; otherwise Finish
 * runs at once. Finish raises GameOver.
 */
namespace Vorna;

/// <summary>Converts a full skill gauge and the remaining bubbles and skill blocks into points.</summary>
public sealed class DInGameState_LastBonus : DInGameState
{
    private List<DInGameLastBonusComponent> _lastBonusComponents = [];

    public override void OnEnter()
    {
        _inGameController.OnTerminateGame();
        DCharacterExpPopup.Address.Prepare();
        DRankupPopup.Address.Prepare();
        DInGameLastScorePopup.Address.Prepare();
        // One colour is picked and shared by both character skill components and the playback.
        var color = _inGameController.SelectLastBonusCharacterColor(BoardManager);
        _lastBonusComponents =
        [
            new DInGameLastBonusComponent_CharacterSkill_DustyColor(_inGameController, color),
            new DInGameLastBonusComponent_CharacterSkill_ExceptDustyColor(_inGameController, color),
            new DInGameLastBonusComponent_BubbleBlock(_inGameController),
            new DInGameLastBonusComponent_SkillBlock(_inGameController)
        ];
        if (_lastBonusComponents.Exists(component => component.IsValid()))
            _inGameController.PlayLastBonus(_lastBonusComponents, color, Finish);
        else Finish();
    }

    private void Finish() => GameManager.GameOver?.Invoke();
}
