/*
 * Holds the game's static tables and fills them from built-in resources, the downloaded bundle and
 * server messages. Initialize loads the system tables, InitializeFromAsset the bundle tables, and
 * UpdateData hands a server message to the Load registered for its class. Rows can refer to other
 * tables, so Link has to follow once the tables are loaded, and again after any of them is
 * replaced. The constructor builds the three lists and the message map once; later calls refill
 * the managers in them and never swap a manager for another.
 */
using VORNA.Network.Push;

namespace Vorna;

/// <summary>All static tables of the game, and the source of each.</summary>
public sealed class DGameData : IDisposable
{
    public DFontDescriptor.Manager FontDescriptorManager { get; } = new();
    public DStringDescriptorManager StringDescriptorManager { get; } = new();
    public DLoadingDataDescriptor.Manager LoadingDataDescriptorManager { get; } = new();
    public DBlockDescriptorManager BlockDescriptorManager { get; } = new();
    public DCharacterDescriptor.Manager CharacterDescriptorManager { get; } = new();
    public DCharacterLevelDescriptor.Manager CharacterLevelDescriptorManager { get; } = new();
    public DContentsSetDescriptor.Manager ContentsSetDescriptorManager { get; } = new();
    public DGlobalDescriptor.Manager GlobalDescriptorManager { get; } = new();
    public DInGameRuleDescriptorManager InGameRuleDescriptorManager { get; } = new();
    public DItemDescriptor.Manager ItemDescriptorManager { get; } = new();
    public DRewardDescriptor.Manager RewardDescriptorManager { get; } = new();
    public DBuffDescriptorManager BuffDescriptorManager { get; } = new();
    public DSkillDescriptor.Manager SkillDescriptorManager { get; } = new();
    public DSkillGenerateGroupDescriptor.Manager SkillGenerateGroupDescriptorManager { get; } = new();
    public DSkillCombineDescriptor.Manager SkillCombineDescriptorManager { get; } = new();
    public DSkillEffectDescriptor.Manager SkillEffectDescriptorManager { get; } = new();
    public DSkillUpgradeGroupDescriptor.Manager SkillUpgradeGroupDescriptorManager { get; } = new();
    public DCharacterResDescriptor.Manager CharacterResDescriptorManager { get; } = new();
    public DDioramaDescriptorManager DioramaDescriptorManager { get; } = new();

    /// <summary>Loaded once, in this order, when the game data is first asked for.</summary>
    public List<ISystemDescriptorManager> SystemDescriptorManagerList { get; }
    /// <summary>Loaded once, in this order, after the content download.</summary>
    public List<IBundleDescriptorManager> BundleDescriptorManagerList { get; }
    /// <summary>Linked in this order, after those of the bundle.</summary>
    public List<IReceivedDescriptorManager> ReceivedDescriptorManagerList { get; }

    /// <summary>The bundled tables have been loaded.</summary>
    public bool FirstLoad { get; private set; }

    public DResourceSystem ResourceSystem => DResourceSystem.Instance;

    /// <summary>
    /// Keyed by the exact runtime class of a message and filled only in the constructor. A class
    /// derived from a registered one would not be found.
    /// </summary>
    private readonly Dictionary<Type, Action<IServerMessage>> _tables = [];
    /// <summary>
    /// True once Link has completed. InitializeFromAsset uses it to tell a first load, which the
    /// caller links later, from a reload, whose new rows must be linked at once.
    /// </summary>
    private bool _isLinked;

