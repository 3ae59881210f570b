/*
 * Turns the simulated swipes into one suggestion. Chase asks the subclass for a result per
 * direction, gives up if none is valid, lets the subclass choose a direction, and then builds the
 * arrow's path and the list of blocks to flash. A subclass supplies GetSimulatorResults and
 * CalculateDirection, or overrides Chase and calls the overload that builds the result. The board
 * must have a toy machine with a pivot, since the path is laid through it.
 */
using VornaGuide;

namespace Vorna;

/// <summary>Rates the four swipes by one criterion and suggests the best.</summary>
public abstract class DInGameGuideChaser(DBoardManager boardManager)
{
    protected DBoardManager _boardManager { get; } = boardManager;

    /// <param name="simulators">The board after each of the four swipes.</param>
    public virtual DInGameGuideChaserResult Chase(Dictionary<Enum_Direction, DInGameBoardSimulator> simulators)
    {
        var results = GetSimulatorResults(simulators);
        // The empty result has the direction None, which makes FindSwipe go on to the next chaser.
        if (!results.Values.Any(result => result.IsValid)) return new();
        var direction = CalculateDirection(results);
        var toyMachine = _boardManager.CurrentDusty!;
        return Chase(toyMachine.Pivot!, direction, toyMachine.Size, results[direction]);
    }

    protected virtual Dictionary<Enum_Direction, DInGameBoardSimulatorResult> GetSimulatorResults(
        Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) => [];
    protected virtual Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        Enum_Direction.None;

    protected DInGameGuideChaserResult Chase(DNormalFieldActor pivot, Enum_Direction direction, int size,
        DInGameBoardSimulatorResult simulatorResult) => new()
        {
            Direction = direction,
            Units = CollectUnits(pivot, direction, size),
            HighlightCoords = simulatorResult.HighlightBlocks.ConvertAll(block => DCoord.Memoize(block.Coord.Row, block.Coord.Column))
        };

    /// <summary>The swipe that merges the most blocks. Ties prefer the toy machine's half of the board, then left, then right.</summary>
    protected Enum_Direction FindBest(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> results)
    {
        // Swipes that miss the criterion take part too, but their count is 0, so they can't win
        // once Chase has found a valid one.
        int best = results.Values.Max(result => result.MatchBlockCount);
        List<Enum_Direction> candidates = [.. results.Keys.Where(direction => results[direction].MatchBlockCount == best)];
        if (candidates.Count == 1) return candidates[0];
        // If Left and Top tie while the toy machine is at the bottom right, near is empty, the tie
        // stays open and Left wins.
        var near = candidates.FindAll(GetToyMachinePivotDirection(_boardManager.CurrentDusty!).Contains);
        if (near.Count > 0) candidates = near;
        return candidates.Contains(Enum_Direction.Left) ? Enum_Direction.Left
            : candidates.Contains(Enum_Direction.Right) ? Enum_Direction.Right : candidates[0];
    }

    /// <summary>
    /// Integer division puts the middle row in the upper half: with five rows, 5 / 2 is 2, so rows
    /// 0 to 2 give Top, and rows 3 and 4 give Bottom. Columns work alike.
    /// </summary>
    protected List<Enum_Direction> GetToyMachinePivotDirection(DDustyBlockActor toyMachine) =>
    [
        toyMachine.Row > _boardManager.InGameData.TotalRows / 2 ? Enum_Direction.Bottom : Enum_Direction.Top,
        toyMachine.Column > _boardManager.InGameData.TotalColumns / 2 ? Enum_Direction.Right : Enum_Direction.Left
    ];

    /// <summary>The side to which the arrow's steps extend.</summary>
    protected static Enum_Direction GetSizeDirection(Enum_Direction direction) => direction switch
    {
        Enum_Direction.Left or Enum_Direction.Right => Enum_Direction.Bottom,
        Enum_Direction.Top or Enum_Direction.Bottom => Enum_Direction.Right,
        _ => Enum_Direction.None
    };

    /// <summary>The toy machine's rows or columns, from one edge of the board to the other.</summary>
    protected List<DInGameGuideUnit> CollectUnits(DNormalFieldActor pivot, Enum_Direction direction, int size)
    {
        var side = GetSizeDirection(direction);
        var units = new List<DInGameGuideUnit>();
        var start = direction switch
        {
            Enum_Direction.Left => _boardManager.FindField(pivot.Row, _boardManager.InGameData.TotalColumns - 1),
            Enum_Direction.Top => _boardManager.FindField(_boardManager.InGameData.TotalRows - 1, pivot.Column),
            Enum_Direction.Right => _boardManager.FindField(pivot.Row, 0),
            _ => _boardManager.FindField(0, pivot.Column)
        };
        // The path starts at the edge opposite the one that the blocks slide to. With five
        // columns, size 2 and the pivot in row 1, Left gives rows 1 and 2 of column 4, then of
        // column 3, and so on to column 0.
        for (var field = start; field != null; field = field.AdjoiningFields[direction])
        {
            var unit = new DInGameGuideUnit();
            for (var part = field; part != null && unit.Fields.Count < size; part = part.AdjoiningFields[side]) unit.Fields.Add(part);
            units.Add(unit);
        }
        return units;
    }
}
