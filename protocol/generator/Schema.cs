using System.Globalization;

namespace Vorna.Protocol.Generator;

/// <summary>
/// A field's type: a scalar or record by name, a list of Item, or a map from Key to Item.
/// An int may stand for an enumeration, which only the game's models show.
/// </summary>
sealed record FieldType(string Name, FieldType? Key = null, FieldType? Item = null, string? Enumeration = null)
{
    public bool IsRecord => Name.StartsWith("VORNA_ST_", StringComparison.Ordinal);
    public bool IsMap => Key != null;
    public bool IsList => Key == null && Item != null;

    public static FieldType Parse(string text) => text switch
    {
        "int" or "long" or "bool" or "double" or "string" => new FieldType(text),
        ['i', 'n', 't', '<', .. var name, '>'] => new FieldType("int", Enumeration: "VORNA_ENUM_" + name),
        ['[', .. var item, ']'] => new FieldType("list", Item: Parse(item)),
        ['{', .. var pair, '}'] => new FieldType("map", Parse(pair.Split(':')[0]), Parse(pair.Split(':')[1])),
        _ => new FieldType("VORNA_ST_" + text),
    };
}

sealed record Field(string Name, FieldType Type);

sealed record Message(string Name, int Id, IReadOnlyList<Field> Fields);

sealed record Enumeration(string Name, IReadOnlyList<(string Name, int Value)> Members);

/// <summary>The parsed and validated contents of messages.txt and enums.txt.</summary>
sealed class Schema
{
    public IReadOnlyList<Message> Messages { get; }
    public IReadOnlyList<Enumeration> Enumerations { get; }

    private readonly Dictionary<string, Message> _byName = [];

    public Schema(string folder)
    {
        Messages = [.. Entries(Path.Combine(folder, "messages.txt")).Select(ReadMessage)];
        Enumerations = [.. Entries(Path.Combine(folder, "enums.txt")).Select(ReadEnumeration)];
        var ids = new HashSet<int>();
        foreach (var message in Messages)
        {
            if (!_byName.TryAdd(message.Name, message) || !ids.Add(message.Id))
                throw new InvalidDataException($"{message.Name}: its name or id is taken");
        }
        foreach (var (name, type) in Messages.SelectMany(m => m.Fields).Select(f => (f.Name, f.Type.Item ?? f.Type)))
        {
            if (type.Enumeration != null && Enumerations.All(e => e.Name != type.Enumeration))
                throw new InvalidDataException($"{name}: there is no {type.Enumeration}");
            if (type.IsRecord && !_byName.ContainsKey(type.Name))
                throw new InvalidDataException($"{name}: there is no record {type.Name}");
        }
    }

    public Message Record(FieldType type) => _byName[type.Name];

    /// <summary>The minimum encoded size of a value, used to reject list counts that can't fit in the data.</summary>
    public int MinWidth(FieldType type)
    {
        int width = type switch
        {
            { IsRecord: true } => Record(type).Fields.Sum(f => MinWidth(f.Type)),
            { Name: "bool" } => 1,
            { Name: "long" or "double" } => 8,
            _ => 4,
        };
        // With zero-width items, any count would pass that check.
        return width > 0 ? width : throw new InvalidDataException($"{type.Name}: a record needs a field");
    }

    private static Message ReadMessage(string[] words) => new(
        words[0],
        int.Parse(words[1], NumberStyles.HexNumber, CultureInfo.InvariantCulture),
        [.. words.Skip(2).Select(word => word.Split(':', 2)).Select(pair => new Field(pair[0], FieldType.Parse(pair[1])))]);

    private static Enumeration ReadEnumeration(string[] words)
    {
        var members = new List<(string, int)>();
        int next = 0;
        foreach (string[] pair in words.Skip(1).Select(word => word.Split('=')))
        {
            int value = pair.Length > 1 ? int.Parse(pair[1], CultureInfo.InvariantCulture) : next;
            members.Add((pair[0], value));
            next = value + 1;
        }
        return new Enumeration(words[0], members);
    }

    /// <summary>The entries of a schema file, split into words. An indented line continues the one above.</summary>
    public static IEnumerable<string[]> Entries(string file)
    {
        var words = new List<string>();
        foreach (string line in File.ReadLines(file))
        {
            if (line.StartsWith('#') || string.IsNullOrWhiteSpace(line)) continue;
            if (!line.StartsWith(' ') && words.Count > 0)
            {
                yield return [.. words];
                words.Clear();
            }
            words.AddRange(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
        yield return [.. words];
    }
}
