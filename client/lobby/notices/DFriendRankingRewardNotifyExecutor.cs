using Vorna.Engine;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Fetches last week's ranking and shows what it has brought.</summary>
public sealed class DFriendRankingRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<FriendRankRewardNotify>() == null || !IsFirstLogin) yield break;
        FriendRewardRanking? ranking = null;
        bool hasEnded = false;
        DNetworkHandler.Instance.RequestFriendRankingReward(answer => ranking = answer.GetResponseMessage<FriendRewardRanking>(), 0,
            DRankingUIUtil.REQUEST_RANKING_LIST_COUNT, true).OnEnded(() => hasEnded = true);
        yield return InTheDark(() => hasEnded && PopupManager.ActivePopupList.Count == 0);   // an error has a popup of its own
        if (ranking is not { rankingInfo.rankList: [_, ..] ranks }) yield break;

        ranks.Sort(DRankingUIUtil.RankSorting);
        yield return Wait.Seconds(0.2f);
        var popup = DRankingRewardPopup.Address.Open();
        popup?.InitRankingRewardList(ranking);
        yield return UntilClosed(popup);
    }
}
