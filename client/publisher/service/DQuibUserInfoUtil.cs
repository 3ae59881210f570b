/*
 * Keeps the signed-in account in one stored record, with the token sealed on the way out and
 * opened on the way in. UserInfo loads it at first use and holds that copy, which SaveInfo doesn't
 * change.
 */
using Vorna;
using Vorna.Engine;
using Vorna.Sdk;

namespace VORNA.Quib;

public sealed class DQuibUserInfo
{
    public string userKey = "", userToken = "";
    public AuthProvider authProvider;
}

/// <summary>The account that <see cref="QuibService_Editor"/> signs in. Its token is stored encrypted.</summary>
public static class DQuibUserInfoUtil
{
    public const string SAVE_KEY = "DQuibUserInfo";

    private static DQuibUserInfo? _userInfo;

    /// <summary>Read once: what is saved later takes effect at the next start.</summary>
    public static DQuibUserInfo UserInfo => _userInfo ??= LoadInfo();

    private static SecretBox Secrets => new(Storage.DataFolder);

    public static DQuibUserInfo LoadInfo()
    {
        if (StoredRecords.Read<DQuibUserInfo>(SAVE_KEY) is { } stored)
        {
            // A token that is missing or yields null becomes empty, while key and provider are
            // kept. The token is now plain text, so store it only through SaveInfo, which seals
            // it.
            stored.userToken = Secrets.Unseal(stored.userToken ?? "") ?? "";
            return stored;
        }
        // Leaves an empty record, so the next load finds one.
        SaveInfo(null, null, AuthProvider.AuthProviderNone);
        return new DQuibUserInfo();
    }

    public static void SaveInfo(string? userKey, string? userToken, AuthProvider provider)
    {
        // An empty token is stored unsealed, as "".
        string token = string.IsNullOrEmpty(userToken) ? "" : Secrets.Seal(userToken);
        StoredRecords.Save(SAVE_KEY, new DQuibUserInfo { userKey = userKey ?? "", userToken = token, authProvider = provider });
    }
}
