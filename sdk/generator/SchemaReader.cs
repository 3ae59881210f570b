using System.Text.RegularExpressions;

namespace Vorna.Sdk.Generator;

/// <summary>Reads the files that schema/README.md describes. A type that doesn't exist is left for the compiler to find.</summary>
sealed partial class SchemaReader(string folder)
{
    private const string Indent = "    ";

    private readonly Dictionary<string, List<Line>> _shared = [];
    private readonly Dictionary<string, Answer> _answers = [];
    private readonly List<Enumeration> _enumerations = [];

    private sealed record Line(string Place, string Text)
    {
        public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

        public FormatException Unreadable() => new($"{Place}: error: \"{Text}\" is not understood.");
    }

    public Schema Read()
    {
        foreach (var (head, more) in Blocks("enums.txt"))
            _enumerations.Add(new(head.Words[0], [.. head.Words[1..], .. more.SelectMany(line => line.Words)]));
        foreach (var (head, members) in Blocks("shared.txt"))
            _shared[head.Words[1]] = members;
        var files = Directory.GetFiles(folder, "*.txt").Select(path => Path.GetFileName(path)).Except(["enums.txt", "shared.txt"]);
        return new Schema([.. files.Order(StringComparer.Ordinal).Select(ReadLibrary)], _enumerations);
    }

    private List<(Line Head, List<Line> Members)> Blocks(string file)
    {
        var blocks = new List<(Line Head, List<Line> Members)>();
        string path = Path.Combine(folder, file);
        foreach (var (index, text) in File.ReadLines(path).Index())
        {
            var line = new Line($"{path}({index + 1})", text.Trim());
            if (line.Text == "" || line.Text[0] == '#') continue;
            if (text.StartsWith(Indent + Indent, StringComparison.Ordinal))
                blocks[^1].Members[^1] = line with { Text = $"{blocks[^1].Members[^1].Text} {line.Text}" };
            else if (text.StartsWith(Indent, StringComparison.Ordinal))
                blocks[^1].Members.Add(line);
            else
                blocks.Add((line, []));
        }
        return blocks;
    }

    private Library ReadLibrary(string file)
    {
        var blocks = Blocks(file);
        if (blocks[0].Head.Words is not ["library", var name, var entryClass, var constant, var suffix])
            throw blocks[0].Head.Unreadable();
        var library = new Library(name, entryClass, constant, suffix);
        library.Classes.AddRange(blocks.Skip(1).Select(block => ReadClass(block.Head, block.Members)));
        return library;
    }

    private Class ReadClass(Line head, List<Line> members)
    {
        var (owner, item) = head.Words switch
        {
            ["list", var name, "of", var of] => (new Class(ClassKind.List, name, null, new Words([])), of),
            ["service", var name, "is", var type, .. var rest] =>
                (new Class(ClassKind.Service, name, "Service", new Words(rest).With("is=" + type)), ""),
            [("record" or "object") and var kind, var name, .. var rest] =>
                (new Class(kind == "record" ? ClassKind.Record : ClassKind.Object, name, ParentIn(rest), new Words(rest)), ""),
            _ => throw head.Unreadable(),
        };
        if (item != "")
            owner.Item = TypeOf(item, owner);

        (bool Applies, string Text)[] implied =
        [
            (item != "", "use list"),
            (item is "int" or "text", "use search"),
            (owner.Words.Has("copy"), "new(Self rhs)"),
            (owner.Words.Has("CopyData"), "CopyData(Self rhs) -> this"),
            (owner.Words.Has("Equals"), "Equals(Self rhs) -> bool by=HasSameData"),
            (owner.Words.Has("Equals"), "OpNotEqual(Self rhs) -> bool by=HasOtherData"),
        ];
        if (owner.Words.Has("new"))
            members.Insert(0, head with { Text = "new()" });
        members.AddRange(implied.Where(line => line.Applies).Select(line => head with { Text = line.Text }));
        foreach (var line in members.SelectMany(line => line.Words is ["use", var name] ? _shared[name] : [line]))
            ReadMember(owner, line with { Text = line.Text.Replace("Self", owner.Name).Replace("Item", item) });

        foreach (var forms in owner.Entries.GroupBy(entry => entry.Name).Where(forms => forms.Count() > 1).ToList())
        {
            foreach (var (form, entry) in forms.Index())
                entry.Overload = form;
        }
        if (owner.IsDeletable)
            owner.Entries.Add(new(owner, Role.Delete, "", [], null, new Words([])));
        if (owner.Base != null)
            owner.Entries.Add(new(owner, Role.Upcast, "", [new(DataType.Pointer, "derived")], DataType.Pointer, new Words([])));
        return owner;
    }

