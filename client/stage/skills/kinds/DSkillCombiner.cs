namespace Vorna;

/// <summary>Chooses which skills of a group are cast. Each combine skill has a copy of its own.</summary>
public abstract class DSkillCombiner
{
    protected List<DSkillCombineIndicidualInfo> _indicidualInfos = [];
    protected int _numberOfRandomPick;

    public void Initialize(List<DSkillCombineIndicidualInfo> indicidualInfos, int numberOfRandomPick) =>
        (_indicidualInfos, _numberOfRandomPick) = (indicidualInfos, numberOfRandomPick);

    public DSkillCombiner Clone() => CloneImpl();

    protected virtual DSkillCombiner CloneImpl() => (DSkillCombiner)MemberwiseClone();

    public abstract List<DSkillCombinerPickResult> Pick();

    /// <summary>Undoes the last pick.</summary>
    public virtual void Cancel() { }

    protected static DSkillCombinerPickResult Result(DSkillCombineIndicidualInfo entry) => new(entry.Id, entry.Delay);
}

public readonly record struct DSkillCombinerPickResult(int Id, float Delay);

/// <summary>Picks one entry by weight, or nothing when all weights are 0.</summary>
public sealed class DSkillCombiner_Random : DSkillCombiner
{
    public override List<DSkillCombinerPickResult> Pick()
    {
        int index = DCollectionUtil.GetWeightRandomIndex(_indicidualInfos.ConvertAll(entry => entry.RandomRate));
        return index < _indicidualInfos.Count ? [Result(_indicidualInfos[index])] : [];
    }
}

/// <summary>Picks all entries.</summary>
public sealed class DSkillCombiner_Coincide : DSkillCombiner
{
    public override List<DSkillCombinerPickResult> Pick() => [.. _indicidualInfos.OrderBy(entry => entry.Order).Select(Result)];
}

/// <summary>Picks the next entry at each firing, and the first again after the last.</summary>
public sealed class DSkillCombiner_Order : DSkillCombiner
{
    private int _index;

    public override List<DSkillCombinerPickResult> Pick() =>
        _indicidualInfos.Count > 0 ? [Result(_indicidualInfos[_index++ % _indicidualInfos.Count])] : [];

    public override void Cancel() => _index = Math.Max(0, _index - 1);
}
