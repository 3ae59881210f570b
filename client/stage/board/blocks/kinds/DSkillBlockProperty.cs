/*
 * Holds the data of a skill block, read from the descriptor of its block id. The actor takes
 * SkillId from here to register the skill, and HasSkill resolves the same id to a kind through the
 * game data.
 */
namespace Vorna;

public sealed class DSkillBlockProperty : DBlockProperty, IPurityEmitter, IAffectSkillPoint, IAffectFeverPoint
{
    public DSkillBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => false;
    /// <summary>
    /// The descriptor's own resource id wins; if it is empty, the base class supplies one.
    /// </summary>
    public override string ResourceId => Descriptor.ResId.Length > 0 ? Descriptor.ResId : base.ResourceId;
    public int PurityData => Descriptor.Purity;
    public int SkillPoint => Descriptor.SkillPoint;
    public int FeverPoint => Descriptor.FeverPoint;
    /// <summary>The skill that it casts when it is removed; 0 for none.</summary>
    public int SkillId => Descriptor.SkillId;

    public DSkillBlockProperty(int blockId) : this(0, 0, blockId) { }

    public DSkillBlockProperty(int row, int column, int blockId) : base(row, column)
    {
        Descriptor = Blocks.GetBlockDescriptor<DSkillBlockDescriptor>(blockId);
        Initialize(Enum_Block.SKILL, Descriptor.RefId);
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DSkillBlockActor>()!;
    /// <summary>
    /// A skill block weighs as much as its purity.
    /// </summary>
    public override int GetWeight() => Purity;
    /// <summary>
    /// An id without a descriptor yields null, which equals no kind, so the result is false.
    /// </summary>
    public bool HasSkill(Enum_Skill kind) => GameData.SkillDescriptorManager.Find(SkillId)?.SkillType == kind;
}
