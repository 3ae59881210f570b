/*
 * Holds the entries of a skill group and the pick count that Initialize hands over, for the
 * derived kinds to use.
 */
namespace Vorna;

/// <summary>Chooses which skills of a group are cast.</summary>
public abstract class DSkillCombiner
{
    protected List<DSkillCombineIndicidualInfo> _indicidualInfos = [];
    protected int _numberOfRandomPick;

    public void Initialize(List<DSkillCombineIndicidualInfo> indicidualInfos, int numberOfRandomPick) =>
        (_indicidualInfos, _numberOfRandomPick) = (indicidualInfos, numberOfRandomPick);

    /// <summary>
    /// A shallow copy: both share one list of entries until Initialize gives either of them
    /// another.
    /// </summary>
    public virtual DSkillCombiner Clone() => (DSkillCombiner)MemberwiseClone();
}

public class DSkillCombiner_Random : DSkillCombiner;
public class DSkillCombiner_Coincide : DSkillCombiner;
public class DSkillCombiner_Order : DSkillCombiner;
