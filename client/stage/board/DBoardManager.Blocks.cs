using System.Collections;

namespace Vorna;

// Questions about blocks.
public sealed partial class DBoardManager
{
    private readonly Dictionary<Type, IList> _cachedBoadBlockByType = [];
    private HashSet<DBlockActor> _cachedBoardBlock = [];

    public bool IsBoardDustyReady => CurrentDusty is { IsDead: false };

    /// <summary>Each block once, however many fields it covers.</summary>
    /// <param name="refresh">False for the same set as last time.</param>
    public HashSet<DBlockActor> GetBoardBlocks(bool refresh)
    {
        if (refresh) _cachedBoardBlock = [.. BoardFields.Select(static field => field.Block).OfType<DBlockActor>()];
        return _cachedBoardBlock;
    }

    /// <summary>Includes subclasses.</summary>
    /// <param name="refresh">False for the same list as last time.</param>
    public List<T> GetBoardBlocksByType<T>(bool refresh) where T : DBlockActor
    {
        if (!refresh && _cachedBoadBlockByType.TryGetValue(typeof(T), out var known))
            return (List<T>)known;
        List<T> blocks = [.. GetBoardBlocks(true).OfType<T>()];
        _cachedBoadBlockByType[typeof(T)] = blocks;
        return blocks;
    }

    public IEnumerable<DBlockActor> GetEqualColorBlockAll(Enum_BlockColor color) =>
        GetBoardBlocks(true).Where(block => block.Color == color);

    /// <summary>A block of that colour has an empty field beside it.</summary>
    public bool IsExistHaveEmptyAdjoiningFieldBlock(Enum_BlockColor color)
    {
        foreach (var block in GetBoardBlocks(true))
        {
            if (block.Color != color) continue;
            block.UpdateAdjoiningFields();
            if (block.IsExistEmptyAdjoingField) return true;
        }
        return false;
    }

    // Asked in every frame, so it creates nothing.
    public bool IsCheckAllBlock(Predicate<DBlockActor> predicate)
    {
        foreach (var field in BoardFields)
            if (field.Block is { } block && !predicate(block)) return false;
        return true;
    }

    public bool IsCheckAllBlockState<T>() where T : DBlockState => IsCheckAllBlock(static block => block.IsCurrentState<T>());

    public void ActionActorAll<T>(Action<T> action) where T : DBlockActor
    {
        foreach (var block in GetBoardBlocksByType<T>(true)) action(block);
    }

    /// <summary>The colour of the toy machine or, while there is none, of the next one.</summary>
    public Enum_BlockColor GetCurrentDustyBlockColor() => CurrentDusty?.Color ?? _nextToyMachineColor;

    public static bool CheckIntersectBlock(DBlockActor a, DBlockActor b) =>
        CheckIntersectCoord(DCoord.Memoize(a.Row, a.Column), a.Size, DCoord.Memoize(b.Row, b.Column), b.Size);

    /// <summary>Whether two squares overlap.</summary>
    public static bool CheckIntersectCoord(DCoord pivotA, int sizeA, DCoord pivotB, int sizeB) =>
        pivotA.Row < pivotB.Row + sizeB && pivotB.Row < pivotA.Row + sizeA && pivotA.Column < pivotB.Column + sizeB
            && pivotB.Column < pivotA.Column + sizeA;

    // Agreed names that nothing uses at present.
    public bool IsExistDusty => CurrentDusty != null;

    public bool IsExistEqualColorBlock(Enum_BlockColor color)
    {
        foreach (var field in BoardFields)
            if (field.Block is { } block && block.Color == color) return true;
        return false;
    }
}
