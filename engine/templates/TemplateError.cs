namespace Vorna.Engine;

/// <summary>An error in a template or scene, formatted with file and line for build tools and editors.</summary>
public readonly record struct TemplateError(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Math.Max(Line, 1)}): error TEMPLATE: {Message}";
}
