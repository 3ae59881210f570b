/*
 * Keeps the board and the pick number that a choice of colours works from; the kinds differ by
 * class alone, as the derived classes add nothing.
 */
namespace Vorna;

/// <summary>Decides which block colours a skill acts on.</summary>
public class DSkillRangeColorSelector
{
    protected DBoardManager? BoardManager { get; private set; }
    protected int PickNumber { get; private set; }

    /// <summary>
    /// Derived classes can read both values but not set them, so they have to come in through this
    /// call. The board may be null.
    /// </summary>
    public void Initialize(DBoardManager? boardManager, int pickNumber) => (BoardManager, PickNumber) = (boardManager, pickNumber);
}

public class DSkillRangeColorSelector_All : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_NoColor : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_Dusty : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_ExceptDusty : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_IncludeDusty : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_MyToyPrimary : DSkillRangeColorSelector;
public class DSkillRangeColorSelector_Random : DSkillRangeColorSelector;
