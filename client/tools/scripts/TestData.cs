using VORNA.Network;

namespace Vorna;

/// <summary>Made-up records that several debug scripts share.</summary>
public static class TestData
{
    public static List<Reward> NewRewardList() => [MadeUp.TableReward(10002, 1000)];

    /// <summary>The address of a portrait that is already in the picture cache.</summary>
    public static string GetTempThumnail() => MadeUp.Friend(1).thumbnail;

    // Agreed names that nothing uses at present.
    public static RankInfo NewRankInfo() => new()
    {
        rank = 5,
        characterId = 5,
        score = 1101,
        nickname = "DummyVartu01",
        updatedTime = 10231230,
        canSendToHeart = false,
        thumbnailUrl = GetTempThumnail(),
        userKey = "dummy-vartu-01",
    };
}
