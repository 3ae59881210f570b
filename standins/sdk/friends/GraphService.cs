/*
 * Gives access to the friends graph while someone is signed in, and logs the messages sent to
 * friends. The provider objects and interfaces are built once, in the constructor, and the getters
 * hand out these same objects or null, depending on the sign-in state at the moment of the call.
 * Messages come in through the QUIB provider, which calls back into SendMessage here.
 */
namespace Vorna.StandIn;

sealed class GraphService : Service
{
    public const int GRAPH_OFFSET_MIN = 0, GRAPH_LIMIT_MAX = 100, DEFAULT_MESSAGE_CHANNEL = 0;
    public const string DEFAULT_MESSAGE_EVENT_TYPE = "message";

    private readonly GraphProvider _guest = new(AuthProvider.AuthProviderGuest);
    private readonly QuibProviderGraphInterface _messenger;
    private readonly ProfileGraphInterface _profile;
    private readonly GameFriendsGraphInterface _gameFriends;
    private readonly NonGameFriendsGraphInterface _nonGameFriends;

    /// <summary>
    /// The three interfaces take the value of Graph now and keep it, so Sdk.Graph has to be
    /// available before this service is created. The messenger takes the service and reads Graph
    /// later.
    /// </summary>
    public GraphService(LocalSdk sdk) : base(sdk, ServiceType.ServiceGraph)
    {
        _messenger = new QuibProviderGraphInterface(this);
        _profile = new ProfileGraphInterface(Graph);
        _gameFriends = new GameFriendsGraphInterface(Graph);
        _nonGameFriends = new NonGameFriendsGraphInterface(Graph);
    }

    public FriendsGraph Graph => Sdk.Graph;

    /// <summary>Null while nobody is signed in, as are the three interfaces.</summary>
    public GraphProvider? GetCurrentGraphProvider() =>
        IfSignedIn(Sdk.Auth.GetProviderId() == AuthProvider.AuthProviderQUIB ? _messenger : _guest);

    public ProfileGraphInterface? GetGraphInterfaceProfile() => IfSignedIn(_profile);
    public GameFriendsGraphInterface? GetGraphInterfaceGameFriends() => IfSignedIn(_gameFriends);
    public NonGameFriendsGraphInterface? GetGraphInterfaceNonGameFriends() => IfSignedIn(_nonGameFriends);

    public (bool, UserProfileList) GetUserProfiles(StringList keys, bool withProvider = false, CacheLoadControl policy = default) =>
        Graph.Users(keys, withProvider, policy);

    /// <summary>The friends are made up, so messages to them are written to "messages.log".</summary>
    public void SendMessage(int kind, StringList receivers, string json, int channel, string eventType)
    {
        // Comes before the argument checks; its result supplies the key that begins each logged
        // line.
        var sender = Graph.RequireMessenger();
        if (kind is < (int)GraphEventType.GraphEventInvitation or > (int)GraphEventType.GraphEventReservedMax || receivers.Size() == 0)
            throw new Refusal(GraphError.GraphEventInvalidParameterError, "A message needs a kind and a receiver.");
        // One unknown receiver refuses the whole message before anything is written. A person with
        // Role.Account doesn't count as a friend.
        if (!receivers.All(key => Sdk.Data.People.Any(person => person.ProviderKey == key && person.Role != Role.Account)))
            throw new Refusal(GraphError.GraphEventInvalidAccountError, "One of the receivers is not a friend.");
        Trace($"sends a message to {receivers.Size()} friends");
        string message = $"{(GraphEventType)kind} {eventType} on channel {channel}: {Sdk.Auth.WithoutSecrets(json)}";
        // Writes a line for each receiver: keys a and b give "… to a, …" and "… to b, …", with the
        // same message.
        if (!Sdk.Files.Append("messages.log", receivers.Select(key => $"{sender.ProviderKey} to {key}, {message}")))
            throw new Refusal(GraphError.GraphEventNotCompletedError, "The message couldn't be stored.");
    }

    public override IEnumerable<NativeObject> Parts() => [_guest, _messenger, _profile, _gameFriends, _nonGameFriends];

    /// <summary>
    /// Tests the state only when a part is requested; a reference obtained earlier stays with the
    /// caller after signing out.
    /// </summary>
    private T? IfSignedIn<T>(T part) where T : NativeObject => Sdk.Auth.IsAuthorized() ? part : null;
}
