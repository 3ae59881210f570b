using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A step of the podium. It has a look for each of the three ranks, since friends may share one.</summary>
public sealed class DRankingWinner : Component
{
    [Wired] private List<DRankingWinnerItem> _rankingWinnerItems = [];

    /// <param name="baseRankIndex">The item to show when the row's rank is not 1, 2 or 3.</param>
    public void Initialize(int baseRankIndex, RankInfo? rankInfo)
    {
        var winner = rankInfo is { rank: > 0, score: not 0 } ? rankInfo : null;
        var main = _rankingWinnerItems[winner?.rank <= _rankingWinnerItems.Count ? winner.rank - 1 : baseRankIndex];
        foreach (var item in _rankingWinnerItems) item.GameObject.SetActive(item == main);
        main.Initialize(winner);
    }
}
