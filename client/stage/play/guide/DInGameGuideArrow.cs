using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Places an arrow effect across fields. Unscaled, the effect points left and covers two fields.</summary>
public sealed class DInGameGuideArrow : Component
{
    private HeldEffect _fieldEffect;

    public void Init(List<DNormalFieldActor> fields, Enum_Direction direction, DEffectEmitter effect)
    {
        _fieldEffect = new(effect);
        Transform.Position = DBlockUtil.GetCenterPosition(fields);
        Transform.LocalScale = new Vector3(1, 0.5f * fields.Count, 0);
        Transform.LocalAngle = direction switch
        {
            Enum_Direction.Top => 270,
            Enum_Direction.Right => 180,
            Enum_Direction.Bottom => 90,
            _ => 0
        };
    }

    /// <summary>Takes the effect off the board, unless it has ended by itself.</summary>
    public void Stop() => _fieldEffect.Return();

    // Agreed names that nothing uses at present.
    public const int FIELD_EFFECT_ORDER = DInGameGuideFactor.FIELD_EFFECT_ORDER;

    /// <summary>Plays the effect again, and calls back once it has ended.</summary>
    public void Play(Action? finish) => _fieldEffect.Emitter?.PlayEffectEmitter(finish);
}
