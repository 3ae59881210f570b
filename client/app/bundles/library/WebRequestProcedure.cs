using System.Globalization;
using System.Net;
using Vorna.Engine;

namespace GAssetBundle.Web;

/// <summary>Fetches files of a content server. A failed request throws a <see cref="WebRequestErrorException"/>.</summary>
public static class WebRequestProcedure
{
    /// <summary>After so many seconds without a single byte the line is taken for dead.</summary>
    public const float StallSeconds = 15;

    // Bundles may be large and lines slow: only a standstill ends a request.
    private const float Patience = 3600;

    /// <summary>The address in a form that no cache on the way has seen before.</summary>
    public static string MakeUrl(string url) => url + "?r=" + GetTimeTick().ToString(CultureInfo.InvariantCulture);
    public static long GetTimeTick() => Clock.UtcNow.Ticks;

    public static async Task<Bundle?> GetAssetBundle(string url, Dictionary<string, string>? headers = null,
        IProgress<float>? downloadProgress = null) =>
        Bundle.Open(url, await GetAndGetBytes(url, headers, downloadProgress));

    public static Task<byte[]> GetAndGetBytes(string url, Dictionary<string, string>? headers = null,
        IProgress<float>? downloadProgress = null)
    {
        var answer = new TaskCompletionSource<byte[]>();
        Routines.Start(Proceed(Http.Get(MakeUrl(url), Patience, [.. (headers ?? []).Select(header => (header.Key, header.Value))]),
            downloadProgress, answer));
        return answer.Task;
    }

    // Tells of the progress once a frame.
    private static IEnumerator<Wait> Proceed(HttpCall request, IProgress<float>? downloadProgress, TaskCompletionSource<byte[]> answer)
    {
        float progress = 0;
        double since = Clock.RealTime;
        while (!request.IsDone)
        {
            if (request.Progress != progress) (progress, since) = (request.Progress, Clock.RealTime);
            if (Clock.RealTime - since > StallSeconds)
            {
                request.Abort();
                answer.SetException(new WebRequestErrorException("Nothing has come for a while."));
                yield break;
            }
            downloadProgress?.Report(progress);
            yield return Wait.Frame;
        }
        downloadProgress?.Report(request.Progress);
        if (request.Error != null) answer.SetException(new WebRequestErrorException(request.Error));
        else if (request.Status >= 400)
            answer.SetException(
                new WebRequestErrorException(FormattableString.Invariant($"{request.Status} {(HttpStatusCode)request.Status}")));
        else answer.SetResult(request.Body);
    }
}

/// <summary>Why a request failed. An error that begins with a number is the server's answer.</summary>
public sealed class WebRequestErrorException : Exception
{
    public bool HasResponse { get; }
    public HttpStatusCode StatusCode { get; }
    public string RawErrorMessage => Message;

    public WebRequestErrorException(string error) : base(error)
    {
        HasResponse = int.TryParse(error.Split(' ', ':')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int status);
        StatusCode = (HttpStatusCode)status;
    }
}
