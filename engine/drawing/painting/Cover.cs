using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Occlusion culling. Divides the picture into tiles and records the last unit that covers each one opaquely; earlier units needn't be
/// drawn there. Without a GPU, filling pixels takes most of a frame, and popups are stacked several deep. Units are numbered in drawing
/// order.
/// </summary>
internal sealed class Cover
{
    private const int Tile = 32;

    private int[] _coveredBy = [];
    private int _columns, _rows;
    private SKRect _picture;

    public void Begin(float width, float height)
    {
        _picture = new SKRect(0, 0, width, height);
        (_columns, _rows) = ((int)MathF.Ceiling(width / Tile), (int)MathF.Ceiling(height / Tile));
        if (_coveredBy.Length != _columns * _rows) _coveredBy = new int[_columns * _rows];
        Array.Clear(_coveredBy);
    }

    public static bool IsLarge(SKRect area) => area.Width >= Tile && area.Height >= Tile;

    /// <summary>Records the tiles that the quad covers within <paramref name="clip"/>.</summary>
    public void Add(int number, in UprightQuad quad, AlphaMap alpha, SKRect clip)
    {
        var area = SKRect.Intersect(quad.Area, clip);
        var tiles = TilesOf(area);
        for (int row = tiles.Top; row < tiles.Bottom; row++)
            for (int column = tiles.Left; column < tiles.Right; column++)
            {
                var tile = AreaOf(column, column + 1, row);
                if (area.Contains(tile) && alpha.IsOpaque(quad.TexelsOf(tile))) _coveredBy[row * _columns + column] = number;
            }
    }

    /// <summary>Whether an area is entirely hidden, because it is covered later or lies outside the picture.</summary>
    public bool Hides(int number, SKRect area)
    {
        var tiles = TilesOf(area);
        for (int row = tiles.Top; row < tiles.Bottom; row++)
            for (int column = tiles.Left; column < tiles.Right; column++)
                if (_coveredBy[row * _columns + column] <= number) return false;
        return true;
    }

    /// <summary>Fills <paramref name="parts"/> with the parts of the quad that are neither covered later nor empty.</summary>
    public void FindSeen(int number, in UprightQuad quad, AlphaMap? alpha, List<SKRect> parts)
    {
        parts.Clear();
        var area = quad.Area;
        var tiles = TilesOf(area);
        for (int row = tiles.Top; row < tiles.Bottom; row++)
            for (int column = tiles.Left, first = column; column <= tiles.Right; column++)
            {
                if (column < tiles.Right && _coveredBy[row * _columns + column] <= number
                    && alpha?.IsEmpty(quad.TexelsOf(SKRect.Intersect(area, AreaOf(column, column + 1, row)))) != true)
                    continue;
                if (first < column) AddOrExtend(parts, SKRect.Intersect(area, AreaOf(first, column, row)));
                first = column + 1;
            }
    }

    private static void AddOrExtend(List<SKRect> parts, SKRect part)
    {
        for (int i = parts.Count - 1; i >= 0; i--)
            if (parts[i].Bottom == part.Top && parts[i].Left == part.Left && parts[i].Right == part.Right)
            {
                parts[i] = parts[i] with { Bottom = part.Bottom };
                return;
            }
        parts.Add(part);
    }

    private SKRect AreaOf(int fromColumn, int toColumn, int row) =>
        new(fromColumn * Tile, row * Tile, Math.Min(toColumn * Tile, _picture.Right), Math.Min((row + 1) * Tile, _picture.Bottom));

    private SKRectI TilesOf(SKRect area) => new(
        Math.Max((int)MathF.Floor(area.Left / Tile), 0), Math.Max((int)MathF.Floor(area.Top / Tile), 0),
        Math.Min((int)MathF.Ceiling(area.Right / Tile), _columns), Math.Min((int)MathF.Ceiling(area.Bottom / Tile), _rows));
}
