/*
 * Holds a field's coordinates and a priority that starts at 0 and grows as the board is set up.
 */
namespace Vorna;

public abstract class DFieldProperty : DBoardObjectProperty
{
    protected DFieldProperty(int row, int column) => SetCoord(row, column);

    public virtual void Initialize() { }
}

public class DNormalFieldProperty(int row, int column) : DFieldProperty(row, column)
{
    /// <summary>The nearer to the middle, the higher.</summary>
    public int Priority { get; private set; }

    /// <summary>
    /// Called once per ring that encloses the field: on a board of 5 by 5, three times for the
    /// middle and once for a corner.
    /// </summary>
    public void AddPriority() => Priority++;
}
