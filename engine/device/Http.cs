using System.Net;

namespace Vorna.Engine;

/// <summary>A pending or finished web request. Its state changes on the main thread only.</summary>
public sealed class HttpCall : IWaitable
{
    private readonly CancellationTokenSource _abort = new();
    private volatile float _progress;

    public bool IsDone { get; private set; }
    /// <summary>0 when no answer came.</summary>
    public int Status { get; private set; }
    /// <summary>Why there is no answer, or null.</summary>
    public string? Error { get; private set; }
    public bool IsTimeout { get; private set; }
    /// <summary>As received, not decompressed.</summary>
    public byte[] Body { get; private set; } = [];
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = new Dictionary<string, string>();
    public float Progress => _progress;

    /// <summary>Called once, in the frame loop, unless the call was aborted.</summary>
    public event Action<HttpCall>? Done;

    /// <summary>Cancels the request without raising <see cref="Done"/>.</summary>
    public void Abort()
    {
        Done = null;
        _abort.Cancel();
    }

    internal async Task Run(HttpClient client, HttpRequestMessage request, TimeSpan limit, long largest)
    {
        int status = 0, run = Loop.Run;
        string? error = null;
        bool late = false;
        byte[] body = [];
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        try
        {
            using var clock = CancellationTokenSource.CreateLinkedTokenSource(_abort.Token);
            clock.CancelAfter(limit);
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, clock.Token).ConfigureAwait(false);
            foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers)) headers[name] = string.Join(", ", values);
            body = await ReadBody(answer.Content, largest, clock.Token).ConfigureAwait(false);
            status = (int)answer.StatusCode;
        }
        catch (OperationCanceledException)
        {
            late = !_abort.IsCancellationRequested;
            error = late ? "The answer took too long." : "Aborted.";
        }
        catch (Exception e) { error = e.Message; }   // including an invalid address: the call must always end
        finally { request.Dispose(); }

        MainThread.Post(() =>
        {
            if (run != Loop.Run) return;
            (Status, Error, IsTimeout, Body, Headers, IsDone) = (status, error, late, body, headers, true);
            Guard.Raise(Done, this);
        });
    }

    private async Task<byte[]> ReadBody(HttpContent content, long largest, CancellationToken stop)
    {
        long? length = content.Headers.ContentLength;
        if (length > largest) throw new IOException($"The answer is too large ({length} bytes).");
        using var stream = await content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        using var body = new MemoryStream();
        var part = new byte[64 * 1024];
        int count;
        while ((count = await stream.ReadAsync(part, stop).ConfigureAwait(false)) > 0)
        {
            body.Write(part, 0, count);
            if (body.Length > largest) throw new IOException("The answer is too large.");
            if (length > 0) _progress = body.Length / (float)length;
        }
        _progress = 1;
        return body.ToArray();
    }
}

/// <summary>A simple HTTP client. Responses arrive in the frame loop, never in the frame of the request.</summary>
public static class Http
{
    private const long LargestAnswer = 512L << 20;

    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.None,
        UseCookies = false,
        UseProxy = false,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30)
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>
    /// In real seconds. Tests raise it: on a busy machine a new server may need longer than the game waits to compile its first answer.
    /// </summary>
    public static double ShortestTimeout { get; set; } = 0.001;

    public static HttpCall Get(string address, float timeout = 30, params (string Name, string Value)[] headers) =>
        Send(HttpMethod.Get, address, null, timeout, headers);

    public static HttpCall Post(string address, byte[] body, float timeout = 30, params (string Name, string Value)[] headers) =>
        Send(HttpMethod.Post, address, body, timeout, headers);

    public static HttpCall Send(HttpMethod method, string address, byte[]? body, float timeout,
        params (string Name, string Value)[] headers)
    {
        // Without a usable address the call fails like any other, in a later frame.
        var request = new HttpRequestMessage(method, Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri : null);
        if (body != null) request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
        var call = new HttpCall();
        Work.Begin();
        Task.Run(async () =>
        {
            try
            {
                await call.Run(Client, request, TimeSpan.FromSeconds(Math.Clamp(timeout, ShortestTimeout, 1e6)), LargestAnswer)
                .ConfigureAwait(false);
            }
            finally { Work.End(); }
        });
        return call;
    }
}
