/*
 * Runs one practice exercise as a small state machine on _inGameResult. OnEnterState prepares
 * stage, board and callbacks while the result is None. A bite count, a block click or a new trick
 * use leads to Sucess, an expired clock to TimeUp. UpdateNode then counts _duration down and
 * EndResultState moves Success to SuccessFinish or Fail to FailFinish, and from there to the next
 * substep or back to the step's start. OnExit undoes the setup.
 */
using System.Numerics;
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

/// <summary>What is to be pressed in an exercise.</summary>
public enum TutorialInGameClickType { None, BubbleBlock, SkillButton }

public enum TutorialInGameResult { None, Success, SuccessFinish, Fail, FailFinish }

/// <summary>
/// An exercise in the practice stage: sets up a board, shows what to do, and waits for bites, a popped bubble or the trick. The player
/// swipes freely and new blocks come, so the board must leave a way to the goal after any swipe.
/// </summary>
public sealed class TutorialInGamePlayNode : TutorialBaseNode
{
    private const string StageMusic = "BGM_Ingame_Common_1", PageMusic = "BGM_Lobby_Common_1";
    private const float ResultSeconds = 1;

    /// <summary>Where the finger shows a swipe, and how far it is put below what it asks to tap.</summary>
    private const int FingerRow = 5, FingerColumn = 3;
    private static readonly Vector3 BelowBubble = new(0, -60, 0), BelowSkillButton = new(0, -50, 0);

    [TextKey] public string TooltipStringKey = "";

    /// <summary>The suffix of the board's file name.</summary>
    public string LoadDataString = "";
    public bool ClearFields;
    public InputType InputType;
    public string FingerAnimation = "";

    /// <summary>Seconds until the step restarts; 0 stops the clock.</summary>
    public float LimitTime;

    /// <summary>The number of bites that is the goal; 0 for an exercise with another goal.</summary>
    public int MatchCount;
    public TutorialInGameClickType ClickType;

    /// <summary>Seconds between reaching the goal and the success message.</summary>
    public float SucessTime;

    /// <summary>
    /// _totalSkillUseCount is not cleared on entry: it holds the uses already accounted for, so
    /// with 2 counted, a third in the log is what completes the exercise.
    /// </summary>
    private int _curMatchCount, _totalSkillUseCount;
    private TutorialInGameResult _inGameResult;
    private float _duration;
    /// <summary>
    /// _isSkillButtonOn lets the finger be put on the trick's button once per entry; _isFail
    /// outlasts the result so that OnExit can still clear the board after a failure.
    /// </summary>
    private bool _isSkillButtonOn, _isFail;
    private LiftedObject[] _liftedToy = [];

    private static DInGameController Stage => TutorialSystem.InGameController!;
    private static DBoardManager Board => Stage.BoardManager;
    private static DConditionSystem StageClock => Stage.FactorManager.ConditionSystem;

    /// <summary>
    /// A use is logged under a different figure type in fever, so both are added.
    /// </summary>
    private static int SkillUses => Stage.InGameLog.GetFigures<DInGameFigure_SkillInfo_NormalMode>().Count()
        + Stage.InGameLog.GetFigures<DInGameFigure_SkillInfo_FeverMode>().Count();

    protected override void OnEnterState()
    {
        (_curMatchCount, _inGameResult, _duration, _isSkillButtonOn, _isFail) = (0, TutorialInGameResult.None, 0, false, false);
        _totalSkillUseCount = Math.Min(_totalSkillUseCount, SkillUses);   // the log of a new stage begins at 0
        TutorialSystem.SetToolTip(true, TooltipStringKey);
        TutorialSystem.SetInGameCharacterMotion(DTutorialSystem.IdleMotion);
        LiftToy(ClickType == TutorialInGameClickType.BubbleBlock);
        TimeReset(LimitTime);
        // Must follow TimeReset, which ends by pausing the fever system.
        Stage.FactorManager.FeverSystem.Resume();
        // Comparing the name keeps a running stage track from starting over; when no music plays,
        // none is started.
        if (DSoundPlayer.IsPlayBGM() && DSoundPlayer.GetCurrentBGM()?.Name != StageMusic) DSoundPlayer.PlayBGM(StageMusic);
        Stage.InGameUI?.SetActivePauseButton(false);
        TutorialSystem.SetInputType(InputType);
        if (FingerAnimation != "")
            TutorialSystem.PointAt(Board.FindField(FingerRow, FingerColumn)!.Transform, aniName: FingerAnimation);
        // The board comes before PointAtBubble, which searches the blocks lying on it.
        if (LoadDataString != "") LayBoard();
        if (MatchCount > 0) TutorialSystem.RegisterDustyMatchCallBack(CheckMatchCount);
        if (ClickType == TutorialInGameClickType.BubbleBlock) PointAtBubble();
        // Without a limit the clock is neither resumed nor begun here, and UpdateNode does not
        // check it.
        if (LimitTime <= 0) return;
        StageClock.Resume();
        StageClock.Begin();
    }

