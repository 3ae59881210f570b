/*
 * Loads each text table below a folder once, then builds typed records from it on request. Rows
 * finds the table by the record's type name and matches constructor parameters to columns; Value
 * converts and checks each cell. Bad cells and missing columns raise a TableException that names
 * the file and line, but only when that table is asked for.
 */
using System.Globalization;
using System.Reflection;
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Reads the rows of the server's own tables into records whose values are named like the columns.</summary>
sealed class RuleText
{
    private readonly Dictionary<string, TableText> _tables = [];
    private readonly Dictionary<string, HashSet<int>> _keys;

    /// <param name="keys">The ids of the game's tables, which columns may refer to.</param>
    public RuleText(string folder, Dictionary<string, HashSet<int>> keys)
    {
        _keys = keys;
        // Ordinal order makes loading the same on each machine. Two tables of the same name make
        // Add throw, even from different files.
        foreach (string file in Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var table in TableText.Read(file))
                _tables.Add(table.Name, table);
    }

    public T[] Rows<T>()
    {
        var table = _tables[typeof(T).Name];
        // A record's copy constructor isn't public, so the first public one is the primary
        // constructor.
        var values = typeof(T).GetConstructors()[0].GetParameters();
        // For each parameter, the index of its column, or -1. Columns may therefore stand in any
        // order, and extra ones are ignored.
        int[] places =
        [
            .. values.Select(value =>
                Array.FindIndex(table.Columns, column => column.Field.Equals(value.Name, StringComparison.OrdinalIgnoreCase))),
        ];
        if (places.Contains(-1))
            throw new TableException(table.File, table.Line,
                $"{table.Name} needs the columns {string.Join(", ", values.Select(value => value.Name))}");
        return [.. table.Rows.Select(row =>
            (T)Activator.CreateInstance(typeof(T), [.. values.Select((value, i) => Value(value, table, places[i], row))])!)];
    }

    /// <summary>
    /// Tries the parameter's type case by case. A cell that fails its own case falls through to the
    /// integer check, which rejects other types as well as bad numbers.
    /// </summary>
    private object Value(ParameterInfo value, TableText table, int place, TableRow row)
    {
        string cell = row.Cells[place];
        if (value.ParameterType == typeof(string)) return cell;
        if (value.ParameterType == typeof(bool) && bool.TryParse(cell, out bool flag)) return flag;
        if (value.ParameterType == typeof(double)
            && double.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out double real))
            return real;
        // Enum.Parse also accepts numbers, so the cell must first match a name exactly, including
        // case.
        if (value.ParameterType.IsEnum && value.ParameterType.GetEnumNames().Contains(cell))
            return Enum.Parse(value.ParameterType, cell);
        if (value.ParameterType != typeof(int) || !int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
            throw new TableException(table.File, row.Line, $"'{cell}' is not a valid {value.Name}");
        // A column with a target holds ids of that table; 0 stands for no reference and passes.
        if (table.Columns[place].Target is { } target && number != 0 && !_keys[target].Contains(number))
            throw new TableException(table.File, row.Line, $"{target} has no {number}");
        return number;
    }
}
