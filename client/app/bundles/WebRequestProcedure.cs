using System.Globalization;
using System.Net;
using Vorna;
using Vorna.Engine;

namespace GAssetBundle.Web;

/// <summary>Fetches files of the content server.</summary>
public static class WebRequestProcedure
{
    /// <summary>After so many seconds without a single byte the line is taken for dead.</summary>
    public const float StallSeconds = 15;

    // Bundles may be large and lines slow: only a standstill ends a request.
    private const float Patience = 3600;

    /// <summary>The address in a form that no cache on the way has seen before.</summary>
    public static string MakeUrl(string url) => url + "?r=" + GetTimeTick().ToString(CultureInfo.InvariantCulture);
    public static long GetTimeTick() => Clock.UtcNow.Ticks;

    public static HttpCall Get(string url, Dictionary<string, string>? headers) =>
        Http.Get(MakeUrl(url), Patience, [.. (headers ?? []).Select(header => (header.Key, header.Value))]);

    /// <summary>Goes on until the request has ended, and reports its progress once a frame.</summary>
    public static IEnumerator<Wait> Proceed(HttpCall request, IProgress<float>? downloadProgress, Action<WebRequestErrorException> onError)
    {
        float progress = 0;
        double since = Clock.RealTime;
        while (!request.IsDone)
        {
            if (request.Progress != progress) (progress, since) = (request.Progress, Clock.RealTime);
            else if (Clock.RealTime - since > StallSeconds)
            {
                request.Abort();
                onError(new("Nothing has come for a while."));
                yield break;
            }
            downloadProgress?.Report(progress);
            yield return Wait.Frame;
        }
        downloadProgress?.Report(request.Progress);
        if (request.Error != null) onError(new(request.Error));
        else if (request.Status >= 400) onError(new(FormattableString.Invariant($"{request.Status} {(HttpStatusCode)request.Status}")));
    }
}

/// <summary>Why a request failed. An error that begins with a number is the server's answer.</summary>
public sealed class WebRequestErrorException : Exception
{
    public string RawErrorMessage { get; }
    public bool HasResponse { get; }
    public HttpStatusCode StatusCode { get; }

    public WebRequestErrorException(string error) : base(error)
    {
        RawErrorMessage = error;
        HasResponse = int.TryParse(error.Split(' ', ':')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int status);
        StatusCode = (HttpStatusCode)status;
    }
}
