namespace Vorna.StandIn;

/// <summary>The stand-in's only HTTP client. It refuses every address that isn't on this machine.</summary>
sealed class LocalWeb : IDisposable
{
    // Neither a redirection nor a proxy may carry a request elsewhere.
    private readonly Lazy<HttpClient> _client = new(
        () => new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = false, UseCookies = false })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        });

    public static bool IsLocal(Uri? address) => address is { IsAbsoluteUri: true, IsLoopback: true, Scheme: "http" or "https" };

    /// <summary>Whether a request's exception means that no answer arrived.</summary>
    public static bool IsNoAnswer(Exception failure) => failure is HttpRequestException or IOException or OperationCanceledException;

    /// <summary>Returns as soon as the headers have arrived.</summary>
    public Task<HttpResponseMessage> Send(HttpRequestMessage request, CancellationToken timeout) => IsLocal(request.RequestUri)
        ? _client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeout)
        : throw new HttpRequestException("The stand-in talks to nothing but this machine.");

    /// <summary>The status and text of the answer; status 0 if none came.</summary>
    public async Task<(int Status, string Text)> PostJson(string address, string json, int seconds, string? storeKey = null)
    {
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Max(seconds, 1)));
        using var request = new HttpRequestMessage(HttpMethod.Post, address);
        request.Content = new StringContent(json, null, "application/json");
        if (storeKey != null)
            request.Headers.Add("X-Store-Key", storeKey);
        try
        {
            using var response = await Send(request, timeout.Token);
            return ((int)response.StatusCode, await response.Content.ReadAsStringAsync(timeout.Token));
        }
        catch (Exception failure) when (IsNoAnswer(failure))
        {
            return (0, "");
        }
    }

    public void Dispose()
    {
        if (_client.IsValueCreated)
            _client.Value.Dispose();
    }
}
