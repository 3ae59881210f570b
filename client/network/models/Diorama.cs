/*
 * Connects dioramas and buffs to their descriptors in GameData, and decides whether a character's
 * diorama can go up a step. The descriptors are looked up by id at each access, so the models hold
 * no reference to them.
 */
using Vorna;

namespace VORNA.Network;

public partial class Diorama
{
    public DDioramaDataDescriptor Descriptor => GameData.DioramaDescriptorManager.GetDioramaData(id);
    public DDioramaBuffDescriptor BuffDescriptor => GameData.BuffDescriptorManager.GetDioramaBuff(buffId);
    public DItemDescriptor ElementDescriptor => GameData.ItemDescriptorManager.Get(elementId);

    public bool IsMaxStep() => curStep >= maxStep;

    public bool IsSatisfiedRequireCharacterLevel(int characterLevel) => characterLevel >= requiredCharacterLevel;

    public bool hasBuff() => buffId > 0;

    /// <summary>The player has enough of the element for the next step.</summary>
    public bool IsCompletedElemCondition() => User.GetDioramaElement(elementId).Value.count >= needElementCount;
}

public partial class Character
{
    /// <summary>
    /// Checked from left to right: at the last step, the player's elements aren't looked up. Both
    /// limits are inclusive, so with needElementCount 10 a count of 10 is enough and 9 is not.
    /// </summary>
    public bool IsAvailableStepUp() =>
        !diorama.IsMaxStep() && diorama.IsCompletedElemCondition() && diorama.IsSatisfiedRequireCharacterLevel(curLevel);
}

public partial class Buff
{
    public DBuffDescriptor Descriptor => GameData.BuffDescriptorManager.GetBuff(buffId);
}
