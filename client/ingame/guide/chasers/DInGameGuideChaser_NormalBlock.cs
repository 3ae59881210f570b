/*
 * Rates swipes for a hint by the normal blocks they would merge. GetSimulatorResults, which the
 * subclasses supply, asks the simulator of each direction one question, and the shared
 * CalculateDirection lets the inherited FindBest choose among the answers. The two subclasses
 * differ only in whether the toy machine's colour is asked about or left out.
 */
using VornaGuide;

namespace Vorna;

/// <summary>Merge as many normal blocks in one place as possible.</summary>
public abstract class DInGameGuideChaser_NormalBlock(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    protected override Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        FindBest(simulatorResults);
}

/// <summary>Blocks of the toy machine's colour, which grow by it.</summary>
public sealed class DInGameGuideChaser_NormalBlock_ToyMachineColor(DBoardManager boardManager)
    : DInGameGuideChaser_NormalBlock(boardManager)
{
    /// <summary>
    /// The keys are carried over, so each result stays tied to the swipe it was simulated for.
    /// </summary>
    protected override Dictionary<Enum_Direction, DInGameBoardSimulatorResult> GetSimulatorResults(
        Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) =>
        simulators.ToDictionary(one => one.Key, one => one.Value.GetNormalBlockToyMachineColorResults());
}

public sealed class DInGameGuideChaser_NormalBlock_ExceptToyMachineColor(DBoardManager boardManager)
    : DInGameGuideChaser_NormalBlock(boardManager)
{
    protected override Dictionary<Enum_Direction, DInGameBoardSimulatorResult> GetSimulatorResults(
        Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) =>
        simulators.ToDictionary(one => one.Key, one => one.Value.GetNormalBlockExceptToyMachineColorResults());
}