    private static string? ParentIn(string[] words) => words is [":", var parent, ..] ? parent : null;

    private void ReadMember(Class owner, Line line)
    {
        switch (line.Words)
        {
            case ["const", var type, var name, .. var rest]:
                owner.Entries.Add(new(owner, Role.Constant, name, [], TypeOf(type, owner), new Words(rest)));
                break;
            case ["property", var type, var name, .. var rest]:
                var value = new Argument(TypeOf(type, owner), "value");
                owner.Fields.Add(value with { Name = Code.Pascal(name) });
                owner.Entries.Add(new(owner, Role.Get, name, [], value.Type, new Words(rest)) { Field = Code.Pascal(name) });
                owner.Entries.Add(new(owner, Role.Set, name, [value], null, new Words(rest)) { Field = Code.Pascal(name) });
                break;
            case ["field", var type, var name, .. var rest]:
                ReadField(owner, TypeOf(type, owner), name.Split('(', ')'), new Words(rest));
                break;
            default:
                ReadOperation(owner, Operation().Match(line.Text) is { Success: true } match ? match : throw line.Unreadable());
                break;
        }
    }

    private static void ReadField(Class owner, DataType type, string[] names, Words words)
    {
        string field = names[0].TrimStart('_'), prefix = names[0] == field ? "" : "_";
        void Add(string member, Argument[] arguments, DataType? result) =>
            owner.Entries.Add(new(owner, Role.Method, member, arguments, result, words) { Field = field });

        owner.Fields.Add(new(type, field));
        Add($"{prefix}get{field}", [], type);
        if (words.Has("twice"))
            Add(char.ToLowerInvariant(field[0]) + field[1..], [], type);
        if (words.Has("readonly")) return;
        Add(words.Value("setter") ?? $"{prefix}set{field}", [new(type, names.Length > 1 ? names[1] : "value")],
            owner.Words.Has("fluent") ? new DataType(Kind.This, owner.Name) : null);
    }

    private void ReadOperation(Class owner, Match match)
    {
        string name = match.Groups["name"].Value, manner = match.Groups["manner"].Value;
        var words = new Words(match.Groups["words"].Value.Split(' ').Append(manner));
        string[] written = match.Groups["arguments"].Value.Split(", ", StringSplitOptions.RemoveEmptyEntries);
        Argument[] arguments = [.. written.Select(text => text.Trim('[', ']').Split(' ')).Select(
            pair => new Argument(TypeOf(pair[0], owner), pair[1]))];
        if (manner == "answer")
        {
            owner.Answers.Add(_answers[$"{owner.Name}.{name}"] = new Answer(name, arguments, words));
            return;
        }

        var result = match.Groups["result"].Success ? TypeOf(match.Groups["result"].Value, owner) : null;
        for (int count = arguments.Length; count >= written.Count(text => text[0] != '['); count--)
        {
            owner.Entries.Add(name == "new"
                ? new(owner, Role.New, name, arguments[..count], new DataType(Kind.Object, owner.Name), words)
                : new(owner, Role.Method, name, arguments[..count], result, words));
        }
    }

    private DataType TypeOf(string name, Class owner) => name switch
    {
        "byte" or "ushort" or "int" or "uint" or "long" or "double" => new(Kind.Number, name),
        "pointer" => DataType.Pointer,
        "bool" => new(Kind.Bool, name),
        "text" => new(Kind.Text, "string"),
        "heap" => new(Kind.HeapText, "string"),
        "kept" => new(Kind.KeptText, "string"),
        "bytes" => new(Kind.Bytes, "byte[]"),
        "size" => new(Kind.Size, "out uint"),
        "this" => new(Kind.This, owner.Name),
        ['@', .. var answer] => ReceiverOf(answer.Contains('.') ? answer : $"{owner.Name}.{answer}"),
        [.. var item, '[', ']'] => new(Kind.EnumArray, item),
        _ when _enumerations.Any(known => known.Name == name) => new(Kind.Enum, name),
        _ => new(Kind.Object, name.TrimEnd('?'), MayBeNull: name[^1] == '?'),
    };

    private DataType ReceiverOf(string answer) => new(Kind.Receiver, answer.Split('.')[0]) { Answer = _answers[answer] };

    [GeneratedRegex(@"^((?<manner>static|answer) )?(?<name>\w+)\((?<arguments>[^)]*)\)( -> (?<result>\S+))?(?<words>.*)$")]
    private static partial Regex Operation();
}
