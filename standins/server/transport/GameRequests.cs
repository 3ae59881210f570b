using System.IO.Compression;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>Carries requests and answers over HTTP, applying any simulated faults.</summary>
sealed class GameRequests(GameServer game, Faults faults)
{
    // Smaller answers would grow when compressed. This way the game also exercises both paths.
    private const int PackedFrom = 1024;

    public async Task Answer(HttpContext context, string name)
    {
        // A web page can't send this content type without a CORS preflight, which is never answered.
        if (!HttpMethods.IsPost(context.Request.Method) || context.Request.ContentType != "application/octet-stream")
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);

        string? key = context.Request.Headers["Idempotency-Key"] is [{ Length: > 0 } sent] ? sent : null;
        byte[] request = body.ToArray();
        byte[] Serve()
        {
            byte[] given = game.Answer(name, request, key);
            faults.Answered(name, key, request, given);
            return given;
        }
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
