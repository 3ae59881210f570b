/*
 * Holds the game data that the other rules look things up in. The constructor reads the tables
 * sent to players first, because their ids are needed to check references in the server's own text
 * tables, and then the JSON files. Properties over the text tables go through Rows, which builds
 * the records on first use and keeps them. Code that needs a new text table adds a record and a
 * property that calls Rows.
 */
using System.Globalization;
using System.Text.Json;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>
/// The names of this record and its parameters are the names of a table and its columns, so both
/// must change together; this holds for the records below too. A RewardId of 0 means that the level
/// has no reward.
/// </summary>
sealed record UserLevel(int Level, int Exp, int ScoreBonus, int RewardId, int RewardAmount);
sealed record Start(int RewardId, int Amount);
sealed record Present(int RewardId, int Amount);
sealed record FirstToy(int CharacterId);
/// <summary>
/// Exp is what it takes to leave the level; Gauge is a percentage of the skill's maxSp.
/// </summary>
sealed record SkillLevel(int Level, int Exp, int Gauge);
/// <summary>
/// Charged is the count at which charging stops, not the most a player can hold, which is the
/// setting HeartMax.
/// </summary>
sealed record Heart(int Charged, int Minutes);
/// <summary>
/// Toys is the size at which Party stops drawing.
/// </summary>
sealed record Stage(int Toys, int Exp, int PointsPerExp, int MostExp, int Purity);
sealed record StageLimit(int Score, int Coins, int BlockExp, int ToyExp, int Purity);
sealed record Booster(int ProductId, int ItemId, VORNA_ENUM_ProductPrice PriceType, int Price);
sealed record Continue(int ProductId, VORNA_ENUM_ProductPrice PriceType, int Price);

/// <summary>
/// The server's game data: the tables that it sends to players, and its own. Features add parts with a property for each of their
/// tables.
/// </summary>
sealed partial class Rules
{
    /// <summary>
    /// Inside Rules, this name hides the Toy that a player owns. The parameter names must match the
    /// JSON members, apart from case.
    /// </summary>
    private sealed record Toy(int Id, int[] CharacterColorId, string ThemeKey);
    private sealed record JsonTable<T>(T[] DataList);

    private static readonly JsonSerializerOptions TableNames = new() { PropertyNameCaseInsensitive = true };

    private readonly Dictionary<string, string> _settings;
    private readonly RuleText _text;
    /// <summary>
    /// Keyed by record type; each value is really a T[] of that type.
    /// </summary>
    private readonly Dictionary<Type, Array> _rows = [];

    /// <summary>
    /// Expects the subfolders "tables" and "rules"; without an argument, it looks for them beside
    /// the program.
    /// </summary>
    public Rules(string? folder = null)
    {
        folder ??= AppContext.BaseDirectory;
        Tables = StaticTables.Read(Path.Combine(folder, "tables")).Messages;
        // The version is read by reflection since the messages are handled here only as IMessage.
        // Each needs a public field of exactly this name and of type long, as unboxing doesn't
        // convert.
        Versions = Tables.ToDictionary(table => table.GetID(), table => (long)table.GetType().GetField("version")!.GetValue(table)!);
        Items = Table<VORNA_PUSH_GameItemInfo>().itemDict;
        Rewards = Table<VORNA_PUSH_GameRewardInfo>().rewardDict;
        Buffs = Table<VORNA_PUSH_GameBuffInfo>().buffDict;
        Characters = Table<VORNA_PUSH_GameCharacterInfo>().characterDict;
        CharacterLevels = Table<VORNA_PUSH_GameCharacterLevelInfo>().characterLevelDict;
        _settings = Table<VORNA_PUSH_GameGlobalWeightInfo>().globalWeightDict;

        string own = Path.Combine(folder, "rules");
        // These names are what a column can give as its target. A target that isn't listed here
        // fails when a cell refers to it.
        _text = new RuleText(own, new()
        {
            ["GameItem"] = [.. Items.Keys],
            ["GameReward"] = [.. Rewards.Keys],
            ["GameBuff"] = [.. Buffs.Keys],
            ["GameCharacter"] = [.. Characters.Keys],
        });
        Homes = Json<Home>(own, "DioramaTable.json").ToDictionary(home => home.Id);
        var toys = Json<Toy>(own, "CharacterResTable.json");
        Colors = toys.ToDictionary(toy => toy.Id, toy => toy.CharacterColorId);
        // A lookup gives an empty sequence for an unknown key, where a dictionary would throw.
        Materials = toys.ToLookup(toy => toy.ThemeKey, toy => toy.Id);
    }

    /// <summary>The tables that players get, as push messages.</summary>
    public List<IMessage> Tables { get; }

    /// <summary>The versions of those tables, by the id of their push.</summary>
    public Dictionary<int, long> Versions { get; }

    public Dictionary<int, VORNA_ST_GameItem> Items { get; }
    public Dictionary<int, VORNA_ST_GameReward> Rewards { get; }
    public Dictionary<int, VORNA_ST_GameBuff> Buffs { get; }
    public Dictionary<int, VORNA_ST_GameCharacter> Characters { get; }
    /// <summary>
    /// Keyed by the level itself, unlike the arrays below, where level 1 is at index 0.
    /// </summary>
    public Dictionary<int, VORNA_ST_GameCharacterLevel> CharacterLevels { get; }
    public UserLevel[] UserLevels => Rows<UserLevel>();
    public Start[] Start => Rows<Start>();
    public Present[] Present => Rows<Present>();
    public FirstToy[] FirstToys => Rows<FirstToy>();
    /// <summary>
    /// Toys takes the row at the level minus one, and the number of rows is the highest skill
    /// level.
    /// </summary>
    public SkillLevel[] SkillLevels => Rows<SkillLevel>();
    /// <summary>
    /// Tables read this way need at least one row; further rows are ignored.
    /// </summary>
    public Heart Heart => Rows<Heart>()[0];
    public Stage Stage => Rows<Stage>()[0];
    public StageLimit StageLimit => Rows<StageLimit>()[0];
    public Booster[] Boosters => Rows<Booster>();
    public Continue Continue => Rows<Continue>()[0];
    public Dictionary<int, Home> Homes { get; }

    /// <summary>The block colours that each toy can stand for.</summary>
    public Dictionary<int, int[]> Colors { get; }

    /// <summary>The toys by the text key of their material.</summary>
    public ILookup<string, int> Materials { get; }

    /// <summary>Returns a tuning value.</summary>
    public int Setting(string name) => int.Parse(_settings[name], CultureInfo.InvariantCulture);

    /// <summary>The rows of the server's table that has the record's name.</summary>
    private T[] Rows<T>()
    {
        if (!_rows.TryGetValue(typeof(T), out var rows))
            _rows[typeof(T)] = rows = _text.Rows<T>();
        // Callers share this one array, so they must not change its elements.
        return (T[])rows;
    }

    /// <summary>
    /// Throws unless exactly one message of the type was loaded.
    /// </summary>
    private T Table<T>() => Tables.OfType<T>().Single();

    private static T[] Json<T>(string folder, string file) =>
        JsonSerializer.Deserialize<JsonTable<T>>(File.ReadAllText(Path.Combine(folder, file)), TableNames)!.DataList;
}
