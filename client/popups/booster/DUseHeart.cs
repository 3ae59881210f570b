using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The heart that a stage costs, flying from the top bar to the pressed button.</summary>
public sealed class DUseHeart : Component
{
    private const float Arc = 1.2f;

    [Wired] private Transform _heart = null!;
    private HeldEffect _trail;
    private DBoosterPopup? _boosterPopup;

    /// <summary>The progress of the flight; its clip animates this from 0 to 1.</summary>
    [Wired] public float Way { get; set; }

    public void Init(DBoosterPopup popup)
    {
        _boosterPopup = popup;
        DSortingOrderComponent.AddSortingOrder(GameObject, Order, 10);
        _trail = new(DSortingOrderComponent.Load("Effect_UI_Heart_Trail", _heart, Order, 1, EDAssetBundle.UICommonEffect)?.EffectEmitter);
        _trail.Emitter?.PlayEffectEmitter(true, null);
    }

    private int Order => Transform.GetParentCanvas()?.Order ?? 0;

    protected override void OnLateFrame()
    {
        if (_boosterPopup == null) return;
        var bow = new Vector3(MathF.Sin(Way * MathF.PI) * Arc, 0, 0);
        _heart.Position = Vector3.Lerp(Transform.Position, _boosterPopup.PlayButtonPosition, Way) + bow;
    }

    [ByName(IsAwaited = true)] public void Arrive() => _boosterPopup?.ArriveHeart();

    public void Dispose()
    {
        _trail.Return();
        _boosterPopup = null;
    }
}
