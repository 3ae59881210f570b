using R3;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>How much the lobby says at once to a player for whom everything is due.</summary>
public sealed class FirstVisitTests : ShopperTest
{
    private const string LoginCard = nameof(LoginPresenceEventRewardNotify), Wishes = nameof(RefreshedToyMissionInfoNotify),
        Ranking = nameof(FriendRankRewardNotify), Best = nameof(WeeklyHighScoreRewardNotify),
        Gift = nameof(LoginConnectEventRewardNotify), News = "News",
        Order = nameof(CompleteCompanyMissionNotify), Home = nameof(DioramaStepUpNotify);

    protected override string[] MoreFeatures => [.. Feature.All.Select(feature => feature.Name)];

    private static List<string> EnterLobby()
    {
        List<string> shown = [];
        using var listening = DNetworkClient.ObservableNotificationStream.Subscribe(notify => shown.Add(notify.GetType().Name));
        Assert.False(Ask(new VORNA_REQ_EnterLobby()).HasError);
        return [.. shown, .. Player.NoticeInfo.noticeList.Where(notice => notice.showPopup).Select(_ => News)];
    }

    [Theory]
    [InlineData(1, LoginCard, Wishes)]                         // Thursday
    [InlineData(3, LoginCard, Wishes, Gift)]                   // Saturday
    [InlineData(5, LoginCard, Ranking, Wishes, Best)]          // Monday
    [InlineData(7, LoginCard, Ranking, Wishes, News)]
    [InlineData(10, LoginCard, Ranking, Wishes, Best)]
    [InlineData(35, LoginCard, Wishes, Gift, News)]            // nobody calls that ranking last week's
    public void A_day_begins_with_five_popups_at_most_and_the_rest_waits(int daysAway, params string[] expected)
    {
        Arrange(turn =>
        {
            (turn.Player.Level, turn.Player.WeeklyBest, turn.Player.Toys[0].Level) = (14, 1_000_000, 9);
            Rewards.GiveItem(turn, Homes.Info(turn.Rules, turn.Player.Toys[0]).elementId, 99);
            turn.KeepForLobby(new VORNA_PUSH_CompleteCompanyMissionNotify());
        });
        Time.Now += TimeSpan.FromDays(daysAway);
        Assert.DoesNotContain(LoginCard, EnterLobby());   // the new day would drop it
        Assert.Equal(expected, EnterLobby());
        Assert.Equal(expected.Where(popup => popup == News), EnterLobby());   // a game that was open when the day began enters twice
        Assert.False(Ask(new VORNA_REQ_PlayStage()).HasError);
        Assert.Superset(new HashSet<string> { Order, Home }, EnterLobby().ToHashSet());
    }
}
