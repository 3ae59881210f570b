namespace Vorna;

/// <summary>Changes nothing itself: it picks other skills, and its cut-in casts them one by one.</summary>
public sealed class DSkill_Combine : DSkill
{
    private DSkillCombiner _combiner = null!;

    protected override void OnInitialized() => _combiner = GameData.SkillCombineDescriptorManager.Get(Values[0]).Combiner;

    /// <summary>Does nothing: a combine skill has no range.</summary>
    public override void SetRangeInfo() { }

    public override void Invoke() => _inGameController.SkillSceneSystem?.CollectCombineSkills(_combiner.Pick(), Caster);
}
