namespace Vorna;

/// <summary>A table of rows by key, in their original order.</summary>
public abstract class DescriptorManager<ID, D> : IDisposable where ID : notnull where D : Descriptor<ID>
{
    private readonly OrderedDictionary<ID, D> _map = [];

    public virtual void Load(DGameData gameData) { }
    public virtual void Load(IServerMessage message) { }

    /// <summary>Resolves what rows refer to in other tables; runs again whenever any table has been replaced.</summary>
    public virtual void Link(DGameData gameData) { }

    /// <exception cref="KeyNotFoundException">There is no such row.</exception>
    public virtual D Get(ID id) =>
        _map.TryGetValue(id, out var row) ? row : throw new KeyNotFoundException($"{typeof(D).Name} has no row {id}.");

    public virtual void Dispose()
    {
        Clear();
        GC.SuppressFinalize(this);
    }

    public virtual Type GetManagedType() => typeof(D);

    public bool Has(ID id) => _map.ContainsKey(id);
    public D? Find(ID id) => _map.GetValueOrDefault(id);
    public D Put(ID id, D value)
    {
        if (!_map.TryAdd(id, value))
            throw new ArgumentException($"{typeof(D).Name} has two rows {id}.");
        return value;
    }

    public OrderedDictionary<ID, D>.KeyCollection Keys() => _map.Keys;
    public OrderedDictionary<ID, D>.ValueCollection Values() => _map.Values;
    public D? FirstOrDefault() => _map.Count > 0 ? _map.GetAt(0).Value : null;
    public void Clear() => _map.Clear();

    /// <summary>Replaces all rows.</summary>
    protected void Fill<TRow>(Dictionary<ID, TRow> rows, Func<ID, TRow, D> make)
    {
        Clear();
        foreach (var (id, row) in rows)
            try { Put(id, make(id, row)); }
            catch (InvalidDataException error) { Engine.Log.Error($"The row {id} of {typeof(D).Name} is left out: {error.Message}"); }
    }

    /// <inheritdoc cref="Fill{TRow}(Dictionary{ID, TRow}, Func{ID, TRow, D})"/>
    protected void Fill<TRow>(TextTable<TRow> table, Func<TRow, D> make)
    {
        Clear();
        foreach (var row in table.dataList.Select(make)) Put(row.Id, row);
    }

    protected void LinkRows(DGameData gameData)
    {
        foreach (var (_, row) in _map) row.GameData = gameData;
    }

    // Agreed names that nothing uses at present.
    public OrderedDictionary<ID, D> Entries() => _map;
}
