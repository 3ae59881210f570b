/*
 * Draws the rows of the level gifts. DAchievementLevelEventPopup adds one description per reward,
 * not per level, so a level with several rewards fills several rows with the same level and the
 * same stamp state.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DAchievementLevelEventListBox : DListBoxUI<DAchievementLevelEventListItem, AchievementLevelEventListItemDescription>;

public sealed class AchievementLevelEventListItemDescription(Reward reward, bool isRewarded, int level) : DListBoxItemDescription
{
    public readonly Reward _reward = reward;
    public readonly bool _isRewarded = isRewarded;
    public readonly int _level = level;
}

public sealed class DAchievementLevelEventListItem : DListBoxItem, IListItemViewData<AchievementLevelEventListItemDescription>
{
    [Wired] private Label _level = null!, _rewardDescription = null!;
    [Wired] private Image _itemIcon = null!;
    [Wired] private GameObject _stamp = null!;

    /// <summary>
    /// Needs a reward that is not null, since its amount is read without a check. The stamp is set
    /// both ways, so it also disappears when the row gets an unclaimed reward.
    /// </summary>
    public void SetData(AchievementLevelEventListItemDescription description)
    {
        var reward = description._reward;
        _level.Text = StringDescriptor.GetString("All_Event_Words_AchievementLevel", description._level);
        _rewardDescription.Text = $"{DUIUtil.GetRewardName(reward)} X{reward.rewardAmount}";
        DUIUtil.SetRewardIcon(_itemIcon, reward);
        _stamp.SetActive(description._isRewarded);
    }
}
