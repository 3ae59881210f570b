using System.Numerics;

namespace Vorna;

/// <summary>Plays an effect in the middle of the screen.</summary>
public sealed class DSkillSceneTackEffect(SkillSceneTackEffect data) : DSkillSceneTack
{
    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Effect;

    protected override void OnPlay() => PlayEffect(data.EffectName?.ReplaceEmpty(".prefab"), Vector3.Zero, SortingOrder);
}
