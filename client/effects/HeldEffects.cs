using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Effects that are returned when their owner ends. Any that were returned earlier, and may be rented again, are skipped.
/// </summary>
public sealed class HeldEffects
{
    private readonly List<(DEffectEmitter Emitter, int Rental)> _effects = [];

    public void Add(DEffectEmitter? effect)
    {
        if (effect != null) _effects.Add((effect, effect.Rental));
    }

    /// <summary>Plays a common UI effect centred on the parent, and adds it.</summary>
    public DEffectEmitter? Play(string name, Transform parent, int order)
    {
        var effect = DSortingOrderComponent.Load(name, parent, order, 0, EDAssetBundle.UICommonEffect)?.EffectEmitter;
        Add(effect);
        effect?.PlayEffectEmitter(false, null);
        return effect;
    }

    public void ReturnAll()
    {
        foreach (var (emitter, rental) in _effects) DEffectSystem.Instance?.Return(emitter, rental);
        _effects.Clear();
    }
}
