namespace Vorna;

/// <summary>The data of a block: its kind, colour, step and position. Everything else comes from the tables.</summary>
public abstract class DBlockProperty : DBoardObjectProperty
{
    /// <summary>A block can be displaced by one of higher priority.</summary>
    public static readonly IReadOnlyDictionary<Enum_Block, int> BlockPriority =
        BlockKind.All.ToDictionary(kind => kind.Type, kind => kind.Priority);

    protected int _size = 1;
    protected bool _isAffectedSkill = true;

    public DBlockTemplateDescriptor? TemplateDescriptor { get; private set; }
    /// <summary>Null for kinds without colour.</summary>
    public DBlockColorDescriptor? ColorDescriptor { get; private set; }
    /// <summary>The purity that it adds to the block it merges into.</summary>
    public int Purity { get; private set; }
    public Enum_Block BlockType { get; private set; } = Enum_Block.NONE;
    public bool IsPromotion { get; set; }
    /// <summary>Its level.</summary>
    public int Step { get; private set; } = 1;

    /// <summary>The side of its square, in fields.</summary>
    public int Size => _size;
    public bool IsAffectedSkill => _isAffectedSkill;
    public Enum_BlockColor Color => ColorDescriptor?.ColorName ?? Enum_BlockColor.None;
    public int ColorId => ColorDescriptor?.Id ?? -1;
    public int Priority => BlockPriority[BlockType];
    public string PowerUpResourceId => TemplateDescriptor!.PowerUpBlockResId;
    public int AlignPriority => TemplateDescriptor!.AlignPriority;
    public int LastBonus => TemplateDescriptor!.LastBonus;
    public int InitialPurity => (this as IPurityEmitter)?.PurityData ?? 0;

    /// <summary>The sprite's name, or its pattern with {0} for the colour.</summary>
    public virtual string ResourceId => TemplateDescriptor!.BlockResId;
    /// <summary>The id of its row in its kind's table.</summary>
    public abstract int BlockID { get; }
    public abstract Enum_BlockMoveType MoveType { get; }
    /// <summary>Its kind has colours.</summary>
    public abstract bool Colorable { get; }

    protected static DBlockDescriptorManager Blocks => GameData.BlockDescriptorManager;

    protected DBlockProperty(int row, int column) => SetCoord(row, column);

    protected void Initialize(Enum_Block type, int refId)
    {
        TemplateDescriptor = Blocks.GetBlockTemplate(refId);
        BlockType = type;
        SetPurity();
    }

    /// <summary>Called when the block is about to appear on the board.</summary>
    public virtual void Initialize(DBoardManager boardManager) { }

    /// <summary>Takes the actor of its kind out of the pool.</summary>
    public abstract DBlockActor GetActor(DBoardManager boardManager);

    public void SetPurity() => Purity = InitialPurity * Step;
    /// <summary>Doesn't update the purity.</summary>
    public void SetStep(int step) => Step = step;
    public void BindColor(Enum_BlockColor color) => ColorDescriptor = Blocks.GetBlockColor(color);

    /// <summary>How much it counts in a merge.</summary>
    public virtual int GetWeight() => Step;

    /// <summary>A copy that shares its rows and actings.</summary>
    public virtual DBlockProperty Clone() => (DBlockProperty)MemberwiseClone();

    public override void Dispose()
    {
        base.Dispose();
        Purity = _size = 0;
        BlockType = Enum_Block.NONE;
        Step = 1;
    }

    // Agreed names that nothing uses at present.
    /// <summary>Does nothing.</summary>
    public void Reset() { }
    public void SetType(Enum_Block type) => BlockType = type;
}

/// <summary>A block that gives purity per step.</summary>
public interface IPurityEmitter { int PurityData { get; } }

/// <summary>A block that fills the skill gauge, per step.</summary>
public interface IAffectSkillPoint { int SkillPoint { get; } }

/// <summary>A block that fills the fever gauge, per step.</summary>
public interface IAffectFeverPoint { int FeverPoint { get; } }
