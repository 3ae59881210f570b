/*
 * Describes dusty blocks, which have a colour and hit points, and fills their table; the colour
 * index and linking come from DBlockKindManager.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DDustyBlockDescriptor(int id, GameDustyBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType, row.colorKey)
{
    public int HP { get; } = row.hp;

    /// <summary>
    /// Hands over the colour and not the row's id; FillKind keeps one row for each colour, so the
    /// colour is enough to find it.
    /// </summary>
    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DDustyBlockProperty(0, 0, Color);

    public sealed class Manager : DBlockKindManager<DDustyBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameDustyBlockInfo)message).dustyBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DDustyBlockDescriptor(int id, DustyBlockData.DustyBlock row)
        : this(id, new GameDustyBlock { refId = row.RefId, colorKey = row.ColorKey, hp = row.HP, moveType = row.MoveType }) { }
}
