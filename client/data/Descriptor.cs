namespace Vorna;

/// <summary>A row of a table. It never changes once its table is loaded and linked.</summary>
public abstract class Descriptor<T>(T id)
{
    public T Id { get; } = id;

    /// <summary>All tables; set when the row's table is linked, if the row has a use for it.</summary>
    public DGameData GameData { get; set; } = null!;
}
