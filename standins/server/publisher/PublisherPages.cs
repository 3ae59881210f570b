/*
 * Answers the publisher's web requests. Answer first settles who is asking and then picks a
 * handler by method and path: the chat, recommendations, picture uploads, or the community for the
 * remaining v3 services. Without the app header, or with a token that has no owner, the answer is
 * 401; an unknown service or malformed JSON gives 400. The community and the chat are created once
 * per instance, so all requests to it share their data.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>
/// A small stand-in for the publisher's web services: the community, recommendations, uploads and the chat. Its data is kept in memory
/// only.
/// </summary>
sealed class PublisherPages(AccountService accounts, TimeProvider time, CancellationToken closing)
{
    private static readonly string[] Friends = ["TinBaker", "WoodMiller", "FeltTailor"], Candidates = ["PaperCrane", "PaperBoat"];

    private readonly Community _community = new();
    private readonly Chat _chat = new(time, closing);

    public async Task Answer(HttpContext context, string page)
    {
        // Drops the piece before the leading slash: /chat/v3.0/connect becomes chat, v3.0,
        // connect.
        string[] path = page.Split('/')[1..];
        // A web page can't send this header without a CORS preflight, which is never answered.
        var headers = context.Request.Headers;
        // Null means refused. An anonymous page needs the app header but no token, and its empty
        // key passes the check below because it isn't null.
        string? userKey = !headers.ContainsKey("X-Darezure-AppId") ? null
            : Community.IsAnonymous(path) ? ""
            : accounts.OwnerOf($"{headers["X-Darezure-UserToken"]}");
        if (userKey == null)
        {
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }
        try
        {
            // The general v3 pattern must follow the chat and recommendation ones, whose paths it
            // would match too. It splits off the service and version, so that rest holds only what
            // comes after them.
            await ((context.Request.Method, path) switch
            {
                ("GET", ["chat", "v3.0", "connect"]) => _chat.Serve(context, userKey),
                ("GET", ["recommendation", "v3.0", "friends"]) => Recommend(context, Friends),
                ("GET", ["recommendation", "v3.0", "candidate"]) => Recommend(context, Candidates),
                ("POST", ["r", "darezure", "tl", _]) => TakePicture(context),
                (_, [var service, "v3.0" or "v3.1", .. var rest]) => AskCommunity(context, service, rest, userKey),
                _ => throw new BadHttpRequestException("There is no such service."),
            });
        }
        catch (Exception failure) when (failure is JsonException or BadHttpRequestException)
        {
            // The status can still be set, since bodies are parsed before any of the answer is
            // written.
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }

    private async Task AskCommunity(HttpContext context, string service, string[] path, string userKey)
    {
        var request = context.Request;
        // Only a POST has its body read. For other methods, or a body that is a JSON null, the
        // community gets an empty object.
        var body = request.Method == "POST" ? await JsonSerializer.DeserializeAsync<JsonObject>(request.Body) : null;
        var call = new WebCall(request.Method, path, userKey, time.GetUtcNow().ToUnixTimeMilliseconds(), request.Query, body ?? []);
        await Write(context, _community.Answer(service, call));
    }

    /// <summary>
    /// The comparison is exact, capital T included. With it each name comes as a profile, otherwise
    /// only as its key, which is the name in lower case.
    /// </summary>
    private static Task Recommend(HttpContext context, string[] names) => context.Request.Query["withSocialProfile"] == "True"
        ? WriteJson(context, names.Select(name => new { providerKey = name.ToLowerInvariant(), displayName = name, pictureUrl = "" }))
        : WriteJson(context, names.Select(name => name.ToLowerInvariant()));

    // The picture itself is not kept: nothing asks for it again.
    private static async Task TakePicture(HttpContext context)
    {
        // The id is the first 16 of the hash's 64 hex digits, so the same picture gets the same id
        // each time.
        string hash = Convert.ToHexStringLower(await SHA256.HashDataAsync(context.Request.Body));
        context.Response.StatusCode = StatusCodes.Status201Created;
        context.Response.Headers["x-obs-oid"] = hash[..16];
        context.Response.Headers["x-obs-hash"] = hash;
        context.Response.Headers["x-obs-content-type"] = "image/png";
    }

    private static Task WriteJson(HttpContext context, object answer) => Write(context, JsonSerializer.Serialize(answer));

    private static Task Write(HttpContext context, string json)
    {
        // Headers must be set before the first write, which sends them.
        context.Response.ContentType = "application/json";
        return context.Response.WriteAsync(json);
    }
}
