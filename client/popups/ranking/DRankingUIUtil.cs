using VORNA.Network;

namespace Vorna;

public static class DRankingUIUtil
{
    /// <summary>The higher score first; of equal ones, the one that was reached earlier.</summary>
    public static int RankSorting(RewardRankInfo x, RewardRankInfo y) => (y.score, x.updatedTime).CompareTo((x.score, y.updatedTime));
}
