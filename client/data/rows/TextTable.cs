namespace Vorna;

/// <summary>
/// A table as text: an object with its rows in "dataList", whose members are named like the columns. Those in this folder give the
/// form for tools that write such tables; the game gets these tables from its server.
/// </summary>
public abstract class TextTable<TRow>
{
    public List<TRow> dataList = [];
}
