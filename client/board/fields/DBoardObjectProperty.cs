namespace Vorna;

/// <summary>What a thing on the board is, apart from how it looks and behaves.</summary>
public abstract class DProperty
{
    public abstract void Dispose();
}

public abstract class DBoardObjectProperty : DProperty
{
    public int Row { get; set; }
    public int Column { get; set; }
    /// <summary>What it does when it goes; null once it is gone.</summary>
    public List<IActing>? Actings { get; private set; } = [];

    protected static DGameData GameData => DDataManager.Instance.GameData;

    public void SetCoord(int row, int column) => (Row, Column) = (row, column);

    public override void Dispose()
    {
        Row = Column = -1;
        Actings = null;
    }
}
