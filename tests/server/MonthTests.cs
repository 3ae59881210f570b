using Vorna.Bench;

namespace Vorna.Tests.Server;

/// <summary>The features of the server together, over days. "./run bench month" plays the whole month.</summary>
public sealed class MonthTests : EngineTest
{
    [Fact]
    public void A_daily_player_is_refused_nothing_and_gets_on_as_designed_in_eight_days()
    {
        using var player = new DailyPlayer(Data, seed: 0);
        var days = Enumerable.Range(0, 8).Select(_ => player.PlayDay(stages: 10)).ToList();
        var (sunday, last) = (days[6], days[7]);

        Assert.InRange(last.Level, 8, 12);
        Assert.InRange(last.Toys, 6, 11);
        Assert.InRange(last.FavouriteLevel, 13, 20);
        Assert.InRange(last.HomeStep, 3, 4);
        Assert.InRange(last.Orders, 1, 4);
        Assert.InRange(sunday.FriendsAhead, 10, 70);
        string[] rare = ["UnlockCharacterLevel", "ShowOffFriendRanking", "JoinMissionCollectItemEvent", "UseCharacterSkillExpTicket"];
        Assert.All(rare, name => Assert.Contains($"VORNA_REQ_{name}", player.Asked));
    }
}
