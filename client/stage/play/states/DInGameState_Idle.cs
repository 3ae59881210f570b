/*
 * Runs while the board is at rest and decides what comes next: a usable skill leads to the skill
 * state, a swipe that the board accepts to the reaction state. Entry does the bookkeeping for the
 * move just made, and updates poll for the next one. Input is enabled on entry and disabled on
 * exit.
 */
namespace Vorna;

/// <summary>The board waits for the player.</summary>
public sealed class DInGameState_Idle : DInGameState
{
    private bool _isFeverDue;

    private DSkillSystem SkillSystem => _inGameController.SkillSystem;

    public override void OnEnter()
    {
        _inGameController.SetEnableInput(true);
        _isFeverDue = true;
        if (!_inGameController.IsPause) CheckFever();
        BoardManager.MergeNormalBlockCountAtOnce = 0;
        BoardManager.IsNormalBlockEachMerge = false;
        _inGameController.ReservePlayGuide();
        // InputDirection still holds the swipe that led here, if there was one, so ResetInput must
        // come after this test.
        if (_inGameController.InputDirection != Enum_Direction.None && SkillSystem.IsExistKeepSkill()
            && SkillSystem.IsEmptyKeepSkillBuffer())
        {
            SkillSystem.BufferingKeepSkill();
            SkillSystem.DecreaseKeepSkill();   // lasting skills count down in swipes
        }
        _inGameController.ResetInput();
    }

    public override void OnUpdate()
    {
        if (_inGameController.IsPause) return;
        CheckFever();
        if (_inGameController.ChangeDusty && BoardManager.MaintainToyMachine is { } maintain && !maintain(BoardManager))
            return;
        if (SkillSystem.IsExistKeepSkill()) SkillSystem.CleanKeepSkill();
        // Tested before the input lock, so LockUserInput holds back swipes but not skills.
        if (SkillSystem.UseSkill())
        {
            _inGameController.SetState<DInGameState_Skill>();
            return;
        }
        if (_inGameController.LockUserInput) return;
        var direction = (Enum_Direction)_inGameController.DetectInputDirection();
        // A swipe that the board refuses changes nothing here, and the next update polls again.
        if (direction == Enum_Direction.None || !BoardManager.Swipe(direction)) return;
        _inGameController.StopGuide();
        _inGameController.SetInputDirect(direction);
        _inGameController.SetState<DInGameState_Reaction>();
    }

    public override void OnExit() => _inGameController.SetEnableInput(false);

    // Once for each time that the board comes to rest; behind a pause, when that ends.
    private void CheckFever()
    {
        if (_isFeverDue) _inGameController.FactorManager.FeverSystem.CheckFeverState();
        _isFeverDue = false;
    }
}
