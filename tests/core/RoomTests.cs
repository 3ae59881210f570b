/*
 * Compares what the compiled client really uses with what the table of rooms permits. ReadSources
 * maps each declared type name to the files and rooms that declare it, while UsedBy collects the
 * types in a type's signatures and, through NamedIn, in the instructions of its methods. Parts and
 * NameOf reduce both sides to the same plain names, so that they can be looked up in one another.
 * Breaches are gathered in a sorted set and reported together.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;

namespace Vorna.Tests;

/// <summary>Each folder of the client uses only those that the table in docs/rooms.md allows.</summary>
public sealed partial class RoomTests
{
    /// <summary>
    /// DeclaredOnly keeps inherited members from being charged to the derived type's room.
    /// </summary>
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly string Root = FindRoot(AppContext.BaseDirectory);
    /// <summary>
    /// Two-byte instructions have values that begin with 0xfe and are negative as a short, so
    /// NamedIn has to build its keys with the same cast.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Instructions = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(instruction => instruction.Value);

    private readonly record struct Source(string Room, string File, string Text);

    [Fact]
    public void A_room_uses_only_what_it_may()
    {
        // Lines that aren't table rows are skipped. An empty last cell splits into one empty
        // string, which equals no room name, so such a room may use itself alone.
        var allowed = File.ReadLines(Path.Combine(Root, "docs/rooms.md")).Select(line => TableRow().Match(line))
            .Where(row => row.Success).ToDictionary(row => row.Groups["room"].Value, row => row.Groups["uses"].Value.Split(' '));
        var sources = ReadSources();
        var wrong = new SortedSet<string>();
        foreach (var type in typeof(DApplicationVorna).Assembly.GetTypes())
        {
            var users = sources[NameOf(type)].ToList();
            if (users.Count == 0) continue;   // generated
            foreach (string used in UsedBy(type).SelectMany(Parts).Select(NameOf).Distinct())
            {
                var rooms = sources[used].Select(source => source.Room).ToList();
                // Types that no client source declares, such as those of the platform, belong to
                // no room and are free to use.
                if (rooms.Count == 0) continue;
                string name = used.Split('.')[^1];
                // A partial type may be spread over several files, so the blame goes to those
                // whose text contains the name. If none does, as with a type that is only
                // inferred, the first file stands in.
                foreach (var (room, file, _) in users.Where(source => source.Text.Contains(name)).DefaultIfEmpty(users[0]))
                    if (!rooms.Exists(other => other == room || allowed[room].Contains(other)))
                        wrong.Add($"{file}: {room} may not use {name} of {rooms[0]}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>
    /// Climbs until the solution file is found. Above the top folder GetDirectoryName gives null
    /// and Path.Combine throws, so the search can't run on forever.
    /// </summary>
    private static string FindRoot(string folder) =>
        File.Exists(Path.Combine(folder, "Vorna.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    // By the full names of the types that they declare.
    private static ILookup<string, Source> ReadSources() =>
        (from room in Directory.GetDirectories(Path.Combine(Root, "client")).Select(folder => Path.GetFileName(folder)!)
         where room is not ("bin" or "obj")
         from file in Directory.GetFiles(Path.Combine(Root, "client", room), "*.cs", SearchOption.AllDirectories)
         let source = new Source(room, Path.GetRelativePath(Root, file), File.ReadAllText(file))
         from type in Declaration().Matches(source.Text)
         select (Name: $"{Namespace().Match(source.Text).Groups[1]}.{type.Groups[1]}", source))
        .ToLookup(pair => pair.Name, pair => pair.source);

    // A nested type belongs to the outermost one.
    private static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? NameOf(outer) : $"{type.Namespace}.{type.Name.Split('`')[0]}";

    /// <summary>
    /// Takes a type apart into those that can be looked up: Dictionary&lt;string, Foo[]&gt; gives
    /// string, Foo and Dictionary. Null comes from the base type of an interface and gives nothing.
    /// </summary>
    private static IEnumerable<Type> Parts(Type? type)
    {
        if (type == null || type.IsGenericParameter) return [];
        if (type.HasElementType) return Parts(type.GetElementType());
        return type.IsGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type) : [type];
    }

    private static IEnumerable<Type?> UsedBy(Type type) =>
    [
        type.BaseType, .. type.GetInterfaces(), .. type.GetFields(Own).Select(field => field.FieldType),
        .. type.GetMethods(Own).Select(method => method.ReturnType),
        .. type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).SelectMany(UsedBy)
    ];

    private static IEnumerable<Type?> UsedBy(MethodBase method)
    {
        foreach (var parameter in method.GetParameters()) yield return parameter.ParameterType;
        // Abstract and interface methods have no body, so their parameters are all there is to see
        // here; return types are gathered by the caller.
        if (method.GetMethodBody() is not { } body) yield break;
        foreach (var local in body.LocalVariables) yield return local.LocalType;
        foreach (var member in NamedIn(body.GetILAsByteArray()!, method))
        {
            // A call or a field access counts as use of the type that declares the member.
            yield return member as Type ?? member.DeclaringType;
            // The type arguments of a call such as Add<Foo>() aren't part of its declaring type
            // and have to be added separately.
            if (member is not MethodInfo { IsGenericMethod: true } generic) continue;
            foreach (var argument in generic.GetGenericArguments()) yield return argument;
        }
    }

    private static IEnumerable<MemberInfo> NamedIn(byte[] code, MethodBase method)
    {
        // Tokens inside generic code may refer to type parameters, which ResolveMember can resolve
        // only with the arguments of the surrounding type and method.
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length;)
        {
            // The byte 0xfe announces a two-byte instruction: fe 01 becomes the key (short)0xfe01,
            // which is -511.
            bool isLong = code[at] == 0xfe;
            var operand = Instructions[isLong ? (short)(0xfe00 | code[at + 1]) : code[at]].OperandType;
            at += isLong ? 2 : 1;
            if (operand is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, methodArguments)!;
            // The step must match the operand's size exactly, or operand bytes would be read as
            // instructions from there on. A switch holds a count and that many four-byte targets,
            // so three targets take 4 + 4 * 3 = 16 bytes.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4
            };
        }
    }

    /// <summary>
    /// The greedy middle makes the last cell the list of rooms, which must be parted by spaces
    /// without commas or backticks.
    /// </summary>
    [GeneratedRegex(@"^\| `(?<room>\w+)` \|.*\| (?<uses>[\w ]*) \|$")]
    private static partial Regex TableRow();
    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex Namespace();
    /// <summary>
    /// Anchored at the start of a line, so indented nested types aren't found; NameOf credits those
    /// to their outermost type.
    /// </summary>
    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|interface|enum|record|delegate [\w<>?]+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
