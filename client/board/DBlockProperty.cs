/*
 * Describes a block by its type, its place and the table rows for its template and colour. Each
 * subclass constructor finds its own descriptor, by colour or by block id, and passes that
 * descriptor's RefId to Initialize, which fetches the template. Normal, dusty and item blocks then
 * bind a colour; for the others ColorDescriptor stays null. The game data must be loaded before
 * any of them is created.
 */
namespace Vorna;

/// <summary>What one block on the board is.</summary>
public class DBlockProperty
{
    public Enum_Block Type { get; private set; }
    /// <summary>
    /// Null until Initialize has run, so each subclass constructor has to call it.
    /// </summary>
    public DBlockTemplateDescriptor Template { get; private set; } = null!;
    public DBlockColorDescriptor? ColorDescriptor { get; private set; }
    public int Row { get; init; }
    public int Column { get; init; }
    public int Step { get; init; } = 1;

    protected static DBlockDescriptorManager Tables => DDataManager.Instance.GameData.BlockDescriptorManager;

    protected void Initialize(int type, int refId)
    {
        Type = (Enum_Block)type;
        Template = Tables.GetBlockTemplate(refId);
    }

    protected void BindColor(Enum_BlockColor color) => ColorDescriptor = Tables.GetBlockColor(color);
}

public class DNormalBlockProperty : DBlockProperty
{
    public DNormalBlockProperty(int row, int column, Enum_BlockColor color, int step)
    {
        (Row, Column, Step) = (row, column, step);
        // The table needs a row for this colour: the exclamation mark only quiets the compiler,
        // and a null would throw here.
        Initialize((int)Enum_Block.NORMAL, Tables.GetBlockDescriptor<DNormalBlockDescriptor>(color)!.RefId);
        BindColor(color);
    }
}

public class DDustyBlockProperty : DBlockProperty
{
    public DDustyBlockProperty(int row, int column, Enum_BlockColor color)
    {
        (Row, Column) = (row, column);
        Initialize((int)Enum_Block.DUSTY, Tables.GetBlockDescriptor<DDustyBlockDescriptor>(color)!.RefId);
        BindColor(color);
    }
}

public class DItemBlockProperty : DBlockProperty
{
    public List<IActing> Actings { get; } = [];

    public DItemBlockProperty(int row, int column, Enum_BlockColor color, IActing? acting)
    {
        (Row, Column) = (row, column);
        Initialize((int)Enum_Block.ITEM, Tables.GetBlockDescriptor<DItemBlockDescriptor>(color)!.RefId);
        BindColor(color);
        // Without an acting the list stays empty rather than null.
        if (acting != null) Actings.Add(acting);
    }
}

public class DSkillBlockProperty : DBlockProperty
{
    /// <summary>
    /// Sets no place, so Row and Column are 0 unless an object initializer gives them.
    /// </summary>
    public DSkillBlockProperty(int blockId) => Initialize((int)Enum_Block.SKILL, Tables.GetBlockDescriptor<DSkillBlockDescriptor>(blockId).RefId);
}

public class DBubbleBlockProperty : DBlockProperty
{
    public DBubbleBlockProperty(int row, int column, int blockId)
    {
        (Row, Column) = (row, column);
        Initialize((int)Enum_Block.BUBBLE, Tables.GetBlockDescriptor<DBubbleBlockDescriptor>(blockId).RefId);
    }
}

public class DRainbowBlockProperty : DBlockProperty
{
    public DRainbowBlockProperty(int blockId) => Initialize((int)Enum_Block.RAINBOW, Tables.GetBlockDescriptor<DRainbowBlockDescriptor>(blockId).RefId);
}
