/*
 * Lists last week's ranking and fetches more rows as the player scrolls. InitList clears the list,
 * allows paging and adds the first rows. Later pages are requested by OnRequestListAdd and go
 * through the same Append. A page that adds nothing turns paging off until the next InitList.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Last week's ranking, page by page. The server gives no total, so paging stops at a page without new rows.</summary>
public sealed class DRankingRewardDetailListBox : DListBoxUI<DRankingRewardDetailListItem, DRankingRewardDetailListItemDescription>
{
    private const int PullForMore = 2;

    protected override void OnCreated() => SetProcessDownListAdd(OnRequestListAdd, PullForMore);

    public void InitList(List<RewardRankInfo> list)
    {
        Initialize();
        SetListAddLimiteValues(OFFSET_MIN, OFFSET_MIN, NOT_LIMITED_END_INDEX);
        Append(list);
    }

    /// <summary>
    /// ItemCount - 1 is the index of the last row: with 10 rows the request carries 9.
    /// </summary>
    public void OnRequestListAdd() => FetchMore(onAnswer =>
        NetworkHandler.RequestFriendRankingReward(onAnswer, ItemCount - 1, DRankingUIUtil.REQUEST_RANKING_LIST_COUNT, true),
        OnResRankingRewardList);

    public void OnResRankingRewardList(DResponse response)
    {
        var ranking = response.GetResponseMessage<FriendRewardRanking>()!.rankingInfo;
        DRankingRewardPopup.MyRewardRaningInfo = ranking.myRank;
        int before = ItemCount;
        Append(ranking.rankList);
        if (ItemCount == before) SetListAddLimiteValues(NOT_HAVE_OFFSET_INDEX, OFFSET_MIN, NOT_LIMITED_END_INDEX);
    }

    private void Append(List<RewardRankInfo> rows)
    {
        // Sorts the given list in place, so the caller's list changes too. Pages are not sorted
        // against each other.
        rows.Sort(DRankingUIUtil.RankSorting);
        AddNew(rows.Select(row => new DRankingRewardDetailListItemDescription(row)), desc => desc.RewardRankInfo.userKey);
    }
}
