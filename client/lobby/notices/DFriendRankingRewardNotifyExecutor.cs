using Vorna.Engine;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.DFriendRankingRewardNotifyExecutor.DFriendSRankingRewardViewState;

namespace Vorna;

/// <summary>Fetches last week's ranking and shows its prizes.</summary>
public sealed class DFriendRankingRewardNotifyExecutor : DLobbyNotifyExecutor
{
    /// <summary>None: the answer is awaited. View: there is a ranking to show. End: there is nothing (more) to show.</summary>
    public enum DFriendSRankingRewardViewState { None, View, End }

    private const float PauseBeforePopup = 0.2f;

    private DFriendSRankingRewardViewState _viewState;
    private FriendRewardRanking _ranking = null!;

    public override void Initiailze(DLobbyController control)
    {
        base.Initiailze(control);
        _viewState = End;
        if (App.PopNotify<FriendRankRewardNotify>() == null) return;
        _viewState = None;
        NetworkHandler.RequestFriendRankingReward(OnResFriendRankingReward, 0, DRankingUIUtil.REQUEST_RANKING_LIST_COUNT, true)
            .OnEnded(EndIfUnanswered);
    }

    public void OnResFriendRankingReward(DResponse response)
    {
        _ranking = response.GetResponseMessage<FriendRewardRanking>()!;
        var ranks = _ranking.rankingInfo.rankList;
        ranks.Sort(DRankingUIUtil.RankSorting);
        _viewState = ranks.Count > 0 ? View : End;
    }

    private void EndIfUnanswered()
    {
        if (_viewState == None) _viewState = End;
    }

    public override IEnumerator<Wait> Execute()
    {
        if (!IsFirstLogin || _viewState == End) yield break;
        // A failed request opens an error popup, which must close before the chain goes on.
        yield return DimmedUntil(() => _viewState != None && PopupManager.ActivePopupList.Count == 0);
        if (_viewState == End) yield break;

        yield return Wait.Seconds(PauseBeforePopup);
        var popup = DRankingRewardPopup.Address.Open();
        popup?.InitRankingRewardList(_ranking);
        yield return UntilClosed(popup);
        _viewState = End;
    }
}
