/*
 * Runs a chat over WebSockets in which each JSON request gets one JSON answer on the same
 * connection. Serve passes the request through the WebSocket middleware to Talk, which greets the
 * user and then alternates between Receive and Answer until the other side closes, a frame is too
 * long or an error ends it. The member set is shared by all connections and guarded by a lock on
 * itself; the ignore list and the buffer belong to one connection and vanish with it.
 */
using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Vorna.Server;

/// <summary>A chat with one room. A message goes back to its writer only, since the game listens to nothing but its own answers.</summary>
sealed class Chat(TimeProvider time, CancellationToken closing)
{
    /// <summary>
    /// Each part may be missing from the frame, and Answer copes with that by refusing.
    /// </summary>
    private sealed record Request(string? Type, string? RequestId, Dictionary<string, string>? Data);

    private const string RoomId = "workshop";
    private const int LongestFrame = 8192;

    private static readonly object Room = new { roomId = RoomId, roomType = "public", appId = "HVQZ", name = "Workshop", memo = "" };

    private readonly SortedSet<string> _members = [];

    /// <summary>
    /// The middleware is built for this one request, with Talk as its next step. It adds the
    /// WebSocket support to the context that Talk needs for accepting.
    /// </summary>
    public Task Serve(HttpContext context, string userKey) =>
        new WebSocketMiddleware(upgradable => Talk(upgradable, userKey), Options.Create(new WebSocketOptions()), NullLoggerFactory.Instance)
            .Invoke(context);

    private async Task Talk(HttpContext context, string userKey)
    {
        // An ordinary HTTP request can't be accepted as a socket, so it is answered with 400.
        if (!context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        SortedSet<string> ignored = [];
        byte[] buffer = new byte[LongestFrame];
        try
        {
            await Send(new { message = "userInfo", data = new { appId = $"{context.Request.Headers["X-Darezure-AppId"]}", userKey } });
            while (await Receive(socket, buffer) is { } request)
            {
                object? data = Answer(request, userKey, ignored);
                // The request's id is sent back so that the answer can be matched to it. A refusal
                // changes only message and data, and the conversation goes on.
                await Send(new
                {
                    requestId = request.RequestId,
                    message = data == null ? "error" : request.Type,
                    data = data ?? new { code = "REFUSED", messages = "There is no such request or room." },
                });
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or JsonException)
        {
            // After a broken connection, a shutdown or malformed JSON, the socket is dropped
            // without a closing handshake.
            socket.Abort();
        }
        finally
        {
            // Runs however the conversation ends, so a user who never sent a leave request doesn't
            // stay in the room. Removing a key that isn't there does nothing.
            lock (_members)
                _members.Remove(userKey);
        }

        Task Send(object frame) => socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(frame), WebSocketMessageType.Text, true, closing);
    }

    /// <summary>Null when the other side closes, or a frame is too long.</summary>
    private async Task<Request?> Receive(WebSocket socket, byte[] buffer)
    {
        // Gathers the pieces of one message until its end. A message of 10000 bytes fills the 8192
        // without ending, so the loop stops and null ends the conversation; one of exactly 8192
        // still fits.
        for (int length = 0; length < buffer.Length;)
        {
            // Each piece is written behind those already received.
            var piece = await socket.ReceiveAsync(buffer.AsMemory(length), closing);
            length += piece.Count;
            if (piece.MessageType == WebSocketMessageType.Close) break;
            if (piece.EndOfMessage)
                return JsonSerializer.Deserialize<Request>(buffer.AsSpan(0, length), JsonSerializerOptions.Web);
        }
        return null;
    }

    /// <summary>Null for a request that is refused.</summary>
    private object? Answer(Request request, string userKey, SortedSet<string> ignored)
    {
        // A missing field reads as empty text and not as null, so it simply fails to match the
        // room.
        string Given(string name) => request.Data?.GetValueOrDefault(name) ?? "";
        lock (_members)
        {
            switch (request.Type, Given("roomId"))
            {
                case ("getRoomListRequest", _):
                    return new { rooms = new[] { Room } };
                case ("getRoomInfoRequest", RoomId):
                    // A copy, because the answer is serialized after the lock is released, when
                    // other connections may change the set.
                    return new { users = _members.ToArray(), basicInfo = Room };
                case ("joinRoomRequest", RoomId):
                    _members.Add(userKey);
                    return new { rooId = RoomId, userKey };
                // The guard itself removes the member, and a user who isn't in the room falls
                // through to the refusal.
                case ("leaveRoomRequest", RoomId) when _members.Remove(userKey):
                    return new { roomId = RoomId, userKey };
                case ("message", RoomId) when _members.Contains(userKey):
                    return new { roomId = RoomId, userKey, message = Given("message"), sentAt = time.GetUtcNow().ToUnixTimeMilliseconds() };
                case ("putIgnoreListRequest", _):
                    ignored.Add(Given("userKey"));
                    return new { };
                case ("removeIgnoreListRequest", _):
                    ignored.Remove(Given("userKey"));
                    return new { };
                case ("getIgnoreListRequest", _):
                    // Needs no copy: only this connection uses the list, and it sends the answer
                    // before it reads the next request.
                    return new { keys = ignored };
                default:
                    return null;
            }
        }
    }
}
