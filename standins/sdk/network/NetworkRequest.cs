/*
 * Completes the request record with its defaults, headers, body and transfer flags, which
 * NetworkManager reads when it sends the request.
 */
namespace Vorna.StandIn;

partial class NetworkRequest
{
    public const int DEFAULT_TIMEOUT_SECONDS = 30;

    public NetworkRequest() => (Method, Timeout) = (NetworkRequestMethod.GET, DEFAULT_TIMEOUT_SECONDS);

    /// <summary>
    /// Runs the constructor above first, so a request made from a URL is also a GET with 30
    /// seconds.
    /// </summary>
    public NetworkRequest(string url) : this() => Url = url;

    public StringStringMap Headers { get; set; } = new();
    public Body Body { get; set; } = Body.Empty;
    public bool Streams { get; set; }
    public bool UploadsInChunks { get; set; }

    public bool HasCustomCacheKey() => CustomCacheKey != "";
    /// <summary>
    /// Requests with the same key share a cache entry, so a custom key can make different URLs
    /// share one.
    /// </summary>
    public string GetPreferedCacheKey() => HasCustomCacheKey() ? CustomCacheKey : Url;

    public bool IsStreamResponse() => Streams;
    public void SetStreamResponse(bool isStreamResponse) => Streams = isStreamResponse;
    public bool IsChunkedUpload() => UploadsInChunks;
    public void SetChunkedUpload(bool isChunkedUpload) => UploadsInChunks = isChunkedUpload;

    public StringStringMap GetHeaders() => Copy(Headers);
    public string GetHeader(string name) => Headers.Header(name);
    public void AppendHeader(string name, string value) => Headers.AppendHeader(name, value);
    public void RemoveHeader(string name) => Headers.Remove(Headers.HeaderName(name));
    public void ClearHeaders() => Headers.Clear();

    /// <summary>
    /// The address belongs to the current Body; SetBody replaces that object and doesn't update an
    /// address lent earlier.
    /// </summary>
    public unsafe nint GetBodyBuffer(uint* outSize) => Body.Lend(outSize);

    /// <summary>
    /// Copies the bytes, so the caller may free its buffer afterwards. Null is refused even with
    /// length 0.
    /// </summary>
    public unsafe void SetBody(byte* data, uint length)
    {
        ArgumentNullException.ThrowIfNull(data);
        Body = new Body(new ReadOnlySpan<byte>(data, (int)length));
    }
}
