/*
 * Fills a row with a player's result and prize, or with dashes if there is none. List rows arrive
 * through SetData, while DRankingRewardPopup calls Initialize directly for its two fixed rows and
 * may pass null.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public class DRankingRewardListItemDescription(RewardRankInfo info) : DListBoxItemDescription
{
    public RewardRankInfo RewardRankInfo => info;
}

/// <summary>A row of last week's ranking, with its prize.</summary>
public class DRankingRewardListItem : RankRow, IListItemViewData<DRankingRewardListItemDescription>
{
    [Wired] private Image _rewardIcon = null!;
    [Wired] private Label _rewardCount = null!;

    public void SetData(DRankingRewardListItemDescription desc) => Initialize(desc.RewardRankInfo);

    /// <param name="info">Null, or without a rank, for a row of dashes.</param>
    public void Initialize(RewardRankInfo? info)
    {
        var reward = info is { rank: not 0 } ? info.rewardList.FirstOrDefault() : null;
        // Switches the icon's parent, so everything below it disappears along with the icon.
        _rewardIcon.Transform.Parent!.GameObject.SetActive(reward != null);
        if (reward != null)
        {
            DUIUtil.SetRewardIcon(_rewardIcon, reward);
            _rewardCount.Text = DUIUtil.GetRewardAmount(reward);
        }
        if (info is { rank: not 0 })
        {
            Show(info.rank, info.score, info.nickname, info.thumbnailUrl, info.characterId);
            return;
        }
        Show(0, 0, NoValue, null, 0);
        // Has to follow Show, which has just written the score as 0. The rank is a dash already,
        // because the score is not above 0.
        _score.Text = NoValue;
    }
}
