using System.IO.Compression;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>Carries requests and answers over HTTP, with the trouble that was asked for.</summary>
sealed class GameRequests(GameServer game, Faults faults)
{
    // Small answers grow when they are packed; so both ways are used all the time.
    private const int PackedFrom = 1024;

    public async Task Answer(HttpContext context, string name)
    {
        // A page in a browser can't say so without asking first, and nobody answers that.
        if (!HttpMethods.IsPost(context.Request.Method) || context.Request.ContentType != "application/octet-stream")
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);

        string? key = context.Request.Headers["Idempotency-Key"] is [{ Length: > 0 } sent] ? sent : null;
        byte[] Serve() => game.Answer(name, body.ToArray(), key);
        await faults.Arriving(name);
        byte[]? answer = faults.Take(name) is { } fault ? await fault.Answer(context, Serve) : Serve();
        if (answer != null)
            await Send(context, answer);
    }

    private static async Task Send(HttpContext context, byte[] answer)
    {
        context.Response.ContentType = "application/octet-stream";
        if (answer.Length >= PackedFrom)
        {
            context.Response.Headers.ContentEncoding = "gzip";
            var packed = new MemoryStream();
            using (var packing = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
                packing.Write(answer);
            answer = packed.ToArray();
        }
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
    }
}
