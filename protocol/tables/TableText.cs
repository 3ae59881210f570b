namespace Vorna.Protocol;

/// <summary>A table in text form: its name in brackets, then one row per line, with columns separated by bars.</summary>
public sealed record TableText(string Name, string File, int Line, TableColumn[] Columns, List<TableRow> Rows)
{
    public static IEnumerable<TableText> Read(string file)
    {
        TableText? table = null;
        string? name = null;
        int number = 0;
        foreach (string line in System.IO.File.ReadLines(file))
        {
            number++;
            if (string.IsNullOrWhiteSpace(line) || line[0] == '#') continue;
            if (line[0] == '[')
            {
                if (table != null) yield return table;
                (table, name) = (null, line.Trim().Trim('[', ']'));
                continue;
            }
            string[] cells = [.. line.Split('|').Select(cell => cell.Trim())];
            if (name == null)
                throw new TableException(file, number, "a table begins with its name in brackets");
            if (table == null) table = new(name, file, number, [.. cells.Select(TableColumn.Parse)], []);
            else if (cells.Length != table.Columns.Length)
                throw new TableException(file, number, $"this row has {cells.Length} cells, the table has {table.Columns.Length} columns");
            else table.Rows.Add(new(number, cells));
        }
        if (table != null) yield return table;
    }
}

public sealed record TableRow(int Line, string[] Cells);

/// <summary>
/// A column header: the field's name ("skill.count" for a nested one), then ":Buff" when its values are names of VORNA_ENUM_Buff, or
/// "->GameSkill" when they are keys of that table. For a list of records the fields follow in brackets: "skills(id->GameSkill rate)".
/// </summary>
public sealed record TableColumn(string Field, string? Enumeration, string? Target, TableColumn[] Parts)
{
    public static TableColumn Parse(string head)
    {
        TableColumn[] parts = [];
        if (head.IndexOf('(') is > 0 and var at)
        {
            parts = [.. head[(at + 1)..].TrimEnd(')').Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];
            head = head[..at];
        }
        string? target = null, enumeration = null;
        if (head.Split("->") is [var left, var right]) (head, target) = (left.Trim(), right.Trim());
        if (head.Split(':') is [var name, var values]) (head, enumeration) = (name.Trim(), "VORNA_ENUM_" + values.Trim());
        return new(head, enumeration, target, parts);
    }
}

/// <summary>An error in a table, with its location in the format that build tools and editors understand.</summary>
public sealed class TableException(string file, int line, string message) : Exception($"{file}({line}): error TABLE: {message}");
