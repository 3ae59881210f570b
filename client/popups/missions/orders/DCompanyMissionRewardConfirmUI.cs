using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A panel that offers to open a full box. The popup's template keeps it hidden, since rewards are claimed automatically.
/// </summary>
public sealed class DCompanyMissionRewardConfirmUI : Component
{
    [Wired] private Image _companyMissionIcon = null!;
    [Wired] private Button _confirmBtn = null!;

    public Action? OnConfirm { get; set; }

    protected override void OnCreated()
    {
        _companyMissionIcon.Sprite = DEventListItem.CompanyMissionIcon;
        _confirmBtn.OnClickAddListener(() =>
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
            OnConfirm?.Invoke();
        });
    }

    public void SetOrder(int baseOrder)
    {
        DSortingOrderComponent.AddSortingOrder(GameObject, baseOrder, DCompanyMissionPopup.REWARD_CONFIRM_UI_ORDER);
        GameObject.GetOrAdd<HitTester>();
    }
}
