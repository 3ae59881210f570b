/*
 * Groups the three diorama tables behind one manager, so that a caller can load, link and dispose
 * of them together. Each of those calls is passed on to the tables in list order: diorama data,
 * effect objects, spine objects. Load(DGameData) must come before Link, and the getters only
 * forward to the table concerned.
 */
namespace Vorna;

public sealed class DDioramaDescriptorManager : IBundleDescriptorManager
{
    public DDioramaDataDescriptor.Manager DioramaDataDescriptorManager { get; } = new();
    public DDioramaEffectObjectDescriptorManager DioramaEffectObjectDescriptorManager { get; } = new();
    public DDioramaSpineObjectDescriptorManager DioramaSpineObjectDescriptorManager { get; } = new();
    public List<IBundleDescriptorManager> DescriptorManagerList { get; }

    /// <summary>
    /// A table left out of this list would still answer its getters but would never be loaded,
    /// linked or disposed of through this class.
    /// </summary>
    public DDioramaDescriptorManager() =>
        DescriptorManagerList = [DioramaDataDescriptorManager, DioramaEffectObjectDescriptorManager, DioramaSpineObjectDescriptorManager];

    public void Load(DGameData gameData) => DescriptorManagerList.ForEach(table => table.Load(gameData));
    /// <summary>
    /// Does nothing, since the rows of these tables come from DGameData and not from the server.
    /// </summary>
    public void Load(IServerMessage message) { }
    public void Link(DGameData gameData) => DescriptorManagerList.ForEach(table => table.Link(gameData));
    public void Dispose() => DescriptorManagerList.ForEach(table => table.Dispose());

    public IReadOnlyList<DDioramaDataDescriptor> GetDioramaDatas() => DioramaDataDescriptorManager.Values();
    public DDioramaDataDescriptor GetDioramaData(int dioramaID) => DioramaDataDescriptorManager.Get(dioramaID);
    /// <summary>
    /// Returns null when no diorama has this resource id.
    /// </summary>
    public DDioramaDataDescriptor? GetDioramaData(string resourceID) => DioramaDataDescriptorManager.Get(resourceID);
    public IReadOnlyList<int> GetDioramaIds() => DioramaDataDescriptorManager.Keys();

    /// <summary>
    /// Spine and effect objects share one descriptor type but live in separate tables, so the same
    /// id can stand for a different object in each; look an id up in the table it came from.
    /// </summary>
    public DDioramaObjectDescriptor GetSpineEnvObjectData(int objID) => DioramaSpineObjectDescriptorManager.Get(objID);
    public IReadOnlyList<DDioramaObjectDescriptor> GetSpineEnvObjectDatas() => DioramaSpineObjectDescriptorManager.Values();

    public DDioramaObjectDescriptor GetEffectEnvObjectData(int objID) => DioramaEffectObjectDescriptorManager.Get(objID);
    public IReadOnlyList<DDioramaObjectDescriptor> GetEffectEnvObjectDatas() => DioramaEffectObjectDescriptorManager.Values();

    // Agreed names that nothing uses at present.
    /// <summary>Of one diorama; null when it has none.</summary>
    public List<DDioramaObjectDescriptor>? GetSpineEnvObjectDatas(string dioramaResourceId) =>
        DioramaSpineObjectDescriptorManager.GetByDiorama(dioramaResourceId);

    /// <summary>
    /// Hands out the list stored in the table, not a copy, so changing it would change later
    /// results. A null id throws, and objects without a diorama are in no list.
    /// </summary>
    public List<DDioramaObjectDescriptor>? GetEffectEnvObjectDatas(string dioramaResourceId) =>
        DioramaEffectObjectDescriptorManager.GetByDiorama(dioramaResourceId);
}
