/*
 * Builds, sends and translates the HTTP requests of the web clients. The verb methods prepare the
 * address and body, then Send makes the call and hands the finished answer to TranslateResponse or
 * TranslateObsResponse. Trouble reaches a caller in two ways: timeouts, transport errors, statuses
 * from 400 up and unreadable JSON fail the stream, while an error record in a 200 answer, or
 * another status below 400, arrives as a value with error set. Callers should handle both.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using R3;
using Vorna;
using Vorna.Engine;

namespace VORNA.Quib;

/// <summary>
/// Requests to the publisher's web services. Each begins when its stream is subscribed and is never repeated. The stream fails when no
/// answer comes, it has an error status ("401 Unauthorized"), or it can't be read.
/// </summary>
public static class QuibServiceUtil
{
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(3);

    public static Dictionary<string, string> MakeHeader(string appId, string? appSecret, string? userToken, string? userKey,
        bool applicationJson)
    {
        var headers = new Dictionary<string, string>
        {
            ["X-Darezure-AppId"] = appId,
            ["Cache-Control"] = "no-cache",
            ["Accept"] = "application/json;charset=utf-8",
        };
        // Optional headers are left out, not sent empty, when their value is null or empty.
        if (!string.IsNullOrEmpty(appSecret)) headers["X-Darezure-AppSecret"] = appSecret;
        if (!string.IsNullOrEmpty(userToken)) headers["X-Darezure-UserToken"] = userToken;
        if (!string.IsNullOrEmpty(userKey)) headers["X-Darezure-UserKey"] = userKey;
        if (applicationJson) headers["Content-Type"] = "application/json;charset=UTF-8";
        return headers;
    }

    public static Observable<DQuibServiceResponse<T>> GetWWW<T>(string baseUrl, Dictionary<string, string> headers,
        Dictionary<string, object>? parameters, TimeSpan timeout)
    {
        // The address is built now, though the request waits for a subscriber. Null parameters
        // leave the base address untouched.
        string url = parameters == null ? baseUrl : $"{baseUrl}?{string.Join('&', parameters.Select(QueryItem))}";
        return Send(HttpMethod.Get, url, headers, null, timeout, TranslateResponse<T>);
    }

    public static Observable<DQuibServiceResponse<T>> PostWWW<T>(string url, Dictionary<string, string> headers, object? request,
        TimeSpan timeout) => Send(HttpMethod.Post, url, headers, BodyOf(request), timeout, TranslateResponse<T>);

    public static Observable<DQuibServiceResponse<T>> PutWWW<T>(string url, Dictionary<string, string> headers, object? request,
        TimeSpan timeout) => Send(HttpMethod.Put, url, headers, BodyOf(request), timeout, TranslateResponse<T>);

    public static Observable<DQuibServiceResponse<T>> DeleteWWW<T>(string url, Dictionary<string, string> headers, TimeSpan timeout) =>
        Send(HttpMethod.Delete, url, headers, null, timeout, TranslateResponse<T>);

    public static Observable<DQuibServiceResponse<ObsResponse>> PostImage(string url, Dictionary<string, string> headers, byte[] bytes,
        TimeSpan timeout) => Send(HttpMethod.Post, url, headers, bytes, timeout, TranslateObsResponse);

    /// <summary>
    /// Sets either error or message. A 204, for example, gives the error "Invalid response
    /// code(204)" as a value.
    /// </summary>
    public static DQuibServiceResponse<T> TranslateResponse<T>(HttpCall request)
    {
        // Send has already turned such errors into failures, so this matters to callers that use
        // the method directly.
        if (ErrorOf(request) is { } error) return Failure<T>(error);
        if (request.Status != 200) return Failure<T>($"Invalid response code({request.Status})");
        string text = Encoding.UTF8.GetString(request.Body);
        return IsErrorRecord(text)
            ? new() { error = JSON.FromJsonEx<DQuibServiceResponse<T>.Error>(text) }
            : new() { message = JSON.FromJsonEx<T>(text) };
    }

    /// <summary>
    /// The result is in the headers and the body isn't read. Any status below 400 is accepted, and
    /// a missing header gives "".
    /// </summary>
    public static DQuibServiceResponse<ObsResponse> TranslateObsResponse(HttpCall request)
    {
        if (ErrorOf(request) is { } error) return Failure<ObsResponse>(error);
        return new()
        {
            message = new() { oid = Header("x-obs-oid"), hash = Header("x-obs-hash"), contentType = Header("x-obs-content-type") },
        };

        string Header(string name) => request.Headers.GetValueOrDefault(name, "");
    }

    /// <summary>
    /// Each subscription makes its own HTTP call.
    /// </summary>
    private static Observable<T> Send<T>(HttpMethod method, string url, Dictionary<string, string> headers, byte[]? body, TimeSpan timeout,
        Func<HttpCall, T> translate) => Observable.Create<T>(observer =>
    {
        var call = Http.Send(method, url, body, (float)timeout.TotalSeconds, [.. headers.Select(header => (header.Key, header.Value))]);
        call.Done += _ =>
        {
            try
            {
                // Checked before ErrorOf, so that a timeout surfaces as a TimeoutException and not
                // as an HttpRequestException.
                if (call.IsTimeout) throw new TimeoutException(call.Error);
                // The throw skips both translation and the value, so the stream ends in the catch
                // below with no value delivered.
                observer.OnNext(ErrorOf(call) is { } error ? throw new HttpRequestException(error) : translate(call));
                observer.OnCompleted();
            }
            catch (Exception failure) when (failure is TimeoutException or HttpRequestException or JsonException)
            {
                observer.OnCompleted(Result.Failure(failure));
            }
        };
        // Ending the subscription early aborts the call.
        return Disposable.Create(call.Abort);
    });

    /// <summary>
    /// Null means no error. A transport error wins over the status; otherwise 404 gives "404 Not
    /// Found", and 200 or 302 gives null.
    /// </summary>
    private static string? ErrorOf(HttpCall request)
    {
        if (request.Error != null || request.Status < 400) return request.Error;
        // Puts a space between a small and a capital letter: "BadGateway" becomes "Bad Gateway". A
        // code without a name shows as its number, so 599 gives "599 599".
        string reason = Regex.Replace($"{(System.Net.HttpStatusCode)request.Status}", "(?<=[a-z])(?=[A-Z])", " ");
        return $"{request.Status} {reason}";
    }

    // Decided by the top-level members, because the word "error" can also occur in a value.
    private static bool IsErrorRecord(string text)
    {
        // Parse would throw on blank text. Other malformed text does throw, and Send turns that
        // into a failed stream.
        if (string.IsNullOrWhiteSpace(text)) return false;
        using var json = JsonDocument.Parse(text);
        // {"code":"X"} is an error record; {"error":null,"id":1} and an array are not. Names must
        // match in case.
        return json.RootElement.ValueKind == JsonValueKind.Object && json.RootElement.EnumerateObject()
            .Any(member => member is { Name: "error" or "code", Value.ValueKind: not JsonValueKind.Null });
    }

    private static DQuibServiceResponse<T> Failure<T>(string message) => new() { error = new() { code = "ERROR", message = message } };

    /// <summary>
    /// No request still sends an empty JSON object.
    /// </summary>
    private static byte[] BodyOf(object? request) => Encoding.UTF8.GetBytes(request == null ? "{}" : JSON.ToJsonEx(request));

    private static string QueryItem(KeyValuePair<string, object> parameter)
    {
        // Lists and dictionaries travel as JSON text. The invariant culture keeps 1.5 as "1.5" on
        // a system that writes a decimal comma, and null gives an empty value.
        string value = parameter.Value is ICollection nested
            ? JSON.ToJsonEx(nested)
            : Convert.ToString(parameter.Value, CultureInfo.InvariantCulture) ?? "";
        // Escaping both sides keeps "&" or "=" inside a value from splitting the query.
        return $"{Uri.EscapeDataString(parameter.Key)}={Uri.EscapeDataString(value)}";
    }
}
