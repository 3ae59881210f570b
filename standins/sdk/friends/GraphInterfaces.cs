/*
 * Forwards profile, friend and message calls to the FriendsGraph, adding nothing but argument
 * defaults. The three narrow interfaces hold the graph they were built with; the QUIB provider
 * holds the service instead, reads its Graph at each call and can also send messages. Every query
 * returns the graph's pair unchanged, and no argument is checked here, so a limit above
 * GRAPH_LIMIT_MAX goes through as it is.
 */
using static Vorna.StandIn.GraphService;

namespace Vorna.StandIn;

// Four interfaces to the same graph. The optional parameters are the defaults of an entry's shorter overloads.

sealed class ProfileGraphInterface(FriendsGraph graph) : NativeObject
{
    public (bool, UserProfile) GetProfile(bool withProvider = false, CacheLoadControl policy = default) =>
        graph.Profile(withProvider, policy);
}

sealed class GameFriendsGraphInterface(FriendsGraph graph) : NativeObject
{
    /// <summary>
    /// The key list is required, which keeps the overloads apart: a call without arguments can only
    /// mean the paged one below, with offset 0 and limit 100.
    /// </summary>
    public (bool, UserProfileList) GetGameFriends(StringList keys, bool withProvider = false, CacheLoadControl policy = default) =>
        graph.Friends(keys, withProvider, policy);

    public (bool, GraphProfileResponse) GetGameFriends(
        int offset = 0, int limit = GRAPH_LIMIT_MAX, bool withProvider = false, CacheLoadControl policy = default) =>
        graph.Page(Role.Friend, offset, limit, withProvider, policy);

    public (bool, GraphKeyResponse) GetGameFriendUserKeys(int offset = 0, int limit = GRAPH_LIMIT_MAX, CacheLoadControl policy = default) =>
        graph.KeyPage(offset, limit, policy);
}

sealed class NonGameFriendsGraphInterface(FriendsGraph graph) : NativeObject
{
    /// <summary>
    /// Callers can't choose withProvider here: it is fixed to true, unlike in the queries for game
    /// friends.
    /// </summary>
    public (bool, GraphProfileResponse) GetNonGameFriends(int offset = 0, int limit = GRAPH_LIMIT_MAX, CacheLoadControl policy = default) =>
        graph.Page(Role.FriendWhoDoesNotPlay, offset, limit, withProvider: true, policy);
}

/// <summary>
/// Passes AuthProviderQUIB to the base class, whose ProviderId returns it as long as no caller's
/// function is connected. It needs the service, not just the graph, because SendMessage lives
/// there.
/// </summary>
sealed class QuibProviderGraphInterface(GraphService service) : GraphProvider(AuthProvider.AuthProviderQUIB)
{
    public (bool, UserProfile) GetProfile(bool withProvider = false, CacheLoadControl policy = default) =>
        service.Graph.Profile(withProvider, policy);

    public (bool, UserProfileList) GetGameFriends(StringList keys, bool withProvider = false, CacheLoadControl policy = default) =>
        service.Graph.Friends(keys, withProvider, policy);

    public (bool, GraphProfileResponse) GetGameFriends(
        int offset = 0, int limit = GRAPH_LIMIT_MAX, bool withProvider = false, CacheLoadControl policy = default) =>
        service.Graph.Page(Role.Friend, offset, limit, withProvider, policy);

    public (bool, GraphKeyResponse) GetGameFriendUserKeys(int offset = 0, int limit = GRAPH_LIMIT_MAX, CacheLoadControl policy = default) =>
        service.Graph.KeyPage(offset, limit, policy);

    public (bool, GraphProfileResponse) GetNonGameFriends(int offset = 0, int limit = GRAPH_LIMIT_MAX, CacheLoadControl policy = default) =>
        service.Graph.Page(Role.FriendWhoDoesNotPlay, offset, limit, withProvider: true, policy);

    public void SendMessage(
        int kind, StringList receivers, string json, int channel = DEFAULT_MESSAGE_CHANNEL, string type = DEFAULT_MESSAGE_EVENT_TYPE) =>
        service.SendMessage(kind, receivers, json, channel, type);
}
