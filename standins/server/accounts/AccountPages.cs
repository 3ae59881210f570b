/*
 * Translates HTTP requests for accounts into calls on AccountService, and the results into status
 * codes. Answer picks the page and handles sign-out itself, while SignIn reads the credentials and
 * writes the grant. Malformed JSON in either body ends in Answer's catch as a 400.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>The HTTP endpoints of the account service, used by the SDK's stand-in.</summary>
sealed class AccountPages(AccountService accounts)
{
    public async Task Answer(HttpContext context, string page)
    {
        try
        {
            // Comes before the content type check, since a browser that opens this page sends no
            // JSON.
            if (page == "/update")
                await context.Response.WriteAsync("This stands in for Vorna's page in a store, with its newest version and its reviews.");
            else if (!context.Request.HasJsonContentType())   // a foreign web page can't send that type without a CORS preflight
                context.Response.StatusCode = StatusCodes.Status415UnsupportedMediaType;
            else if (page == "/sign-in")
                await SignIn(context);
            else if (page == "/sign-out")
                accounts.SignOut(await JsonSerializer.DeserializeAsync(context.Request.Body, AccountText.Default.String) ?? "");
            else
                context.Response.StatusCode = StatusCodes.Status404NotFound;
        }
        catch (JsonException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }

    private async Task SignIn(HttpContext context)
    {
        var request = await JsonSerializer.DeserializeAsync(context.Request.Body, AccountText.Default.SignIn);
        // A body of JSON null counts as a request without credentials and gets 401. A grant
        // without a token, which asks the player to choose between two accounts, is still a 200.
        if (accounts.SignIn(request ?? new SignIn()) is { } grant)
            await context.Response.Body.WriteAsync(JsonSerializer.SerializeToUtf8Bytes(grant, AccountText.Default.Grant));
        else
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
    }
}
