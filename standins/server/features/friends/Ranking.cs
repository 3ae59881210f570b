/*
 * Answers requests for the friends' ranking and for that of all real players, and adds the nearest
 * rivals to the offer to continue a stage. Friends' lists come complete from Scores and are cut
 * here by Slice, while the list of all players is paged by the database. Places count from 0
 * throughout, and Row turns them into ranks from 1.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>This week's ranking, in pages.</summary>
sealed class Ranking : Feature
{
    /// <summary>The size of the first page, which is around the player's own row. No page is longer.</summary>
    public const int LongestSlice = 30;

    private const int PodiumPlaces = 3, Rivals = 3;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterRankingLobby>(Enter);
        requests.On<VORNA_REQ_FriendRanking>((turn, request) => new VORNA_RES_FriendRanking
        {
            rankingInfo = Slice(turn, Scores.Among(turn, turn.Player.Week), request.offset, request.limit, request.includeMyScore),
        });
        requests.On<VORNA_REQ_GroupRanking>(OfAllPlayers);
        requests.After<VORNA_REQ_EnterStageContinueShop, VORNA_RES_EnterStageContinueShop>((turn, _, offer) =>
        {
            var scores = Scores.Among(turn, turn.Player.Week);
            var run = turn.Player.Run!;
            int points = StageResults.Score(turn, run, run.Points).totalScore;
            // Keeps friends ahead of the player's weekly best who also beat the run so far, then
            // the lowest three of them. With 900, 800, 700 and 600 ahead and a run at 550, the
            // rows are 800, 700 and 600.
            offer.upperRankInfoList = Rows(turn, Placed(scores).Take(Scores.PlaceOf(turn, scores))
                .TakeWhile(rival => rival.Score.Points > points).TakeLast(Rivals));
        });
    }

    /// <param name="place">From 0.</param>
    public static VORNA_ST_RankInfo Row(Turn turn, Score score, int place)
    {
        // Null if nobody is found under this id; the row then keeps its rank and score but has no
        // name, picture or toy.
        var person = Person.Find(turn, score.Id);
        return new VORNA_ST_RankInfo
        {
            index = place + 1,
            rank = place + 1,
            characterId = person?.Toy?.Id ?? 0,
            score = score.Points,
            userKey = PersonId.Key(score.Id),
            nickname = person?.Name ?? "",
            thumbnailUrl = person == null ? "" : Notices.PictureAddress(turn, person.Picture),
            canSendToHeart = HeartGifts.CanGive(turn, score.Id),
            updatedTime = score.At,
        };
    }

    /// <summary>
    /// Numbers the scores before they are cut, so a page that skips 30 still starts at rank 31.
    /// </summary>
    public static IEnumerable<(Score Score, int Place)> Placed(IEnumerable<Score> scores, int firstPlace = 0) =>
        scores.Select((score, i) => (score, firstPlace + i));

    private static List<VORNA_ST_RankInfo> Rows(Turn turn, IEnumerable<(Score Score, int Place)> placed) =>
        [.. placed.Select(entry => Row(turn, entry.Score, entry.Place))];

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterRankingLobby request)
    {
        var scores = Scores.Among(turn, turn.Player.Week);
        // Puts the player mid-page but keeps the page full at the end: with 100 scores, place 50
        // gives offset 35, and place 95 gives 70 instead of 80. The inner Max matters for short
        // lists, as Clamp throws if its upper bound is below the lower.
        int offset = Math.Clamp(Scores.PlaceOf(turn, scores) - LongestSlice / 2, 0, Math.Max(0, scores.Count - LongestSlice));
        return new VORNA_RES_EnterRankingLobby { friendRankingInfo = Slice(turn, scores, offset, LongestSlice, withOwnRow: true) };
    }

    private static VORNA_ST_RankingInfo Slice(Turn turn, List<Score> scores, int offset, int count, bool withOwnRow)
    {
        int own = Scores.PlaceOf(turn, scores);
        return new VORNA_ST_RankingInfo
        {
            totalCount = scores.Count,
            myRank = withOwnRow ? Row(turn, scores[own], own) : new(),
            topRankList = Rows(turn, Placed(scores).Take(PodiumPlaces)),
            rankList = Rows(turn, Placed(scores).Skip(offset).Take(Math.Min(count, LongestSlice))),
        };
    }

    private static IMessage OfAllPlayers(Turn turn, VORNA_REQ_GroupRanking request)
    {
        // A negative offset would give ranks below 1, and SQLite takes a negative limit as none,
        // so both are clamped.
        int offset = Math.Max(0, request.offset);
        var info = new VORNA_ST_RankingInfo
        {
            totalCount = Scores.CountAhead(turn, 0, 0),
            topRankList = Rows(turn, Placed(Scores.OfAll(turn, 0, PodiumPlaces))),
            rankList = Rows(turn, Placed(Scores.OfAll(turn, offset, Math.Clamp(request.limit, 0, LongestSlice)), offset)),
        };
        if (request.includeMyScore)
        {
            var scores = Scores.Among(turn, turn.Player.Week);
            var own = scores[Scores.PlaceOf(turn, scores)];
            // The own row may lie outside the page, so its place is the number of scores ahead.
            // Without a score, the player comes after everyone who has points: behind 12 of them,
            // the rank is 13.
            info.myRank = Row(turn, own, Scores.CountAhead(turn, own.Points, own.At));
        }
        return new VORNA_RES_GroupRanking { rankingInfo = info };
    }
}
