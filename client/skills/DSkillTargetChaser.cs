/*
 * Base of the target kinds, whose copies keep their kind: cloning a DSkillTargetChaser_Block gives
 * another one.
 */
namespace Vorna;

/// <summary>Finds what a skill acts on.</summary>
public abstract class DSkillTargetChaser
{
    public virtual DSkillTargetChaser Clone() => (DSkillTargetChaser)MemberwiseClone();
}

public class DSkillTargetChaser_Block : DSkillTargetChaser;
public class DSkillTargetChaser_Field : DSkillTargetChaser;
public class DSkillTargetChaser_Fixed : DSkillTargetChaser;
