/*
 * Presents last week's result in three parts: the winner, the other podium places and the player's
 * own row. InitRankingRewardList fills them from the server's answer and keeps the ranks for the
 * detail popup. The player's row is static because the rows of the detail list compare themselves
 * with it, and each page loaded there replaces it.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>How last week ended: the first three places and the player's own, with their prizes.</summary>
public sealed class DRankingRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DRankingRewardPopup> Address = new("Ranking/RankingRewardPopup");

    private const int PodiumPlaces = 3;

    [Wired] private Button _detailBtn = null!, _closeBtn01 = null!, _closeBtn02 = null!;
    [Wired] private DRankingRewardListBox _listBox = null!;
    [Wired] private DRankingRewardListItem _firstRankingRewardItem = null!, _myRankingRewardItem = null!;
    private List<RewardRankInfo> _ranks = [];

    /// <summary>The player's own row, which the detail list highlights.</summary>
    public static RewardRankInfo? MyRewardRaningInfo { get; set; }

    protected override void OnAwake()
    {
        _closeBtn01.OnClickAddListener(CloseWithSoundCancel);
        _closeBtn02.OnClickAddListener(CloseWithSoundCancel);
        _detailBtn.OnClickAddListener(OnClickDetail);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_WeeklyRankResult");
    }

    public void InitRankingRewardList(FriendRewardRanking friendRewardRanking)
    {
        (MyRewardRaningInfo, _ranks) = (friendRewardRanking.rankingInfo.myRank, friendRewardRanking.rankingInfo.rankList);
        // Nothing is sorted here, so the winner has to come first in the list. An empty list gives
        // a row of dashes.
        _firstRankingRewardItem.Initialize(_ranks.FirstOrDefault());
        // Filters by rank and not by count, to keep shared places: ranks 1, 2, 3, 3, 4 leave three
        // rows here. Entries with a score of 0 are dropped.
        _listBox.InitList([.. _ranks.Skip(1).Where(info => info.rank <= PodiumPlaces && info.score != 0)]);
        _myRankingRewardItem.Initialize(MyRewardRaningInfo);
    }

    public void OnClickDetail()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DRankingRewardDetailPopup.Address.Open()?.InitRewardRankingList(_ranks);
    }
}
