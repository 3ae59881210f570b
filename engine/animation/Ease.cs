namespace Vorna.Engine;

/// <summary>How a change runs from 0 to 1. In: slow at first; Out: slow at the end; Back and Elastic leave the range on the way.</summary>
public enum Ease
{
    Linear,
    /// <summary>Slow at both ends; between the keys of a curve it follows their slopes.</summary>
    Smooth,
    /// <summary>Stays, and jumps at the end.</summary>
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
