using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DNormalBlockDescriptor(int id, GameNormalBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType, row.colorKey)
{
    /// <summary>Purity for each step of the block.</summary>
    public int Purity { get; } = row.purity;
    /// <summary>What the skill gauge gets for each step when the toy machine swallows it.</summary>
    public int SkillPoint { get; } = row.skillPoint;
    public int FeverPoint { get; } = row.feverPoint;

    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DNormalBlockProperty(0, 0, Color, step);

    public sealed class Manager : DBlockKindManager<DNormalBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameNormalBlockInfo)message).normalBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DNormalBlockDescriptor(int id, NormalBlockData.NormalBlock row) : this(id, new GameNormalBlock
    {
        refId = row.RefId,
        colorKey = row.ColorKey,
        purity = row.Purity,
        skillPoint = row.SkillPoint,
        feverPoint = row.FeverPoint,
        moveType = row.MoveType
    })
    { }
}
