/*
 * Drives one particle system as a part of an effect, passing start, stop, delay, colour and
 * sorting calls on to it. Initialize finds the system and records the starting values that Refresh
 * later puts back. Without a particle system these calls skip the particle work.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A particle system of an effect. Child systems are separate parts, so each plays only itself.</summary>
public sealed class DParticleEffect : DEffectBase
{
    private ParticleSystem? _particleSystem;
    private (float Delay, Color Color) _orgStart;

    public override void Initialize()
    {
        base.Initialize();
        // Later calls stop here once the system is found, so values changed since are not recorded
        // as the originals.
        if (_particleSystem != null) return;
        RenderOrderSet();
        _orgScale = Transform.LocalScale;
        if (_particleSystem != null) _orgStart = (_particleSystem.StartDelay, _particleSystem.StartColor);
    }

    /// <summary>Fetches the particle system, which also draws.</summary>
    public void RenderOrderSet() => _particleSystem ??= Get<ParticleSystem>();

    public override void StartEffect()
    {
        base.StartEffect();
        _particleSystem?.Play(below: false);
    }

    /// <summary>
    /// Without a particle system the pattern is false, so only IsEnd can end this part.
    /// </summary>
    public override bool IsEffectEnd() => IsEnd || _particleSystem is { IsAlive: false };

    /// <summary>
    /// Leaves the system playing, even if it was stopped before the call.
    /// </summary>
    public override void SetStartDelay(float delay)
    {
        if (_particleSystem == null) return;
        _particleSystem.Stop(below: false);
        _particleSystem.StartDelay = delay;
        _particleSystem.Play(below: false);
    }

    public override void SetSortingLayer(string name)
    {
        if (_particleSystem != null) _particleSystem.SortingLayer = name;
    }

    public override void Reset() => _particleSystem?.Restart(below: false);
    public override void Stop() => _particleSystem?.Stop(below: false);

    public void SetStartColor(Color color)
    {
        if (_particleSystem != null) _particleSystem.StartColor = color;
    }

    internal void EnterCanvas(float pixelsPerUnit)
    {
        if (_particleSystem != null) _particleSystem.InCanvas = true;
        SetScale(pixelsPerUnit);
    }

    /// <summary>
    /// Takes the particles out of canvas drawing and undoes SetStartDelay and SetStartColor.
    /// </summary>
    internal override void Refresh()
    {
        base.Refresh();
        if (_particleSystem == null) return;
        _particleSystem.InCanvas = false;
        (_particleSystem.StartDelay, _particleSystem.StartColor) = _orgStart;
    }
}
