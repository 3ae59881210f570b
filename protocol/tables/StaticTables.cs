/*
 * Builds the pushes for the game's tables by reflection, so that a new message class or field
 * needs no code here. The constructor does the work in a fixed order: it creates an empty push per
 * table, fills the rows from every text file, checks the collected references and last computes
 * the versions. _rows holds the very dictionaries that sit inside the pushes, so Fill changes
 * Messages through it. Fill turns a line into a row with Row, Set and Value, and gives format
 * errors their file and line.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using XDR;

namespace Vorna.Protocol;

/// <summary>
/// The game's static tables, read from the text files that designers edit and turned into the pushes that the server sends. Every id
/// that a row refers to must exist.
/// </summary>
public sealed class StaticTables
{
    private const BindingFlags Fields = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>
    /// The key is the message name without "VORNA_PUSH_" and its last four letters:
    /// VORNA_PUSH_GameBlockInfo becomes GameBlock, the name that text files and "-&gt;" targets
    /// use.
    /// </summary>
    private readonly Dictionary<string, IDictionary> _rows = [];
    /// <summary>
    /// Value only notes a reference here, because its target table may not have been read yet.
    /// </summary>
    private readonly List<(string File, int Line, string Target, int Id)> _references = [];

    /// <summary>One push per table, including empty tables, so that the client drops its old rows.</summary>
    public List<IMessage> Messages { get; } = [];

    /// <param name="folder">The folder of the text files; by default the one beside the program.</param>
    public static StaticTables Read(string? folder = null) => new(folder ?? Path.Combine(AppContext.BaseDirectory, "tables"));

    private StaticTables(string folder)
    {
        foreach (var table in MessageClass.All.Where(table => table.Name.StartsWith("VORNA_PUSH_Game", StringComparison.Ordinal)))
        {
            var push = table.Create();
            Messages.Add(push);
            // Single throws unless the push has exactly one public dictionary field, the one that
            // takes the rows.
            _rows.Add(table.Name["VORNA_PUSH_".Length..^"Info".Length], push.GetType().GetFields(Fields)
                .Select(field => field.GetValue(push)).OfType<IDictionary>().Single());
        }
        // GetFiles promises no order. Sorting fixes the order in which rows are added and which
        // error is reported first.
        foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            foreach (var table in TableText.Read(file)) Fill(table);
        foreach (var (file, line, target, id) in _references)
            if (!Exists(target, id)) throw new TableException(file, line, $"{target} has no {id}");
        // This comes last, so that the hash covers the finished rows.
        foreach (var push in Messages) push.GetType().GetField("version")!.SetValue(push, Version(push));
    }

    /// <summary>
    /// A table may be spread over several files or sections. They share one dictionary, so a
    /// repeated id is found across them too.
    /// </summary>
    private void Fill(TableText table)
    {
        if (!_rows.TryGetValue(table.Name, out var rows))
            throw new TableException(table.File, table.Line, $"the server sends no table '{table.Name}'");
        var (key, value) = (rows.GetType().GetGenericArguments()[0], rows.GetType().GetGenericArguments()[1]);
        foreach (var line in table.Rows)
            try
            {
                object id = key == typeof(string) ? line.Cells[0].Trim('"') : int.Parse(line.Cells[0], CultureInfo.InvariantCulture);
                // Add would throw an ArgumentException for a duplicate, which the filter below
                // lets through without the file and line.
                if (rows.Contains(id)) throw new FormatException($"{table.Name} has two rows {id}");
                // If the values are plain strings, the second cell is the whole value and no row
                // object is made.
                rows.Add(id, value == typeof(string) ? line.Cells[1] : Row(table, line, value));
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            { throw new TableException(table.File, line.Line, error.Message); }
    }

    private object Row(TableText table, TableRow line, Type type)
    {
        object row = New(type);
        // Column 0 is the key, which Fill has already used, so it isn't written to a field of the
        // row.
        for (int i = 1; i < table.Columns.Length; i++) Set(row, table.Columns[i], line.Cells[i], table, line);
        return row;
    }

    private void Set(object row, TableColumn column, string cell, TableText table, TableRow line)
    {
        // For "skill.count" this walks to the object in skill, which New has created, and count is
        // then set on that object.
        foreach (string part in column.Field.Split('.')[..^1]) row = Field(row, part).GetValue(row)!;
        var field = Field(row, column.Field.Split('.')[^1]);
        // An empty cell keeps the value from New. The field is looked up first, so a misspelt
        // column fails even when its cells are empty.
        if (cell == "") return;
        if (!field.FieldType.IsGenericType)
        {
            field.SetValue(row, Value(cell, field.FieldType, column, table, line));
            return;
        }
        var list = (IList)field.GetValue(row)!;
        var item = field.FieldType.GetGenericArguments()[0];
        // Under "skills(id->GameSkill rate)" the cell "1 50; 2 30" gives two records, while a
        // plain list is written "3, 5, 8". Empty entries are kept, so a trailing separator is an
        // error in a list of numbers or records.
        foreach (string entry in cell.Split(column.Parts.Length > 0 ? ';' : ',', StringSplitOptions.TrimEntries))
        {
            if (column.Parts.Length == 0)
            {
                list.Add(Value(entry, item, column, table, line));
                continue;
            }
            // Whitespace separates the values of a record, so none of them can contain a space.
            string[] values = entry.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (values.Length != column.Parts.Length)
                throw new FormatException($"'{entry}' should have {column.Parts.Length} values");
            object record = New(item);
            for (int i = 0; i < values.Length; i++) Set(record, column.Parts[i], values[i], table, line);
            list.Add(record);
        }
    }

    private object Value(string text, Type type, TableColumn column, TableText table, TableRow line)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.Parse(text);
        if (type != typeof(int))
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (column.Enumeration is { } enumeration)
        {
            var values = typeof(VORNA_ENUM_Item).Assembly.GetType($"{typeof(VORNA_ENUM_Item).Namespace}.{enumeration}")
                ?? throw new FormatException($"there are no values {enumeration}");
            // Names are compared first because Enum.Parse would also accept a number or a list of
            // names.
            return Enum.GetNames(values).Contains(text)
                ? (int)Enum.Parse(values, text)
                : throw new FormatException($"{enumeration} has no '{text}'");
        }
        int number = int.Parse(text, CultureInfo.InvariantCulture);
        // Zero and negative numbers count as no reference and are never checked.
        if (column.Target != null && number > 0) _references.Add((table.File, line.Line, column.Target, number));
        return number;
    }

    /// <summary>The target "Block" means a number whose digits encode a template, a block and a step.</summary>
    private bool Exists(string target, int id)
    {
        if (target != "Block") return _rows.TryGetValue(target, out var rows) && rows.Contains(id);
        string digits = id.ToString(CultureInfo.InvariantCulture);
        if (digits.Length is not (6 or 8) || !Exists("GameBlock", int.Parse(digits[..2], CultureInfo.InvariantCulture)))
            return false;
        // 12003405 splits into template 12 and block 34. The last two digits aren't compared with
        // any table, and a six-digit id lacks them.
        int template = int.Parse(digits[..2], CultureInfo.InvariantCulture), block = int.Parse(digits[2..6], CultureInfo.InvariantCulture);
        var kinds = _rows.Keys.Where(table => table != "GameBlock" && table.EndsWith("Block", StringComparison.Ordinal));
        // One of these tables must have a row whose refId is 12 and also contain key 34. Block 0
        // needs only the refId.
        return kinds.Any(kind => _rows[kind].Values.Cast<object>().Any(row => (int)Field(row, "refId").GetValue(row)! == template)
            && (block == 0 || _rows[kind].Contains(block)));
    }

    private static FieldInfo Field(object row, string name) =>
        row.GetType().GetField(name, Fields) ?? throw new FormatException($"{row.GetType().Name} has no field '{name}'");

    /// <summary>
    /// Nested messages are created recursively, so a message type must not contain itself. Lists
    /// aren't created here: the type must do that itself, since Set adds to the existing list.
    /// </summary>
    private static object New(Type type)
    {
        object record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(Fields))
        {
            if (field.FieldType == typeof(string)) field.SetValue(record, "");
            else if (typeof(IMessage).IsAssignableFrom(field.FieldType)) field.SetValue(record, New(field.FieldType));
        }
        return record;
    }

    /// <summary>A hash that changes whenever a row does.</summary>
    private static long Version(IMessage push)
    {
        // This is 64-bit FNV-1a, which relies on the multiplication wrapping around.
        ulong hash = 14695981039346656037;
        foreach (byte one in MessageWriter.Bytes(push)) hash = (hash ^ one) * 1099511628211;
        // The shift clears the top bit, so the version is never negative.
        return (long)(hash >> 1);
    }
}
