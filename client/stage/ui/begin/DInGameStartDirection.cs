/*
 * Opens a stage with four routines that Play starts together. Nothing links them but their delays,
 * so changing one delay can change the order of events. Before Play, Init and Link must have
 * stored the controller and the UI, and PutAppearNPC may have seated the waiting characters. The
 * last routine hands control to the player and runs DoUnlockUserInputComplete.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>
/// The start sequence of a stage: the countdown, the waiting toys riding off, the first blocks, and unlocking input, each after its own
/// delay.
/// </summary>
public sealed class DInGameStartDirection : Component, IInGameUIComponent
{
    private const string Music = "BGM_Ingame_Common_1";
    private const float WaitSpotGoal = 640;

    /// <summary>
    /// Seconds from Play. By default the countdown starts at 0.3, the ride at 1, the first blocks
    /// come at 1.8 and input is unlocked at 2.1, just after the ride has ended at 2.
    /// </summary>
    public float TransferDuration = 1, InGameStartAni1Delay = 1, InGameStartAni2Delay = 0.3f,
        InGameStartAni4Delay = 1.8f, UnlockUserInputDelay = 2.1f;

    private DInGameController _inGameController = null!;
    private DInGameUIManager _inGameUI = null!;

    /// <summary>Runs once, when input is unlocked.</summary>
    public Action? DoUnlockUserInputComplete { get; set; }

    public void Init(DInGameController controller) => _inGameController = controller;
    void IInGameComponent.Link(DInGameController controller) => _inGameUI = controller.InGameUI!;

    /// <summary>Seats the characters that wait for their turn beside the belt.</summary>
    public void PutAppearNPC()
    {
        var spots = _inGameUI.ConveyerBelt.WaitSpotContainer;
        int i = 0;
        foreach (var character in _inGameController.GameManager.DustyRotationQueue)
        {
            if (i == spots.ChildCount) break;
            // A character without a slot is passed over and uses up no spot, so the occupied spots
            // are always the first i.
            if (character.Slot is not { } slot) continue;
            slot.Transform.SetParent(spots[i++]);
            slot.Transform.LocalPosition = default;
        }
        // With nobody seated there is no last occupied spot to measure from, and a full row is
        // centred already.
        if (i == 0 || i == spots.ChildCount) return;
        // Centre the occupied spots.
        spots.LocalPosition += new Vector3((spots[spots.ChildCount - 1].LocalPosition.X - spots[i - 1].LocalPosition.X) / 2, 0, 0);
        for (; i < spots.ChildCount; i++) spots[i].GameObject.SetActive(false);
    }

    public void Play()
    {
        // Music that is already playing goes on instead of starting again.
        if (!DSoundPlayer.IsPlayBGM() || DSoundPlayer.CurBGM != Music) DSoundPlayer.PlayBGM(Music);
        StartRoutine(TransferWaitingCharacters());
        StartRoutine(CountDown());
        StartRoutine(ShowStartBlocks());
        StartRoutine(UnlockUserInput());
    }

    private IEnumerator<Wait> TransferWaitingCharacters()
    {
        yield return Wait.Seconds(InGameStartAni1Delay);
        var belt = _inGameUI.ConveyerBelt;
        var spots = belt.WaitSpotContainer;
        belt.BlinkCycleFactor = belt.StartBlinkCycleFactor;
        belt.IsPauseBelt = false;
        // Only X changes. The belt keeps its starting blink rate until the ride is over.
        yield return Wait.For(spots.MoveToLocal(spots.LocalPosition with { X = WaitSpotGoal }, TransferDuration));
        belt.BlinkCycleFactor = belt.OriginalCycleFactor;
        // Hides the seated characters too, since they are children of the spots.
        foreach (var spot in spots.Children) spot.GameObject.SetActive(false);
    }

    private IEnumerator<Wait> CountDown()
    {
        yield return Wait.Seconds(InGameStartAni2Delay);
        yield return Wait.For(_inGameUI.Countdown.PlayCountdown());
    }

    private IEnumerator<Wait> ShowStartBlocks()
    {
        yield return Wait.Seconds(InGameStartAni4Delay);
        _inGameController.SetState<DInGameState_Init>();
    }

    private IEnumerator<Wait> UnlockUserInput()
    {
        yield return Wait.Seconds(UnlockUserInputDelay);
        var factors = _inGameController.FactorManager;
        _inGameController.LockUserInput = false;
        factors.ConditionSystem.Begin();
        _inGameUI.SetPauseButton(true);
        if (DBuffControlSystem.Get(InGameData.BuffList, VORNA_ENUM_Buff.TIME_UP) is { } timeBuff)
        {
            int seconds = timeBuff.Descriptor.BuffValue;
            // Shows the same number of seconds as is added to the clock in the next line.
            _inGameUI.TimeBoard.SetAdditionTimeText(seconds);
            factors.IncreaseCondition(seconds);
        }
        // Taken out before it is called, so that it can't run twice, and so that a new action set
        // during the call isn't wiped.
        var complete = DoUnlockUserInputComplete;
        DoUnlockUserInputComplete = null;
        complete?.Invoke();
    }

    /// <summary>For developers: starts play immediately, with the clock stopped.</summary>
    public void PlayImmediately()
    {
        // Does without the delays, the countdown, the time buff and DoUnlockUserInputComplete.
        _inGameUI.ConveyerBelt.IsPauseBelt = false;
        _inGameController.SetState<DInGameState_Init>();
        _inGameController.LockUserInput = false;
        _inGameUI.SetPauseButton(true);
        _inGameController.FactorManager.ConditionSystem.BeginDummy();
    }
}
