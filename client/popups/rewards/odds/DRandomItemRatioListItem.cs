/*
 * Shows one possible content of a surprise box as an icon with either its name or its odds;
 * RefreshUI fills both labels, so ShowDropRatio only has to swap which one is visible.
 */
using System.Globalization;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>One thing that a surprise box can hold, with its name or with its odds.</summary>
public sealed class DRandomItemRatioListItem : DListBoxItem, IListItemViewData<DRandomItemListDescription>
{
    [Wired] private Image _itemIcon = null!;
    [Wired] private Label _descriptText = null!, _ratioText = null!;
    private DRandomItemListDescription _desc = null!;

    public void SetData(DRandomItemListDescription description)
    {
        _desc = description;
        RefreshUI();
        // Without a delegate the result is null, which doesn't equal true, so the name is shown.
        ShowDropRatio(description.IsShowRate?.Invoke() == true);
    }

    public void RefreshUI()
    {
        var item = _desc.RandomGachaItem;
        _descriptText.Text = DUIUtil.GetRewardTitle(item.reward);
        // A fixed content gets a word in place of a number. Otherwise a ratio of 12.5 reads
        // 12.50%, with a point whatever the player's culture.
        _ratioText.Text = item.gachaType == VORNA_ENUM_ItemGacha.FIXED
            ? StringDescriptor.GetString("All_MailBox_Words_fixedreward")
            : string.Create(CultureInfo.InvariantCulture, $"{(float)item.ratio:F2}%");
        DUIUtil.SetRewardIcon(_itemIcon, item.reward);
    }

    public void ShowDropRatio(bool isShowRatio)
    {
        _ratioText.GameObject.SetActive(isShowRatio);
        _descriptText.GameObject.SetActive(!isShowRatio);
    }
}
