namespace Vorna;

/// <summary>One thing that the player gets from a bubble or an item block.</summary>
public abstract class DItemActing : IActing
{
    protected DBoardManager? BoardManager { get; private set; }
    protected DBlockItemActingDescriptor Data { get; private set; } = null!;

    public string ResourceId => Data.ResourceId;

    public DItemActing Clone() => (DItemActing)MemberwiseClone();
    IActing IActing.Clone() => Clone();

    public void Initialize(DBoardManager? boardManager, DBlockItemActingDescriptor data) => (BoardManager, Data) = (boardManager, data);

    public abstract void Act(DActor? actor);
}
