/*
 * Groups the two combo tables behind one manager, which passes loading, linking, disposal and
 * lookups on to them.
 */
using VORNA.Network.Push;

namespace Vorna;

public sealed class DInGameRuleDescriptorManager : IReceivedDescriptorManager
{
    public DComboDescriptor.Manager ComboDescriptorManger { get; } = new();
    public DComboRewardDescriptor.Manager ComboRewardDescriptorManager { get; } = new();
    public List<IReceivedDescriptorManager> Managers { get; }

    /// <summary>
    /// The list is filled in the constructor because a property initializer can't refer to other
    /// instance members. Link and Dispose reach only the tables listed here, so a new table must be
    /// added.
    /// </summary>
    public DInGameRuleDescriptorManager() => Managers = [ComboDescriptorManger, ComboRewardDescriptorManager];

    /// <summary>
    /// The overload is chosen by the argument's declared type. A message must therefore be passed
    /// as its own type to reach its table; passed as IServerMessage, it ends here and loads
    /// nothing.
    /// </summary>
    public void Load(IServerMessage message) { }
    public void Load(GameComboInfo message) => ComboDescriptorManger.Load(message);
    public void Load(GameComboRewardInfo message) => ComboRewardDescriptorManager.Load(message);
    public void Link(DGameData gameData) => Managers.ForEach(table => table.Link(gameData));
    public void Dispose() => Managers.ForEach(table => table.Dispose());

    /// <param name="type">"BASIC", or "BUFF" while a buff makes bubbles appear sooner.</param>
    public DComboDescriptor? GetComboData(string type, int combo) => ComboDescriptorManger.Get(type, combo);
    public DComboRewardDescriptor? GetComboRewardData(int comboStep) => ComboRewardDescriptorManager.Get(comboStep);
}