    public DGameData()
    {
        // The string manager is in none of the lists itself. Its parts are: the system strings
        // here, the bundle and mission strings in the next list.
        SystemDescriptorManagerList =
            [FontDescriptorManager, StringDescriptorManager.SystemStringDescriptorManager, LoadingDataDescriptorManager];
        BundleDescriptorManagerList =
            [StringDescriptorManager.BundleStringDescriptorManager, StringDescriptorManager.BundleMissionStringDescriptorManager,
                CharacterResDescriptorManager, DioramaDescriptorManager];
        // A table that needs linking must be listed here as well as registered with On below. With
        // only the registration its rows would arrive but Link would pass it by.
        ReceivedDescriptorManagerList =
        [
            ContentsSetDescriptorManager, GlobalDescriptorManager, CharacterDescriptorManager,
            CharacterLevelDescriptorManager, BlockDescriptorManager,
            InGameRuleDescriptorManager, ItemDescriptorManager, RewardDescriptorManager, BuffDescriptorManager, SkillDescriptorManager,
            SkillGenerateGroupDescriptorManager, SkillCombineDescriptorManager, SkillEffectDescriptorManager,
            SkillUpgradeGroupDescriptorManager
        ];
        On<GameContentsSetInfo>(ContentsSetDescriptorManager.Load);
        On<GameGlobalWeightInfo>(GlobalDescriptorManager.Load);
        On<GameItemInfo>(ItemDescriptorManager.Load);
        On<GameRewardInfo>(RewardDescriptorManager.Load);
        // Thirteen message classes, down to GameItemActingInfo, go to this one manager. It is
        // therefore loaded in several calls, and Link has to wait for the last of them.
        On<GameItemBlockInfo>(BlockDescriptorManager.Load);
        On<GameNormalBlockInfo>(BlockDescriptorManager.Load);
        On<GameRainbowBlockInfo>(BlockDescriptorManager.Load);
        On<GameSkillBlockInfo>(BlockDescriptorManager.Load);
        On<GameDustyBlockInfo>(BlockDescriptorManager.Load);
        On<GameBubbleBlockInfo>(BlockDescriptorManager.Load);
        On<GameBlockInfo>(BlockDescriptorManager.Load);
        On<GameBlockColorInfo>(BlockDescriptorManager.Load);
        On<GameBlockColorSelectionInfo>(BlockDescriptorManager.Load);
        On<GameBlockNumEffectInfo>(BlockDescriptorManager.Load);
        On<GamePhaseEffectInfo>(BlockDescriptorManager.Load);
        On<GameBigMatchTextInfo>(BlockDescriptorManager.Load);
        On<GameItemActingInfo>(BlockDescriptorManager.Load);
        On<GameCharacterInfo>(CharacterDescriptorManager.Load);
        On<GameCharacterLevelInfo>(CharacterLevelDescriptorManager.Load);
        On<GameComboInfo>(InGameRuleDescriptorManager.Load);
        On<GameComboRewardInfo>(InGameRuleDescriptorManager.Load);
        // The buff manager takes two messages, this one and GameBuffInfo. The order of the
        // registrations doesn't matter, since messages are handled as they arrive.
        On<GameDioramaBuffInfo>(BuffDescriptorManager.Load);
        On<GameSkillInfo>(SkillDescriptorManager.Load);
        On<GameSkillGenerateGroupInfo>(SkillGenerateGroupDescriptorManager.Load);
        On<GameSkillCombineGroupInfo>(SkillCombineDescriptorManager.Load);
        On<GameSkillEffectGroupInfo>(SkillEffectDescriptorManager.Load);
        On<GameSkillUpgradeGroupInfo>(SkillUpgradeGroupDescriptorManager.Load);
        // This table is also in the system list, so it has its built-in rows from Initialize and
        // can be loaded again when the server sends this message.
        On<GameLoadingTipInfo>(LoadingDataDescriptorManager.Load);
        On<GameBuffInfo>(BuffDescriptorManager.Load);
    }

    /// <summary>
    /// There is no guard as in InitializeFromAsset, so a second call loads the system tables again.
    /// Link doesn't visit them, so their rows must be usable straight after Load.
    /// </summary>
    public void Initialize() => SystemDescriptorManagerList.ForEach(table => table.Load(this));

    /// <summary>Reads the tables of the bundle, once in a run unless <see cref="ForgetAsset"/> is called.</summary>
    public void InitializeFromAsset()
    {
        if (FirstLoad) return;
        BundleDescriptorManagerList.ForEach(table => table.Load(this));
        // Set only after every table has loaded. If one throws, the flag stays false and the next
        // call starts again from the first table.
        FirstLoad = true;
        // After ForgetAsset the reloaded rows are new and have no links, and received tables may
        // still refer to the old ones, so everything is linked again.
        if (_isLinked) Link();
    }

    /// <summary>Call it when a newer bundle of tables has been downloaded.</summary>
    public void ForgetAsset() => FirstLoad = false;

    /// <summary>
    /// Ask this before UpdateData, which throws a KeyNotFoundException for a message that isn't a
    /// table.
    /// </summary>
    public bool IsTable(IServerMessage message) => _tables.ContainsKey(message.GetType());

    /// <summary>
    /// Replaces a table with the one that the server sent. Call <see cref="Link"/> after all tables of a response are loaded.
    /// </summary>
    public void UpdateData(IServerMessage message) => _tables[message.GetType()](message);

    /// <summary>Resolves the references between tables. Throws at the first row with a broken reference.</summary>
    public void Link()
    {
        BundleDescriptorManagerList.ForEach(table => table.Link(this));
        ReceivedDescriptorManagerList.ForEach(table => table.Link(this));
        // Reached only if no table threw. A first Link that fails therefore leaves the flag false,
        // and a later bundle load won't link by itself.
        _isLinked = true;
    }

    /// <summary>Parses a text table, preferring a built-in one over a downloaded one.</summary>
    public T GetTableData<T>(string path) => JSON.FromJson<T>(GetAssetText(path));

    public void Dispose() { }

    /// <summary>
    /// Wraps the typed loader so that loaders of different message classes fit in one map. The cast
    /// can't fail because the key is the message's own class. Registering a class twice throws in
    /// the constructor.
    /// </summary>
    private void On<T>(Action<T> load) where T : class, IServerMessage => _tables.Add(typeof(T), message => load((T)message));

    /// <summary>
    /// The second bundle is searched only if the first has no such resource. The exception also
    /// covers a resource that was found but whose Text is null.
    /// </summary>
    private string GetAssetText(string tableName) =>
        (ResourceSystem.GetTextResource(EDAssetBundle.ResourcesTable, tableName, "")
            ?? ResourceSystem.GetTextResource(EDAssetBundle.Table, tableName, ""))?.Text
        ?? throw new FileNotFoundException($"There is no table '{tableName}'.");
}
