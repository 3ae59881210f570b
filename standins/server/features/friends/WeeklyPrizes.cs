using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record RankPrize(int RewardId, int Least, int Most);
sealed record WinnerPrize(int More);
sealed record ScorePrize(int RewardId, int Points, int Most);

sealed partial class Rules
{
    public RankPrize RankPrize => Rows<RankPrize>()[0];
    public WinnerPrize[] WinnerPrizes => Rows<WinnerPrize>();
    public ScorePrize ScorePrize => Rows<ScorePrize>()[0];
}

sealed partial class Player
{
    /// <summary>How the player's last week ended; empty if they didn't score in it.</summary>
    public List<Score> LastRanking { get; set; } = [];
}

/// <summary>Closes a week's ranking at the player's first request after it, and pays its prizes.</summary>
sealed class WeeklyPrizes : Feature
{
    public override void Serve(Requests requests) => requests.On<VORNA_REQ_FriendRewardRanking>(LastRanking);

    public override void OnNewWeek(Turn turn, DateTime? lastWeek)
    {
        var player = turn.Player;
        if (lastWeek != null && Scores.TakeForReward(turn, lastWeek.Value) is { } best)
            Pay(turn, lastWeek.Value, best);
        player.Par = Neighbours.ParFor(turn);   // after paying, because last week's scores depend on the old par
    }

    private static void Pay(Turn turn, DateTime monday, long best)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        player.LastRanking = Scores.Among(turn, monday);
        Mail.SendGift(turn, VORNA_ENUM_Mail.RANKING_REWARD, rules.RankPrize.RewardId,
            PrizeFor(turn, Scores.PlaceOf(turn, player.LastRanking)), new { rankingTitle = "All_MailBox_Desc_RankingWeek" });
        // The popups speak of last week, so after a longer absence there is only the mail.
        bool isLastWeek = monday == player.Week.AddDays(-7);
        if (isLastWeek)
            turn.KeepForLobby(new VORNA_PUSH_FriendRankRewardNotify());

        int amount = (int)Math.Min(best / rules.ScorePrize.Points, rules.ScorePrize.Most);
        if (amount == 0) return;
        var reward = Mail.SendGift(turn, VORNA_ENUM_Mail.WEEKLY_HIGHSCORE_REWARD, rules.ScorePrize.RewardId, amount);
        if (isLastWeek)
            turn.KeepForLobby(new VORNA_PUSH_WeeklyHighScoreRewardNotify { weeklyBestScore = best, reward = reward });
    }

    /// <summary>One for each friend left behind, and more for the first places, at most as much again.</summary>
    private static int PrizeFor(Turn turn, int place)
    {
        int behind = turn.Player.LastRanking.Count - 1 - place;
        int more = turn.Rules.WinnerPrizes.ElementAtOrDefault(place)?.More ?? 0;
        return Math.Min(turn.Rules.RankPrize.Least + behind + Math.Min(more, behind), turn.Rules.RankPrize.Most);
    }

    private static IMessage LastRanking(Turn turn, VORNA_REQ_FriendRewardRanking request)
    {
        var scores = turn.Player.LastRanking;
        int own = Scores.PlaceOf(turn, scores);
        var slice = Ranking.Placed(scores).Skip(request.offset).Take(Math.Min(request.limit, Ranking.LongestSlice));
        return new VORNA_RES_FriendRewardRanking
        {
            rankingInfo = new VORNA_ST_RewardRankingInfo
            {
                myRank = request.includeMyScore && own >= 0 ? Row(turn, scores[own], own) : new(),
                rankList = [.. slice.Select(entry => Row(turn, entry.Score, entry.Place))],
            },
        };
    }

    private static VORNA_ST_RewardRankInfo Row(Turn turn, Score score, int place)
    {
        var row = Ranking.Row(turn, score, place);
        return new VORNA_ST_RewardRankInfo
        {
            rank = row.rank,
            characterId = row.characterId,
            score = row.score,
            userKey = row.userKey,
            nickname = row.nickname,
            thumbnailUrl = row.thumbnailUrl,
            updatedTime = row.updatedTime,
            rewardList = score.Points > 0 ? [Rewards.Of(turn.Rules, turn.Rules.RankPrize.RewardId, PrizeFor(turn, place))] : [],
        };
    }
}
