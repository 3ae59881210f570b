/*
 * Shows the whole ranking in a list box, which also fetches further pages. The popup itself only
 * wires its two close buttons and hands the rows on, so whoever opens it has to call
 * InitRewardRankingList.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>All of last week's ranking, with everybody's prize.</summary>
public sealed class DRankingRewardDetailPopup : DPopupBase
{
    public static readonly PopupAddress<DRankingRewardDetailPopup> Address = new("Ranking/RankingDetailRewardPopup");

    [Wired] private DRankingRewardDetailListBox _listBox = null!;
    [Wired] private Button _closeBtn01 = null!, _closeBtn02 = null!;

    protected override void OnAwake()
    {
        _closeBtn01.OnClickAddListener(CloseWithSoundCancel);
        _closeBtn02.OnClickAddListener(CloseWithSoundCancel);
    }

    public void InitRewardRankingList(List<RewardRankInfo> rewardRankInfoList) => _listBox.InitList(rewardRankInfoList);
}
