/*
 * Plays one effect at position zero when the tack starts, with '.prefab' taken out of its name;
 * the base class returns it at the end.
 */
using System.Numerics;

namespace Vorna;

/// <summary>Plays an effect in the middle of the screen.</summary>
public sealed class DSkillSceneTackEffect(SkillSceneTackEffect data) : DSkillSceneTack
{
    public string EffectName => data.EffectName;

    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Effect;

    protected override void OnPlay() => PlayEffect(EffectName?.ReplaceEmpty(".prefab"), Vector3.Zero, SortingOrder);
}
