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
    private readonly HeldEffects _effect = new();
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

        _effect.ReturnAll();
        _effect.Play("Effect_RandomBox_Open", Transform, order + BoxOrder - 1);

        StopRoutines();
        StartRoutine(DoDirection());
    }

    /// <summary>The skeleton has a skin for each box, named like the item's icon.</summary>
    public void SetReward(Reward reward)
    {
        _skeletonGraphic.Data = ResourceSystem.GetSkeletonAssetResource(EDAssetBundle.UI_Spines, "randombox_001_SkeletonData");
        _skeletonGraphic.Skin = GameData.ItemDescriptorManager.Get(reward)?.ItemIcon ?? "";
        (_skeletonGraphic.Loop, _skeletonGraphic.Animation) = (false, "randombox_open_1");
    }

    public override void Dispose()
    {
        base.Dispose();
        _effect.ReturnAll();
    }

    private IEnumerator<Wait> DoDirection()
    {
        yield return Wait.Seconds(_delayTime);
        CloseAction();
    }

    private void CloseAction()
    {
        // Over a stage's result the top bar was hidden before, and stays so.
        if (_hasHiddenTopUI) DCommonUI.Instance.SetActiveTopUI(true);
        _hasHiddenTopUI = false;
        Close();
    }
}
