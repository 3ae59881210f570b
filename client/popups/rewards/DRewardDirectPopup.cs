using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A box or a parcel bursts open. It has no button and closes by itself.</summary>
public sealed class DRewardDirectPopup : DPopupBase
{
    public static readonly PopupAddress<DRewardDirectPopup> Address = new("Reward/RewardDirectPopup");

    private const int BoxOrder = 10;

    [Wired] private float _delayTime = 1.2f;
    [Wired] private SkeletonGraphic _skeletonGraphic = null!;
    [Wired] private DSortingOrderComponent? _characterSortingOrder;
    private DEffectEmitter? _effect;
    private bool _hasHiddenTopUI;

    protected override void OnAwake() => _characterSortingOrder ??= DSortingOrderComponent.AddSortingOrder(_skeletonGraphic.GameObject);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        if (DCommonUI.Instatiated && DCommonUI.Instance.IsTopUIActive)
        {
            _hasHiddenTopUI = true;
            DCommonUI.Instance.SetActiveTopUI(false);
        }
        DSoundPlayer.PlaySound("SFX_UI_RandomBoxOpen");
        _characterSortingOrder!.SetSortingOrder(order, BoxOrder);

        ReturnEffect();
        _effect = DSortingOrderComponent.Load("Effect_RandomBox_Open", Transform, order, BoxOrder - 1, EDAssetBundle.UICommonEffect)
            ?.EffectEmitter;
        _effect?.PlayEffectEmitter(false, null);

        StopRoutines();
        StartRoutine(DoDirection());
    }

    /// <summary>The skeleton has a skin for each box, named like the item's icon.</summary>
    public void SetReward(Reward reward)
    {
        _skeletonGraphic.Data = DResourceSystem.Instance.GetSkeletonAssetResource(EDAssetBundle.UI_Spines, "randombox_001_SkeletonData");
        _skeletonGraphic.Skin = GameData.ItemDescriptorManager.Get(reward)?.ItemIcon ?? "";
        (_skeletonGraphic.Loop, _skeletonGraphic.Animation) = (false, "randombox_open_1");
    }

    public override void Dispose()
    {
        base.Dispose();
        ReturnEffect();
    }

    private IEnumerator<Wait> DoDirection()
    {
        yield return Wait.Seconds(_delayTime);
        CloseAction();
    }

    private void CloseAction()
    {
        // Over a stage's result there was none.
        if (_hasHiddenTopUI) DCommonUI.Instance.SetActiveTopUI(true);
        _hasHiddenTopUI = false;
        Close();
    }

    private void ReturnEffect()
    {
        DEffectSystem.Instance?.Return(_effect);
        _effect = null;
    }
}
