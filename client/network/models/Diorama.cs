using Vorna;

namespace VORNA.Network;

public partial class Diorama
{
    public DDioramaDataDescriptor Descriptor => DDataManager.Instance.GameData.DioramaDescriptorManager.GetDioramaData(id);
    public DDioramaBuffDescriptor BuffDescriptor => DDataManager.Instance.GameData.BuffDescriptorManager.GetDioramaBuff(buffId);
    public DItemDescriptor ElementDescriptor => DDataManager.Instance.GameData.ItemDescriptorManager.Get(elementId);

    public bool IsMaxStep() => curStep >= maxStep;

    public bool IsSatisfiedRequireCharacterLevel(int characterLevel) => characterLevel >= requiredCharacterLevel;

    public bool hasBuff() => buffId > 0;

    /// <summary>The player has enough of the element for the next step.</summary>
    public bool IsCompletedElemCondition() => DDataManager.Instance.UserData.GetDioramaElement(elementId).Value.count >= needElementCount;
}

public partial class Character
{
    public bool IsAvailableStepUp() =>
        !diorama.IsMaxStep() && diorama.IsCompletedElemCondition() && diorama.IsSatisfiedRequireCharacterLevel(curLevel);
}

public partial class Buff
{
    public DBuffDescriptor Descriptor => DDataManager.Instance.GameData.BuffDescriptorManager.GetBuff(buffId);
}
