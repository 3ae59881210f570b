/*
 * Works out at its start where and when each effect is to play; UpdatePlay then plays each one
 * once, as its time passes. Those whose turn falls after the tack's end are dropped. If no place
 * is found, the whole scene is ended.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays an effect on each field that the skill acts on, or in the middle of each group of its range, one after another.</summary>
public sealed class DSkillSceneTackFieldsEffect(SkillSceneTackFieldsEffect data) : DSkillSceneTack
{
    private const int OverMask = 4;

    private List<DSkillSceneFieldEffectEmitter> _fieldEffects = [];

    public int SkillID => data.SkillID;
    public eFieldObjectType FieldType => data.FieldType;
    public EDSkillSceneEffectType EffectType => data.EffectType;
    public string EffectName => data.EffectName;
    public float EffectTime => data.EffectTime;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.FieldsEffect;

    protected override void OnPlay()
    {
        // The spread runs the lazy query once. Kept as a query, it would make new, unsent emitters
        // at each update.
        _fieldEffects = UsableSkill(SkillID) is { } skill ? [.. CollectFieldEffect(skill)] : [];
        if (_fieldEffects.Count == 0) SkillSceneSystem.ForceEnd();
    }

    /// <summary>
    /// For Block, a FieldType other than Field leaves out empty fields and the toy machine's.
    /// BlockGroup takes the middle of the group's bounds, not the average: x values of 0, 1 and 5
    /// give 2.5, not 2.
    /// </summary>
    private IEnumerable<DSkillSceneFieldEffectEmitter> CollectFieldEffect(DSkill skill) => EffectType switch
    {
        EDSkillSceneEffectType.Block => skill.InvokeRange
            .Where(range => FieldType == eFieldObjectType.Field || range.Field.Block is not (null or DDustyBlockActor))
            .Select(range => Emitter(range.Field.Transform.Position, range.Order)),
        EDSkillSceneEffectType.BlockGroup => skill.SkillRange
            .GroupBy(range => range.GroupId, range => range.Field.Transform.Position)
            .Select(places => Emitter((places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2, places.Key)),
        _ => []
    };

    /// <summary>
    /// With an EffectTime of 0.2, turn 3 is due 0.6 s from now.
    /// </summary>
    private DSkillSceneFieldEffectEmitter Emitter(Vector3 position, uint turn) => new(position, Clock.Time + EffectTime * turn);

    protected override void UpdatePlay(float delta)
    {
        foreach (var emitter in _fieldEffects)
        {
            if (emitter.EffecteOn || emitter.EffectTime >= Clock.Time) continue;
            emitter.EffecteOn = true;
            PlayEffect(EffectName, emitter.Position, SortingOrder + OverMask);
        }
    }

    private sealed class DSkillSceneFieldEffectEmitter(Vector3 position, double effectTime)
    {
        public Vector3 Position => position;
        public double EffectTime => effectTime;
        public bool EffecteOn { get; set; }
    }
}
