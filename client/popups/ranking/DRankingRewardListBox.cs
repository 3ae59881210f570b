using VORNA.Network;

namespace Vorna;

/// <summary>The second and third places. It scrolls only when friends share them.</summary>
public sealed class DRankingRewardListBox : DListBoxUI<DRankingRewardListItem, DRankingRewardListItemDescription>
{
    private const int VisibleRows = 2;

    public void InitList(List<RewardRankInfo> list)
    {
        Initialize();
        foreach (var info in list) AddItem(new(info));
        RefreshList();
        PauseScrollFunction(list.Count <= VisibleRows);
    }
}
