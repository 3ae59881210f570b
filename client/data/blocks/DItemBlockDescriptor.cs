using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DItemBlockDescriptor(int id, GameItemBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType, row.colorKey)
{
    /// <summary>What the skill gauge gets for each step when the toy machine swallows it.</summary>
    public int SkillPoint { get; } = row.skillPoint;
    public int FeverPoint { get; } = row.feverPoint;

    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DItemBlockProperty(0, 0, Color, acting);

    public sealed class Manager : DBlockKindManager<DItemBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameItemBlockInfo)message).itemBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DItemBlockDescriptor(int id, ItemBlockData.ItemBlock row) : this(id, new GameItemBlock
    {
        refId = row.RefId,
        colorKey = row.ColorKey,
        skillPoint = row.SkillPoint,
        feverPoint = row.FeverPoint,
        moveType = row.MoveType
    })
    { }
}
