/*
 * One button opens the ranking reward popup with a made-up result in which the player is the whole
 * list.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Shows how last week ended for a player who was alone in the ranking.</summary>
public sealed class TestRankReward : Component
{
    [Wired] private Button _rankRewardBtn = null!;

    public void OnClickRankReward() => DRankingRewardPopup.Address.Open()?.InitRankingRewardList(new()
    {
        rankingInfo = new() { myRank = FirstPlace(), rankList = [FirstPlace()] },
    });

    protected override void OnStarted() => _rankRewardBtn.OnClickAddListener(OnClickRankReward);

    /// <summary>
    /// Called twice for one result, so the player's own rank and the list's single entry are equal
    /// in content but separate objects.
    /// </summary>
    private static RewardRankInfo FirstPlace() => new()
    {
        rank = 1,
        characterId = 1,
        score = 100001,
        nickname = "TestVartu",
        updatedTime = 1000000,
        rewardList = TestData.NewRewardList(),
        thumbnailUrl = TestData.GetTempThumnail(),
        userKey = "test-vartu",
    };
}
