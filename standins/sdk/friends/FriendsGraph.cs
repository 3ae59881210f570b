namespace Vorna.StandIn;

/// <summary>
/// Reads the messenger's friends. The SDK offers the same operations on the service, on three neutral interfaces and on the messenger's
/// own interface; all of them delegate to this class.
/// </summary>
sealed class FriendsGraph(LocalSdk sdk)
{
    private readonly AnswerCache _cache = new(sdk, GraphError.GraphNoDataError);

    public (bool, UserProfile) Profile(bool withProvider, CacheLoadControl policy)
    {
        var session = sdk.Auth.RequireSession(GraphServiceGraphServiceErrors.InvalidCredentialError);
        return _cache.Get($"profile {withProvider}", policy, () => ProfileOf(session, withProvider));
    }

    /// <summary>Unknown keys are left out.</summary>
    public (bool, UserProfileList) Users(StringList keys, bool withProvider, CacheLoadControl policy)
    {
        var session = sdk.Auth.RequireSession(GraphServiceGraphServiceErrors.InvalidCredentialError);
        var known = People(Role.Friend, withProvider).Prepend(ProfileOf(session, withProvider));
        return _cache.Get($"users {withProvider} {string.Join(' ', keys)}", policy, () => Among(known, keys));
    }

    public (bool, UserProfileList) Friends(StringList keys, bool withProvider, CacheLoadControl policy)
    {
        RequireMessenger();
        return _cache.Get($"friends {withProvider} {string.Join(' ', keys)}", policy, () => Among(People(Role.Friend, withProvider), keys));
    }

    public (bool, GraphProfileResponse) Page(Role role, int offset, int limit, bool withProvider, CacheLoadControl policy)
    {
        RequireMessenger();
        if (offset < GraphService.GRAPH_OFFSET_MIN || limit is < 1 or > GraphService.GRAPH_LIMIT_MAX)
            throw new Refusal(GraphServiceGraphServiceErrors.InvalidParameterError, "The offset or the limit is out of range.");
        return _cache.Get($"page {role} {offset} {limit} {withProvider}", policy, () =>
        {
            var all = People(role, withProvider).ToList();
            var page = UserProfileList.Of(all.Skip(offset).Take(limit));
            int count = page.Count();
            return new GraphProfileResponse { Offset = offset, Limit = limit, Count = count, Total = all.Count, UserProfiles = page };
        });
    }

    public (bool, GraphKeyResponse) KeyPage(int offset, int limit, CacheLoadControl policy)
    {
        var (isCache, page) = Page(Role.Friend, offset, limit, withProvider: false, policy);
        var keys = StringList.Of(page.UserProfiles!.Select(profile => profile.UserKey));
        return (isCache, new GraphKeyResponse { Offset = offset, Limit = limit, Count = page.Count, Total = page.Total, UserKeys = keys });
    }

    public Session RequireMessenger()
    {
        var session = sdk.Auth.RequireSession(GraphServiceGraphServiceErrors.InvalidCredentialError);
        if (session.Provider == AuthProvider.AuthProviderQUIB) return session;
        throw new Refusal(GraphError.GraphUnsupportedProviderError, "A guest has no friends on the messenger.");
    }

    public UserProfile ProfileOf(Session session, bool withProvider)
    {
        var account = sdk.Data.People.FirstOrDefault(person => person.ProviderKey == session.ProviderKey);
        var profile = ProfileOf(account ?? new Person(session.ProviderKey, sdk.Translate("guest"), Role.Account), withProvider);
        profile.UserKey = session.UserKey;
        profile.ProviderId = withProvider ? session.Provider : AuthProvider.AuthProviderNone;
        return profile;
    }

    private static UserProfile ProfileOf(Person person, bool withProvider) => new()
    {
        UserKey = person.UserKey,
        DisplayName = person.Name,
        PictureUrl = person.PictureUrl,
        ProviderId = withProvider ? AuthProvider.AuthProviderQUIB : AuthProvider.AuthProviderNone,
        ProviderKey = withProvider ? person.ProviderKey : "",
    };

    private static UserProfileList Among(IEnumerable<UserProfile> profiles, StringList keys) =>
        UserProfileList.Of(keys.Distinct().SelectMany(key => profiles.Where(profile => profile.UserKey == key)));

    private IEnumerable<UserProfile> People(Role role, bool withProvider) =>
        sdk.Data.People.Where(person => person.Role == role).Select(person => ProfileOf(person, withProvider));
}
