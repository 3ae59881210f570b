/*
 * Sends one HTTP request on a background task and hands the outcome back through the main thread.
 * Send returns its task at once, while Exchange sends the request, checks the status and reads the
 * whole body. Send then posts the result or the exception to MainThread, and the task completes
 * there.
 */
using System.Net;
using Vorna.Engine;

namespace Vorna;

/// <summary>One finished HTTP exchange. Bodies are as they came: nothing is unpacked.</summary>
sealed record HttpExchange(int Status, IReadOnlyList<string> HeaderValues, byte[] Body)
{
    static readonly HttpClient http = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.None })
    {
        Timeout = Timeout.InfiniteTimeSpan, // each exchange brings its own
    };

    /// <summary>Sends the request. The answer, or the failure, arrives in the frame loop; an error status is a failure.</summary>
    public static Task<HttpExchange> Send(HttpRequestMessage request, TimeSpan timeout)
    {
        var arrival = new TaskCompletionSource<HttpExchange>();
        Work.Begin();
        Task.Run(async () =>
        {
            try
            {
                var exchange = await Exchange(request, timeout);
                MainThread.Post(() => arrival.SetResult(exchange));
            }
            catch (Exception failure)
            {
                MainThread.Post(() => arrival.SetException(failure));
            }
            finally
            {
                // Runs after success and failure alike, so every Begin gets its End.
                Work.End();
            }
        });
        return arrival.Task;
    }

    static async Task<HttpExchange> Exchange(HttpRequestMessage request, TimeSpan timeout)
    {
        // One limit covers the whole exchange, because the sending and the reading of the body
        // share its token.
        using var limit = new CancellationTokenSource(timeout);
        try
        {
            using var answer = await http.SendAsync(request, limit.Token);
            answer.EnsureSuccessStatusCode();
            byte[] body = await answer.Content.ReadAsByteArrayAsync(limit.Token);
            // The values of both header groups go into one list without their names; a header with
            // two values gives two entries.
            return new HttpExchange((int)answer.StatusCode, [.. answer.Headers.Concat(answer.Content.Headers).SelectMany(h => h.Value)], body);
        }
        catch (OperationCanceledException) when (limit.IsCancellationRequested)
        {
            // Replaces the cancellation only when the limit has run out; another cancellation
            // passes through. The path is named without its query.
            throw new TimeoutException($"No answer from {request.RequestUri?.GetLeftPart(UriPartial.Path)} in time.");
        }
    }
}
