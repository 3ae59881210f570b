using System.Text.Json;
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>A person's best score of a week.</summary>
/// <param name="At">When it was reached, in Unix milliseconds.</param>
sealed record Score(long Id, long Points, long At);

/// <summary>
/// Keeps every player's best of the week in a table, so that friends can read it without the player's state, and whether or not the
/// player has come back since the week ended.
/// </summary>
sealed class Scores : Feature
{
    public override string[] Migrations =>
    [
        """
        CREATE TABLE scores (
            userNo INTEGER NOT NULL, week INTEGER NOT NULL, points INTEGER NOT NULL, at INTEGER NOT NULL, PRIMARY KEY (userNo, week));
        CREATE INDEX scoresByTime ON scores (at);
        CREATE INDEX scoresByRank ON scores (week, points DESC, at);
        """,
        "ALTER TABLE scores ADD isRewarded INTEGER NOT NULL DEFAULT 0",
    ];

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        var player = turn.Player;
        var before = Among(turn, player.Week);
        if (player.WeeklyBest <= before[PlaceOf(turn, before)].Points) return;
        Keep(turn);
        Overtaking.OnNewBest(turn, run, before, Among(turn, player.Week));
    }

    public override void OnClockSet(Turn turn, DateTimeOffset before) =>
        turn.Player.WeeklyBest = turn.Store.Run("SELECT points FROM scores WHERE userNo = $1 AND week = $2",
            turn.Player.UserNo, Calendar.WeekNumber(turn.Player.Week)) as long? ?? 0;

    /// <summary>Enters the player's best of this week.</summary>
    public static void Keep(Turn turn) => turn.Store.Run(
        """
        INSERT INTO scores (userNo, week, points, at) VALUES ($1, $2, $3, $4)
        ON CONFLICT DO UPDATE SET points = excluded.points, at = excluded.at
        """,
        turn.Player.UserNo, Calendar.WeekNumber(turn.Player.Week), turn.Player.WeeklyBest, turn.Now.ToUnixTimeMilliseconds());

    /// <summary>The player's best of a past week, once; afterwards null, as when a wrong clock has ended a week twice.</summary>
    public static long? TakeForReward(Turn turn, DateTime monday) => turn.Store.Run(
        "UPDATE scores SET isRewarded = 1 WHERE userNo = $1 AND week = $2 AND NOT isRewarded RETURNING points",
        turn.Player.UserNo, Calendar.WeekNumber(monday)) as long?;

    /// <summary>The player and their friends in the week of this Monday: highest score first, ties by earliest time.</summary>
    public static List<Score> Among(Turn turn, DateTime monday)
    {
        List<long> ids = [turn.Player.UserNo, .. Ties.With(turn.Player, TieState.Friends)];
        var stored = turn.Store.Rows(
            "SELECT userNo, points, at FROM json_each($1) CROSS JOIN scores ON userNo = value AND week = $2",
            Read, JsonSerializer.Serialize(ids), Calendar.WeekNumber(monday));
        var scores = ids.Select(id => PersonId.AsNeighbour(id) is { } number
            ? Neighbours.ScoreOf(turn, number, monday)
            : stored.Find(score => score.Id == id) ?? new Score(id, 0, 0));
        // The game sorts again by points and time, so those without a score get times that keep them in this order.
        return [.. scores.OrderByDescending(score => score.Points).ThenBy(score => score.At)
            .Select((score, place) => score.Points == 0 ? score with { At = place } : score)];
    }

    /// <summary>The player's index in such a list.</summary>
    public static int PlaceOf(Turn turn, List<Score> scores) => scores.FindIndex(score => score.Id == turn.Player.UserNo);

    /// <summary>A page of this week's ranking of all real players.</summary>
    public static List<Score> OfAll(Turn turn, int offset, int count) => turn.Store.Rows(
        "SELECT userNo, points, at FROM scores WHERE week = $1 ORDER BY points DESC, at LIMIT $2 OFFSET $3",
        Read, Calendar.WeekNumber(turn.Player.Week), count, offset);

    /// <summary>How many real players are ahead of this score this week.</summary>
    public static int CountAhead(Turn turn, long points, long at) => (int)(long)turn.Store.Run(
        "SELECT count(*) FROM scores WHERE week = $1 AND points >= $2 AND (points > $2 OR at < $3)",
        Calendar.WeekNumber(turn.Player.Week), points, at)!;

    /// <summary>The players who most recently improved their scores.</summary>
    public static IEnumerable<long> Latest(Turn turn, int count) =>
        turn.Store.Rows("SELECT userNo FROM scores ORDER BY at DESC LIMIT $1", row => row.GetInt64(0), count).Distinct();

    private static Score Read(Microsoft.Data.Sqlite.SqliteDataReader row) => new(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2));
}
