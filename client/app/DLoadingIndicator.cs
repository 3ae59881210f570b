/*
 * Hands the callback to a delayed routine that runs on this singleton, showing nothing itself.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows that the game waits.</summary>
public sealed class DLoadingIndicator : DSingleton<DLoadingIndicator>
{
    public void OpenIndicator(float endTime, Action? complete) => StartRoutine(DUIUtil.DelayAction(endTime, complete));
}
