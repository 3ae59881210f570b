/*
 * Paints a reward's icon, amount and stamp, and adds a glow to those marked for it. SetReward
 * stores the mark and starts the glow if the component is active; otherwise OnEnabled starts it
 * later. The stamp landing is a separate pair of calls, ReadyStampDirection and then
 * DoStampDirection.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The reward of a box, a line or an order.</summary>
public sealed class DCompanyMissionRewardUI : Component
{
    [Wired] private Image _setRewardIcon = null!;
    [Wired] private Label _rewardAmount = null!;
    [Wired] private Transform? _effectParentNode;
    [Wired] private GameObject? _rewardTitleNode;
    [Wired] private DStampUI? _stampUI;

    private DSortingOrderComponent? _rewardEffectOrder;
    private bool _hasEffect;

    protected override void OnEnabled() => ShowEffect();

    public void SetReward(Reward? rewardInfo, bool isRewarded, bool isEffect)
    {
        _hasEffect = isEffect;
        if (IsActive) ShowEffect();
        _stampUI?.ActiveStamp(isRewarded);
        _setRewardIcon.GameObject.SetActive(rewardInfo != null);
        _rewardAmount.Text = rewardInfo == null ? "" : DStringUtil.CommaNumberText(rewardInfo.rewardAmount);
        if (rewardInfo != null) DUIUtil.SetRewardIcon(_setRewardIcon, rewardInfo);
    }

    public void ReadyStampDirection() => _stampUI?.ActiveStamp(false);

    public void DoStampDirection()
    {
        // The stamp appears even on an inactive component; just its animation is skipped.
        _stampUI?.ActiveStamp(true);
        if (IsActive) _stampUI?.Play();
    }

    private void ShowEffect()
    {
        if (!_hasEffect || _effectParentNode == null) return;
        int order = DCompanyMissionPopup.BaseSortingOrder;
        // Loaded at the first showing and kept. Later calls reuse it and renew its sorting order,
        // as the popup may have opened at another one.
        _rewardEffectOrder ??= DSortingOrderComponent.Load("Effect_UI_Company_Lastreward", _effectParentNode, EDAssetBundle.UICommonEffect);
        _rewardEffectOrder?.SetSortingOrder(order, DCompanyMissionPopup.SET_REWARD_EFFECT_ORDER);
        _rewardEffectOrder?.EffectEmitter?.PlayEffectEmitter(true, null);
        if (_rewardTitleNode != null)
            DSortingOrderComponent.AddSortingOrder(_rewardTitleNode, order, DCompanyMissionPopup.SET_REWARD_TITLE_ORDER);
    }
}
