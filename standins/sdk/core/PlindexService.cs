namespace Vorna.StandIn;

/// <summary>Analytics: events are queued by kind until they are flushed to "events.log".</summary>
sealed class PlindexService(LocalSdk sdk) : Service(sdk, ServiceType.ServicePlindex)
{
    public const string PLINDEX_MODULE_VERSION = OsprellSDK.Version;

    private const int MaxQueued = 100;

    private readonly List<string> _customized = [], _sequential = [], _sent = [], _received = [];
    private int _userState;

    public int GetUserState() => _userState;
    public void SetUserState(int state) => _userState = state;

    public void TrackCustomizedEvent(string aEvent, string aName) => Track(_customized, $"customized {aName} {aEvent}");

    public void TrackSequentialEvent(string aSeqValue, string aSeqName, StringStringMap? extra = null)
    {
        var pairs = extra?.Pairs.Select(pair => $" {pair.Key}={pair.Value}") ?? [];
        Track(_sequential, $"sequential {aSeqName} {aSeqValue}{string.Concat(pairs)}");
    }

    public void TrackPresentSentEvent(string aContent, string aMid, string aTags) => Track(_sent, $"sent {aContent} to {aMid} {aTags}");

    public void TrackPresentReceivedEventFromUser(string aContent, string aMid, string aTags) =>
        Track(_received, $"received {aContent} from {aMid} {aTags}");

    public void TrackPresentReceivedEventFromAdmin(string aContent, string aTags) =>
        TrackPresentReceivedEventFromUser(aContent, "admin", aTags);

    public void SendProfile(string aProfile, bool aIsUpdated) =>
        Flush([$"profile {(aIsUpdated ? "updated" : "new")} state={_userState} {aProfile}"]);

    public void FlushCustomizedEvents() => Flush(_customized);
    public void FlushSequentialEvents() => Flush(_sequential);
    public void FlushPresentSentEvents() => Flush(_sent);
    public void FlushPresentReceivedEvents() => Flush(_received);

    public void FlushAllEvents()
    {
        foreach (var events in new[] { _customized, _sequential, _sent, _received })
            Flush(events);
    }

    private void Track(List<string> events, string line)
    {
        events.Add(line);
        if (events.Count >= MaxQueued)
            Flush(events);
    }

    private void Flush(List<string> events)
    {
        if (events.Count == 0) return;
        Trace($"flushes {events.Count} events");
        Sdk.Files.Append("events.log", events.Select(line => Sdk.Auth.WithoutSecrets(line).ReplaceLineEndings(" ")));
        events.Clear();
    }
}
