/*
 * Smooths the real time between frames and writes it as milliseconds and as a rate.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows how long frames take.</summary>
public sealed class FrameCanvas : Component, IVornaComponent
{
    [Wired] private TextBlock _frameText = null!, _renderFrameText = null!;

    private double _last = Clock.RealTime;
    private float _deltaTime;

    public void Init() { }

    protected override void OnFrame()
    {
        double now = Clock.RealTime;
        // Moves a tenth of the way towards the newest frame time: from 0.020, a frame of 0.030
        // gives 0.021.
        _deltaTime += ((float)(now - _last) - _deltaTime) * 0.1f;
        _last = now;
        _frameText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)(_deltaTime * 1000)}ms");
        _renderFrameText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)(1 / _deltaTime)}fps");
    }
}
