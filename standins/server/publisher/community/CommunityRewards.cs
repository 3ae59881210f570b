/*
 * Keeps two separate things in memory: each user's points towards the achievement, and receipts
 * for delivered parcels. Points change only through Raise, which caps them at the goal. A receipt
 * is added by Deliver, listed for its user as often as they ask, and removed by Acknowledge or
 * when too many pile up.
 */
using System.Text.Json;

namespace Vorna.Server;

/// <summary>One achievement, and parcels that wait to be acknowledged. Neither gives anything in the game.</summary>
sealed class CommunityRewards
{
    private sealed record Receipt(string ReceiptNo, string UserKey, string ItemId, int Quantity);

    private const string AchievementId = "ten-stages", ActionId = "stage";
    private const int Goal = 10, MostReceipts = 1000;

    private readonly Dictionary<string, int> _points = [];
    private readonly List<Receipt> _receipts = [];

    /// <summary>
    /// Unlocking adds the whole goal, which completes the achievement from any count. The last case
    /// takes the user from an argument, since it is called without a user token.
    /// </summary>
    public object AnswerAchievements(WebCall call) => (call.Method, call.Path) switch
    {
        ("POST", [AchievementId, "unlock"]) => new { achievementState = StateOf(Raise(call.UserKey, Goal)), openState = "OPEN" },
        ("POST", ["actions", ActionId, "increment"]) =>
            new { achievements = new[] { Describe(Raise(call.UserKey, call.Number("point"))) } },
        ("POST", ["actions", "increment"]) => Describe(Raise(call.Text("userKey"), call.Number("point"))),
        _ => throw WebRefusal.Unserved(),
    };

    public object AnswerDeliveries(WebCall call) => (call.Method, call.Path) switch
    {
        ("GET", ["items-by-package"]) => Deliver(call.Text("itemPackageId"), JsonSerializer.Deserialize<string[]>(call.Text("userKeys"))),
        ("GET", ["items"]) => new { receipts = _receipts.Where(receipt => receipt.UserKey == call.Text("userKey")) },
        ("GET", ["items", "ack"]) => Acknowledge(call.Text("userKey"), call.Text("receiptNo")),
        _ => throw WebRefusal.Unserved(),
    };

    /// <summary>
    /// The points to add are clamped first, so a negative number adds nothing and a huge one can't
    /// overflow the sum. From 7, adding 5 gives 12 and is stored as 10.
    /// </summary>
    private int Raise(string userKey, int points) =>
        _points[userKey] = Math.Min(Goal, _points.GetValueOrDefault(userKey) + Math.Clamp(points, 0, Goal));

    /// <summary>
    /// Equality is enough, because Raise never stores more than the goal.
    /// </summary>
    private static string StateOf(int points) => points == Goal ? "COMPLETE" : "INCOMPLETE";

    private static object Describe(int point) => new
    {
        id = AchievementId,
        completeState = StateOf(point),
        actions = new[] { new { id = ActionId, point, goalPoint = Goal, completeState = StateOf(point) } },
    };

    private string Deliver(string package, string[]? userKeys)
    {
        // A user named twice gets two receipts; a JSON null in place of the list gives none.
        _receipts.AddRange((userKeys ?? []).Select(userKey => new Receipt($"{Guid.NewGuid():N}", userKey, package, 1)));
        // Drops the oldest receipts, which are at the front: 990 held and 20 added make 1010, so
        // the first 10 go.
        _receipts.RemoveRange(0, Math.Max(0, _receipts.Count - MostReceipts));
        return WebCall.Done;
    }

    /// <summary>
    /// User and number must both match. A second acknowledgement finds nothing and is refused.
    /// </summary>
    private string Acknowledge(string userKey, string number) =>
        WebRefusal.RequireFound(_receipts.RemoveAll(receipt => receipt.UserKey == userKey && receipt.ReceiptNo == number) > 0, "receipt");
}
