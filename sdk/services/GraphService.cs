using System.Reflection;
using Vorna.Engine;

namespace Vorna.Sdk;

public partial class GraphService
{
    /// <summary>A new view each time. Null if there is none, or if the provider asked for is not the current one.</summary>
    public T? getGraphInterface<T>() where T : class
    {
        var wanted = typeof(T);
        if (wanted.IsAssignableTo(typeof(GraphProvider))) return CurrentProviderAs(wanted) as T;
        if (wanted.IsAssignableFrom(typeof(ProfileGraphInterface)))
            return _getGraphInterface_Profile() as T;
        if (wanted.IsAssignableFrom(typeof(GameFriendsGraphInterface)))
            return _getGraphInterface_GameFriends() as T;
        if (wanted.IsAssignableFrom(typeof(NonGameFriendsGraphInterface)))
            return _getGraphInterface_NonGameFriends() as T;
        return null;
    }

    private object? CurrentProviderAs(Type wanted)
    {
        if (getCurrentGraphProvider() is not { } provider)
            return LogAndReturnNull("Native handle of current graph provider is null!");
        var current = provider.providerId();
        if (wanted.GetMethod("ProviderId", BindingFlags.Public | BindingFlags.Static, [])?.Invoke(null, null) is not AuthProvider asked)
            return LogAndReturnNull("Cannot GetMethod 'ProviderId' from " + wanted.FullName);
        if (asked != current)
            return LogAndReturnNull($"provider type is not consistent: {asked} != {current}");
        return Activator.CreateInstance(wanted, GraphProvider.getCPtr(provider).Handle);
    }

    private static object? LogAndReturnNull(string why)
    {
        Log.Message(why);
        return null;
    }
}
