using Vorna.Engine;

namespace Vorna;

static class OrderEffects
{
    /// <summary>Plays an effect once, just above the orders' popup.</summary>
    public static DEffectEmitter? Play(string name, Transform parent)
    {
        var effect = DSortingOrderComponent.Load(name, parent, DCompanyMissionPopup.BaseSortingOrder, 1, EDAssetBundle.UICommonEffect);
        effect?.EffectEmitter?.PlayEffectEmitter(false, null);
        return effect?.EffectEmitter;
    }
}
