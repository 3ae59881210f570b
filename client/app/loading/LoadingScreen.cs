using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The base of both loading screens: a scrolling background and a "LOADING" text with animated dots.</summary>
public abstract class LoadingScreen : Component
{
    private const float DotSeconds = 0.3f;

    [Wired] private Vector2 _direction;
    [Wired] private float _speed;
    [Wired] protected DTextLabelController _loadingTipText = null!;
    [Wired] private DTextLabelController _loadingProgressText = null!;
    [Wired] private RawImage _gearsBG = null!;
    [Wired] private float _loadingTipDotInterval;

    private Vector2 _currentOffSet;

    protected override void OnFrame()
    {
        _currentOffSet += _direction * _speed * Clock.Delta;
        _gearsBG.Part = _gearsBG.Part with { X = _currentOffSet.X, Y = _currentOffSet.Y };
    }

    /// <summary>Shows and returns a random tip; null if the list is empty.</summary>
    protected DLoadingDataDescriptor? ShowTip(List<DLoadingDataDescriptor> tips)
    {
        if (tips.Count == 0) return null;
        var tip = tips[Chance.Next(tips.Count)];
        _loadingTipText.text = StringDescriptor.GetString(tip.TipDescKey);
        return tip;
    }

    protected IEnumerator<Wait> DoDotAnimations()
    {
        while (true)
        {
            yield return Wait.Seconds(DotSeconds);
            _loadingTipDotInterval = (_loadingTipDotInterval + 1) % 4;
            _loadingProgressText.text = "LOADING" + new string('.', (int)_loadingTipDotInterval);
        }
    }
}
