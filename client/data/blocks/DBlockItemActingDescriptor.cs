using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>What an item in a block or bubble gives.</summary>
public sealed class DBlockItemActingDescriptor(int id, GameItemActing row) : Descriptor<int>(id)
{
    public string ItemType { get; } = row.itemType;
    public int Value { get; } = row.value;
    public string ResourceId { get; } = row.itemResId;

    /// <summary>The prototype that is cloned for each block.</summary>
    public DItemActing ItemActing { get; } =
        DObjectUtil.CreateInstance<DItemActing>(DStringUtil.ToTitleCase(row.itemType))
            ?? throw new InvalidDataException($"Item acting {id}: there is no kind '{row.itemType}'.");

    /// <summary>Creates an instance for a block.</summary>
    public DItemActing GetItemActing(DBoardManager? boardManager)
    {
        var acting = ItemActing.Clone();
        acting.Initialize(boardManager, this);
        return acting;
    }

    public sealed class Manager : DescriptorManager<int, DBlockItemActingDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) => Fill(((GameItemActingInfo)message).itemActingDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }

    // Agreed names that nothing uses at present.
    public DBlockItemActingDescriptor(int id, ItemActingData.ItemActing row)
        : this(id, new GameItemActing { itemType = row.ItemType, value = row.Value, itemResId = row.ItemResid }) { }
}
