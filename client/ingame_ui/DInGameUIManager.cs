/*
 * Gives the stage one place to report scores, combos, big matches, bubble blocks and coins to what
 * stands around the board. Most score calls take the Transform at which the points belong.
 * TimeBoard and ComboWidget are nullable, so callers must allow for null. The time board keeps its
 * own flag for the finish direction.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>What stands around the board during a stage.</summary>
public sealed class DInGameUIManager : Component, IInGameComponent
{
    public DInGameTimeBoardUI? TimeBoard => null;
    public Component? ComboWidget => null;

    public void Init(DInGameController controller) { }
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public void InvokeScoreUI(int score, Transform target) { }
    /// <summary>
    /// A null bufferingScore means that none was given, which is not the same as a score of 0.
    /// </summary>
    public void InvokeDustyScoreUI(int score, int matchWeight, Transform target, int? bufferingScore = null) { }
    public void InvokeDustyBufferingScoreUI(int score, Transform target) { }
    /// <summary>
    /// The target may be null here, unlike in the other score calls.
    /// </summary>
    public void InvokeComboScoreUI(int score, Transform? target) { }
    public void InvokeDustyBigMatchText(int amount, Transform target) { }
    public void DeactiveBigMatchText() { }
    public void ActiveComboUI(DInGameController controller) { }
    public void InactiveComboUI() { }
    public void InvokeBubbleBlockUsingUI(string bonusName, Transform target) { }
    public void InvokeComboBubbleBlockCreationUI(Transform target, string text) { }
    public void PlayFeverTime() { }
    public void UpdateCoin() { }
}

/// <summary>Shows the time that is left.</summary>
public sealed class DInGameTimeBoardUI : Component
{
    /// <summary>
    /// Changes only through the two methods below; calling either twice in a row has no further
    /// effect.
    /// </summary>
    public bool IsPlayFinishDirection { get; private set; }

    public void PlayFinishDirection() => IsPlayFinishDirection = true;
    public void StopFinishDirection() => IsPlayFinishDirection = false;
    public void SetAdditionTimeText(float seconds) { }
}

/// <summary>The button that casts the skill of the player's character.</summary>
public sealed class DInGameSkillButton : Component
{
    public void IncreaseSkillGauge(int points) { }
}
