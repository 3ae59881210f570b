using System.Text.Json;

namespace Vorna.StandIn;

/// <param name="GuestSecret">Together with <paramref name="Messenger"/>, the guest to link.</param>
/// <param name="UserKey">The account that was signed in before.</param>
/// <param name="KeepsCurrent">The player's choice between two accounts; null before the question.</param>
sealed record SignIn(string? GuestSecret, string? Messenger, string? UserKey, bool? KeepsCurrent = null);

/// <param name="Token">Null if the player must first choose, because the messenger user has another game account.</param>
sealed record Grant(string UserKey, string? Token, long Created, long Expires);

/// <summary>The client of the account service, which runs beside the game server.</summary>
sealed class AccountClient(LocalSdk sdk)
{
    public async Task<Grant> SignIn(SignIn request)
    {
        var (status, text) = await Post("/sign-in", () => Json.Write(request));
        try
        {
            return status switch
            {
                200 => Json.Read<Grant>(text),
                0 => throw new Refusal(ApiError.NetworkError, "The account service doesn't answer."),
                401 => throw new Refusal(AuthError.AuthorizationInvalidAccessTokenError, "The session is no longer valid."),
                _ => throw new Refusal(AuthError.AuthServerInternalError, $"The account service answered with status {status}."),
            };
        }
        catch (JsonException)
        {
            throw new Refusal(ApiError.InvalidMessageError, "The account service's answer can't be read.");
        }
    }

    /// <summary>If this request is lost, the token simply expires later.</summary>
    public Task SignOut(string token) => Post("/sign-out", () => Json.Write(token));

    private Task<(int Status, string Text)> Post(string path, Func<string> json)
    {
        string address = sdk.Core.Servers.Accounts + path;
        int seconds = sdk.Core.Configuration.NetworkConfiguration.TimeOut;
        return sdk.Worker.WhileBusy(() => sdk.Web.PostJson(address, json(), seconds));
    }
}
