using VORNA.Network;

namespace Vorna;

// For those who work on it: what can happen to a toy, all at once.
public sealed partial class DCharacterExpPopup
{
    /// <summary>
    /// Shows made-up toys: one with several levels, one with a small gain, one that waits for its next level, and a visitor.
    /// The player's own data stays as it is.
    /// </summary>
    /// <param name="noFlip">No house can grow.</param>
    public void TestUpdate(bool noFlip)
    {
        _completeExpGaugeDirectionCount = _completeFlipDirectionCount = 0;
        _isNoFlipDirection = noFlip;
        var slots = PrepareSlots(4);
        Fill(slots[0], MadeUp.Experience(5, 8, 12, 10, 80));
        Fill(slots[1], MadeUp.Experience(2, 15, 15, 10, 20));
        Fill(slots[2], MadeUp.Experience(1, 18, 18, 0, 0, canGrow: !noFlip), isLocked: true);
        Fill(slots[3], MadeUp.Experience(8, 12, 12, 0, 0), isMaxLv: true, hasCharacter: false);
        SlideIn(slots);
    }

    private static void Fill(DCharacterExpPopupSlot slot, CharacterLevelUpResult gain, bool isLocked = false, bool isMaxLv = false,
        bool hasCharacter = true)
    {
        var toy = GameData.CharacterDescriptorManager.Get(gain.characterResult.id);
        slot.TestSetData(toy, gain.characterResult, new Diorama { id = toy.DioramaId, curStep = 3 }, isLocked, isMaxLv, hasCharacter,
            gain.isDioramaLevelUp);
    }
}
