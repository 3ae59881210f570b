using System.Runtime.CompilerServices;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Offline;
using XDR;

namespace Vorna;

/// <summary>
/// The connection to the game server. Each request is one HTTP POST. Its response also carries changes to the player's state, which are
/// applied before the caller sees the response.
/// </summary>
public sealed partial class DNetworkClient : DSingleton<DNetworkClient>, IRestartable
{
    private const float Timeout = 7;

    private readonly VORNA_REQ_Header _requestHeader = new();
    private readonly PushDispatch _pushes = new();
    private readonly ConditionalWeakTable<IMessage, string> _idempotencyKeys = [];
    private string _commonUrl = "";
    private int _restarts;

    /// <summary>Called with each request before it is sent, except for periodic ones.</summary>
    public Action<IMessage>? RequestAction { get; set; }

    /// <summary>Called when such a request has ended, with or without a response.</summary>
    public Action<IMessage>? ResponsetAction { get; set; }

    /// <summary>Returns whether the device has no network. A server on the same machine doesn't need one.</summary>
    public Func<bool> IsDeviceOffline { get; set; }

    /// <summary>Lets the gallery fake responses. If it returns null, the request goes to the server.</summary>
    internal Func<IMessage, DResponse?>? FakeAnswer { get; set; }

    public OfflineDataManager OfflineDataManager { get; } = new();

    /// <summary>The number of pending requests.</summary>
    public int RequestCount { get; private set; }

    public bool IsOffline { get; private set; }

    public DNetworkClient() =>
        IsDeviceOffline = () =>
            !Device.IsNetworkReachable && !(Uri.TryCreate(_commonUrl, UriKind.Absolute, out var server) && server.IsLoopback);

    protected override void OnCreated() => GameObject.Persist();

    public void Initialize(string gameServerUrl)
    {
        _commonUrl = gameServerUrl;
        IsOffline = false;
        FollowScenes();
        FirstEntry.Prepare();
    }

    /// <summary>
    /// Sends a request. The stream emits one response in a later frame and completes; transport failures are responses too. Subscribe
    /// immediately, because the response isn't replayed.
    /// </summary>
    public Observable<DResponse> SendRequest(IMessage message, bool useTicket = false)
    {
        _idempotencyKeys.Remove(message);
        return Send(message, useTicket);
    }

    /// <summary>Resends a message with the current session. The server processes it only once.</summary>
    public Observable<DResponse> ReqRetryRequest(IMessage message) => Send(message, useTicket: false);

    private AnswerStream Send(IMessage message, bool useTicket)
    {
        byte[] body = Write(message);   // first, because it may throw
        if (!IsScheduleMessage(message))
            RequestAction?.Invoke(message);
        SystemDumpToServer(message);

        RequestCount++;
        var answers = new Subject<DResponse>();
        int begun = _restarts;
        IsOffline = IsDeviceOffline();
        var answer = IsOffline && OfflineDataManager.CanTranslateMessage(message)
            ? OfflineDataManager.TranslateMessage(message)
            : FakeAnswer?.Invoke(message);
        if (answer != null)
        {
            MainThread.Post(() => Deliver(message, answers, answer, begun));
        }
        else
        {
            Post(message, body, useTicket).Done += call => Deliver(message, answers, Read(call), begun);
        }
        return new AnswerStream(message, answers);
    }

    /// <summary>Called on a restart: drops the callbacks of all pending requests, including those that would release locks.</summary>
    public void OnRestart()
    {
        _restarts++;
        StopPingScheduler();
        StopPlayingStageScheduler();
    }

    private byte[] Write(IMessage message)
    {
        var body = new MessageWriter();
        _requestHeader.Save(body);
        message.Save(body);
        return body.ToArray();
    }

    private HttpCall Post(IMessage message, byte[] body, bool useTicket)
    {
        string url = $"{_commonUrl}/{message.GetName()}";
        if (useTicket)
            url += FormattableString.Invariant($"?ticket={_requestHeader.userNo}{Guid.NewGuid()}");
        string key = _idempotencyKeys.GetValue(message, _ => Guid.NewGuid().ToString());
        // The body isn't compressed despite the header; servers detect that from its first bytes.
        return Http.Post(url, body, Timeout,
            ("Content-Type", "application/octet-stream"), ("Content-Encoding", "gzip"), ("Accept-Encoding", "gzip"),
            ("Idempotency-Key", key));
    }

    private DResponse? Read(HttpCall call)
    {
        if (call.Error != null || call.Status >= 400)
        {
            IsOffline |= call.IsTimeout || IsDeviceOffline();
            return DResponse.Failure(call.Error ?? FormattableString.Invariant($"The server answered with status {call.Status}."));
        }
        IsOffline = false;
        if (call.Status == 202) return null;
        try
        {
            var answer = AnswerReader.Read(call.Body, isGzip: call.Headers.Values.Contains("gzip"));
            if (!answer.Response.HasError)
                OfflineDataManager.SaveResponse(answer.All);
            _pushes.Apply(answer.Pushes);
            return answer.Response;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return DResponse.Failure(failure.ToString());
        }
    }

    // Updates, in this order: the session, the caller, the caller's locks (released when the stream completes), and the wait indicator.
    // An empty response (202) skips the first two.
    private void Deliver(IMessage message, Subject<DResponse> answers, DResponse? response, int begun)
    {
        bool isStale = begun != _restarts;
        try
        {
            if (response != null)
            {
                response.requestMessage = message;
                KeepSession(message, response);
                if (!isStale)
                    answers.OnNext(response);
            }
        }
        finally
        {
            if (!isStale)
                answers.OnCompleted();
            RequestCount--;
            if (!IsScheduleMessage(message))
                ResponsetAction?.Invoke(message);
        }
    }

    // Agreed names that nothing uses at present.
    /// <summary>Make an empty response or push from its id.</summary>
    public IReadOnlyDictionary<int, Func<IMessage>> ResponseProtocolTypes => ProtocolExporter.GetResProtocolTypes();
    public IReadOnlyDictionary<int, Func<IMessage>> PushProtocolTypes => ProtocolExporter.GetPushProtocolTypes();

    public void ResetDB() => OfflineDataManager.ResetDB();
}
