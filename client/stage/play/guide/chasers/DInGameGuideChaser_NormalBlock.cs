/*
 * Suggests merges between normal blocks. The two sealed classes differ only in the blocks they
 * count, by whether their colour is the toy machine's, and share the choice of direction. The
 * number compared is the largest merge in a single field, not the sum over the board.
 */
using VornaGuide;

namespace Vorna;

/// <summary>Prefers the swipe that merges the most normal blocks in one place.</summary>
public abstract class DInGameGuideChaser_NormalBlock(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    /// <summary>
    /// Where Left makes two pairs and Top one merge of three, the counts are 2 and 3, so Top is
    /// chosen.
    /// </summary>
    protected override Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        FindBest(simulatorResults);
}

/// <summary>Considers blocks of the toy machine's colour, which gain steps by merging.</summary>
public sealed class DInGameGuideChaser_NormalBlock_ToyMachineColor(DBoardManager boardManager)
    : DInGameGuideChaser_NormalBlock(boardManager)
{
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
