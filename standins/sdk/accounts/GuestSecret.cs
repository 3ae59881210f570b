using System.Security.Cryptography;

namespace Vorna.StandIn;

sealed record Guest(string Secret, DateTimeOffset Made);

/// <summary>
/// All that a guest has to prove who it is: losing it loses the progress. So it has a file of its own, written once,
/// and is taken from wherever else it still stands when that file is damaged.
/// </summary>
sealed class GuestSecret(LocalSdk sdk)
{
    private const string FileName = "guest.json";

    /// <param name="copy">The secret as a stored session has it, or null.</param>
    public string Get(string? copy = null)
    {
        if (sdk.Files.Load<Guest>(FileName) is { } known)
            return known.Secret;
        return Keep(copy ?? (sdk.Options.FormerGuestSecret is { Length: > 0 } former ? former : NewSecret()));
    }

    /// <summary>Makes a new guest of this installation. The old file is kept as a backup.</summary>
    public void Reset()
    {
        if (sdk.Files.Load<Guest>(FileName) is { } old)
        {
            if (sdk.Now - old.Made < TimeSpan.FromHours(sdk.Core.Configuration.GuestResetTimeLimit))
                throw new Refusal(AuthManagerAuthManagerError.AuthManagerResetGuestUserLimitedError, "The guest is too new to be reset.");
            if (!sdk.Files.Save(FileName + ".old", old))
                throw new Refusal(AuthManagerAuthManagerError.AuthManagerResetGuestUserFailedError, "The old guest couldn't be kept.");
        }
        Keep(NewSecret());
    }

    private static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    // Playing on without the file would lose everything at the next start.
    private string Keep(string secret) => sdk.Files.Save(FileName, new Guest(secret, sdk.Now))
        ? secret
        : throw new Refusal(CredentialsProviderError.CredentialsProviderAuthAdapterUnavailableError, "The guest couldn't be stored.");
}
