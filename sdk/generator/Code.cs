/*
 * Collects source text in one StringBuilder: Line writes at the current depth, and Block raises
 * that depth while its body runs, so nested calls indent themselves.
 */
using System.Text;

namespace Vorna.Sdk.Generator;

/// <summary>Builds indented C# source text.</summary>
sealed class Code
{
    public const string Callable = "[UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]";

    private readonly StringBuilder _text = new();
    private int _depth;

    public static string List(IEnumerable<string> items) => string.Join(", ", items);

    /// <summary>
    /// The result type comes last, as C# requires: nint and int with void give "delegate*
    /// unmanaged[Cdecl]&lt;nint, int, void&gt;".
    /// </summary>
    public static string Function(IEnumerable<string> arguments, string result) =>
        $"delegate* unmanaged[Cdecl]<{List(arguments.Append(result))}>";

    /// <summary>"_utc_time" becomes "UtcTime".</summary>
    public static string Pascal(string name) =>
        string.Concat(name.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(word => char.ToUpperInvariant(word[0]) + word[1..]));

    /// <summary>
    /// Empty lines get no indentation, and lines end in "\n" on every platform.
    /// </summary>
    public void Line(string line = "") => _text.Append(' ', line == "" ? 0 : 4 * _depth).Append(line).Append('\n');

    public void Block(string head, Action body, string tail = "")
    {
        Line(head);
        Line("{");
        _depth++;
        body();
        _depth--;
        Line("}" + tail);
    }

    public override string ToString() => _text.ToString();
}
