namespace Vorna;

/// <summary>A square of fields on which a toy machine could stand.</summary>
public sealed class DFieldRangeInfo
{
    private readonly List<DBlockActor> _cachedBlocks = [];

    public DNormalFieldActor Pivot { get; }
    public List<DNormalFieldActor> Fields { get; }
    /// <summary>The sum of its fields' priorities.</summary>
    public int Priority { get; set; }

    public DFieldRangeInfo(DNormalFieldActor pivot, List<DNormalFieldActor> fields)
    {
        (Pivot, Fields) = (pivot, fields);
        foreach (var field in fields) Priority += field.Priority;
    }

    public void UpdateFieldBlock()
    {
        _cachedBlocks.Clear();
        foreach (var field in Fields)
            if (field.Block != null) _cachedBlocks.Add(field.Block);
    }

    /// <summary>The number of its fields that are occupied.</summary>
    public int BlockCount()
    {
        UpdateFieldBlock();
        return _cachedBlocks.Count;
    }

    // Agreed names that nothing uses at present.
    public bool IsContain(DNormalFieldActor field) => Fields.Contains(field);
}
