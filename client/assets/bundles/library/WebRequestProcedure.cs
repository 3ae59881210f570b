using System.Globalization;
using Vorna.Engine;

namespace GAssetBundle.Web;

/// <summary>Fetches files of a content server. A failed request throws a <see cref="WebRequestErrorException"/>.</summary>
public static class WebRequestProcedure
{
    /// <summary>A download fails after this many seconds without any data.</summary>
    public const float StallSeconds = 15;

    // Very long, because bundles can be large and connections slow; stalls are detected separately.
    private const float TimeoutSeconds = 3600;

    /// <summary>Adds a query that bypasses HTTP caches.</summary>
    public static string MakeUrl(string url) => url + "?r=" + GetTimeTick().ToString(CultureInfo.InvariantCulture);
    public static long GetTimeTick() => Clock.UtcNow.Ticks;

    public static async Task<Bundle?> GetAssetBundle(string url, Dictionary<string, string>? headers = null,
        IProgress<float>? downloadProgress = null, CancellationToken cancel = default) =>
        Bundle.Open(url, await GetAndGetBytes(url, headers, downloadProgress, cancel));

    public static Task<byte[]> GetAndGetBytes(string url, Dictionary<string, string>? headers = null,
        IProgress<float>? downloadProgress = null, CancellationToken cancel = default)
    {
        var answer = new TaskCompletionSource<byte[]>();
        var request = Http.Get(MakeUrl(url), TimeoutSeconds, [.. (headers ?? []).Select(header => (header.Key, header.Value))]);
        Routines.Start(ProceedWebRequestCoroutine(request, answer, downloadProgress, null, cancel));
        return answer.Task;
    }

    /// <summary>Waits for a request that has no body to upload, and reports its progress once per frame.</summary>
    public static IEnumerator<Wait> ProceedWebRequestCoroutine(HttpCall request, TaskCompletionSource<byte[]> observer,
        IProgress<float>? downloadProgress, IProgress<float>? uploadProgress, CancellationToken cancel)
    {
        float progress = 0;
        double since = Clock.RealTime;
        while (!observer.Task.IsCompleted)
        {
            if (request.Progress != progress) (progress, since) = (request.Progress, Clock.RealTime);
            try
            {
                cancel.ThrowIfCancellationRequested();
                downloadProgress?.Report(progress);
                if (request.IsDone) observer.SetResult(BodyOf(request));
                else if (Clock.RealTime - since > StallSeconds)
                    throw new WebRequestErrorException(request, "", "Nothing has come for a while.");
            }
            catch (Exception error)
            {
                request.Abort();
                observer.SetException(error);
            }
            yield return Wait.Frame;
        }
    }

    private static byte[] BodyOf(HttpCall request)
    {
        if (request.Error == null && request.Status < 400) return request.Body;
        throw new WebRequestErrorException(request, "");
    }
}
