using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>
/// A small likeness of the publisher's web services: the community's profiles, recommendations, uploads and the chat. It keeps
/// what it is told only while it runs, and has no guilds, boards or achievements.
/// </summary>
sealed class PublisherPages(AccountService accounts, TimeProvider time, CancellationToken closing)
{
    private static readonly string[] Friends = ["TinBaker", "WoodMiller", "FeltTailor"], Candidates = ["PaperCrane", "PaperBoat"];

    private readonly ConcurrentDictionary<string, JsonElement> _profiles = new();
    private readonly Chat _chat = new(time, closing);

    public async Task Answer(HttpContext context, string page)
    {
        if (accounts.OwnerOf($"{context.Request.Headers["X-Darezure-UserToken"]}") is not { } userKey)
        {
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }
        try
        {
            await ((context.Request.Method, page.Split('/')[1..]) switch
            {
                ("GET", ["chat", "v3.0", "connect"]) => _chat.Serve(context, userKey),
                ("GET", ["community", "v3.0", "profiles", "self"]) => Say(context, ProfileOf(userKey)),
                ("POST", ["community", "v3.0", "profiles", "self"]) => KeepProfile(context, userKey),
                ("GET", ["community", "v3.0", "profiles"]) =>
                    Say(context, $"{context.Request.Query["userKeys"]}".Split(',').Where(_profiles.ContainsKey).Select(ProfileOf)),
                ("GET", ["recommendation", "v3.0", "friends"]) => Recommend(context, Friends),
                ("GET", ["recommendation", "v3.0", "candidate"]) => Recommend(context, Candidates),
                ("POST", ["r", "darezure", "tl", _]) => TakePicture(context),
                _ => Say(context, new { code = "NOT_SERVED", message = "The local services don't offer this." }),
            });
        }
        catch (JsonException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }

    private object ProfileOf(string userKey) =>
        new { userKey, profile = _profiles.TryGetValue(userKey, out var known) ? (object)known : null };

    private async Task KeepProfile(HttpContext context, string userKey)
    {
        if (await JsonNode.ParseAsync(context.Request.Body) is not JsonObject request || request["profile"] is not JsonObject profile)
            throw new JsonException("There is no profile.");
        _profiles[userKey] = JsonSerializer.SerializeToElement(profile);
        await Say(context, ProfileOf(userKey));
    }

    private static Task Recommend(HttpContext context, string[] names) => context.Request.Query["withSocialProfile"] == "True"
        ? Say(context, names.Select(name => new { providerKey = name.ToLowerInvariant(), displayName = name, pictureUrl = "" }))
        : Say(context, names.Select(name => name.ToLowerInvariant()));

    // The picture itself is not kept: nothing asks for it again.
    private static async Task TakePicture(HttpContext context)
    {
        string hash = Convert.ToHexStringLower(await SHA256.HashDataAsync(context.Request.Body));
        context.Response.StatusCode = StatusCodes.Status201Created;
        context.Response.Headers["x-obs-oid"] = hash[..16];
        context.Response.Headers["x-obs-hash"] = hash;
        context.Response.Headers["x-obs-content-type"] = "image/png";
    }

    private static Task Say(HttpContext context, object answer)
    {
        context.Response.ContentType = "application/json";
        return context.Response.WriteAsync(JsonSerializer.Serialize(answer));
    }
}
