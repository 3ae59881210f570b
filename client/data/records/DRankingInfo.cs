/*
 * Keeps the player's rank from the first response and appends the lists of later ones, without
 * sorting or removing duplicates.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DRankingInfo(RankingInfo info)
{
    public RankInfo MyRanking { get; } = info.myRank;
    public List<RankInfo> RankingList { get; } = info.rankList;

    public void AddRankingInfo(RankingInfo info) => RankingList.AddRange(info.rankList);
}
