/*
 * Fills a row through the base class and marks it if it has the same userKey as
 * MyRewardRaningInfo, which must therefore be set before the rows are drawn.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// Adds no data, but as a type of its own it leads to the SetData that also sets the mark.
/// </summary>
public sealed class DRankingRewardDetailListItemDescription(RewardRankInfo info) : DRankingRewardListItemDescription(info);

/// <summary>A row of the long list, where the player's own is marked.</summary>
public sealed class DRankingRewardDetailListItem : DRankingRewardListItem, IListItemViewData<DRankingRewardDetailListItemDescription>
{
    [Wired] private Image _myRankBg = null!;

    public void SetData(DRankingRewardDetailListItemDescription desc)
    {
        Initialize(desc.RewardRankInfo);
        _myRankBg.GameObject.SetActive(desc.RewardRankInfo.userKey == DRankingRewardPopup.MyRewardRaningInfo?.userKey);
    }
}
