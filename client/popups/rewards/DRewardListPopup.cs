using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Several rewards that the player has just got.</summary>
public sealed class DRewardListPopup : DPopupBase
{
    public static readonly PopupAddress<DRewardListPopup> Address = new("Reward/RewardListPopup");

    /// <summary>A shorter list makes the popup smaller; a longer one shows half a row, as a hint that it scrolls.</summary>
    private const float MinRows = 1, MaxRows = 4.5f;

    [Wired] private DRewardListBox _rewardListBox = null!;
    [Wired] private Button _closeBtn = null!;
    [Wired] private RectTransform _frame = null!;

    protected override void OnAwake() => _closeBtn.OnClickAddListener(CloseWithSoundCancel);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    public void SetRewardList(List<Reward> rewardList)
    {
        float wanted = Math.Clamp(rewardList.Count, MinRows, MaxRows) * _rewardListBox.ItemSizeFactor;
        _frame.Size += new Vector2(0, wanted - _rewardListBox.ViewPortSizeFactor);
        _rewardListBox.Initialize();
        foreach (var reward in rewardList) _rewardListBox.AddItem(new DRewardListItemDescription(reward));
        _rewardListBox.RefreshList();
    }
}
