/*
 * Keeps a flag for whether the finish direction is on: PlayFinishDirection sets it,
 * StopFinishDirection clears it, and other classes can only read it.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the time that is left.</summary>
public sealed class DInGameTimeBoardUI : Component
{
    public bool IsPlayFinishDirection { get; private set; }

    public void PlayFinishDirection() => IsPlayFinishDirection = true;
    public void StopFinishDirection() => IsPlayFinishDirection = false;
    public void StopPressureDirection() { }
    public void SetAdditionTimeText(float seconds) { }
}
