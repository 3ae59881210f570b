namespace Vorna;

/// <summary>An object that can be placed in a diorama.</summary>
public sealed class DDioramaObjectDescriptor(int id, DioramaEnvObjectInfoData.DioramaEnvObjectInfo row) : Descriptor<int>(id)
{
    public string Series { get; } = row.Series;
    public string Character { get; } = row.Character;
    public string ResourceID { get; } = row.ResId;
    public string BaseAnim { get; } = row.BaseAnim;
    /// <summary>Played when it is touched.</summary>
    public string InteractionAnim { get; } = row.InteractionAnim;
    /// <summary>The diorama that it belongs to, if any.</summary>
    public string DioramaResourceID { get; } = row.DioramaResourceID;

    public abstract class Manager(string tableName) : DescriptorManager<int, DDioramaObjectDescriptor>, IBundleDescriptorManager
    {
        private readonly string _tableName = tableName;
        private Dictionary<string, List<DDioramaObjectDescriptor>> _objectDictByDioramaResId = [];

        /// <summary>The objects of one diorama, or null when it has none.</summary>
        public List<DDioramaObjectDescriptor>? GetByDiorama(string dioramaResourceId) =>
            _objectDictByDioramaResId.GetValueOrDefault(dioramaResourceId);

        public override void Load(DGameData gameData)
        {
            Fill(gameData.GetTableData<DioramaEnvObjectInfoData>(_tableName), row => new(row.Id, row));
            _objectDictByDioramaResId = Values().Where(row => !string.IsNullOrEmpty(row.DioramaResourceID))
                .GroupBy(row => row.DioramaResourceID)
                .ToDictionary(objects => objects.Key, objects => objects.ToList());
        }

        public override void Link(DGameData gameData) => LinkRows(gameData);
    }
}

/// <summary>Diorama objects that have a skeleton.</summary>
public sealed class DDioramaSpineObjectDescriptorManager() : DDioramaObjectDescriptor.Manager("DioramaEnvObjectTable");

/// <summary>Diorama objects that are effects.</summary>
public sealed class DDioramaEffectObjectDescriptorManager() : DDioramaObjectDescriptor.Manager("DioramaEffectTable");
