using System.Text.Json;

namespace Vorna.Content;

/// <summary>The margins that keep their size when a drawing is stretched, from slices.json.</summary>
class Slices
{
    public const string File = "drawings/ui/slices.json";
    private record struct Row(float left, float top, float right, float bottom);
    private readonly Dictionary<string, Row> _rows;

    public Slices(ContentSource source)
    {
        try { _rows = JsonSerializer.Deserialize<Dictionary<string, Row>>(source.Text(File))!; }
        catch (JsonException e) { throw source.Wrong(File, (int)(e.LineNumber ?? 0) + 1, e.Message); }
        foreach (string name in _rows.Keys)
            if (!source.Has(Drawing(name))) throw source.Wrong(File, 1, $"there is no drawing '{Drawing(name)}'");
    }

    private static string Drawing(string name) => $"drawings/ui/{name}.svg";

    public (float Left, float Top, float Right, float Bottom) Of(string drawing, float size) =>
        _rows.TryGetValue(drawing.StartsWith("drawings/ui/") ? drawing["drawings/ui/".Length..^4] : "", out var row)
            ? (row.left * size, row.top * size, row.right * size, row.bottom * size)
            : default;
}
