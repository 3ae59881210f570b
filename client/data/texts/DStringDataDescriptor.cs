/*
 * Looks up game texts by key and language in tables that come with the game data and not in a
 * server message. Each concrete manager only names its table; loading and lookup are shared in the
 * abstract Manager.
 */
namespace Vorna;

/// <summary>One text in every language.</summary>
public sealed class DStringDataDescriptor(string id, GameTextData.GameText row) : Descriptor<string>(id)
{
    private readonly string _ko = Text(row.Ko), _ja = Text(row.Ja), _en = Text(row.En), _tw = Text(row.Tw), _th = Text(row.Th);

    /// <summary>
    /// The tables write a line break as a backslash followed by n, so "A\nB" in a cell is shown on
    /// two lines. The text must not be null.
    /// </summary>
    private static string Text(string written) => written.Replace("\\n", "\n");

    public abstract class Manager(string tableName) : DescriptorManager<string, DStringDataDescriptor>, IBundleDescriptorManager
    {
        protected readonly string _tableName = tableName;

        public override void Load(DGameData gameData) =>
            Fill(gameData.GetTableData<GameTextData>(_tableName), row => new(row.StringKey, row));

        /// <summary>Empty when the table lacks the key or there is no such language.</summary>
        /// <param name="type">NONE for the player's language.</param>
        public string GetString(string key, EDLanguageType type)
        {
            if (string.IsNullOrEmpty(key) || Find(key) is not { } row) return "";
            // The option is read at each call, so a change of language affects the next lookup
            // without reloading. If the option is NONE too, the result is empty.
            if (type == EDLanguageType.NONE) type = OptionData.LanguageType;
            return type switch
            {
                EDLanguageType.JA => row._ja,
                EDLanguageType.EN => row._en,
                EDLanguageType.KO => row._ko,
                EDLanguageType.TW => row._tw,
                EDLanguageType.TH => row._th,
                _ => ""
            };
        }
    }
}

/// <summary>The built-in texts, available before anything has been downloaded.</summary>
public sealed class DSystemStringDescriptorManager() : DStringDataDescriptor.Manager("SystemStringTable"), ISystemDescriptorManager;

/// <summary>
/// Unlike the system texts, this table and the next are not marked as ISystemDescriptorManager,
/// only as bundle tables through their base class.
/// </summary>
public sealed class DBundleStringDescriptorManager() : DStringDataDescriptor.Manager("StringTable");

public sealed class DBundleMissionStringDescriptorManager() : DStringDataDescriptor.Manager("MissionStringTable");
