namespace Vorna.Engine;

/// <summary>Something wrong in a template or scene, told with its place in the form that build tools and editors understand.</summary>
public readonly record struct TemplateMistake(string File, int Line, string What)
{
    public override string ToString() => $"{File}({Math.Max(Line, 1)}): error TEMPLATE: {What}";
}
