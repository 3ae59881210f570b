using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A bar that fills from the left by getting wider. In its template it has the size of the full bar.</summary>
public sealed class DSlicedGauge : Component
{
    private float _endPostion;
    private RectTransform? _rectTransform;

    protected override void OnStarted()
    {
        if (_rectTransform == null) Init();
    }

    public void Init()
    {
        var rect = _rectTransform = (RectTransform)Transform;
        var size = rect.Size;
        _endPostion = size.X;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 0.5f);
        rect.SizeDelta = size;
        Fill(0.5f);
    }

    /// <param name="fill">From 0 to 1.</param>
    public void Fill(float fill)
    {
        if (_rectTransform == null) Init();
        _rectTransform!.Width = fill > 0 ? _endPostion * Math.Min(fill, 1) : 0;   // 0 of 0 is empty too
    }
}
