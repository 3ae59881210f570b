using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A step of the podium. It has a look for each of the three ranks, since friends may share one.</summary>
public sealed class DRankingWinner : Component
{
    [Wired] private List<DRankingWinnerItem> _rankingWinnerItems = [];

    /// <param name="baseRankIndex">The look of this step when the row has none of the three ranks.</param>
    public void Initialize(int baseRankIndex, RankInfo? rankInfo)
    {
        var winner = rankInfo is { rank: > 0, score: not 0 } ? rankInfo : null;
        var main = _rankingWinnerItems[winner?.rank <= _rankingWinnerItems.Count ? winner.rank - 1 : baseRankIndex];
        foreach (var item in _rankingWinnerItems) item.GameObject.SetActive(item == main);
        main.Initialize(winner);
    }
}
