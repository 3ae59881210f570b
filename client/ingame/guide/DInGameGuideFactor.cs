using Vorna.Engine;

namespace Vorna;

/// <summary>The times of the hint, as the stage's scene wants them.</summary>
public sealed class DInGameGuideFactor : Component
{
    public const int FIELD_EFFECT_ORDER = -5, BLOCK_EFFECT_ORDER = 10;

    /// <summary>Seconds without a swipe before a hint comes.</summary>
    public float PlayGuideDelay = PLAY_GUIDE_DELAY;
    /// <summary>Seconds from one showing to the next.</summary>
    public float FieldEffectDelay = FIELD_EFFECT_DELAY;
    /// <summary>Seconds from one arrow to the next.</summary>
    public float FieldEffectUnitDelay = FIELD_EFFECT_UNIT_DELAY;
    public float BlockEffectStartDelay = BLOCK_EFFECT_START_DELAY;

    public static float PLAY_GUIDE_DELAY { get; private set; } = 3.5f;
    public static float FIELD_EFFECT_DELAY { get; private set; } = 3;
    public static float FIELD_EFFECT_UNIT_DELAY { get; private set; } = 0.1f;
    public static float BLOCK_EFFECT_START_DELAY { get; private set; } = 0.5f;

    protected override void OnCreated() =>
        (PLAY_GUIDE_DELAY, FIELD_EFFECT_DELAY, FIELD_EFFECT_UNIT_DELAY, BLOCK_EFFECT_START_DELAY) = (PlayGuideDelay, FieldEffectDelay, FieldEffectUnitDelay, BlockEffectStartDelay);
}
