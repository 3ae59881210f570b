/*
 * Turns each kind of transfer into a URL, a body and a function that converts the finished call.
 * Transfer adds the headers and timeout, and TimeoutAndRetry sends the call and reports to the
 * observer. Transport errors and statuses from 400 up are retried, while a failed conversion ends
 * the stream at once. Such failures reach the subscriber as a failed completion.
 */
using System.Globalization;
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Plain HTTP transfers outside the game protocol, such as pictures and JSON. Each stream starts on subscription, tries up to three
/// times, and emits one result or the last failure. Posts are retried too, so this must not be used for purchases.
/// </summary>
public static class DHTTPClient
{
    /// <summary>
    /// Holds for each attempt, so three attempts that time out take about three times as long.
    /// </summary>
    private const int DefaultTimeout = 3;
    /// <summary>
    /// Counts all attempts, including the first.
    /// </summary>
    private const int DefaultRetryCount = 3;

    public static Observable<byte[]> GetWWW(string url, Dictionary<string, string>? headers = null,
        Dictionary<string, object>? parameters = null, int timeout = 0)
    {
        if (parameters != null)
        {
            // The URL must not have a query of its own, as "?" is always added here. The
            // parameters q = "a b" and n = 1.5 become "?q=a%20b&n=1.5", and the invariant culture
            // keeps the decimal point on every device.
            url += "?" + string.Join('&', parameters.Select(p =>
                Uri.EscapeDataString(p.Key) + "=" + Uri.EscapeDataString(Convert.ToString(p.Value, CultureInfo.InvariantCulture) ?? "")));
        }
        return Transfer(HttpMethod.Get, url, null, headers, timeout, call => call.Body);
    }

    /// <summary>
    /// Data that can't be decoded fails without another attempt, since the transfer itself
    /// succeeded.
    /// </summary>
    public static Observable<Texture> GetTexture(string url, Dictionary<string, string>? headers = null, int timeout = 0) =>
        Transfer(HttpMethod.Get, url, null, headers, timeout,
            call => Texture.Decode(call.Body, url) ?? throw new InvalidDataException("The answer is not a picture."));

    public static Observable<Wave> GetAudioClip(string url, AudioType audioType, Dictionary<string, string>? headers = null,
        int timeout = 0) =>
        Transfer(HttpMethod.Get, url, null, headers, timeout, call => WaveReader.Read(url, call.Body));

    public static Observable<byte[]> PostWWW(string url, Dictionary<string, string>? headers,
        Dictionary<string, string> postData, int timeout = 0)
    {
        // The form can be disposed before anyone subscribes, because its bytes are taken out here.
        using var form = new FormUrlEncodedContent(postData);
        byte[] body = form.ReadAsByteArrayAsync().Result;   // doesn't block: the content is in memory
        return Transfer(HttpMethod.Post, url, body, headers, timeout, call => call.Body, "application/x-www-form-urlencoded");
    }

    /// <summary>
    /// The request is serialised now, not on subscription, so later changes to the object aren't
    /// sent and every attempt posts the same bytes.
    /// </summary>
    public static Observable<byte[]> PostJson(string url, Dictionary<string, string>? headers, object? request, int timeout = 0) =>
        Transfer(HttpMethod.Post, url, JsonBody(request), headers, timeout, call => call.Body, "application/json");

    private static byte[] JsonBody(object? request) => System.Text.Encoding.UTF8.GetBytes(request == null ? "{}" : JSON.ToJsonEx(request));

    private static Observable<T> Transfer<T>(HttpMethod method, string url, byte[]? body, Dictionary<string, string>? headers, int timeout,
        Func<HttpCall, T> result, string? contentType = null)
    {
        // A copy, so the caller's dictionary isn't changed. It ignores case, so a caller's
        // "content-type" takes precedence over the default below, and two names that differ only
        // in case aren't allowed.
        var all = new Dictionary<string, string>(headers ?? [], StringComparer.OrdinalIgnoreCase);
        if (contentType != null)
            all.TryAdd("Content-Type", contentType);
        var pairs = all.Select(header => (header.Key, header.Value)).ToArray();
        return TimeoutAndRetry(() => Http.Send(method, url, body, timeout == 0 ? DefaultTimeout : timeout, pairs), result);
    }

    private static Observable<T> TimeoutAndRetry<T>(Func<HttpCall> send, Func<HttpCall, T> result) => Observable.Create<T>(observer =>
    {
        // The latest attempt, shared by the functions below so that disposal aborts the one in
        // progress.
        HttpCall call = null!;

        void Attempt(int left)
        {
            call = send();
            call.Done += _ => End(left);
        }

        void End(int left)
        {
            // A transport error comes first. Otherwise the status decides: 404 is a failure, 204
            // is not.
            string? failure = call.Error
                ?? (call.Status >= 400 ? FormattableString.Invariant($"The server answered with status {call.Status}.") : null);
            // Attempts count down 3, 2, 1 without a pause. Two failures followed by status 200
            // give only the third result, and a failure at 1 is reported.
            if (failure != null && left > 1)
            {
                Attempt(left - 1);
                return;
            }
            try
            {
                // The last failure is thrown here so that it takes the same way out as an
                // exception from the conversion.
                observer.OnNext(failure == null ? result(call) : throw new HttpRequestException(failure));
                observer.OnCompleted();
            }
            catch (Exception error)
            {
                observer.OnCompleted(Result.Failure(error));
            }
        }

        Attempt(DefaultRetryCount);
        return Disposable.Create(() => call.Abort());
    });

    // Agreed names that nothing uses at present.
    public static Observable<Sprite> GetSprite(string url, Vector2 pivot, float pixelsPerUnit) =>
        GetTexture(url).Select(texture => Sprite.Of(texture, pivot) with { TexelsPerUnit = pixelsPerUnit });

    /// <summary>
    /// Sets no content type, so a caller who needs one passes it in the headers.
    /// </summary>
    public static Observable<byte[]> PostBytes(string url, Dictionary<string, string>? headers, byte[] bytes, int timeout = 0) =>
        Transfer(HttpMethod.Post, url, bytes, headers, timeout, call => call.Body);

    /// <summary>
    /// Emits the call itself, for callers who need more than the body. A status of 400 or above
    /// still ends in a failure, without a call.
    /// </summary>
    public static Observable<HttpCall> DeleteWWW(string url, Dictionary<string, string>? headers = null, int timeout = 0) =>
        Transfer(HttpMethod.Delete, url, null, headers, timeout, call => call);

    public static Observable<HttpCall> PutWWW(string url, Dictionary<string, string>? headers, object? request, int timeout = 0) =>
        Transfer(HttpMethod.Put, url, JsonBody(request), headers, timeout, call => call, "application/json");
}

/// <summary>The kinds of sound files that can be fetched.</summary>
public enum AudioType { Wav }
