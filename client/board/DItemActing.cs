/*
 * Holds what an item block's acting needs: its table row and, optionally, the board. The
 * subclasses differ only in type.
 */
namespace Vorna;

public abstract class DItemActing : IActing
{
    protected DBoardManager? BoardManager { get; private set; }
    protected DBlockItemActingDescriptor Data { get; private set; } = null!;

    /// <summary>
    /// Throws before Initialize, as Data is still null.
    /// </summary>
    public string ResourceId => Data.ResourceId;

    /// <summary>
    /// Keeps the subclass; the copy shares board and data until initialized anew.
    /// </summary>
    public DItemActing Clone() => (DItemActing)MemberwiseClone();

    public void Initialize(DBoardManager? boardManager, DBlockItemActingDescriptor data) => (BoardManager, Data) = (boardManager, data);
}

public class DItemActing_Coin : DItemActing;
public class DItemActing_Time : DItemActing;
public class DItemActing_Score : DItemActing;
public class DItemActing_ExpUser : DItemActing;
public class DItemActing_ExpCharacter : DItemActing;
public class DItemActing_Exp : DItemActing;
