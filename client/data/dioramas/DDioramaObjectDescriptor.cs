namespace Vorna;

/// <summary>Something that can stand in a diorama.</summary>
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
        private readonly Dictionary<string, List<DDioramaObjectDescriptor>> _objectDictByDioramaResId = [];

        /// <summary>The objects of one diorama, or null when it has none.</summary>
        public List<DDioramaObjectDescriptor>? GetByDiorama(string dioramaResourceId) => _objectDictByDioramaResId.GetValueOrDefault(dioramaResourceId);

        public override void Load(DGameData gameData)
        {
            Clear();
            _objectDictByDioramaResId.Clear();
            foreach (var row in gameData.GetTableData<DioramaEnvObjectInfoData>(_tableName).dataList)
            {
                var made = Put(row.Id, new(row.Id, row));
                if (string.IsNullOrEmpty(row.DioramaResourceID)) continue;
                if (!_objectDictByDioramaResId.TryGetValue(row.DioramaResourceID, out var objects)) _objectDictByDioramaResId.Add(row.DioramaResourceID, objects = []);
                objects.Add(made);
            }
        }

        public override void Link(DGameData gameData) => LinkRows(gameData);
    }
}

/// <summary>Those with a skeleton.</summary>
public sealed class DDioramaSpineObjectDescriptorManager() : DDioramaObjectDescriptor.Manager("DioramaEnvObjectTable");

/// <summary>Those that are effects.</summary>
public sealed class DDioramaEffectObjectDescriptorManager() : DDioramaObjectDescriptor.Manager("DioramaEffectTable");
