using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>One part of an effect. The base class shows nothing and always counts as ended.</summary>
public abstract class DEffectBase : Component
{
    /// <summary>Added to every order that the effect is given.</summary>
    [Wired] private int _addSortingOrder;
    protected Vector3 _orgScale = Vector3.One;
    private Vector3? _scaleBefore;

    public float Delay { get; set; }
    public int AddSortingOrder => _addSortingOrder;
    /// <summary>Makes it count as ended until it plays again.</summary>
    public bool IsEnd { get; set; }

    /// <summary>Called whenever the emitter collects its parts, even while it is inactive.</summary>
    public virtual void Initialize() => Delay = 0;
    public virtual void PlayEffect() => StartEffect();
    public virtual void StartEffect() => IsEnd = false;
    public virtual bool IsEffectEnd() => true;
    public virtual void SetStartDelay(float delay) { }
    public virtual void SetSortingLayer(string name) { }
    public virtual void Reset() { }
    public virtual void Stop() { }

    /// <summary>Undoes the changes made by the previous user.</summary>
    internal virtual void Refresh()
    {
        if (_scaleBefore is { } scale) Transform.LocalScale = scale;
        _scaleBefore = null;
    }

    public void SetScale(float scale)
    {
        _scaleBefore ??= Transform.LocalScale;
        Transform.LocalScale = _orgScale * scale;
    }

    public void SetSortingOrder(int order)
    {
        if (Get<SortingGroup>() is { } group) group.Order = order + _addSortingOrder;
        else if (Get<Renderer>() is { } renderer) renderer.Order = order + _addSortingOrder;
    }

    // Agreed names that nothing uses at present.
    public const int ORDER_RANGE = 100;
}
