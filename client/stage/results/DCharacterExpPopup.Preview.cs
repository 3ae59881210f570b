using VORNA.Network;

namespace Vorna;

// A preview for developers, with every kind of result at once.
public sealed partial class DCharacterExpPopup
{
    /// <summary>
    /// Shows made-up toys: one with several levels, one with a small gain, one that waits for its next level, and a visitor.
    /// The player's own data stays as it is.
    /// </summary>
    /// <param name="noFlip">No home can grow, so no slot flips.</param>
    public void TestUpdate(bool noFlip)
    {
        _completeExpGaugeDirectionCount = _completeFlipDirectionCount = 0;
        _isNoFlipDirection = noFlip;
        var slots = PrepareSlots(4);
        Fill(slots[0], (8, 10), (12, 80));
        Fill(slots[1], (15, 10), (15, 20));
        Fill(slots[2], (18, 0), (18, 0), isLocked: true, isFlip: !noFlip);
        Fill(slots[3], (12, 0), (12, 0), isMaxLv: true, hasCharacter: false);
        SlideIn(slots);
    }

    private static void Fill(DCharacterExpPopupSlot slot, (int Level, int Exp) before, (int Level, int Exp) after,
        bool isLocked = false, bool isMaxLv = false, bool hasCharacter = true, bool isFlip = false)
    {
        var result = TestCharacterExp.GetCharacterResultData();
        (result.preLevel, result.preCurExp) = before;
        (result.curLevel, result.curExp) = after;
        slot.TestSetData(TestCharacterExp.GetCharDesc()!, result, TestCharacterExp.GetDiorama(), isLocked, isMaxLv, hasCharacter, isFlip);
    }
}
