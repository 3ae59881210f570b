namespace Vorna;

/// <summary>Blocks of one colour that touch each other.</summary>
public sealed class DBlockBunch(DBlockActor block)
{
    public List<DBlockActor> Blocks { get; } = [block];
    public int Count => Blocks.Count;

    /// <summary>Skips blocks that it already contains.</summary>
    public void Add(IEnumerable<DBlockActor> blocks)
    {
        foreach (var block in blocks)
            if (!Blocks.Contains(block)) Blocks.Add(block);
    }

    public int GetAdjoiningEmptyFieldCount() => AdjoiningEmptyFields().Count;

    public DNormalFieldActor? GetRandomAdjoiningEmptyField() =>
        AdjoiningEmptyFields() is { Count: > 0 } fields ? DCollectionUtil.GetRandomElement(fields) : null;

    private List<DNormalFieldActor> AdjoiningEmptyFields()
    {
        var fields = new List<DNormalFieldActor>();
        foreach (var block in Blocks)
            foreach (var field in block.AdjoiningFields)
                if (field.IsEmpty() && !fields.Contains(field)) fields.Add(field);
        return fields;
    }

    // Agreed names that nothing uses at present.
    public void Add(DBlockActor block) => Blocks.Add(block);
}
