namespace Vorna;

// Questions about fields.
public sealed partial class DBoardManager
{
    private readonly Dictionary<int, List<DNormalFieldActor>> _cachedRangeFields = [];

    /// <summary>Null outside the board.</summary>
    public DNormalFieldActor? FindField(int row, int column) =>
        row >= 0 && row < _fields.Length && column >= 0 && column < _fields[row].Length ? _fields[row][column] : null;

    public List<DNormalFieldActor> GetEmptyFields() => BoardFields.FindAll(static field => field.IsEmpty());

    /// <summary>The board must not be full.</summary>
    public DNormalFieldActor GetRandomEmptyField() => DCollectionUtil.GetRandomElement(GetEmptyFields());

    /// <summary>The fields of the rectangle between two corners, in that order, clipped to the board.</summary>
    public List<DNormalFieldActor> GetFields(DCoord startCoord, DCoord endCoord)
    {
        int key = GenerateRangeFieldKey(startCoord, endCoord);
        if (_cachedRangeFields.TryGetValue(key, out var fields)) return fields;
        fields = [];
        int rows = endCoord.Row - startCoord.Row, columns = endCoord.Column - startCoord.Column;
        for (int i = 0; i <= Math.Abs(rows); i++)
            for (int j = 0; j <= Math.Abs(columns); j++)
                if (FindField(startCoord.Row + (rows < 0 ? -i : i), startCoord.Column + (columns < 0 ? -j : j)) is { } field)
                    fields.Add(field);
        _cachedRangeFields.Add(key, fields);
        return fields;
    }

    /// <summary>The fields that a block of that size covers.</summary>
    public List<DNormalFieldActor> GetFields(DCoord pivotCoord, int blockSize) =>
        GetFields(pivotCoord,
            blockSize == 1 ? pivotCoord : DCoord.Memoize(pivotCoord.Row + blockSize - 1, pivotCoord.Column + blockSize - 1));

    public static int GenerateRangeFieldKey(DCoord startCoord, DCoord endCoord) =>
        unchecked(startCoord.GetHashCode() * 10 + endCoord.GetHashCode() * 100);

    /// <summary>Whether a block of that size fits there.</summary>
    public bool IsValidField(DCoord pivotCoord, int blockSize)
    {
        if (pivotCoord.Row + blockSize > InGameData.TotalRows || pivotCoord.Column + blockSize > InGameData.TotalColumns)
            return false;
        for (int row = 0; row < blockSize; row++)
            for (int column = 0; column < blockSize; column++)
                if (!_fields[pivotCoord.Row + row][pivotCoord.Column + column].IsEmpty())
                    return false;
        return true;
    }

    /// <summary>The fields for a new block: at its own position, or at a random free one, which must exist.</summary>
    public List<DNormalFieldActor> GetValidFields(DBlockProperty property, bool random)
    {
        var pivot = random
            ? DCollectionUtil.GetRandomElement(GetEmptyFields()
                .FindAll(field => IsValidField(field.GetCoord(), property.Size))).GetCoord()
            : DCoord.Memoize(property.Row, property.Column);
        return GetFields(pivot, property.Size);
    }

    /// <summary>All squares of that size without a toy machine.</summary>
    public List<DFieldRangeInfo> GetFieldRangeInfos(int blockSize)
    {
        var ranges = new List<DFieldRangeInfo>();
        for (int row = 0; row <= InGameData.TotalRows - blockSize; row++)
            for (int column = 0; column <= InGameData.TotalColumns - blockSize; column++)
            {
                var fields = GetFields(DCoord.Memoize(row, column), blockSize);
                if (!fields.Exists(field => field.Block is DDustyBlockActor)) ranges.Add(new(_fields[row][column], fields));
            }
        return ranges;
    }

    /// <summary>The position where a new toy machine displaces the fewest blocks, preferring those near the centre.</summary>
    public DFieldRangeInfo? GetValidDustyBlockFieldRangeInfo(int blockSize)
    {
        var ranges = GetFieldRangeInfos(blockSize);
        if (ranges.Count == 0) return null;
        int fewest = ranges.Min(range => range.BlockCount());
        ranges.RemoveAll(range => range.BlockCount() != fewest);
        int highest = ranges.Max(range => range.Priority);
        return DCollectionUtil.GetRandomElement(ranges.FindAll(range => range.Priority == highest));
    }

    // Agreed names that nothing uses at present.
    public List<DCoord> GetValidFieldCoords(DCoord pivot, int blockSize)
    {
        var coords = new List<DCoord>();
        for (int row = 0; row < blockSize; row++)
            for (int column = 0; column < blockSize; column++) coords.Add(DCoord.Memoize(pivot.Row + row, pivot.Column + column));
        return coords;
    }
}
