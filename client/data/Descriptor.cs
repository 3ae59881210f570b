namespace Vorna;

/// <summary>A row of a table. It never changes once its table is loaded and linked.</summary>
public abstract class Descriptor<T>(T id)
{
    public T Id { get; } = id;

    /// <summary>Set when the row's table is linked, for rows that need other tables.</summary>
    public DGameData GameData { get; set; } = null!;
}
