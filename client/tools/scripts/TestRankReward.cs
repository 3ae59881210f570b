using Vorna.Engine;

namespace Vorna;

/// <summary>Shows how last week ended.</summary>
public sealed class TestRankReward : Component
{
    [Wired] private Button _rankRewardBtn = null!;

    public void OnClickRankReward() =>
        DRankingRewardPopup.Address.Open()?.InitRankingRewardList(new() { rankingInfo = MadeUp.LastWeeksRanking() });

    protected override void OnStarted() => _rankRewardBtn.OnClickAddListener(OnClickRankReward);
}
