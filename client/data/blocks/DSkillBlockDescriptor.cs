using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DSkillBlockDescriptor(int id, GameSkillBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType)
{
    /// <summary>Purity for each step of the block.</summary>
    public int Purity { get; } = row.purity;
    /// <summary>What the skill gauge gets for each step when the toy machine swallows it.</summary>
    public int SkillPoint { get; } = row.skillPoint;
    public int FeverPoint { get; } = row.feverPoint;
    public int SkillId { get; } = row.skillId;
    /// <summary>The sprite; the template's when empty.</summary>
    public string ResId { get; } = row.blockResId;

    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DSkillBlockProperty(Id);

    public sealed class Manager : DBlockKindManager<DSkillBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameSkillBlockInfo)message).skillBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DSkillBlockDescriptor(int id, SkillBlockData.SkillBlock row) : this(id, new GameSkillBlock
    {
        refId = row.RefId,
        blockResId = row.BlockResId,
        skillId = row.SkillID,
        purity = row.Purity,
        skillPoint = row.SkillPoint,
        feverPoint = row.FeverPoint,
        moveType = row.MoveType
    })
    { }
}
