namespace Vorna.Server;

/// <summary>The latest answers to a player, replayed when a request is retried because its answer was lost.</summary>
static class KeptAnswers
{
    // Counted for each kind of request, so that an hour of pings doesn't push out the purchase that waits for its retry.
    private const int OfEachKind = 8;

    public static byte[]? Find(Turn turn, string request, string key) => (byte[]?)turn.Store.Run(
        "SELECT answer FROM answers WHERE userNo = $1 AND request = $2 AND key = $3", turn.Player.UserNo, request, key);

    public static void Keep(Turn turn, string request, string key, byte[] answer) => turn.Store.Run("""
        INSERT INTO answers (userNo, request, key, answer) VALUES ($1, $2, $3, $4);
        DELETE FROM answers WHERE no IN (SELECT no FROM answers WHERE userNo = $1 AND request = $2 ORDER BY no DESC LIMIT -1 OFFSET $5);
        """, turn.Player.UserNo, request, key, answer, OfEachKind);
}
