/*
 * Turns a posted JSON confirmation into a change of the game's state and reports the outcome as
 * JSON. Answer checks the key, then the body, and only then runs RubyShop.Accept inside
 * game.Change. The first step that fails decides the status, and the later ones don't run.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>The endpoint for the store's sale confirmations. The store authenticates with a key that no player has.</summary>
sealed class StoreEndpoint(GameServer game, string? storeKey)
{
    public const string Path = "/store/notify";

    /// <summary>
    /// A confirmation that lacks a required constructor parameter, or has null where its type
    /// forbids it, raises a JsonException, which Read turns into null and Answer into 400.
    /// </summary>
    private static readonly JsonSerializerOptions Whole = new(JsonSerializerDefaults.Web)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public async Task Answer(HttpContext context)
    {
        int status = !IsFromStore(context.Request) ? StatusCodes.Status403Forbidden
            : await Read(context.Request) is not { } word ? StatusCodes.Status400BadRequest
            : game.Change((store, rules) => RubyShop.Accept(store, rules, word)) ? StatusCodes.Status200OK
            : StatusCodes.Status409Conflict;
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(
            JsonSerializer.Serialize(new { status = status == StatusCodes.Status200OK ? "OK" : "REFUSED", msg = "" }));
    }

    private bool IsFromStore(HttpRequest request) => storeKey == null
        || CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes($"{request.Headers["X-Store-Key"]}"),
            Encoding.UTF8.GetBytes(storeKey));

    private static async Task<StoreConfirmation?> Read(HttpRequest request)
    {
        if (!HttpMethods.IsPost(request.Method) || !request.HasJsonContentType()) return null;
        try
        {
            // A body that is just the JSON word null gives null without an exception, and so also
            // ends as 400.
            return await JsonSerializer.DeserializeAsync<StoreConfirmation>(request.Body, Whole, request.HttpContext.RequestAborted);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
