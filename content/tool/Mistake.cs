namespace Vorna.Content;

/// <summary>An error in the content, with its location in the format that build tools and editors understand.</summary>
class Mistake(string file, int line, string what) : Exception(what)
{
    public override string ToString() => $"{file}({Math.Max(line, 1)}): error CONTENT: {Message}";
}
