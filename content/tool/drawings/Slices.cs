using System.Text.Json;

namespace Vorna.Content;

/// <summary>Nine-slice margins, read from the files in drawings/slices.</summary>
class Slices
{
    private record struct Row(float left, float top, float right, float bottom);
    private readonly Dictionary<string, Row> _rows = [];

    public Slices(ContentSource source)
    {
        foreach (string file in source.Below("drawings/slices", ".json"))
            foreach (var (name, row) in Read(source, file))
            {
                string drawing = $"drawings/{name}.svg";
                if (!source.Has(drawing)) throw source.Error(file, 1, $"there is no drawing '{drawing}'");
                if (!_rows.TryAdd(drawing, row) && _rows[drawing] != row)
                    throw source.Error(file, 1, $"'{name}' has other margins in another file");
            }
    }

    private static Dictionary<string, Row> Read(ContentSource source, string file)
    {
        try { return JsonSerializer.Deserialize<Dictionary<string, Row>>(source.Text(file))!; }
        catch (JsonException e) { throw source.Error(file, (int)(e.LineNumber ?? 0) + 1, e.Message); }
    }

    public (float Left, float Top, float Right, float Bottom) Of(string drawing, float size) =>
        _rows.TryGetValue(drawing, out var row) ? (row.left * size, row.top * size, row.right * size, row.bottom * size) : default;
}
