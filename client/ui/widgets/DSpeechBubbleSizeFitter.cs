using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Resizes its rectangle to a text plus padding.</summary>
public sealed class DSpeechBubbleSizeFitter : Component
{
    [Wired] private Label _targetText = null!;
    [Wired] private float _paddingRight = 15, _paddingLeft = 15, _paddingTop = 15, _paddingBottom = 15;

    private CanvasGroup Group => GameObject.GetOrAdd<CanvasGroup>();

    /// <summary>Resizes in the next frame, when the text has been laid out, and hides the bubble until then.</summary>
    public void UpdateFitter()
    {
        StopRoutines();
        Group.Alpha = 0;
        StartRoutine(DUIUtil.OneFrameDelayAction(SizeFitter));
    }

    public void SizeFitter()
    {
        var text = (RectTransform)_targetText.Transform;
        text.AnchorMin = text.AnchorMax = new Vector2(0, 1);
        text.AnchoredPosition = new Vector2(_paddingRight, -_paddingTop);
        Group.Alpha = 1;
        ((RectTransform)Transform).SizeDelta = text.SizeDelta + new Vector2(_paddingRight + _paddingLeft, _paddingTop + _paddingBottom);
    }
}
