namespace Vorna;

/// <summary>
/// Runs a swipe for all blocks. Each first scans its path; then they move, nearest to the edge first, so that each sees where the
/// earlier ones ended up.
/// </summary>
public sealed class DBlockCoach(DBoardManager boardManager)
{
    private readonly List<DBlockActor> _sorted = [];
    private readonly Dictionary<int, List<DNormalFieldActor>> _sweepDistMap = [];

    /// <summary>The blocks that take part in the reaction to the last swipe or skill.</summary>
    public List<DBlockActor> ReactionActors { get; } = [];

    /// <summary>Whether any block has moved.</summary>
    public bool Swipe(Enum_Direction direction)
    {
        Sort(direction);
        foreach (var block in _sorted) block.ScanFields(direction);
        bool moved = false;
        foreach (var block in _sorted) moved |= block.Simulate();
        if (!moved)
        {
            foreach (var block in _sorted) block.Lean(direction);
            return false;
        }
        RegistReactionActors(_sorted);
        DoReaction();
        return true;
    }

    /// <summary>All blocks, those nearest to the edge first.</summary>
    public List<DBlockActor> GetSwipeSortedActors(Enum_Direction direction)
    {
        Sort(direction);
        return [.. _sorted];
    }

    public SweepResult SweepTest(DBlockActor actor, Enum_Direction direction)
    {
        var result = LogicalSweepTest(DCoord.Memoize(actor.Row, actor.Column), actor.Size, direction);
        result.Sweeper = actor;
        return result;
    }

    /// <summary>All positions from the next one to the edge, ignoring other blocks.</summary>
    public SweepResult LogicalSweepTest(DCoord startCoord, int sweepSize, Enum_Direction direction)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        UpdateSweepDistMap(startCoord, sweepSize, way);
        var result = new SweepResult { Direction = direction, StartCoord = startCoord, LastValidCoord = startCoord };
        for (int step = 1; _sweepDistMap.GetValueOrDefault(step) is { Count: > 0 }; step++)
        {
            result.LastValidCoord += way;
            result.StepInfos.Add(new(step, boardManager.GetFields(result.LastValidCoord, sweepSize)));
        }
        return result;
    }

    /// <summary>Sorts the fields from a block to the edge by how far ahead of it they lie. The lists are reused by every sweep.</summary>
    public void UpdateSweepDistMap(DCoord startCoord, int sweepSize, DCoord dirCoord)
    {
        ClearSweepDistMap();
        var edge = DCoord.Memoize(dirCoord.Row > 0 ? boardManager.InGameData.TotalRows - sweepSize : 0,
            dirCoord.Column > 0 ? boardManager.InGameData.TotalColumns - sweepSize : 0);
        var end = startCoord + dirCoord * (edge - startCoord).Absoulte() + dirCoord.Transpose().Absoulte() * (sweepSize - 1);
        foreach (var field in boardManager.GetFields(startCoord, end))
        {
            int distance = Math.Abs((field.Row - startCoord.Row) * dirCoord.Row + (field.Column - startCoord.Column) * dirCoord.Column);
            if (!_sweepDistMap.TryGetValue(distance, out var fields)) _sweepDistMap.Add(distance, fields = []);
            fields.Add(field);
        }
    }

    public void ClearSweepDistMap()
    {
        foreach (var fields in _sweepDistMap.Values) fields.Clear();
    }

    public void DoReaction()
    {
        foreach (var block in ReactionActors) block.ForceStateReaciton();
    }

    public void RegistReactionActors(IEnumerable<DBlockActor> actors)
    {
        ReactionActors.Clear();
        ReactionActors.AddRange(actors);
    }

    /// <summary>There is room for a block.</summary>
    public bool IsAllowBlockCreation() => boardManager.GetEmptyFields().Count > 0;

    private void Sort(Enum_Direction direction)
    {
        _sorted.Clear();
        _sorted.AddRange(boardManager.GetBoardBlocks(true));
        _sorted.Sort(direction switch
        {
            Enum_Direction.Left => LeftFirst,
            Enum_Direction.Right => RightFirst,
            Enum_Direction.Top => TopFirst,
            _ => BottomFirst
        });
    }

    private static readonly Comparison<DBlockActor> LeftFirst = (a, b) => a.Column != b.Column ? a.Column - b.Column : a.Row - b.Row;
    private static readonly Comparison<DBlockActor> RightFirst = (a, b) => a.Column != b.Column ? b.Column - a.Column : a.Row - b.Row;
    private static readonly Comparison<DBlockActor> TopFirst = (a, b) => a.Row != b.Row ? a.Row - b.Row : a.Column - b.Column;
    private static readonly Comparison<DBlockActor> BottomFirst = (a, b) => a.Row != b.Row ? b.Row - a.Row : a.Column - b.Column;

    // Agreed names that nothing uses at present.
    public bool IsValidCoord(IEnumerable<DCoord> coords) =>
        coords.All(coord => coord.Row >= 0 && coord.Row < boardManager.InGameData.TotalRows && coord.Column >= 0
            && coord.Column < boardManager.InGameData.TotalColumns);
}
