using System.Globalization;

namespace VORNA.PathFinding;

/// <summary>Column and row of a node.</summary>
public record struct NodeIndex(int X, int Y)
{
    public int X = X, Y = Y;

    /// <summary>As behaviour trees write it: "3 4".</summary>
    public static NodeIndex Parse(string text) =>
        text.Split(' ') is [var column, var row]
        && int.TryParse(column, CultureInfo.InvariantCulture, out int x) && int.TryParse(row, CultureInfo.InvariantCulture, out int y)
            ? new(x, y)
            : throw new FormatException("write a column and a row");
}

/// <summary>How many columns and rows a grid has.</summary>
public record struct SizeIndex(int X, int Y)
{
    public int X = X, Y = Y;
}
