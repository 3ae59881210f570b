/*
 * Rates swipes for a hint by what they would feed the toy machine: each direction's simulator
 * gives its match result under the same key, and the inherited FindBest picks the direction.
 */
using VornaGuide;

namespace Vorna;

/// <summary>Feed the toy machine.</summary>
public sealed class DInGameGuideChaser_ToyMachine(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    protected override Dictionary<Enum_Direction, DInGameBoardSimulatorResult> GetSimulatorResults(
        Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) =>
        simulators.ToDictionary(one => one.Key, one => one.Value.GetToyMachineMatchResult());

    protected override Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        FindBest(simulatorResults);
}
