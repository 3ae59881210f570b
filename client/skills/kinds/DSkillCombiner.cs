namespace Vorna;

/// <summary>Chooses which skills of a group are cast. Each combine skill has a copy of its own.</summary>
public abstract class DSkillCombiner
{
    protected List<DSkillCombineIndicidualInfo> _indicidualInfos = [];
    protected int _numberOfRandomPick;

    public void Initialize(List<DSkillCombineIndicidualInfo> indicidualInfos, int numberOfRandomPick) =>
        (_indicidualInfos, _numberOfRandomPick) = (indicidualInfos, numberOfRandomPick);

    public DSkillCombiner Clone() => (DSkillCombiner)MemberwiseClone();

    public abstract List<DSkillCombinerPickResult> Pick();

    /// <summary>Takes the last pick back.</summary>
    public virtual void Cancel() { }

    protected static DSkillCombinerPickResult Result(DSkillCombineIndicidualInfo entry) => new(entry.Id, entry.Delay);
}

public readonly record struct DSkillCombinerPickResult(int Id, float Delay);

/// <summary>One by weight; none when no entry has any.</summary>
public sealed class DSkillCombiner_Random : DSkillCombiner
{
    public override List<DSkillCombinerPickResult> Pick()
    {
        int index = DCollectionUtil.GetWeightRandomIndex(_indicidualInfos.ConvertAll(entry => entry.RandomRate));
        return index < _indicidualInfos.Count ? [Result(_indicidualInfos[index])] : [];
    }
}

/// <summary>All of them.</summary>
public sealed class DSkillCombiner_Coincide : DSkillCombiner
{
    public override List<DSkillCombinerPickResult> Pick() => [.. _indicidualInfos.OrderBy(entry => entry.Order).Select(Result)];
}

/// <summary>The next one at each firing, round and round.</summary>
public sealed class DSkillCombiner_Order : DSkillCombiner
{
    private int _index;

    public override List<DSkillCombinerPickResult> Pick() =>
        _indicidualInfos.Count > 0 ? [Result(_indicidualInfos[_index++ % _indicidualInfos.Count])] : [];

    public override void Cancel() => _index = Math.Max(0, _index - 1);
}
