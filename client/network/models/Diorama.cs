using Vorna;

namespace VORNA.Network;

public partial class Diorama
{
    public DDioramaDataDescriptor Descriptor => DDataManager.Instance.GameData.DioramaDescriptorManager.GetDioramaData(id);
    public DDioramaBuffDescriptor BuffDescriptor => DDataManager.Instance.GameData.BuffDescriptorManager.GetDioramaBuff(buffId);

    /// <summary>The player has enough of the element for the next step.</summary>
    public bool IsCompletedElemCondition() => DDataManager.Instance.UserData.GetDioramaElement(elementId).Value.count >= needElementCount;
}

public partial class Character
{
    public bool IsAvailableStepUp() => diorama.curStep < diorama.maxStep && diorama.IsCompletedElemCondition() && curLevel >= diorama.requiredCharacterLevel;
}

public partial class Buff
{
    public DBuffDescriptor Descriptor => DDataManager.Instance.GameData.BuffDescriptorManager.GetBuff(buffId);
}
