using System.Runtime.CompilerServices;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Offline;
using XDR;

namespace Vorna;

/// <summary>
/// The game's one connection to the game server. A request is one HTTP POST; its answer also carries what has changed of the
/// player's state, and that has been applied when the caller gets to see the answer.
/// </summary>
public sealed partial class DNetworkClient : DSingleton<DNetworkClient>
{
    private const float Timeout = 7;

    private readonly VORNA_REQ_Header _requestHeader = new();
    private readonly PushDispatch _pushes = new();
    private readonly ConditionalWeakTable<IMessage, string> _idempotencyKeys = [];
    private string _commonUrl = "";
    private int _restarts;

    /// <summary>Called with each request before it is sent, except for those that timers send.</summary>
    public Action<IMessage>? RequestAction { get; set; }

    /// <summary>Called with each such request when it has ended, answered or not.</summary>
    public Action<IMessage>? ResponsetAction { get; set; }

    /// <summary>Tells whether the device has no network at all. A server on the same machine needs none.</summary>
    public Func<bool> IsDeviceOffline { get; set; }

    /// <summary>For the gallery: answers in the server's place, unless it gives null.</summary>
    internal Func<IMessage, DResponse?>? MadeUpAnswer { get; set; }

    public OfflineDataManager OfflineDataManager { get; } = new();

    /// <summary>Requests that have not ended yet.</summary>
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
    /// Sends a request. The stream gives its one answer in a later frame and ends; a failure on the way is an answer as well.
    /// Subscribe at once: nothing is kept for those who come later.
    /// </summary>
    public Observable<DResponse> SendRequest(IMessage message, bool useTicket = false)
    {
        _idempotencyKeys.Remove(message);
        return Send(message, useTicket);
    }

    /// <summary>Sends the same message again, as the player that is logged in now. The server counts it once.</summary>
    public Observable<DResponse> ReqRetryRequest(IMessage message) => Send(message, useTicket: false);

    private AnswerStream Send(IMessage message, bool useTicket)
    {
        byte[] body = Write(message); // may fail, and nothing must have begun by then
        if (!IsScheduleMessage(message))
            RequestAction?.Invoke(message);
        SystemDumpToServer(message);

        RequestCount++;
        var answers = new Subject<DResponse>();
        int begun = _restarts;
        IsOffline = IsDeviceOffline();
        var answer = IsOffline && OfflineDataManager.CanTranslateMessage(message)
            ? OfflineDataManager.TranslateMessage(message)
            : MadeUpAnswer?.Invoke(message);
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

    /// <summary>
    /// The game starts anew: whoever waits for an answer is gone and won't be called, and the locks are no longer theirs.
    /// </summary>
    public void ForgetCallers()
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
        // The body is plain all the same: servers know that from its first bytes.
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
        if (call.Status == 202)
            return null;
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

    // In this order: what the client itself keeps of the answer, the caller, the locks that the caller holds until the end
    // of the stream, the wait indicator. A server that has nothing to say (202) skips the first two.
    private void Deliver(IMessage message, Subject<DResponse> answers, DResponse? response, int begun)
    {
        bool isForgotten = begun != _restarts;
        try
        {
            if (response != null)
            {
                response.requestMessage = message;
                KeepSession(message, response);
                if (!isForgotten)
                    answers.OnNext(response);
            }
        }
        finally
        {
            if (!isForgotten)
                answers.OnCompleted();
            RequestCount--;
            if (!IsScheduleMessage(message))
                ResponsetAction?.Invoke(message);
        }
    }
}
