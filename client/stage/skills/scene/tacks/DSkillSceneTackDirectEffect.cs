/*
 * Builds an emitter for each target when it starts, then sends them one by one as their times
 * pass. SetDirectInfo pairs a target with the entry of DirectInfoList at the same index and gives
 * the emitter its places and time. OnEnd ends all emitters, including those whose turn never came.
 * If none could be built, the whole scene is ended.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Sends something to each target in turn: in an arc from a place, or along the target's row or column.</summary>
public sealed class DSkillSceneTackDirectEffect(SkillSceneTackDirectEffect data) : DSkillSceneTack
{
    private readonly List<DSkillSceneTackDirectEmitterBase> _emitterList = [];

    public int SkillID => data.SkillID;
    public EDSkillSceneTackDirectEffectType Type => data.Type;
    public EDSkillSceneTackDirectEffectResType ResType => data.ResType;
    public float IntervalTime => data.IntervalTime;
    public string DirectEffectName => data.DirectEffectName;
    public string ArriveEffectName => data.ArriveEffectName;
    public string SpineName => data.SpineName;
    public float JumpTime => data.JumpTime;
    public float JumpAngle => data.JumpAngle;
    public float JumpPower => data.JumpPower;
    public List<DSkillSceneTackDirectEffectInfo> DirectInfoList { get; } = data.GetImportDirectInfos();

    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.DirectEffect;

    protected override void OnPlay()
    {
        var targets = UsableSkill(SkillID)?.SkillRange.Where(range => range.IsControPoint) ?? [];
        foreach (var (index, target) in targets.Index()) SetDirectInfo(index, target);
        if (_emitterList.Count == 0) SkillSceneSystem.ForceEnd();
    }

    /// <summary>
    /// A target past the end of DirectInfoList is skipped, as is any target when ResType is neither
    /// Effect nor Spine.
    /// </summary>
    private void SetDirectInfo(int index, DSkillRangeField rangeField)
    {
        if (index >= DirectInfoList.Count || CreateDirectEmitter() is not { } emitter) return;
        var (way, start) = DirectInfoList[index];
        var field = rangeField.Field.Transform.Position;
        // Only a jump sets TargetField, without which an emitter doesn't fly. A line keeps one
        // coordinate of the field: (3, 2) gives (0, 2, 0) for Horizon and (3, 0, 0) otherwise.
        if (Type == EDSkillSceneTackDirectEffectType.Jump)
            (emitter.StartPosition, emitter.EndPosition, emitter.TargetField) = (start, field, rangeField);
        else emitter.StartPosition = way == EDSkillSceneTackDirectEffectWay.Horizon ? new(0, field.Y, 0) : new(field.X, 0, 0);

        // With an interval of 0.3, indexes 0, 1 and 2 are due 0, 0.3 and 0.6 s from now.
        emitter.EffectTime = Clock.Time + IntervalTime * index;
        emitter.OnPlay(this);
        _emitterList.Add(emitter);
    }

    private DSkillSceneTackDirectEmitterBase? CreateDirectEmitter() => ResType switch
    {
        EDSkillSceneTackDirectEffectResType.Effect => new DSkillSceneTackDirectEmitterEffect(),
        EDSkillSceneTackDirectEffectResType.Spine => new DSkillSceneTackDirectEmitterSpine(),
        _ => null
    };

    protected override void UpdatePlay(float delta)
    {
        foreach (var emitter in _emitterList)
        {
            if (emitter.EffecteOn || emitter.EffectTime >= Clock.Time) continue;
            // Set before the call, so that an emitter that throws isn't sent again at the next
            // update.
            emitter.EffecteOn = true;
            emitter.PlayEmitter(this);
        }
    }

    protected override void OnEnd()
    {
        foreach (var emitter in _emitterList) emitter.OnEnd();
        _emitterList.Clear();
    }
}

/// <param name="WayType">For a line.</param>
/// <param name="Position">Where a jump begins, in the world.</param>
public sealed record DSkillSceneTackDirectEffectInfo(EDSkillSceneTackDirectEffectWay WayType, Vector3 Position)
{
    /// <summary>
    /// Replaces the init-only property that the record would generate, so that SetPosition can
    /// change it.
    /// </summary>
    public Vector3 Position { get; private set; } = Position;

    // Agreed names that nothing uses at present.
    public void SetPosition(float x, float y, float z) => Position = new(x, y, z);
}
