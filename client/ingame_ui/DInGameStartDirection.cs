/*
 * Starts a stage, either with music and timed steps or at once. Play runs two routines side by
 * side: one sets the controller's init state, the other unlocks input and begins the condition
 * system. Init must come first, because both ways use the controller it stores.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Begins a stage: music, the first blocks, and then the player's turn.</summary>
public sealed class DInGameStartDirection : Component
{
    /// <summary>
    /// Both delays count in seconds from Play: by default the state is set at 1.8 and input unlocks
    /// at 2.1, 0.3 later. Nothing else orders the two routines, so the second delay must stay the
    /// longer.
    /// </summary>
    public float InGameStartAni4Delay = 1.8f, UnlockUserInputDelay = 2.1f;

    private DInGameController _inGameController = null!;

    /// <summary>Runs once, when the player's turn begins.</summary>
    public Action? DoUnlockUserInputComplete { get; set; }

    public void Init(DInGameController controller) => _inGameController = controller;

    public void Play()
    {
        DSoundPlayer.PlayBGM("BGM_Ingame_Common_1");
        StartRoutine(StartBlocks());
        StartRoutine(UnlockUserInput());
    }

    private IEnumerator<Wait> StartBlocks()
    {
        yield return Wait.Seconds(InGameStartAni4Delay);
        _inGameController.SetState<DInGameState_Init>();
    }

    private IEnumerator<Wait> UnlockUserInput()
    {
        yield return Wait.Seconds(UnlockUserInputDelay);
        _inGameController.LockUserInput = false;
        _inGameController.FactorManager.ConditionSystem.Begin();
        // The callback is cleared before it is called, so a new one that it sets from within is
        // kept.
        var complete = DoUnlockUserInputComplete;
        DoUnlockUserInputComplete = null;
        complete?.Invoke();
    }

    /// <summary>
    /// Sets the init state before unlocking input, as Play does with its default delays, but
    /// without music or waiting.
    /// </summary>
    public void PlayImmediately()
    {
        _inGameController.SetState<DInGameState_Init>();
        _inGameController.LockUserInput = false;
        _inGameController.FactorManager.ConditionSystem.BeginDummy();
    }
}
