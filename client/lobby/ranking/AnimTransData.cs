/*
 * Moves, resizes and tints graphics by one shared ratio. AnimTransData passes the ratio to its
 * tracks, and each puts it through its own curve and blends between its start and end value. The
 * tracks don't store progress, so a caller can jump to a ratio or run backwards.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>One movement of <see cref="DRankingUIAnimation"/>: tracks for positions, sizes and colours, each with its own curve.</summary>
[Wired]
public sealed class AnimTransData
{
    public List<AnimPositionTransData> _transPositionList = [];
    public List<AnimSizeTransData> _transSizeList = [];
    public List<AnimColorTransData> _transColorList = [];

    public void UpdateProperty(float ratio)
    {
        // If two tracks in a list drive the same graphic, the later one wins.
        foreach (var track in _transPositionList) track.UpdateProperty(ratio);
        foreach (var track in _transSizeList) track.UpdateProperty(ratio);
        foreach (var track in _transColorList) track.UpdateProperty(ratio);
    }
}

[Wired]
public abstract class AnimBaseTransData
{
    public Graphic _uiObj = null!;
    public Curve _curve = Curve.Identity;

    protected RectTransform Rect => (RectTransform)_uiObj.Transform;

    public abstract void UpdateProperty(float ratio);
}

[Wired]
public sealed class AnimPositionTransData : AnimBaseTransData
{
    public Vector2 _startPostion, _endPosition;

    /// <summary>
    /// Vector2.Lerp doesn't clamp, so a curve value of 1.1 on the way from x = 0 to x = 100 puts
    /// the graphic at 110.
    /// </summary>
    public override void UpdateProperty(float ratio) => Rect.AnchoredPosition = Vector2.Lerp(_startPostion, _endPosition, _curve.At(ratio));
}

[Wired]
public sealed class AnimSizeTransData : AnimBaseTransData
{
    public Vector2 _startSize, _endSize;

    public override void UpdateProperty(float ratio) => Rect.SizeDelta = Vector2.Lerp(_startSize, _endSize, _curve.At(ratio));
}

[Wired]
public sealed class AnimColorTransData : AnimBaseTransData
{
    public Color _startColor = Color.White, _endColor = Color.White;

    /// <summary>
    /// Clamped, unlike position and size, so a curve that overshoots stops at the start or end
    /// colour.
    /// </summary>
    public override void UpdateProperty(float ratio) =>
        _uiObj.Color = Color.Lerp(_startColor, _endColor, Math.Clamp(_curve.At(ratio), 0, 1));
}
