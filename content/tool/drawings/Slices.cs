/*
 * Collects margins by drawing path when constructed, refusing names without a drawing, and then
 * answers lookups scaled to the size asked for.
 */
namespace Vorna.Content;

/// <summary>Nine-slice margins, read from the files in drawings/slices.</summary>
class Slices
{
    private record struct Row(float left, float top, float right, float bottom);
    private readonly Dictionary<string, Row> _rows = [];

    public Slices(ContentSource source)
    {
        foreach (string file in source.Below("drawings/slices", ".json"))
            foreach (var (name, row) in source.ReadJson<Dictionary<string, Row>>(file))
            {
                string drawing = $"drawings/{name}.svg";
                if (!source.Has(drawing))
                    throw source.Error(file, 1, $"there is no drawing '{drawing}'");
                // A name may recur if its margins are equal; the record struct compares by value.
                if (!_rows.TryAdd(drawing, row) && _rows[drawing] != row)
                    throw source.Error(file, 1, $"'{name}' has other margins in another file");
            }
    }

    /// <summary>
    /// A drawing without a row gets zero for all four margins.
    /// </summary>
    public (float Left, float Top, float Right, float Bottom) Of(string drawing, float size) =>
        _rows.TryGetValue(drawing, out var row) ? (row.left * size, row.top * size, row.right * size, row.bottom * size) : default;
}
