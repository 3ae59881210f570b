/*
 * Runs a WebSocket connection on a background task. Open starts Run, which connects and then lets
 * Write drain the outbox while Read gathers incoming pieces into whole texts for Received. Close
 * cancels the token and swaps in an empty outbox, so texts left from the old connection don't go
 * out on the next.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Vorna.Engine;

namespace VORNA.Quib;

/// <summary>A WebSocket that carries texts. Texts sent before it is open are queued. Errors are only logged.</summary>
public sealed class TextSocket(string url, Dictionary<string, string> headers)
{
    private const int MaxFrameSize = 1 << 20;

    private Channel<string> _outbox = Channel.CreateUnbounded<string>();
    private CancellationTokenSource? _connection;

    /// <summary>Raised on a background thread.</summary>
    public event Action<string>? Received;

    /// <summary>Closes the previous connection first.</summary>
    public void Open()
    {
        Close();
        _connection = new CancellationTokenSource();
        // Taken here, because a Close or Open before Run starts would replace both fields.
        var (outbox, stop) = (_outbox.Reader, _connection.Token);
        Task.Run(() => Run(outbox, stop));
    }

    public void Send(string text) => _outbox.Writer.TryWrite(text);

    public void Close()
    {
        // Returning here keeps the outbox, so texts queued before the first Open survive the Close
        // inside it.
        if (_connection == null) return;
        _connection.Cancel();
        (_connection, _outbox) = (null, Channel.CreateUnbounded<string>());
    }

    private async Task Run(ChannelReader<string> outbox, CancellationToken stop)
    {
        using var socket = new ClientWebSocket();
        try
        {
            socket.Options.Proxy = null;
            foreach (var (name, value) in headers) socket.Options.SetRequestHeader(name, value);
            await socket.ConnectAsync(new Uri(url), stop);
            // The inner await yields whichever loop ended first, the outer one rethrows its error;
            // leaving Run then disposes the socket under the other loop.
            await await Task.WhenAny(Write(socket, outbox, stop), Read(socket, stop));
        }
        catch (Exception error)
        {
            if (!stop.IsCancellationRequested) Log.Warning($"The chat's connection has ended: {error.Message}");
        }
    }

    private static async Task Write(WebSocket socket, ChannelReader<string> outbox, CancellationToken stop)
    {
        await foreach (string text in outbox.ReadAllAsync(stop))
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, stop);
    }

    private async Task Read(WebSocket socket, CancellationToken stop)
    {
        using var frame = new MemoryStream();
        byte[] buffer = new byte[4096];
        // A text may span several pieces of up to 4096 bytes. It is decoded once complete, because
        // a piece may end inside a UTF-8 character.
        while (await socket.ReceiveAsync(buffer, stop) is { MessageType: not WebSocketMessageType.Close } piece)
        {
            frame.Write(buffer, 0, piece.Count);
            // One byte over 1048576 ends the connection through Run's catch.
            if (frame.Length > MaxFrameSize) throw new InvalidDataException("A frame is too long.");
            if (!piece.EndOfMessage) continue;
            Received?.Invoke(Encoding.UTF8.GetString(frame.ToArray()));
            frame.SetLength(0);
        }
    }
}
