namespace Vorna;

/// <summary>Finds the fields on which one firing of a skill is centred. Each firing has a copy of its own.</summary>
public abstract class DSkillTargetChaser
{
    protected DSkill _skill = null!;
    protected DBoardManager _boardManager = null!;
    protected DSkillDescriptor _skillDescriptor = null!;
    protected DSkillRange _skillRange = null!;

    /// <summary>Whether its targets are independent of the blocks on the board.</summary>
    public virtual bool IsInvokeRangeIndependent => false;

    protected DSkillTargetInfo TargetInfo => _skillDescriptor.TargetInfo;

    public DSkillTargetChaser Clone() => CloneImpl();

    protected virtual DSkillTargetChaser CloneImpl() => (DSkillTargetChaser)MemberwiseClone();

    public void Initialize(DSkill skill, DBoardManager boardManager, DSkillDescriptor skillDescriptor, DSkillRange skillRange)
    {
        (_skill, _boardManager, _skillDescriptor, _skillRange) = (skill, boardManager, skillDescriptor, skillRange);
        CreateColorSelector();
    }

    protected virtual void CreateColorSelector() { }

    /// <summary>Each field once; there may be none.</summary>
    public abstract List<DNormalFieldActor> Chase();

    /// <summary>The fields at those positions, leaving out any outside the board.</summary>
    protected List<DNormalFieldActor> FieldsAt(IEnumerable<DSkillRangeUnit> units) =>
        [.. units.Select(unit => _boardManager.FindField(unit.Row, unit.Column)).OfType<DNormalFieldActor>().Distinct()];

    protected List<DNormalFieldActor> Pick(IEnumerable<DNormalFieldActor> candidates) =>
        [.. DCollectionUtil.GetRandomElements(candidates, TargetInfo.Count)];
}

/// <summary>Blocks of one kind and of some colours, or the block that casts.</summary>
public sealed class DSkillTargetChaser_Block : DSkillTargetChaser
{
    private DSkillRangeColorSelector _colorSelector = null!;

    protected override void CreateColorSelector() => _colorSelector =
        DSkill.CreateColorSelector(_boardManager, GameData.BlockDescriptorManager.GetBlockColorSelection(TargetInfo.BlockColorSelectionId));

    public override List<DNormalFieldActor> Chase()
    {
        var wanted = TargetInfo.BlockType;
        if (wanted == Enum_SkillTargetBlock.CONTROL_POINT)
            return _skill.Caster.GetPivot() is { } own ? [own] : [];

        var blocks = _colorSelector.Select(FieldsAt(_skillRange.TargetRanges)).Select(field => field.Block).OfType<DBlockActor>();
        if (wanted != Enum_SkillTargetBlock.ALL) blocks = blocks.Where(block => block.BlockType == ConvertSkillBlockTargetToBlock(wanted));
        return Pick(blocks.Select(block => block.Pivot!).Distinct());
    }

    public static Enum_Block ConvertSkillBlockTargetToBlock(Enum_SkillTargetBlock targetBlock) => targetBlock switch
    {
        Enum_SkillTargetBlock.NORMAL => Enum_Block.NORMAL,
        Enum_SkillTargetBlock.DUSTY => Enum_Block.DUSTY,
        Enum_SkillTargetBlock.SKILL => Enum_Block.SKILL,
        _ => Enum_Block.NONE
    };
}

/// <summary>Empty fields.</summary>
public sealed class DSkillTargetChaser_Field : DSkillTargetChaser
{
    public override List<DNormalFieldActor> Chase() => Pick(FieldsAt(_skillRange.TargetRanges).Where(field => field.IsEmpty()));
}

/// <summary>The control points of the range, read as places on the board.</summary>
public sealed class DSkillTargetChaser_Fixed : DSkillTargetChaser
{
    public override bool IsInvokeRangeIndependent => true;

    public override List<DNormalFieldActor> Chase() => FieldsAt(_skillRange.InvokeRanges.Where(unit => unit.IsControlPoint));
}
