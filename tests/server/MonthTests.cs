/*
 * Plays several weeks as one player and checks that progress stays within the designed ranges,
 * that an absence costs nothing, and that the requests never sent are accounted for. The phases
 * share one player and depend on their order.
 */
using Vorna.Bench;
using Vorna.Protocol;

namespace Vorna.Tests;

/// <summary>The features of the server together, over days. "./run bench month" measures many players.</summary>
public sealed class MonthTests : EngineTest
{
    [Fact]
    public void A_player_gets_on_as_designed_uses_every_feature_and_is_refused_nothing()
    {
        using var player = new DailyPlayer(Data, seed: 0);
        // ToList plays the eight days here and once. A lazy sequence would play them again on each
        // reading.
        var days = Enumerable.Range(0, 8).Select(_ => player.PlayDay(stages: 10)).ToList();
        var (sunday, last) = (days[6], days[7]);

        Assert.InRange(last.Level, 8, 12);
        Assert.InRange(last.Toys, 6, 11);
        Assert.InRange(last.FavouriteLevel, 13, 20);
        Assert.InRange(last.HomeStep, 3, 4);
        Assert.InRange(last.Orders, 1, 4);
        Assert.InRange(sunday.FriendsAhead, 10, 70);
        Assert.Contains(VORNA_ENUM_Mail.MIGRATION_REWARD, player.GiftsOpened);

        for (int day = 0; day < 9; day++)
            player.StayAway();
        // Cleared so that the gift found below must have been opened after the nine days away.
        player.GiftsOpened.Clear();
        var back = player.PlayDay(stages: 10);
        Assert.True(back.Toys >= last.Toys && back.Steps >= last.Steps && back.Level >= last.Level);
        Assert.Contains(VORNA_ENUM_Mail.EVENT_REWARD, player.GiftsOpened);

        for (int day = 0; day < 12; day++)
            player.PlayDay(stages: 15);
        Assert.Empty(UnsentRequests.Unexplained(player.Asked));
    }
}
