/*
 * Joins the booster and diorama buff tables, which are filled by two separate messages but linked
 * and disposed of together. Load both messages before calling Link.
 */
using VORNA.Network.Push;

namespace Vorna;

public sealed class DBuffDescriptorManager : IReceivedDescriptorManager
{
    public DBuffDescriptor.Manager BuffDescriptorManager { get; } = new();
    public DDioramaBuffDescriptor.Manager DioramaBuffDescriptorManager { get; } = new();
    public List<IReceivedDescriptorManager> DescriptorManagerList { get; }

    public DBuffDescriptorManager() => DescriptorManagerList = [BuffDescriptorManager, DioramaBuffDescriptorManager];

    /// <summary>
    /// Overloads are chosen by the declared type of the argument, so a GameBuffInfo held in an
    /// IServerMessage variable lands here and loads nothing. Pass the concrete type.
    /// </summary>
    public void Load(IServerMessage message) { }
    public void Load(GameBuffInfo message) => BuffDescriptorManager.Load(message);
    public void Load(GameDioramaBuffInfo message) => DioramaBuffDescriptorManager.Load(message);
    public void Link(DGameData gameData) => DescriptorManagerList.ForEach(table => table.Link(gameData));
    public void Dispose() => DescriptorManagerList.ForEach(table => table.Dispose());

    public DBuffDescriptor GetBuff(int id) => BuffDescriptorManager.Get(id);
    public DDioramaBuffDescriptor GetDioramaBuff(int id) => DioramaBuffDescriptorManager.Get(id);
}
