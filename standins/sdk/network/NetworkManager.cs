/*
 * Sends requests through Sdk.Web and keeps the answers to successful GET requests in memory. Send
 * chooses between cache and network, informs the data delegate and returns a copy; Fetch does one
 * transfer within the limits on time and parallel requests. Network failures and malformed
 * requests become responses with Succeeded false and an ErrorMessage, not exceptions. Limits come
 * from the SDK's configuration, which SetTimeout changes directly.
 */
namespace Vorna.StandIn;

/// <summary>The SDK's HTTP client, with a cache of GET responses.</summary>
sealed class NetworkManager(LocalSdk sdk) : SdkObject(sdk)
{
    /// <summary>
    /// In bytes: 16 &lt;&lt; 10 is 16,384 and 64 &lt;&lt; 20 is 67,108,864.
    /// </summary>
    private const int ChunkSize = 16 << 10, LargestBody = 64 << 20;

    /// <summary>
    /// The order is that of storing, and AddToCache evicts from the front.
    /// </summary>
    private readonly OrderedDictionary<string, NetworkResponse> _cache = [];
    private NetworkManagerDataDelegate? _dataDelegate;
    private SemaphoreSlim? _freeSlots;

    /// <summary>
    /// Counts bodies only, without headers or keys, and adds them up anew at each call.
    /// </summary>
    public long CacheSize => _cache.Values.Sum(response => (long)response.Body.Bytes.Length);

    private NetworkConfiguration Settings => Sdk.Core.Configuration.NetworkConfiguration;

    public static NetworkManager? GetSharedNetworkManager() => LocalSdk.Current?.Network;

    public void SetTimeout(int timeoutSeconds) => Settings.TimeOut = timeoutSeconds;

    public void SetDataDelegate(NetworkManagerDataDelegate? dataDelegate) => _dataDelegate = dataDelegate;

    public void ClearCache() => _cache.Clear();

    public async Task<NetworkResponse> Send(int requestId, NetworkRequest request)
    {
        var cached = request.Method == NetworkRequestMethod.GET ? _cache.GetValueOrDefault(request.GetPreferedCacheKey()) : null;
        var response = request.CacheLoadControl switch
        {
            CacheLoadControl.AlwaysCache => cached ?? new NetworkResponse { ErrorMessage = "The cache doesn't have it." },
            CacheLoadControl.PreferCache => cached ?? await Fetch(requestId, request),
            _ => await Fetch(requestId, request),
        };
        // Falls back to the cache only if no answer came. A 404 is an answer, with Succeeded true,
        // and is returned as such.
        if (!response.Succeeded && request.CacheLoadControl == CacheLoadControl.PreferNetwork)
            response = cached ?? response;
        Trace($"request {requestId} ended with status {response.Status}");
        _dataDelegate?.OnResponse(requestId, response);
        // The response may be the very record in the cache; with a copy, the caller's setters
        // don't change the cached one.
        return Record.Copy(response);
    }

    private async Task<NetworkResponse> Fetch(int requestId, NetworkRequest request)
    {
        // Created at the first fetch, so a later change of MaximumOperationNumber has no effect.
        // At least one slot exists, or every request would wait forever.
        _freeSlots ??= new SemaphoreSlim(Math.Max((int)Settings.MaximumOperationNumber, 1));
        await _freeSlots.WaitAsync();
        // The shorter of the two timeouts, but at least a second: 30 and 10 give 10, 0 and 10 give
        // 1. It starts once a slot is free, so waiting for one doesn't count, and it also covers
        // reading the body.
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Max(Math.Min(request.Timeout, Settings.TimeOut), 1)));
        try
        {
            using var message = MessageOf(request);
            using var answer = await Sdk.Worker.WhileBusy(() => Sdk.Web.Send(message, timeout.Token));
            var response = new NetworkResponse
            {
                Succeeded = true,
                Status = (int)answer.StatusCode,
                ConnectionType = answer.Version.Major == 1 ? NetworkResponseConnectionType.HTTP1 : NetworkResponseConnectionType.HTTP2,
                Body = await ReadBody(answer.Content.ReadAsStream(), request.Streams ? requestId : null, timeout.Token),
            };
            // HttpClient keeps headers such as Content-Type with the content, so both collections
            // are needed.
            foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
                response.AddHeader(name, string.Join(", ", values));
            // A streamed body may have gone to the delegate and be empty here, so it must not be
            // cached.
            if (request is { Method: NetworkRequestMethod.GET, Streams: false } && answer.IsSuccessStatusCode)
                AddToCache(request.GetPreferedCacheKey(), response);
            return response;
        }
        catch (Exception failure) when (LocalWeb.IsNoAnswer(failure) || failure is FormatException or InvalidOperationException)
        {
            // Also reached by a malformed URL or header, which MessageOf reports by a
            // FormatException.
            return new NetworkResponse { ErrorMessage = timeout.IsCancellationRequested ? "The request timed out." : failure.Message };
        }
        finally
        {
            _freeSlots.Release();
        }
    }

    private static HttpRequestMessage MessageOf(NetworkRequest request)
    {
        // Enum names may end in an underscore that isn't part of the HTTP method; GET stays as it
        // is.
        var message = new HttpRequestMessage(new HttpMethod(request.Method.ToString().TrimEnd('_')), new Uri(request.Url));
        if (request.Body.Bytes.Length > 0)
        {
            message.Content = new ByteArrayContent(request.Body.Bytes);
            message.Headers.TransferEncodingChunked = request.UploadsInChunks;
        }
        foreach (var (name, value) in request.Headers.Pairs)
        {
            // TryAddWithoutValidation doesn't check the value, and a line break would end the
            // header early.
            if (value.AsSpan().ContainsAny('\r', '\n'))
                throw new FormatException($"The header {name} has more than one line.");
            // The message rejects content headers such as Content-Type, which then go to the
            // content. Without a body there is no content, and they are dropped.
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    /// <param name="streamedAs">The request's id if the data delegate gets the bytes, instead of the response.</param>
    private async Task<Body> ReadBody(Stream source, int? streamedAs, CancellationToken timeout)
    {
        var whole = new MemoryStream();
        byte[] chunk = new byte[ChunkSize];
        while (await Sdk.Worker.WhileBusy(() => source.ReadAsync(chunk, timeout).AsTask()) is var length and > 0)
        {
            // Body copies the bytes, which is essential as the next read overwrites the chunk. If
            // no delegate is set, even a streamed response is collected, up to LargestBody.
            if (streamedAs != null && _dataDelegate != null)
                _dataDelegate.OnStream(streamedAs.Value, new Body(chunk.AsSpan(0, length)));
            else if (whole.Length + length <= LargestBody)
                whole.Write(chunk, 0, length);
            else
                throw new IOException("The response is too large to keep; stream it.");
        }
        return new Body(whole.ToArray());
    }

    private void AddToCache(string key, NetworkResponse response)
    {
        // Removing first moves a renewed entry to the end of the eviction order, and drops the
        // outdated one even if the new body is too large to keep.
        _cache.Remove(key);
        if (response.Body.Bytes.Length > Settings.MaximumCacheSize) return;
        _cache[key] = Record.Copy(response);
        _cache[key].Cached = true;
        // With a maximum of 100 and bodies of 60, 30 and a new 50, the 60 goes and 80 remain. The
        // new entry fits by itself, so the loop ends before removing it.
        while (CacheSize > Settings.MaximumCacheSize)
            _cache.RemoveAt(0);
    }
}
