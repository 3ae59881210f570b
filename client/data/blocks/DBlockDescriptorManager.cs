/*
 * Holds the block tables and is the common entrance to them. A message goes through the Load
 * overload for its type into one table; Link then resolves the references between tables and notes
 * which row class belongs to each template. Look-ups by template go from BlockTemplateTypeDict to
 * a row class and from there through BlockDescriptorManagerDict to the table, while the generic
 * ones start at the row class. Look-ups by template throw until Link has run, because the first
 * dictionary is empty before that.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>All block tables, with the look-ups that the board needs.</summary>
public sealed class DBlockDescriptorManager : IReceivedDescriptorManager
{
    public DBlockTemplateDescriptor.Manager BlockTemplateDescriptorManager { get; } = new();
    public DBlockColorDescriptor.Manager BlockColorDescriptorManager { get; } = new();
    public DBlockColorSelectionDescriptor.Manager BlockColorSelectionDescriptorManager { get; } = new();
    public DBlockItemActingDescriptor.Manager BlockItemActingDescriptorManager { get; } = new();
    public DNormalBlockDescriptor.Manager NormalBlockDescriptorManager { get; } = new();
    public DDustyBlockDescriptor.Manager DustyBlockDescriptorManager { get; } = new();
    public DItemBlockDescriptor.Manager ItemBlockDescriptorManager { get; } = new();
    public DSkillBlockDescriptor.Manager SkillBlockDescriptorManager { get; } = new();
    public DBubbleBlockDescriptor.Manager BubbleBlockDescriptorManager { get; } = new();
    public DRainbowBlockDescriptor.Manager RainbowBlockDescriptorManager { get; } = new();
    public DBlockNumEffectDescriptor.Manager BlockNumEffectDescriptorManager { get; } = new();
    public DBigMatchTextDescriptor.Manager BigMatchTextDescriptorManager { get; } = new();
    public DPhaseEffectDescriptor.Manager PhaseEffectDescriptorManager { get; } = new();

    /// <summary>In the order in which they are linked: templates and colours first, since the kinds refer to them.</summary>
    public List<IReceivedDescriptorManager> DescriptorManagerList { get; }

    /// <summary>The table of each kind, by the class of its rows.</summary>
    public Dictionary<Type, IBlockDescriptorManager> BlockDescriptorManagerDict { get; }

    /// <summary>The row class for each block template.</summary>
    public Dictionary<int, Type> BlockTemplateTypeDict { get; private set; } = [];

    public DBlockDescriptorManager()
    {
        // Link, Dispose and the dictionary below all work from this list. A table missing here
        // could still be loaded, but would not be linked, disposed or found by its row class.
        DescriptorManagerList =
        [
            BlockTemplateDescriptorManager, BlockColorDescriptorManager, BlockColorSelectionDescriptorManager,
            BlockItemActingDescriptorManager,
            PhaseEffectDescriptorManager, NormalBlockDescriptorManager, DustyBlockDescriptorManager, ItemBlockDescriptorManager,
            SkillBlockDescriptorManager, BubbleBlockDescriptorManager, RainbowBlockDescriptorManager,
            BlockNumEffectDescriptorManager, BigMatchTextDescriptorManager
        ];
        // OfType keeps the tables built on DBlockKindManager and passes over those for templates,
        // colours, effects and texts. ToDictionary throws on a repeated key, so a row class can
        // have only one table.
        BlockDescriptorManagerDict = DescriptorManagerList.OfType<IBlockDescriptorManager>().ToDictionary(table => table.GetManagedType());
    }

    /// <summary>
    /// Does nothing, since the interface type doesn't say which table is meant. Overloads are
    /// chosen at compile time: a GameBlockInfo held in a variable of type IServerMessage ends up
    /// here and fills no table, so callers need the concrete type.
    /// </summary>
    public void Load(IServerMessage message) { }
    public void Load(GameItemBlockInfo message) => ItemBlockDescriptorManager.Load(message);
    public void Load(GameNormalBlockInfo message) => NormalBlockDescriptorManager.Load(message);
    public void Load(GameSkillBlockInfo message) => SkillBlockDescriptorManager.Load(message);
    public void Load(GameDustyBlockInfo message) => DustyBlockDescriptorManager.Load(message);
    public void Load(GameBubbleBlockInfo message) => BubbleBlockDescriptorManager.Load(message);
    public void Load(GameRainbowBlockInfo message) => RainbowBlockDescriptorManager.Load(message);
    public void Load(GameBlockInfo message) => BlockTemplateDescriptorManager.Load(message);
    public void Load(GameBlockColorInfo message) => BlockColorDescriptorManager.Load(message);
    public void Load(GameBlockColorSelectionInfo message) => BlockColorSelectionDescriptorManager.Load(message);
    public void Load(GameBlockNumEffectInfo message) => BlockNumEffectDescriptorManager.Load(message);
    public void Load(GameBigMatchTextInfo message) => BigMatchTextDescriptorManager.Load(message);
    public void Load(GamePhaseEffectInfo message) => PhaseEffectDescriptorManager.Load(message);
    public void Load(GameItemActingInfo message) => BlockItemActingDescriptorManager.Load(message);

    public void Link(DGameData gameData)
    {
        // Starts afresh, because entries of an earlier Link would make TryAdd fail below and
        // report each kind as a duplicate of itself.
        BlockTemplateTypeDict = [];
        foreach (var table in DescriptorManagerList)
        {
            // Must come before TemplateId is read: a kind's table learns its template from its
            // first row while it is being linked.
            table.Link(gameData);
            if (table is not IBlockDescriptorManager kind || kind.TemplateId == 0) continue;   // 0 means that the table is still empty
            // The earlier table in the list wins. If the normal and the dusty blocks both had
            // template 5, template 5 would lead to the normal ones, and the dusty rows could be
            // reached only through their row class.
            if (!BlockTemplateTypeDict.TryAdd(kind.TemplateId, kind.GetManagedType()))
                Log.Error(
                    $"The block template {kind.TemplateId} has two kinds; {BlockTemplateTypeDict[kind.TemplateId].Name} is used, "
                    + $"{kind.GetManagedType().Name} is not.");
        }
    }

    public void Dispose() => DescriptorManagerList.ForEach(table => table.Dispose());

    /// <summary>
    /// Each kind has its own table, so the same block id can occur in several kinds; the template
    /// tells which one is meant.
    /// </summary>
    public IBlockDescriptor GetBlockDescriptor(int templateId, int blockId) => KindOf(templateId).Get(blockId);
    /// <summary>
    /// Null means that the kind has no row of that colour; a template without a kind still throws.
    /// </summary>
    public IBlockDescriptor? GetBlockDescriptor(int templateId, Enum_BlockColor color) => KindOf(templateId).Get(color);
    public List<IBlockDescriptor> GetBlockDescriptor(int templateId) => KindOf(templateId).GetAll();
    /// <summary>
    /// T has to be the row class itself, such as DNormalBlockDescriptor. The interface or the
    /// abstract base would compile, but neither is a key of the dictionary, so the look-up would
    /// throw.
    /// </summary>
    public T GetBlockDescriptor<T>(int blockId) where T : class, IBlockDescriptor => (T)BlockDescriptorManagerDict[typeof(T)].Get(blockId);
    public T? GetBlockDescriptor<T>(Enum_BlockColor color) where T : class, IBlockDescriptor =>
        (T?)BlockDescriptorManagerDict[typeof(T)].Get(color);

    /// <summary>The first row of the kind, for kinds whose blocks are interchangeable.</summary>
    public T? GetBlockDescriptorAny<T>() where T : DBlockKindDescriptor =>
        ((DBlockKindManager<T>)BlockDescriptorManagerDict[typeof(T)]).FirstOrDefault();

    public DBlockTemplateDescriptor GetBlockTemplate(int templateId) => BlockTemplateDescriptorManager.Get(templateId);
    public DBlockColorDescriptor GetBlockColor(int colorId) => BlockColorDescriptorManager.Get(colorId);
    public DBlockColorDescriptor? GetBlockColor(Enum_BlockColor color) => BlockColorDescriptorManager.Get(color);
    /// <summary>
    /// The list is new on each call, so changing it leaves the table alone; the rows in it are
    /// shared.
    /// </summary>
    public List<DBlockColorDescriptor> GetBlockColorList() => [.. BlockColorDescriptorManager.Values()];
    public DBlockColorSelectionDescriptor GetBlockColorSelection(int colorSelectionId) =>
        BlockColorSelectionDescriptorManager.Get(colorSelectionId);
    public DBlockItemActingDescriptor GetItemActing(int itemActingId) => BlockItemActingDescriptorManager.Get(itemActingId);
    public DBlockNumEffectDescriptor GetNumEffect(int id) => BlockNumEffectDescriptorManager.Get(id);
    /// <summary>
    /// Null when the amount is below every row's: with rows for 10 and 20 blocks, 15 gives the row
    /// for 10, and 9 gives null.
    /// </summary>
    public DBlockNumEffectDescriptor? GetNumEffectByAmount(int amount) =>
        BlockNumEffectDescriptorManager.GetEffctDescriptorByBlockAmount(amount);
    /// <summary>
    /// Unlike the effects above, this goes by the order of ids, not by the largest amount: if row 1
    /// needs 30 blocks and row 2 needs 10, an amount of 40 gives row 2. The phase effects below
    /// follow the same rule.
    /// </summary>
    public DBigMatchTextDescriptor? GetBigMatchTextDescriptor(int amount) => BigMatchTextDescriptorManager.GetMatchDescriptor(amount);
    public DPhaseEffectDescriptor? GetPhaseEffectDescriptor(int amount) => PhaseEffectDescriptorManager.GetPhaseDescriptor(amount);

    /// <summary>
    /// The second look-up can't miss, as Link takes the row classes from the same tables that are
    /// the dictionary's values.
    /// </summary>
    private IBlockDescriptorManager KindOf(int templateId) =>
        BlockTemplateTypeDict.TryGetValue(templateId, out var kind)
            ? BlockDescriptorManagerDict[kind]
            : throw new KeyNotFoundException($"No kind of blocks has the template {templateId}.");
}
