using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DRainbowBlockDescriptor(int id, GameRainbowBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType)
{
    /// <summary>Purity for each step of the block.</summary>
    public int Purity { get; } = row.purity;
    /// <summary>What the skill gauge gets for each step when the toy machine swallows it.</summary>
    public int SkillPoint { get; } = row.skillPoint;

    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DRainbowBlockProperty(Id);

    public sealed class Manager : DBlockKindManager<DRainbowBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameRainbowBlockInfo)message).rainbowBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DRainbowBlockDescriptor(int id, RainbowBlockData.RainbowBlock row) : this(id, new GameRainbowBlock
    {
        refId = row.RefId,
        purity = row.Purity,
        skillPoint = row.SkillPoint,
        moveType = row.MoveType
    })
    { }
}
