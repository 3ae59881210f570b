/*
 * Builds the popup's reward items. Rewards with an amount of 0 or less are skipped, so the list
 * may hold fewer items than it was given.
 */
namespace Vorna;

public sealed class DInGameLastScorePopupRewardListBox
    : DListBoxUI<DInGameLastScorePopupRewardListItem, DInGameLastScorePopupRewardListItemDescription>
{
    public void InitializeList(List<DInGameLastScoreReward> rewards)
    {
        Initialize(NOT_LIMITED_END_PAGE);
        RefreshRewardList(rewards);
    }

    public void RefreshRewardList(List<DInGameLastScoreReward> rewards)
    {
        foreach (var reward in rewards)
            if (reward.GainAmount > 0) AddItem(new(reward));
        RefreshList();
    }
}
