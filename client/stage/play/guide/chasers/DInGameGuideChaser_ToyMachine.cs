/*
 * Counts for each swipe the blocks that end up in the toy machine, whatever their kind or colour,
 * and lets FindBest choose. A single block is enough for a suggestion.
 */
using VornaGuide;

namespace Vorna;

/// <summary>Prefers the swipe that feeds the toy machine the most.</summary>
public sealed class DInGameGuideChaser_ToyMachine(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    protected override Dictionary<Enum_Direction, DInGameBoardSimulatorResult> GetSimulatorResults(
        Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) =>
        simulators.ToDictionary(one => one.Key, one => one.Value.GetToyMachineMatchResult());

    protected override Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        FindBest(simulatorResults);
}
