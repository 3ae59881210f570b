using Vorna.Engine;

namespace Vorna;

/// <summary>Effects that are returned together, when their owner ends.</summary>
public sealed class HeldEffects
{
    private readonly List<HeldEffect> _effects = [];

    public void Add(DEffectEmitter? effect)
    {
        if (effect != null) _effects.Add(new(effect));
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
        foreach (var effect in _effects) effect.Return();
        _effects.Clear();
    }
}
