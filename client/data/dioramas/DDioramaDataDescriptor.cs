/*
 * Builds one descriptor per row of "DioramaTable" and finds it again by id or by resource id. Most
 * values are copied at construction, but the character is looked up through GameData when asked
 * for, so the rows must be linked after loading and before that property is read.
 */
namespace Vorna;

/// <summary>
/// Numbering continues from SMALL, so NORMAL is 2, LARGE 3 and SPOT 4. No member has the value 0,
/// which is what an unset field of this type would hold.
/// </summary>
public enum eShadowScaleType { NONE = -1, SMALL = 1, NORMAL, LARGE, SPOT }

/// <summary>A character's home.</summary>
public sealed class DDioramaDataDescriptor(int id, DioramaData.Diorama row) : Descriptor<int>(id)
{
    public string Series { get; } = row.Series;
    public string DioramaName { get; } = row.DioramaName;
    public string ResourceID { get; } = row.ResId;
    /// <summary>The behaviour tree of the character that stands in it.</summary>
    public string Behavior { get; } = row.Behavior;
    public int MaxLevel { get; } = row.MaxLevel;
    public eShadowScaleType ShadowType { get; } = DStringUtil.TryParseEnum(row.ShadowType, eShadowScaleType.SMALL);
    public int BuffId { get; } = row.DioBuffId;
    public List<DioramaData.DioramaStep> DioramaStepList { get; } = row.DioramaStepList;

    public DCharacterDescriptor? CharacterDescriptor => GameData.CharacterDescriptorManager.GetByDioramaId(Id);

    public sealed class Manager : DescriptorManager<int, DDioramaDataDescriptor>, IBundleDescriptorManager
    {
        public const string DIORAMA_TABLE_NAME = "DioramaTable";

        /// <summary>
        /// Scans the rows and returns the first exact, case-sensitive match, or null; unlike the
        /// look-up by id, its cost grows with the table.
        /// </summary>
        public DDioramaDataDescriptor? Get(string resourceID)
        {
            foreach (var row in Values()) if (row.ResourceID == resourceID) return row;
            return null;
        }

        public override void Load(DGameData gameData) =>
            Fill(gameData.GetTableData<DioramaData>(DIORAMA_TABLE_NAME), row => new(row.Id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }
}
