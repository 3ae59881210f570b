/*
 * Parses in two passes. Include first turns each text into nested Lines and collects the trees by
 * name, following includes; MakeTree then starts at "Main" and creates the tasks by reflection. As
 * names are looked up only in the second pass, a tree may be used above its definition or from
 * another text. Variables and Tasks fill up along the way, and BehaviorTree.Load takes them after
 * Read.
 */
using System.Text.RegularExpressions;

namespace Vorna.Engine;

/// <summary>
/// Parses a behaviour tree. Each line is a task with its fields; indented lines are its children.
/// The root is the tree "Main". <c>do NAME</c> inserts another tree, and <c>include TEXT</c> imports the trees of another file.
/// <code>
/// tree Main
///   Sequence
///     Walk Speed=0.5 Goal=$Door Offset="0 1"   # a value, a variable, a value with blanks
///     do Rest
/// </code>
/// </summary>
public sealed partial class BehaviorTreeReader(Func<string, string?> findText)
{
    /// <summary>
    /// Counts nested lines as well as each 'do', so it also limits trees that don't include
    /// themselves.
    /// </summary>
    private const int MaxDepth = 40;

    private sealed record Line(string Place, int Indent, string[] Words)
    {
        public List<Line> Below { get; } = [];
        public FormatException Error(string message) => new($"{Place}: {message}");
    }

    /// <summary>
    /// Keyed by the bare type name, so two public tasks of the same name in different namespaces
    /// make ToDictionary throw.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Type>> Kinds = new(() => ComponentNames.AllTypes()
        .Where(type => type.IsSubclassOf(typeof(BehaviorTask)) && type is { IsAbstract: false, IsVisible: true })
        .ToDictionary(type => type.Name));

    /// <summary>
    /// Maps a name to the tree's root task, not to its 'tree' line.
    /// </summary>
    private readonly Dictionary<string, Line> _trees = [];
    private readonly HashSet<string> _included = [];

    /// <summary>
    /// A # starts a comment only before a blank or the line's end, so Tint=#f00 stays whole. Quotes
    /// keep blanks inside a word and remain in it until Set trims them.
    /// </summary>
    [GeneratedRegex("""#(?=\s|$).*|(?:[^\s"]|"[^"]*")+""")] private static partial Regex WordOrComment { get; }

    internal Dictionary<string, SharedVariable> Variables { get; } = [];
    internal List<BehaviorTask> Tasks { get; } = [];

    /// <exception cref="FormatException">The text has an error; the message gives the line.</exception>
    public BehaviorTask Read(string name, string text)
    {
        Include(name, text);
        // The made-up line only gives the error a place if "Main" is missing.
        return MakeTree("Main", new Line(name, 0, []), 0);
    }

    private void Include(string name, string text)
    {
        // Added before parsing, so texts that include each other come to an end.
        if (!_included.Add(name)) return;
        foreach (var line in Outline(name, text))
            switch (line.Words)
            {
                case ["include", var other]:
                    Include(other, findText(other) ?? throw line.Error($"there is no text '{other}'"));
                    break;
                case ["tree", var tree] when line.Below.Count == 1:
                    if (!_trees.TryAdd(tree, line.Below[0]))
                        throw line.Error($"there is a tree '{tree}' already");
                    break;
                default: throw line.Error("expected 'include TEXT', or 'tree NAME' with one task below it");
            }
    }

    /// <summary>Returns the top-level lines, each with its children.</summary>
    private static List<Line> Outline(string name, string text)
    {
        // Its indent of -1 is below any real one, so the stack never runs empty.
        var all = new Line(name, -1, []);
        var open = new Stack<Line>([all]);
        foreach (var (index, written) in text.Split('\n').Index())
        {
            string[] words = [.. WordOrComment.Matches(written).Select(word => word.Value).Where(word => word[0] != '#')];
            if (words.Length == 0) continue;
            // A tab counts as one character. Lines indented as far or further are closed next:
            // after indents 0, 2, 4, another 4 closes only the last and joins the line at 2.
            var line = new Line($"{name}, line {index + 1}", written.Length - written.TrimStart().Length, words);
            while (open.Peek().Indent >= line.Indent) open.Pop();
            open.Peek().Below.Add(line);
            open.Push(line);
        }
        return all.Below;
    }

    private BehaviorTask MakeTree(string name, Line askedAt, int depth) =>
        Make(_trees.GetValueOrDefault(name) ?? throw askedAt.Error($"there is no tree '{name}'"), depth + 1);

    private BehaviorTask Make(Line line, int depth)
    {
        if (depth > MaxDepth) throw line.Error("this tree includes itself");
        // Each 'do' builds the tree anew, so two uses share no task state.
        if (line is { Words: ["do", var tree], Below: [] }) return MakeTree(tree, line, depth);
        if (!Kinds.Value.TryGetValue(line.Words[0], out var kind))
            throw line.Error($"there is no task '{line.Words[0]}'");

        var task = (BehaviorTask)Activator.CreateInstance(kind)!;
        // Added before its children, so parents come first in the list.
        Tasks.Add(task);
        foreach (string setting in line.Words.Skip(1))
        {
            try { Set(task, setting); }
            catch (FormatException error) { throw line.Error($"{setting}: {error.Message}"); }
        }
        if (line.Below.Count < task.ChildCount.Least || line.Below.Count > task.ChildCount.Most)
            throw line.Error($"{kind.Name} can't have {line.Below.Count} tasks below it");
        task.Children.AddRange(line.Below.Select(below => Make(below, depth + 1)));
        return task;
    }

    private void Set(BehaviorTask task, string setting)
    {
        // Splits at the first '=' only, so a value may contain more of them.
        if (setting.Split('=', 2) is not [var name, { Length: > 0 } text])
            throw new FormatException("write FIELD=VALUE");
        var field = WiredMember.Find(task.GetType(), name) ?? throw new FormatException("there is no such field");
        field.Set(task, Value(field.Type, text.Trim('"')));
    }

    private object Value(Type type, string text)
    {
        if (type.IsSubclassOf(typeof(SharedVariable))) return Variable(type, text);
        if (!type.IsArray)
            return (ValueParsers.Of(type) ?? throw new FormatException("this field can't be written"))(text);
        // Each item goes through Value again, so an array of shared variables can mix $names and
        // plain values.
        string[] items = text.Split(',', StringSplitOptions.TrimEntries);
        var array = Array.CreateInstanceFromArrayType(type, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(Value(type.GetElementType()!, items[i]), i);
        return array;
    }

    private SharedVariable Variable(Type type, string text)
    {
        var fresh = (SharedVariable)Activator.CreateInstance(type)!;
        if (!text.StartsWith('$'))
        {
            fresh.Read(text);
            return fresh;
        }
        // The first use of a name creates the variable and later ones get that same instance,
        // which is how tasks share it. Plain values, returned above, never enter the dictionary.
        Variables.TryAdd(text[1..], fresh);
        var shared = Variables[text[1..]];
        return shared.GetType() == type ? shared : throw new FormatException("this variable has another type elsewhere");
    }
}
