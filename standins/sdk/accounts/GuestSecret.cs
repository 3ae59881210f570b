using System.Security.Cryptography;

namespace Vorna.StandIn;

sealed record Guest(string Secret, DateTimeOffset Made);

/// <summary>
/// A guest's only credential: losing it loses the progress. So it has its own file, written once, and is recovered from any other copy
/// if that file is damaged.
/// </summary>
sealed class GuestSecret(LocalSdk sdk)
{
    private const string FileName = "guest.json";

    /// <param name="copy">The secret from a stored session, or null.</param>
    public string Get(string? copy = null)
    {
        if (sdk.Files.Load<Guest>(FileName) is { } known) return known.Secret;
        if (sdk.Files.Has(FileName)) return copy ?? throw Unavailable("read");   // a new guest in its place would lose the old one
        return Save(copy ?? (sdk.Options.FormerGuestSecret is { Length: > 0 } former ? former : NewSecret()));
    }

    /// <summary>Turns this installation into a new guest. The old file is kept as a backup.</summary>
    public void Reset()
    {
        if (sdk.Files.Load<Guest>(FileName) is { } old)
        {
            if (sdk.Now - old.Made < TimeSpan.FromHours(sdk.Core.Configuration.GuestResetTimeLimit))
                throw new Refusal(AuthManagerAuthManagerError.AuthManagerResetGuestUserLimitedError, "The guest is too new to be reset.");
            if (!sdk.Files.Save(FileName + ".old", old))
                throw new Refusal(AuthManagerAuthManagerError.AuthManagerResetGuestUserFailedError, "The old guest couldn't be kept.");
        }
        Save(NewSecret());
    }

    private static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    // Fails if the file can't be written, since all progress would be lost at the next start.
    private string Save(string secret) => sdk.Files.Save(FileName, new Guest(secret, sdk.Now)) ? secret : throw Unavailable("stored");

    private static Refusal Unavailable(string deed) =>
        new(CredentialsProviderError.CredentialsProviderAuthAdapterUnavailableError, $"The guest couldn't be {deed}.");
}
