namespace Vorna;

/// <summary>The data of an object on the board, separate from its view and behaviour.</summary>
public abstract class DProperty
{
    public abstract void Dispose();
}

public abstract class DBoardObjectProperty : DProperty
{
    public int Row { get; set; }
    public int Column { get; set; }
    /// <summary>The actions triggered by its removal; null after disposal.</summary>
    public List<IActing>? Actings { get; private set; } = [];

    public void SetCoord(int row, int column) => (Row, Column) = (row, column);

    public override void Dispose()
    {
        Row = Column = -1;
        Actings = null;
    }
}
