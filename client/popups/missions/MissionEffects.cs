using Vorna.Engine;

namespace Vorna;

/// <summary>The one-shot effects of wishes, orders and events.</summary>
static class MissionEffects
{
    public const string Stamp = "Effect_Mission_Reward_Stamp", Reward = "Effect_UI_Company_Reward";

    /// <summary>Plays a common effect once, in the middle of its parent.</summary>
    public static DEffectEmitter? Play(string name, Transform parent, int order)
    {
        var effect = DSortingOrderComponent.Load(name, parent, order, 0, EDAssetBundle.UICommonEffect)?.EffectEmitter;
        effect?.PlayEffectEmitter(false, null);
        return effect;
    }
}
