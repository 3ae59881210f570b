using System.Security.Cryptography;
using System.Text.Json;

namespace Vorna.Server;

/// <summary>Answers the community's REST operations, one at a time.</summary>
sealed class Community
{
    private readonly Lock _gate = new();
    private readonly CommunityProfiles _profiles = new();
    private readonly CommunityBoard _board = new();
    private readonly CommunityRewards _rewards = new();
    private readonly CommunityFriends _friends;
    private readonly CommunityGuilds _guilds;

    public Community() => (_friends, _guilds) = (new(_profiles), new(_profiles));

    /// <summary>These operations are authorised by the application and need no user token.</summary>
    public static bool IsAnonymous(string[] path) => path is ["item-delivery", ..] or ["achievement", _, "actions", "increment"];

    /// <returns>JSON: the answer, or an error record.</returns>
    public string Answer(string service, WebCall call)
    {
        try
        {
            // Lists are evaluated lazily, so serializing must happen inside the lock.
            lock (_gate) return JsonSerializer.Serialize(Route(service, call), JsonSerializerOptions.Web);
        }
        catch (WebRefusal refusal)
        {
            return JsonSerializer.Serialize(new { code = refusal.Code, message = refusal.Message });
        }
    }

    private object Route(string service, WebCall call) => (service, call.Path) switch
    {
        ("community", ["guilds", ..] or ["search", "guilds"]) => _guilds.Answer(call),
        ("community", ["friends" or "friend-requests" or "suggestions", ..]) => _friends.Answer(call),
        ("community", _) => _profiles.Answer(call),
        ("board", _) => _board.Answer(call),
        ("achievement", _) => _rewards.AnswerAchievements(call),
        ("item-delivery", _) => _rewards.AnswerDeliveries(call),
        // It would open the board's web page, which doesn't exist here.
        ("auth", ["instant-token", "encrypt"]) => new { instantTokenString = RandomNumberGenerator.GetHexString(32) },
        _ => throw WebRefusal.Unserved(),
    };
}
