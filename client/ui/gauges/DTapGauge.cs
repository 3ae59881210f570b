/*
 * Builds a ring of mark images inside the container and lights the first ones according to a rate.
 * SetUp creates and places the marks, and DisplayProgress then swaps their sprites, but only when
 * the number of lit marks changes.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A ring of marks that fills clockwise from the bottom while a finger is held down.</summary>
public sealed class DTapGauge : Component
{
    [Wired] private Sprite _noneMarkSprite = null!, _markSprite = null!;
    [Wired] private RectTransform _markContainer = null!;
    [Wired] private int _markAmount = 10;

    private readonly List<Image> _markImageList = [];
    private int _currentMarkCount;

    protected override void OnCreated() => SetUp(_markAmount);

    public void SetUp(int markAmount)
    {
        ClearMarkContainer();
        // Stored before the loop, because SetPosition divides the circle by it.
        _markAmount = markAmount;
        for (int i = 0; i < markAmount; i++)
        {
            var mark = new GameObject($"mark_{i}", _markContainer, new RectTransform()).Add<Image>();
            mark.TakesTouches = false;
            _markImageList.Add(mark);
            SetPosition(mark, i);
        }
    }

    public void ClearMarkContainer()
    {
        foreach (var mark in _markImageList) mark.GameObject.DestroyNow();
        _markImageList.Clear();
        _currentMarkCount = 0;
    }

    /// <summary>Also empties the mark.</summary>
    public void SetPosition(Image target, int index)
    {
        // With four marks, index 0 gives 270 degrees, so sin is -1, cos is 0 and the mark sits at
        // the bottom. Index 1 gives 360 degrees, and the negated cos puts it on the left, which
        // makes the order clockwise.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(index * 360f / _markAmount + 270));
        target.Sprite = _noneMarkSprite;
        target.SetNativeSize();
        ((RectTransform)target.Transform).AnchoredPosition = new Vector2(-cos, sin) * _markContainer.SizeDelta / 2;
    }

    public void DisplayProgress(float rate)
    {
        // Rounding up lights a mark as soon as the rate is above 0: 0.25 of ten marks shows three.
        int count = (int)MathF.Ceiling(Math.Clamp(rate, 0, 1) * _markAmount);   // as doubles, 0.3f of ten marks would be four
        if (count == _currentMarkCount) return;
        _currentMarkCount = count;
        for (int i = 0; i < _markImageList.Count; i++) _markImageList[i].Sprite = i < count ? _markSprite : _noneMarkSprite;
    }

    // Agreed names that nothing uses at present.
    public void RefreshPostion()
    {
        for (int i = 0; i < _markImageList.Count; i++) SetPosition(_markImageList[i], i);
    }
}
