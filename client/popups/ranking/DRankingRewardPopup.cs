using VORNA.Network.Request;

namespace Vorna;

public sealed class DRankingRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DRankingRewardPopup> Address = new("Ranking/RankingRewardPopup");

    public void InitRankingRewardList(FriendRewardRanking ranking) { }
}
