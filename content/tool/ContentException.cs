namespace Vorna.Content;

/// <summary>An error in the content, with its location in the format that build tools and editors understand.</summary>
class ContentException(string file, int line, string message) : Exception(message)
{
    public override string ToString() => $"{file}({Math.Max(line, 1)}): error CONTENT: {Message}";
}
