using Vorna.Engine;

namespace Vorna;

/// <summary>The timing of the hint, set in the scene.</summary>
public sealed class DInGameGuideFactor : Component
{
    public const int FIELD_EFFECT_ORDER = -5, BLOCK_EFFECT_ORDER = 10;

    /// <summary>Seconds without a swipe before a hint comes.</summary>
    public float PlayGuideDelay = 3.5f;
    /// <summary>Seconds between repetitions.</summary>
    public float FieldEffectDelay = 3;
    /// <summary>Seconds from one arrow to the next.</summary>
    public float FieldEffectUnitDelay = 0.1f;
    /// <summary>Seconds from the first arrow to the flashing of the blocks.</summary>
    public float BlockEffectStartDelay = 0.5f;

    private static DInGameGuideFactor _current = new();

    public static float PLAY_GUIDE_DELAY => _current.PlayGuideDelay;
    public static float FIELD_EFFECT_DELAY => _current.FieldEffectDelay;
    public static float FIELD_EFFECT_UNIT_DELAY => _current.FieldEffectUnitDelay;
    public static float BLOCK_EFFECT_START_DELAY => _current.BlockEffectStartDelay;

    protected override void OnCreated() => _current = this;
}
