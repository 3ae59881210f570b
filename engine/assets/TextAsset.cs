using System.Text;

namespace Vorna.Engine;

/// <summary>A text or data file of the content, unprocessed.</summary>
public sealed class TextAsset(string name, ReadOnlyMemory<byte> bytes)
{
    public string Name => name;
    public string Text => field ??= Encoding.UTF8.GetString(bytes.Span);
    public override string ToString() => Text;
}
