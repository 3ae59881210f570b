/*
 * Keeps pending requests and accepted friendships in memory. Send adds a request; its receiver
 * turns it into a friendship through Take and Accept, or either side discards it through Drop. A
 * friendship is a pair of mirrored entries that are added and removed together, so looking up one
 * direction is enough to know whether two users are friends. The profiles decide who can be asked
 * and what a friend list shows.
 */
namespace Vorna.Server;

/// <summary>Friendships in the community, which have nothing to do with the game's own friends.</summary>
sealed class CommunityFriends(CommunityProfiles profiles)
{
    private sealed record Request(string Id, string From, string To, long Time);

    private readonly List<Request> _requests = [];

    // Each friendship is stored twice, since each side has its own favourites.
    private readonly OrderedDictionary<(string Owner, string Friend), bool> _isFavorite = [];

    /// <summary>
    /// Requests are looked up only among those the caller has sent or received, so another user's
    /// request id counts as not found and only the receiver can accept. Suggestions leave out the
    /// caller and their friends, but not users with a request pending.
    /// </summary>
    public object Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("GET", ["friends", "self"]) => call.PageByKey(FriendsOf(call.UserKey)),
        ("POST", ["friends", "self"]) => Accept(Take(call.Text("friendRequestId"), ReceivedBy(call.UserKey))),
        ("DELETE", ["friends", "self", var friend]) =>
            WebRefusal.RequireFound(_isFavorite.Remove((call.UserKey, friend)) && _isFavorite.Remove((friend, call.UserKey)), "friend"),
        ("POST" or "DELETE", ["friends", "self", var friend, "favorites"]) => Favor(call.UserKey, friend, call.Method == "POST"),
        ("POST", ["friend-requests", "self", "send"]) => Send(call, call.Text("userKey")),
        ("GET", ["friend-requests", "self", "send"]) => call.PageByKey(SentBy(call.UserKey).Select(sent => Describe(sent, sent.To))),
        ("GET", ["friend-requests", "self", "receive"]) => call.PageByKey(ReceivedBy(call.UserKey).Select(got => Describe(got, got.From))),
        ("DELETE", ["friend-requests", "self", "send", var id]) => Drop(id, SentBy(call.UserKey)),
        ("DELETE", ["friend-requests", "self", "receive", var id]) => Drop(id, ReceivedBy(call.UserKey)),
        ("GET", ["suggestions", "profiles", "self"]) => call.Page(profiles.All.Where(user => AreStrangers(call.UserKey, user.UserKey))),
        _ => throw WebRefusal.Unserved(),
    };

    private IEnumerable<Request> SentBy(string userKey) => _requests.Where(request => request.From == userKey);
    private IEnumerable<Request> ReceivedBy(string userKey) => _requests.Where(request => request.To == userKey);
    private bool AreStrangers(string one, string other) => one != other && !_isFavorite.ContainsKey((one, other));

    private static object Describe(Request request, string userKey) => new { friendRequestId = request.Id, request.Time, userKey };

    private IEnumerable<object> FriendsOf(string userKey) => _isFavorite
        .Where(pair => pair.Key.Owner == userKey)
        .Select(pair => new { userKey = pair.Key.Friend, isFavorite = pair.Value, profile = profiles.Of(pair.Key.Friend) });

    private object Send(WebCall call, string to)
    {
        if (profiles.Of(to) == null) throw WebRefusal.NotFound("profile");
        // Only the caller's own requests are checked, so two users can have asked each other at
        // the same time.
        WebRefusal.Require(AreStrangers(call.UserKey, to) && SentBy(call.UserKey).All(sent => sent.To != to), "There is no need to ask.");
        var request = new Request($"{Guid.NewGuid():N}", call.UserKey, to, call.Now);
        _requests.Add(request);
        return new { friendRequestId = request.Id, status = "REQUESTED" };
    }

    private Request Take(string id, IEnumerable<Request> among)
    {
        // The search has ended before the removal, which matters because "among" is a lazy view of
        // the same list.
        var request = among.FirstOrDefault(known => known.Id == id) ?? throw WebRefusal.NotFound("request");
        _requests.Remove(request);
        return request;
    }

    private string Drop(string id, IEnumerable<Request> among)
    {
        Take(id, among);
        return WebCall.Done;
    }

    private string Accept(Request request)
    {
        // TryAdd leaves an existing entry as it is. If both users had asked, accepting the second
        // request after the first doesn't reset a favourite chosen in between.
        _isFavorite.TryAdd((request.From, request.To), false);
        _isFavorite.TryAdd((request.To, request.From), false);
        return WebCall.Done;
    }

    private string Favor(string owner, string friend, bool isFavorite)
    {
        // Without this check the indexer would add a missing entry, and so create a friendship
        // that only one side has.
        if (!_isFavorite.ContainsKey((owner, friend))) throw WebRefusal.NotFound("friend");
        _isFavorite[(owner, friend)] = isFavorite;
        return WebCall.Done;
    }
}
