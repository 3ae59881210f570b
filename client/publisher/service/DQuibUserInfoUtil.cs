using System.Security.Cryptography;
using System.Text;
using Vorna;
using Vorna.Engine;
using Vorna.Sdk;

namespace VORNA.Quib;

public sealed class DQuibUserInfo
{
    public string userKey = "", userToken = "";
    public AuthProvider authProvider;
}

/// <summary>Whom <see cref="QuibService_Editor"/> signs in. The token is stored encrypted, by a key that only this user can read.</summary>
public static class DQuibUserInfoUtil
{
    public const string SAVE_KEY = "DQuibUserInfo";

    private const int KeyLength = 32, NonceLength = 12, TagLength = 16;

    private static DQuibUserInfo? _userInfo;

    /// <summary>Read once: what is saved later counts from the next start.</summary>
    public static DQuibUserInfo UserInfo => _userInfo ??= LoadInfo();

    private static string KeyFile => Path.Combine(Storage.DataFolder, "user-info.key");

    public static DQuibUserInfo LoadInfo()
    {
        if (StoredRecords.Read<DQuibUserInfo>(SAVE_KEY) is { } stored)
        {
            stored.userToken = Decrypt(stored.userToken);
            return stored;
        }
        SaveInfo(null, null, AuthProvider.AuthProviderNone);
        return new DQuibUserInfo();
    }

    public static void SaveInfo(string? userKey, string? userToken, AuthProvider provider)
    {
        var info = new DQuibUserInfo { userKey = userKey ?? "", userToken = Encrypt(userToken), authProvider = provider };
        StoredRecords.Save(SAVE_KEY, info);
    }

    private static string Encrypt(string? token)
    {
        if (string.IsNullOrEmpty(token)) return "";
        byte[] text = Encoding.UTF8.GetBytes(token), nonce = RandomNumberGenerator.GetBytes(NonceLength), tag = new byte[TagLength];
        using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagLength);
        cipher.Encrypt(nonce, text, text, tag);
        return Convert.ToBase64String([.. nonce, .. tag, .. text]);
    }

    /// <summary>Empty when it can't be read, as on another machine.</summary>
    private static string Decrypt(string? stored)
    {
        if (string.IsNullOrEmpty(stored) || ReadKey() is not { } key) return "";
        try
        {
            Span<byte> bytes = Convert.FromBase64String(stored), text = bytes[(NonceLength + TagLength)..];
            using var cipher = new AesGcm(key, TagLength);
            cipher.Decrypt(bytes[..NonceLength], text, bytes.Slice(NonceLength, TagLength), text);
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException or CryptographicException)
        {
            Log.Warning("The stored token can't be read.");
            return "";
        }
    }

    private static byte[]? ReadKey() => File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeyLength } key ? key : null;

    private static byte[] MakeKey()
    {
        byte[] key = RandomNumberGenerator.GetBytes(KeyLength);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(KeyFile, options);
        file.Write(key);
        return key;
    }
}
