/*
 * Keeps guilds with their members and waiting users in memory. Answer sends "self" paths to
 * AnswerUser, which acts for the caller, and other changes to AnswerManager, which first demands
 * that the caller is the guild's manager. Users enter a guild by founding it or through Join,
 * which Apply and Admit lead to. Both ways call DemandFree first, and this is what keeps a user in
 * one guild at most. Profiles are only read, to describe members.
 */
namespace Vorna.Server;

/// <summary>A user belongs to one guild at most. Its founder manages it, and can leave only by closing it.</summary>
sealed class CommunityGuilds(CommunityProfiles profiles)
{
    private sealed record Guild(string Id, string Manager, long Created)
    {
        /// <summary>
        /// Being a key here is what makes a user a member. The founder is entered at the start and
        /// Dismiss refuses to remove them, so a guild is never empty.
        /// </summary>
        public readonly OrderedDictionary<string, string> Roles = [];
        /// <summary>
        /// Invited users wait for their own consent, applying users for the manager's.
        /// </summary>
        public readonly SortedSet<string> Invited = [], Applying = [];
        public string Name = "";
        public bool IsFreeJoin, IsPublic;
    }

    private const int MostMembers = 30;

    private readonly List<Guild> _guilds = [];

    /// <summary>
    /// The order of the cases matters: "self" would otherwise be taken for a guild's id. Anyone may
    /// read a single guild, public or not, while a search shows only public ones and leaves their
    /// member lists empty. A page holds up to 100 entries and a guild 30 members, so a call without
    /// paging gets them all.
    /// </summary>
    public object Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("POST", ["search", "guilds"]) => call
            .Page(_guilds.Where(guild => guild.IsPublic && guild.Name.Contains(call.Term, StringComparison.OrdinalIgnoreCase)))
            .Select(guild => Describe(guild, [])),
        ("POST", ["guilds"]) => Found(call),
        (_, ["guilds", "self", .. var rest]) => AnswerUser(call, rest, call.UserKey),
        ("GET", ["guilds", var id]) => Describe(Find(id), call.Page(Find(id).Roles)),
        (_, ["guilds", var id, .. var rest]) => AnswerManager(call, rest, Find(id)),
        _ => throw WebRefusal.Unserved(),
    };

    /// <summary>
    /// Someone without a guild is refused by GuildOf. A user may have applied to several guilds,
    /// but "join" names only the one founded first, or null if there is none.
    /// </summary>
    private object AnswerUser(WebCall call, string[] path, string userKey) => (call.Method, path) switch
    {
        ("GET", []) => new { guildId = GuildOf(userKey).Id, role = GuildOf(userKey).Roles[userKey], userKey },
        ("DELETE", []) => Dismiss(GuildOf(userKey), userKey),
        ("GET", ["requests"]) => new
        {
            invitations = call.Page(_guilds.Where(guild => guild.Invited.Contains(userKey))).Select(guild => new { guildId = guild.Id }),
            join = _guilds.Where(guild => guild.Applying.Contains(userKey)).Select(guild => new { guildId = guild.Id }).FirstOrDefault(),
        },
        ("POST", ["requests", "invitations", var id]) => Admit(Find(id), userKey, Find(id).Invited),
        ("DELETE", ["requests", "invitations", var id]) => Withdraw(userKey, Find(id).Invited),
        ("POST", ["requests", "joins", var id]) => Apply(Find(id), userKey),
        ("DELETE", ["requests", "joins", var id]) => Withdraw(userKey, Find(id).Applying),
        _ => throw WebRefusal.Unserved(),
    };

    private object AnswerManager(WebCall call, string[] path, Guild guild)
    {
        // Checked before the path, so others are refused whatever they ask for. The right comes
        // from Manager, which is set at founding, and not from the role.
        WebRefusal.Require(guild.Manager == call.UserKey, "Only the guild's manager may do this.");
        return (call.Method, path) switch
        {
            ("POST", []) => Update(guild, call),
            ("DELETE", []) => WebRefusal.RequireFound(_guilds.Remove(guild), "guild"),
            ("POST", ["members", var member]) => SetRole(guild, member, call.Text("role")),
            ("DELETE", ["members", var member]) => Dismiss(guild, member),
            ("GET", ["requests"]) => new { invitations = guild.Invited, joins = guild.Applying },
            ("POST", ["requests", "invitations", var user]) => Enlist(user, guild.Invited),
            ("DELETE", ["requests", "invitations", var user]) => Withdraw(user, guild.Invited),
            ("POST", ["requests", "joins", var user]) => Admit(guild, user, guild.Applying),
            ("DELETE", ["requests", "joins", var user]) => Withdraw(user, guild.Applying),
            _ => throw WebRefusal.Unserved(),
        };
    }

    private Guild Find(string id) => _guilds.Find(guild => guild.Id == id) ?? throw WebRefusal.NotFound("guild");

    /// <summary>
    /// The first match is the only one, since nobody can enter a second guild.
    /// </summary>
    private Guild GuildOf(string userKey) => _guilds.Find(guild => guild.Roles.ContainsKey(userKey)) ?? throw WebRefusal.NotFound("guild");

    private void DemandFree(string userKey) =>
        WebRefusal.Require(!_guilds.Any(guild => guild.Roles.ContainsKey(userKey)), "The user has a guild already.");

    private object Found(WebCall call)
    {
        DemandFree(call.UserKey);
        var guild = new Guild($"{Guid.NewGuid():N}", call.UserKey, call.Now) { Roles = { [call.UserKey] = "MANAGER" } };
        // The guild is filled in before it is added to the list, so it is complete once others can
        // find it.
        Update(guild, call);
        _guilds.Add(guild);
        return Describe(guild, guild.Roles);
    }

    /// <summary>
    /// Overwrites all three settings: an argument that is missing becomes an empty name or false,
    /// not the old value.
    /// </summary>
    private static string Update(Guild guild, WebCall call)
    {
        (guild.Name, guild.IsFreeJoin, guild.IsPublic) = (call.Text("profile", "name"), call.Flag("isFreeJoin"), call.Flag("isPublic"));
        return WebCall.Done;
    }

    /// <summary>
    /// Asking twice changes nothing, because the set keeps a user once. A full guild still takes
    /// requests; the limit is checked when the user joins.
    /// </summary>
    private string Enlist(string userKey, SortedSet<string> waiting)
    {
        DemandFree(userKey);
        waiting.Add(userKey);
        return WebCall.Done;
    }

    private static string Withdraw(string userKey, SortedSet<string> waiting) =>
        WebRefusal.RequireFound(waiting.Remove(userKey), "request");

    private string Apply(Guild guild, string userKey) => guild.IsFreeJoin ? Join(guild, userKey) : Enlist(userKey, guild.Applying);

    /// <summary>
    /// Serves both directions: a user accepting an invitation passes Invited, a manager accepting
    /// an application passes Applying. If Join refuses, the request stays and can be accepted
    /// later.
    /// </summary>
    private string Admit(Guild guild, string userKey, SortedSet<string> waiting) =>
        waiting.Contains(userKey) ? Join(guild, userKey) : throw WebRefusal.NotFound("request");

    private string Join(Guild guild, string userKey)
    {
        DemandFree(userKey);
        // With 29 members the next one may join and makes 30; with 30 it is refused. The count
        // thus never passes the limit, and Describe can test for a full guild with ==.
        WebRefusal.Require(guild.Roles.Count < MostMembers, "The guild is full.");
        guild.Roles[userKey] = "MEMBER";
        // Both kinds of request are settled here, whichever led to joining. Those in other guilds
        // remain, but DemandFree keeps them from being accepted while the user is a member.
        guild.Invited.Remove(userKey);
        guild.Applying.Remove(userKey);
        return WebCall.Done;
    }

    /// <summary>
    /// Changes only the label shown with the member; it doesn't hand over the guild.
    /// </summary>
    private static string SetRole(Guild guild, string member, string role)
    {
        if (!guild.Roles.ContainsKey(member)) throw WebRefusal.NotFound("member");
        guild.Roles[member] = role;
        return WebCall.Done;
    }

    private static string Dismiss(Guild guild, string member)
    {
        // Applies to leaving as well as to being removed, as both come through here.
        WebRefusal.Require(member != guild.Manager, "The manager can't leave.");
        return WebRefusal.RequireFound(guild.Roles.Remove(member), "member");
    }

    // The service's records call the number of members by two names.
    private object Describe(Guild guild, IEnumerable<KeyValuePair<string, string>> members) => new
    {
        guild.Id,
        createdTime = guild.Created,
        guild.IsFreeJoin,
        guild.IsPublic,
        isFull = guild.Roles.Count == MostMembers,
        userMember = guild.Roles.Count,
        userNumber = guild.Roles.Count,
        maxMemberCount = MostMembers,
        managerUserKey = guild.Manager,
        managerProfile = profiles.Of(guild.Manager),
        profile = new { guild.Name },
        members = members.Select(pair =>
            new { guildId = guild.Id, userkey = pair.Key, role = pair.Value, profile = profiles.Of(pair.Key) }),
    };
}
