namespace Vorna.Engine;

/// <summary>Easing functions from 0 to 1. In starts slowly and Out ends slowly; Back and Elastic overshoot the range.</summary>
public enum Ease
{
    Linear,
    /// <summary>Slow at both ends; between the keys of a curve it follows their slopes.</summary>
    Smooth,
    /// <summary>Keeps the start value and jumps at the end.</summary>
    Step,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce
}
