/*
 * Plays an effect's particle systems and clips as one, and gives itself back to DEffectSystem when
 * an effect that doesn't loop has run out. Particles and renderers are collected once on creation,
 * so parts added later aren't covered. A looping effect has no watcher, so whoever rented it has
 * to return it.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Stands at the root of an effect and plays all its parts together.</summary>
public sealed class DEffectEmitter : Component
{
    private readonly List<ParticleSystem> _particles = [];
    private readonly List<Renderer> _renderers = [];
    /// <summary>
    /// Each renderer's own order as it was on creation, at the same index as in _renderers.
    /// </summary>
    private readonly List<int> _orders = [];
    private Action? _onComplete;

    /// <summary>Which rental this is: whoever gives the emitter back later says which one was his.</summary>
    public int Rental { get; internal set; }
    public bool IsRented { get; internal set; }

    protected override void OnCreated()
    {
        GameObject.GetAllBelow(_particles, inactive: true);
        GameObject.GetAllBelow(_renderers, inactive: true);
        foreach (var renderer in _renderers) _orders.Add(renderer.Order);
    }

    public void SetSortingOrder(int order)
    {
        // Adds to the stored order, not the current one, so repeated calls don't pile up: an own
        // order of 2 gives 12 for 10, then 22 for 20.
        for (int i = 0; i < _renderers.Count; i++) _renderers[i].Order = order + _orders[i];
    }

    public void SetStartColor(Color color)
    {
        foreach (var particles in _particles) particles.StartColor = color;
    }

    public void PlayEffectEmitter(bool loop, Action? complete)
    {
        _onComplete = complete;
        GameObject.SetActive(true);
        foreach (var particles in _particles) particles.Restart(below: false);
        foreach (var clips in GetAllBelow<ClipPlayer>())
            if (clips.Clips.Count > 0) clips.Play(clips.Clips[0].Name);
        if (!loop) StartRoutine(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        while (_particles.Exists(one => one.IsAlive) || GetBelow<ClipPlayer>() is { IsPlaying: true }) yield return Wait.Frame;
        // The field is emptied before the call, so a callback is not kept once it has run.
        var complete = _onComplete;
        _onComplete = null;
        complete?.Invoke();
        DEffectSystem.Instance.Return(this, Rental);
    }
}
