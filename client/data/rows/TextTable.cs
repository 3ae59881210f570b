namespace Vorna;

/// <summary>
/// The text form of a table: an object with its rows in "dataList", whose members are named after the columns. The classes in this
/// folder define the format for tools; the game receives these tables from its server.
/// </summary>
public abstract class TextTable<TRow>
{
    public List<TRow> dataList = [];
}
