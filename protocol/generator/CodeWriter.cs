using System.Text;

namespace Vorna.Protocol.Generator;

/// <summary>Collects lines of C# and indents them by their braces.</summary>
class CodeWriter
{
    private readonly StringBuilder _code = new();
    private int _depth;

    public override string ToString() => _code.ToString();

    protected void Line(string text)
    {
        if (text[0] == '}')
            _depth--;
        _code.Append(' ', 4 * _depth).Append(text).Append('\n');
        if (text == "{")
            _depth++;
    }
}
