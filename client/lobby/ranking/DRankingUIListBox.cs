/*
 * Holds the loaded part of the ranking and extends it in slices at both ends. InitList sets the
 * first rows and the limits. The two pull handlers then work out an offset from the loaded rows,
 * and RequestSlice passes the answer to the matching OnRes method. Rows are identified by userKey,
 * so slices may overlap what is already listed.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// Holds the RankInfo object itself, so a change such as canSendToHeart = false is still there when
/// the row is next shown.
/// </summary>
public sealed class DRankingUIListItemDescription(RankInfo rankInfo, DRankingUIListBox listBox) : DListBoxItemDescription
{
    public RankInfo RankInfo => rankInfo;
    public DRankingUIListBox ListBox => listBox;
}

/// <summary>The rows of the lobby's ranking. Pulled beyond either end, it fetches the next slice.</summary>
public sealed class DRankingUIListBox : DListBoxUI<DRankingUIListItem, DRankingUIListItemDescription>
{
    public const int REQUEST_RANKING_LIST_COUNT = DRankingUIUtil.REQUEST_RANKING_LIST_COUNT, UPDATE_OFFSET_DOWN = 2, UPDATE_OFFSET_UP = -2;

    /// <summary>A friendship has been ended from a row, so the ranks below it are out of date.</summary>
    public event Action? FriendRemoved;

    protected override void OnCreated()
    {
        SetProcessDownListAdd(OnReqDownListAdd, UPDATE_OFFSET_DOWN);
        SetProcessUpListAdd(OnReqUpListAdd, UPDATE_OFFSET_UP);
    }

    public void InitList(List<RankInfo> rankingList, int rankTotalCount)
    {
        Initialize();
        foreach (var row in rankingList) AddItem(new(row, this));
        RefreshList();
        // Limits are offsets from 0, hence the subtraction: a ranking of 120 rows ends at 119. The
        // empty list set while the panel opens gives -1 as its last offset.
        SetListAddLimiteValues(GetOffsetValue(ItemDescList, isFirst: true), OFFSET_MIN, rankTotalCount - 1);
    }

    /// <summary>The index of the first or last loaded row in the whole ranking; -1 without rows.</summary>
    public static int GetOffsetValue(List<DRankingUIListItemDescription> itemDescList, bool isFirst)
    {
        if (itemDescList.Count == 0) return NOT_HAVE_OFFSET_INDEX;
        // Uses the lowest and highest index, not the list's ends, so the order of the rows doesn't
        // matter. Rows with indexes 21 to 40 give 20 and 39.
        var indexes = itemDescList.Select(desc => desc.RankInfo.index);
        return (isFirst ? indexes.Min() : indexes.Max()) - 1;
    }

    /// <summary>
    /// Asks from the last loaded row, not from the one after it. If that row is sent again,
    /// NewRowsOf drops it.
    /// </summary>
    public void OnReqDownListAdd() => RequestSlice(GetOffsetValue(ItemDescList, isFirst: false), OnResDownListAdd);

    /// <summary>
    /// Near the top the offset is held at 0. The slice can then reach into the loaded rows, and the
    /// repeated ones are dropped.
    /// </summary>
    public void OnReqUpListAdd() =>
        RequestSlice(Math.Max(GetOffsetValue(ItemDescList, isFirst: true) - REQUEST_RANKING_LIST_COUNT, 0), OnResUpListAdd);

    private void RequestSlice(int offset, Action<DResponse> add) =>
        FetchMore(onAnswer => NetworkHandler.RequestFriendRanking(onAnswer, offset, REQUEST_RANKING_LIST_COUNT, true), add);

    public void OnResDownListAdd(DResponse response)
    {
        foreach (var desc in NewRowsOf(response)) AddItem(desc);
        RefreshList();
    }

    public void OnResUpListAdd(DResponse response)
    {
        InsertItemRange(0, NewRowsOf(response));
        // The first loaded offset has moved up, so the limits are set again, with the end
        // unchanged.
        SetListAddLimiteValues(GetOffsetValue(ItemDescList, isFirst: true), OFFSET_MIN, MaxIndex);
    }

    /// <summary>The rows that aren't listed yet.</summary>
    public List<RankInfo> CheckDuplicationRankInfo(List<RankInfo> rows) =>
        rows.FindAll(row => FindFriend(row.userKey) == null);

    private List<DRankingUIListItemDescription> NewRowsOf(DResponse response)
    {
        var rows = response.GetResponseMessage<FriendRanking>()!.rankingInfo.rankList;
        rows.Sort(DRankingUIUtil.RankSorting);
        return CheckDuplicationRankInfo(rows).ConvertAll(row => new DRankingUIListItemDescription(row, this));
    }

    public DRankingUIListItemDescription? FindFriend(string userKey) => ItemDescList.Find(desc => desc.RankInfo.userKey == userKey);

    public void RemoveFriend(string userKey)
    {
        if (FindFriend(userKey) is { } friend) RemoveItem(friend);
        // Raised even if the friend has no loaded row, and the panel answers by reloading the
        // list.
        FriendRemoved?.Invoke();
    }
}
