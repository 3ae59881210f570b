namespace Vorna.Content;

/// <summary>Something wrong in the content, told with its place in the form that build tools and editors understand.</summary>
class Mistake(string file, int line, string what) : Exception(what)
{
    public override string ToString() => $"{file}({Math.Max(line, 1)}): error CONTENT: {Message}";
}
