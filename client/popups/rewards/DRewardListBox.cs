/*
 * Makes up a scrolling list of rewards, in which each description carries one reward and SetData
 * writes it into a row as text and icon.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DRewardListBox : DListBoxUI<DRewardListItem, DRewardListItemDescription>;

public sealed class DRewardListItemDescription(Reward reward) : DListBoxItemDescription
{
    public readonly Reward _reward = reward;
}

public sealed class DRewardListItem : DListBoxItem, IListItemViewData<DRewardListItemDescription>
{
    [Wired] private Label _rewardDescription = null!;
    [Wired] private Image _itemIcon = null!;

    public void SetData(DRewardListItemDescription description)
    {
        var reward = description._reward;
        // Five of an item read as its name followed by X5.
        _rewardDescription.Text = $"{DUIUtil.GetRewardName(reward)} X{reward.rewardAmount}";
        DUIUtil.SetRewardIcon(_itemIcon, reward);
    }
}
