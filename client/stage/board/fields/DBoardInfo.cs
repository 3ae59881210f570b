namespace Vorna;

/// <summary>How many rows and columns a board has.</summary>
public readonly record struct DFieldInfo(int Row, int Column);

/// <summary>The properties of a board's fields, by row and column.</summary>
public sealed class DBoardInfo
{
    public DNormalFieldProperty[][] FieldProperties { get; set; } = [];

    public void Initialize(DFieldInfo info)
    {
        FieldProperties = [.. Enumerable.Range(0, info.Row)
            .Select(row => Enumerable.Range(0, info.Column).Select(column => new DNormalFieldProperty(row, column)).ToArray())];
        for (int ring = 0; ring < info.Row / 2 + info.Row % 2; ring++)
            for (int row = ring; row < info.Row - ring; row++)
                for (int column = ring; column < info.Column - ring; column++) FieldProperties[row][column].AddPriority();
    }

    // Agreed names that nothing uses at present.
    public void Reset() => FieldProperties = [];
}
