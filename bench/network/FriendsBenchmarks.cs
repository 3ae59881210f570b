/*
 * Times two requests of one player against a database that has been filled by SQL rather than by
 * ten thousand logins. Measure enters the lobby, lets Populate multiply that player's row, and
 * then times the request.
 */
using Microsoft.Data.Sqlite;
using Vorna.Protocol;
using XDR;

namespace Vorna.Bench;

/// <summary>A player with fifty real friends, on a server that keeps ten thousand players.</summary>
static class FriendsBenchmarks
{
    private const int Players = 10_000, Friends = 50;

    /// <summary>
    /// Among the copies, "yer99" occurs in Player99, 990 to 999 and 9900 to 9999, which makes 111
    /// names.
    /// </summary>
    public static readonly Benchmark[] All =
    [
        new("friends: a page of the ranking among 10,000 players", 10, "ms", () => Measure(new VORNA_REQ_EnterRankingLobby())),
        new("friends: a search among 10,000 players", 10, "ms", () => Measure(new VORNA_REQ_SearchFriend { keyword = "yer99" })),
    ];

    static double Measure(IMessage request) => LobbyBenchmarks.Measure(folder =>
    {
        // Has to come before Populate, which copies the row with userNo 1 and would insert nothing
        // without it.
        LobbyBenchmarks.Ask(NetworkClient.SendRequest(new VORNA_REQ_EnterLobby()));
        Populate(folder);
        return Benchmark.Milliseconds(() => LobbyBenchmarks.Ask(NetworkClient.SendRequest(request)));
    });

    /// <summary>Fills the server with copies of its only player.</summary>
    static void Populate(string folder)
    {
        // Without pooling, disposing closes the file itself, so no idle connection holds it while
        // the server is timed.
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=false");
        file.Open();
        using var command = file.CreateCommand();
        // The numbers run from 2 to 10,000, so the original and its copies make 10,000 rows. They
        // go in first because the other two statements read them. Points are spread by a
        // multiplication with remainder: player 200 gets 1,583,800 % 900,000 = 683,800. Ties then
        // make players 2 to 51 the fifty friends of player 1.
        command.CommandText = $"""
            WITH RECURSIVE numbers(n) AS (SELECT 2 UNION ALL SELECT n + 1 FROM numbers WHERE n < {Players})
            INSERT INTO players (userNo, userKey, nickname, foldedName, state)
                SELECT n, 'key' || n, 'Player' || n, 'player' || n, json_set(state, '$.UserNo', n, '$.Nickname', 'Player' || n)
                FROM numbers, players WHERE userNo = 1;
            INSERT INTO scores (userNo, week, points, at)
                SELECT userNo, (julianday(substr(state ->> 'Week', 1, 10)) - julianday('2024-01-01')) / 7, userNo * 7919 % 900000, userNo
                FROM players;
            UPDATE players SET state = json_set(state, '$.Ties', json((
                SELECT json_group_object(CAST(userNo AS TEXT), json_object('State', 0))
                FROM players WHERE userNo BETWEEN 2 AND {Friends + 1}))) WHERE userNo = 1;
            """;
        command.ExecuteNonQuery();
    }
}