    /// <summary>
    /// Earlier lifts are disposed first, so repeated calls don't stack. False, or a missing toy,
    /// leaves the array empty.
    /// </summary>
    private void LiftToy(bool isLifted)
    {
        foreach (var part in _liftedToy) part.Dispose();
        _liftedToy = isLifted && TutorialSystem.InGameTutorialCharacter.Alive() is { } toy
            ? [new(toy.GameObject), new(TutorialSystem.Overlay.Speech)]
            : [];
    }

    private void LayBoard()
    {
        DTutorialSystem.LoadBoardData(Stage, LoadDataString);
        // The first machine found becomes the current one; on a board without any, CurrentDusty
        // keeps its value.
        if (Board.GetBoardBlocksByType<DDustyBlockActor>(true) is [var machine, ..]) Board.CurrentDusty = machine;
    }

    private void PointAtBubble()
    {
        foreach (var block in Board.GetBoardBlocks(true))
        {
            // Blocks go one order above the finger effect, which gets TutorialOrder + 1 below.
            // RevertBlockSortingOrder takes this back.
            block.SetSortingOrder(DTutorialSystem.TutorialOrder + 2);
            if (block is DBubbleBlockActor)
                TutorialSystem.PointAt(block.Pivot!.Transform, aniName: FingerAnimation, offset: BelowBubble);
        }
        TutorialSystem.SetFingerEffect(0, 0, 0, DTutorialSystem.TutorialOrder + 1);
        TutorialSystem.RegisterBlockClick(CheckBlockClick);
        TutorialSystem.Overlay.SetBlindKeep(true, takesTouches: false);
    }

    /// <summary>Resets clock, fever and gauge. Without a time the clock stays full, because at 0 the trick's button is off.</summary>
    public void TimeReset(float time)
    {
        StageClock.Reset();
        if (time > 0) StageClock.Value.Value = time;
        Stage.FactorManager.FeverSystem.FinishFeverTime();
        Stage.FactorManager.FeverSystem.Pause();
        // Clock and fever are already reset at this point; only the displays and the gauge need
        // the UI.
        if (Stage.InGameUI is not { } ui) return;
        ui.TimeBoard.StopFinishDirection();
        ui.FeverUI.FinishFever();
        ui.FeverUI.SetActiveOutLine(false);
        ui.SkillButton.SkillGaugeReset();
    }

    public override void UpdateNode(float delta)
    {
        if (TutorialSystem.InGameController.Alive() == null) return;
        if (_inGameResult == TutorialInGameResult.None)
        {
            // TimeUp sets Fail, which makes the following call return at once, so a timeout wins
            // over a trick use found in the same update.
            if (LimitTime > 0 && StageClock.TimeUp) TimeUp();
            UpdateSkillButtonClick();
            return;
        }
        _duration -= delta;
        // The wait ends below zero, not at it: with a duration of 0, an update of 0.02 s gives
        // -0.02 and ends it.
        if (_duration < 0) EndResultState();
    }

    /// <summary>
    /// Runs at the end of each wait and starts another of one second. With a SucessTime of 0.5,
    /// praise comes after about 0.5 s and the next substep about a second later.
    /// </summary>
    private void EndResultState()
    {
        _duration = ResultSeconds;
        switch (_inGameResult)
        {
            case TutorialInGameResult.Success:
                _inGameResult = TutorialInGameResult.SuccessFinish;
                Praise();
                break;
            case TutorialInGameResult.Fail:
                _inGameResult = TutorialInGameResult.FailFinish;
                break;
            case TutorialInGameResult.SuccessFinish:
                _inGameResult = TutorialInGameResult.None;
                TutorialSystem.MoveSubNextStep();
                break;
            case TutorialInGameResult.FailFinish:
                _inGameResult = TutorialInGameResult.None;
                TutorialSystem.MoveStepFirst();
                break;
        }
    }

