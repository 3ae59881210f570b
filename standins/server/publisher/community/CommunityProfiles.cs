/*
 * Keeps one record for each user who has saved a profile, in the order of their first save. Keep
 * is the only writer; Answer reads and searches the records, and the friends and guilds use Of and
 * All to look users up.
 */
namespace Vorna.Server;

/// <summary>The profiles of the community's users.</summary>
sealed class CommunityProfiles
{
    public sealed record Profile(string DisplayName, string ProfileImageId, string ProfileImage);

    /// <summary>
    /// Profile is null only in the blank record made up for a caller who hasn't saved one. Stored
    /// users have one, which the search relies on.
    /// </summary>
    public sealed record User(string UserKey, long CreatedTime, long UpdatedTime, Profile? Profile);

    private readonly OrderedDictionary<string, User> _users = [];

    public IEnumerable<User> All => _users.Values;

    public Profile? Of(string userKey) => _users.GetValueOrDefault(userKey)?.Profile;

    /// <summary>
    /// The blank record isn't stored, so asking for one's own profile doesn't make a user visible
    /// to others. Unknown keys in a list are left out without an error.
    /// </summary>
    public object Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("GET", ["profiles", "self"]) => _users.GetValueOrDefault(call.UserKey) ?? new(call.UserKey, 0, 0, null),
        ("POST", ["profiles", "self"]) => Keep(call),
        ("GET", ["profiles"]) => call.Text("userKeys").Split(',').Where(_users.ContainsKey).Select(key => _users[key]),
        ("GET", ["profile-items", _]) => ItemsOf(Of(call.UserKey) ?? throw WebRefusal.NotFound("profile")),
        ("POST", ["search", "profiles"]) =>
            call.Page(All.Where(user => user.Profile!.DisplayName.Contains(call.Term, StringComparison.OrdinalIgnoreCase))),
        _ => throw WebRefusal.Unserved(),
    };

    /// <summary>
    /// Replaces the whole profile, so a missing field becomes empty, but the time of the first save
    /// is carried over.
    /// </summary>
    private User Keep(WebCall call)
    {
        var profile = new Profile(Field("displayName"), Field("profileImageId"), Field("profileImage"));
        long created = _users.GetValueOrDefault(call.UserKey)?.CreatedTime ?? call.Now;
        return _users[call.UserKey] = new(call.UserKey, created, call.Now, profile);

        string Field(string name) => call.Text("profile", name);
    }

    private static Dictionary<string, string> ItemsOf(Profile profile) =>
        new() { ["SPACE_KEY1"] = profile.DisplayName, ["SPACE_KEY2"] = profile.ProfileImageId, ["SPACE_KEY3"] = profile.ProfileImage };
}
