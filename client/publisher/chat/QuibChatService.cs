/*
 * Pairs requests over a text socket with the answers that come back. SendRequest gives the request
 * an id, files a subject under it in _waiting and sends the JSON; OnMessage later takes the
 * subject out, hands it the frame and completes it, and TranslateMessage turns that frame into the
 * type the caller asked for. Connect works the same way but waits under the name "userInfo", since
 * it sends no request of its own. The callers' threads and the socket's thread meet in _waiting.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using R3;
using Vorna;
using Vorna.Engine;
using Frame = (VORNA.Quib.OnReceiveMessage Message, string Text);

namespace VORNA.Quib;

/// <summary>
/// The publisher's chat. Answers come on the connection's thread, and are kept for whoever subscribes after that. There is no
/// time limit: a stream without an answer ends with <see cref="Dispose"/>.
/// </summary>
public sealed class QuibChatService : IDisposable
{
    /// <summary>
    /// The key is a request id, or the message's name for a frame without one. The subject replays,
    /// so an answer that comes before the caller subscribes isn't lost.
    /// </summary>
    private readonly ConcurrentDictionary<string, ReplaySubject<Frame>> _waiting = new();

    public QuibChatService(string url, string appId, string userToken)
    {
        WebSocket = new TextSocket(url, new() { ["X-Darezure-AppId"] = appId, ["X-Darezure-UserToken"] = userToken });
        WebSocket.Received += OnMessage;
    }

    public TextSocket? WebSocket { get; set; }

    internal int NextRequestId { get; set; } = RandomNumberGenerator.GetInt32(1, int.MaxValue);

    public Observable<UserInfoResponse> Connect()
    {
        // Must come before Open: the frame arrives on another thread, and OnMessage drops it if
        // nothing waits under its key.
        var answer = Expect("userInfo");
        WebSocket?.Open();
        return answer.Select(TranslateMessage<UserInfoResponse>);
    }

    public void Disconnect() => WebSocket?.Close();

    public Observable<GetRoomListResponse> GetRoomList() => Ask<GetRoomListResponse>(new GetRoomListRequest());

    public Observable<GetRoomInformationResponse> GetRoomInformation(string roomId) =>
        Ask<GetRoomInformationResponse>(new GetRoomInformationRequest { data = new() { roomId = roomId } });

    public Observable<JoinRoomResponse> JoinRoom(string roomId) =>
        Ask<JoinRoomResponse>(new JoinRoomRequest { data = new() { roomId = roomId } });

    public Observable<LeaveRoomResponse> LeaveRoom(string roomId) =>
        Ask<LeaveRoomResponse>(new LeaveRoomRequest { data = new() { roomId = roomId } });

    public Observable<GetIgnoreUserListResponse> GetIgnoreUserList() => Ask<GetIgnoreUserListResponse>(new GetIgnoreUserListRequest());

    public Observable<PutIgnoreUserResponse> PutIgnoreUser(string userKey) =>
        Ask<PutIgnoreUserResponse>(new PutIgnoreUserRequest { data = new() { userKey = userKey } });

    public Observable<RemoveIgnoreUserResponse> RemoveIgnoreUser(string userKey) =>
        Ask<RemoveIgnoreUserResponse>(new RemoveIgnoreUserRequest { data = new() { userKey = userKey } });

    public Observable<SendMessageResponse> SendMessage(string roomId, string message) =>
        Ask<SendMessageResponse>(new SendMessageRequest { data = new() { roomId = roomId, message = message } });

    /// <summary>
    /// With NextRequestId at 41 this returns "41" and leaves 42. After 2147483647 it wraps to
    /// -2147483648 instead of throwing.
    /// </summary>
    public string GetRequestId() => unchecked(NextRequestId++).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Sends at once, not on subscription, so a caller that ignores the stream has still sent the
    /// request.
    /// </summary>
    public Observable<Frame> SendRequest(AbstractChatMessage request)
    {
        request.requestId = GetRequestId();
        var answer = Expect(request.requestId);
        WebSocket?.Send(JSON.ToJsonEx(request));
        return answer;
    }

    /// <summary>
    /// An "error" frame becomes an ordinary T with just its error filled in, so callers must check
    /// error; the stream itself doesn't fail.
    /// </summary>
    public static T TranslateMessage<T>(Frame pair) where T : AbstractChatMessage, new()
    {
        if (pair.Message.message != "error") return JSON.FromJsonEx<T>(pair.Text);
        var error = JSON.FromJsonEx<ErrorResponse>(pair.Text).data;
        return new T { error = new() { code = error?.code, messages = error?.messages } };
    }

    /// <summary>A frame that nobody waits for is dropped, including other users' messages in a room.</summary>
    public void OnMessage(string text)
    {
        OnReceiveMessage? frame;
        try { frame = JSON.FromJsonEx<OnReceiveMessage?>(text); }
        catch (JsonException)
        {
            Log.Warning("A frame of the chat can't be read.");
            return;
        }
        // A frame with requestId "41" goes to "41"; one with an empty id and message "userInfo"
        // goes to "userInfo".
        string? key = frame?.requestId is { Length: > 0 } id ? id : frame?.message;
        if (key == null || !_waiting.TryRemove(key, out var answer)) return;
        answer.OnNext((frame!, text));
        answer.OnCompleted();
    }

    public void Dispose()
    {
        if (WebSocket == null) return;
        WebSocket.Received -= OnMessage;
        WebSocket.Close();
        WebSocket = null;
        // Keys is a snapshot, so removing inside the loop is allowed. TryRemove lets either this
        // loop or OnMessage have a subject, not both.
        foreach (string key in _waiting.Keys)
            if (_waiting.TryRemove(key, out var answer)) answer.OnCompleted();
    }

    private Observable<T> Ask<T>(AbstractChatMessage request) where T : AbstractChatMessage, new() =>
        SendRequest(request).Select(TranslateMessage<T>);

    private ReplaySubject<Frame> Expect(string key) => _waiting.GetOrAdd(key, _ => new ReplaySubject<Frame>());
}