    private void Praise()
    {
        // A popped bubble gets no message, and neither does a trick whose scene is still playing;
        // the second of SuccessFinish passes all the same.
        if (ClickType == TutorialInGameClickType.BubbleBlock) return;
        if (ClickType == TutorialInGameClickType.SkillButton && Stage.SkillSceneSystem?.IsPlaying() == true)
            return;
        ShowResult("All_Tutorial_Popup_Clear");
        // Brings the toy back over the dim that ShowResult has just set, also after a trick, for
        // which it had been lowered.
        LiftToy(true);
        TutorialSystem.SetInGameCharacterMotion(DTutorialSystem.CheerMotion);
        DSoundPlayer.PlaySound("SFX_UI_Ingame_LastBonus_CharacterSelect");
        TimeReset(LimitTime);
    }

    /// <summary>
    /// The duration of 0 lets the next update go to FailFinish, so the message stays for about one
    /// second before the step restarts.
    /// </summary>
    private void TimeUp()
    {
        (_inGameResult, _duration, _isFail) = (TutorialInGameResult.Fail, 0, true);
        TutorialSystem.SetToolTip(false);
        TutorialSystem.SetFingerActive(false);
        ShowResult("All_Tutorial_Popup_TimeUp");
        DSoundPlayer.PlaySound("SFX_UI_Ingame_TimeUp");
        if (ClickType != TutorialInGameClickType.BubbleBlock) return;
        // OnExit leaves the music alone for a bubble exercise, so a failed one changes it here.
        PlayPageMusic();
        // Takes back the dim that ShowResult set a moment ago; the result text is not switched off
        // here.
        TutorialSystem.SetBlindKeep(false);
        RevertBlockSortingOrder();
    }

    private static void ShowResult(string stringKey)
    {
        TutorialSystem.SetBlindKeep(true);
        TutorialSystem.SetInGameResultText(true, stringKey);
    }

    private static void PlayPageMusic()
    {
        DSoundPlayer.StopBGM(0);
        DSoundPlayer.PlayBGM(PageMusic);
    }

    /// <summary>
    /// Called on each update while no result is set. It first looks for a new use in the log, and
    /// otherwise waits for the button to become ready.
    /// </summary>
    public void UpdateSkillButtonClick()
    {
        if (ClickType != TutorialInGameClickType.SkillButton || _inGameResult != TutorialInGameResult.None)
            return;
        if (SkillUses > _totalSkillUseCount)
        {
            _totalSkillUseCount = SkillUses;
            TutorialSystem.SetFingerActive(false);
            LiftToy(false);   // otherwise it and its words would cover its own cut-in
            Sucess(SucessTime);
        }
        else if (!_isSkillButtonOn && Stage.InGameUI?.SkillButton is { IsReady: true } button)
        {
            _isSkillButtonOn = true;
            TutorialSystem.PointAt(button.Transform, offset: BelowSkillButton);
        }
    }

    public void CheckMatchCount()
    {
        _curMatchCount++;
        // In a trick exercise the finger may already be on the button, so a bite must not hide it.
        if (ClickType != TutorialInGameClickType.SkillButton) TutorialSystem.SetFingerActive(false);
        // With a MatchCount of 3, the third bite reaches the goal. At 0 this callback is not
        // registered on entry.
        if (_curMatchCount >= MatchCount) Sucess(SucessTime);
    }

    public void CheckBlockClick(DBlockActor block)
    {
        TutorialSystem.SetFingerActive(false);
        TutorialSystem.SetBlindKeep(false);
        RevertBlockSortingOrder();
        Sucess(SucessTime);
    }

    /// <summary>
    /// Blocks further input and starts the wait; the praise and the move follow from UpdateNode.
    /// </summary>
    public void Sucess(float duration)
    {
        (_inGameResult, _duration) = (TutorialInGameResult.Success, duration);
        TutorialSystem.SetInputType(InputType.None);
    }

    public void RevertBlockSortingOrder()
    {
        foreach (var block in Board.GetBoardBlocks(true)) block.SetSortingOrder(block.InitSortingOrder);
    }

    public override void OnExit()
    {
        // Drops the callbacks before the board is cleared below.
        Release();
        TutorialSystem.Overlay.HideAll();
        TutorialSystem.SetInputType(InputType.None);
        TimeReset(LimitTime);
        // After a failure the blocks go even if ClearFields is off, so the repeated step doesn't
        // begin with leftovers.
        if (ClearFields || _isFail) TutorialSystem.RemoveForceBlockAll();
        if (ClickType != TutorialInGameClickType.BubbleBlock) PlayPageMusic();
    }

    public override void Release()
    {
        TutorialSystem.RegisterDustyMatchCallBack(null);
        TutorialSystem.UnRegisterBlockClicks();
        LiftToy(false);
    }
}
