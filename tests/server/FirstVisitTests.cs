/*
 * Checks which popups a player sees on entering the lobby when many are due at once, and what is
 * put off. Arrange prepares the stored player, the clock is moved, and EnterLobby returns the
 * names of what is shown. On a new day the first entry lacks the login card, so the tests enter
 * once more before comparing. Order matters in most comparisons, as the lists are compared item by
 * item.
 */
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
        Gift = nameof(LoginConnectEventRewardNotify), Quib = nameof(FirstQuibLoginNotify), News = "News",
        Order = nameof(CompleteCompanyMissionNotify), Home = nameof(DioramaStepUpNotify);

    protected override string[] MoreFeatures => [.. Feature.All.Select(feature => feature.Name)];

    private static List<string> EnterLobby()
    {
        List<string> shown = [];
        // Listening starts before the request, or pushes that come with the answer would be
        // missed. News are no pushes: they are read from the notice list afterwards and so stand
        // last.
        using var listening = DNetworkClient.ObservableNotificationStream.Subscribe(notify => shown.Add(notify.GetType().Name));
        Assert.False(Ask(new VORNA_REQ_EnterLobby()).HasError);
        return [.. shown, .. User.NoticeInfo.noticeList.Where(notice => notice.showPopup).Select(_ => News)];
    }

    /// <summary>
    /// The clock starts on a Wednesday. Five days on is the next Monday, so the ended week's
    /// ranking and best score join in. After 35 days the best score is no longer shown either.
    /// </summary>
    [Theory]
    [InlineData(1, LoginCard, Wishes)]                         // Thursday
    [InlineData(3, LoginCard, Wishes, Gift)]                   // Saturday
    [InlineData(5, LoginCard, Ranking, Best, Wishes)]          // Monday
    [InlineData(7, LoginCard, Ranking, Best, Wishes)]
    [InlineData(10, LoginCard, Ranking, Best, Wishes)]
    [InlineData(35, LoginCard, Wishes, Gift)]                  // nobody calls that ranking last week's
    public void A_day_begins_with_five_popups_at_most_and_the_rest_waits(int daysAway, params string[] expected)
    {
        Arrange(turn =>
        {
            (turn.Player.Level, turn.Player.WeeklyBest, turn.Player.Toys[0].Level) = (14, 1_000_000, 9);
            Scores.Keep(turn);
            Rewards.GiveItem(turn, Homes.Info(turn.Rules, turn.Player.Toys[0]).elementId, 99);
            turn.KeepForLobby(new VORNA_PUSH_CompleteCompanyMissionNotify());
        });
        Time.Now += TimeSpan.FromDays(daysAway);
        Assert.DoesNotContain(LoginCard, EnterLobby());   // the new day would drop it
        Assert.Equal(expected, EnterLobby());
        Assert.Empty(EnterLobby());   // a game that was open when the day began enters twice
        Assert.False(Ask(new VORNA_REQ_PlayStage()).HasError);
        // Playing a stage lets the waiting messages through. Superset ignores their order and
        // allows others beside them.
        Assert.Superset(new HashSet<string> { Order, Home }, EnterLobby().ToHashSet());
    }

    [Fact]
    public void What_the_game_shows_only_on_a_first_visit_comes_then_and_the_news_wait_for_a_day_with_room()
    {
        Arrange(turn =>
        {
            (turn.Player.Level, turn.Player.WeeklyBest) = (14, 1_000_000);
            Scores.Keep(turn);
            turn.KeepForLobby(new VORNA_PUSH_FirstQuibLoginNotify());
        });
        string[][] expected =
        [
            [LoginCard, Quib, Ranking, Best],   // Wednesday, when there are news
            [LoginCard, Wishes, News],
            [LoginCard, Wishes],
        ];
        Time.Now += TimeSpan.FromDays(1);
        EnterLobby();
        Time.Now += TimeSpan.FromDays(5);
        // Each step moves the clock one day on, so the steps build on each other and must stay in
        // this order.
        Assert.All(expected, popups =>
        {
            Time.Now += TimeSpan.FromDays(1);
            EnterLobby();
            Assert.Equal(popups, EnterLobby());
            // On another entry the pushes are spent, while the news are still in the notice list
            // and show again.
            Assert.Equal(popups.Where(popup => popup == News), EnterLobby());
        });
    }
}
