/*
 * Runs a small web server on this machine that speaks the game's protocol, so that tests use the
 * real HTTP path of the client. A POST below /v1_0 is decoded by Answer, put in Requests and
 * answered with what Respond returns; other paths go to Page. Respond and Page are looked up for
 * each request, so a test can change them between requests. Handlers run on server threads, which
 * is why Requests is a concurrent queue.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Vorna.Protocol;
using XDR;

namespace Vorna.Tests;

/// <summary>A game server whose answers the test defines, over real HTTP.</summary>
sealed class ScriptedServer : IDisposable
{
    private readonly WebApplication _app;

    public ScriptedServer()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system pick a free port, so servers can run side by side. The real port
        // is known only after Start, hence Address is read last.
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        _app = builder.Build();
        _app.MapPost("/v1_0/{name}", Answer);
        // The lambda reads Page when a request comes; passing Page itself would fix the handler
        // set at this moment.
        _app.MapFallback("{*path}", context => Page(context));
        _app.Start();
        Address = _app.Urls.First() + "/v1_0";
    }

    public string Address { get; }

    /// <summary>The requests that came, in order.</summary>
    public ConcurrentQueue<(VORNA_REQ_Header Header, IMessage Message)> Requests { get; } = new();

    /// <summary>Returns the status and body for a request.</summary>
    public Func<IMessage, (int Status, byte[] Body)> Respond { get; set; } = request => (200, Body(0, EmptyAnswerTo(request)));

    /// <summary>Handles every other HTTP request.</summary>
    public RequestDelegate Page { get; set; } = _ => Task.CompletedTask;

    /// <summary>An empty answer of the class that goes with the request.</summary>
    public static IMessage EmptyAnswerTo(IMessage request) =>
        MessageClass.All.Single(c => c.Name == request.GetName().Replace("_REQ_", "_RES_")).Create();

    /// <summary>
    /// Writes the answer header first and then each message as a frame of its own. With no messages
    /// the body is the header alone, as for a plain error.
    /// </summary>
    public static byte[] Body(int errCode, params IMessage[] messages)
    {
        var writer = new MessageWriter();
        new VORNA_RES_Header { errCode = errCode, errMessage = errCode == 0 ? "" : "no" }.Save(writer);
        foreach (var message in messages)
            writer.SaveFrame(message);
        return writer.ToArray();
    }

    private async Task Answer(HttpContext context, string name)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        var reader = new MessageReader(body.ToArray());
        var header = new VORNA_REQ_Header();
        header.Load(reader);
        // The class comes from the last part of the path, and its bytes follow the header in the
        // same reader, so the header must be loaded first.
        var message = MessageClass.All.Single(c => c.Name == name).Create();
        message.Load(reader);
        Requests.Enqueue((header, message));

        var (status, answer) = Respond(message);
        context.Response.StatusCode = status;
        // Status 202 stands for a missing answer: the body from Respond is not sent.
        if (status == 202) return;
        // Headers must be set before the first byte of the body goes out. Disposing the stream
        // then writes the end of the gzip data.
        context.Response.Headers.ContentEncoding = "gzip";
        await using var packed = new GZipStream(context.Response.Body, CompressionMode.Compress);
        await packed.WriteAsync(answer);
    }

    public void Dispose() => _app.DisposeAsync().AsTask().Wait();
}
