using System.Security.Cryptography;
using System.Text;

namespace Vorna.Engine;

/// <summary>
/// Encrypts secrets, so that a file that is shared on its own reveals nothing. The key is stored in the folder, readable only by this
/// user, in two copies because losing it loses every secret. Thread-safe.
/// </summary>
public sealed class SecretBox(string folder)
{
    private const int KeyLength = 32, NonceLength = 12, TagLength = 16;

    private static readonly Lock Gate = new();

    private readonly string[] _keyFiles = [Path.Combine(folder, "secrets.key"), Path.Combine(folder, "secrets.copy.key")];

    /// <exception cref="IOException">The key can't be stored.</exception>
    public string Seal(string secret)
    {
        byte[] text = Encoding.UTF8.GetBytes(secret), nonce = RandomNumberGenerator.GetBytes(NonceLength), tag = new byte[TagLength];
        using var cipher = new AesGcm(KeyToSealWith(), TagLength);
        cipher.Encrypt(nonce, text, text, tag);
        return Convert.ToBase64String([.. nonce, .. tag, .. text]);
    }

    /// <summary>Null for a text that is damaged, or wasn't sealed with this folder's key.</summary>
    public string? Unseal(string stored)
    {
        byte[] bytes = new byte[stored.Length];
        if (!Convert.TryFromBase64String(stored, bytes, out int length) || length < NonceLength + TagLength)
            return null;
        lock (Gate) return With(_keyFiles[0]) ?? With(_keyFiles[1]);

        string? With(string keyFile) => ReadKey(keyFile) is { } key ? Decrypt(bytes[..length], key) : null;
    }

    private static string? Decrypt(Span<byte> bytes, byte[] key)
    {
        var text = bytes[(NonceLength + TagLength)..];
        using var cipher = new AesGcm(key, TagLength);
        try { cipher.Decrypt(bytes[..NonceLength], text, bytes.Slice(NonceLength, TagLength), text); }
        catch (AuthenticationTagMismatchException) { return null; }
        return Encoding.UTF8.GetString(text);
    }

    private byte[] KeyToSealWith()
    {
        lock (Gate)
        {
            byte[] key = ReadKey(_keyFiles[0]) ?? ReadKey(_keyFiles[1]) ?? RandomNumberGenerator.GetBytes(KeyLength);
            foreach (string missing in _keyFiles.Where(path => ReadKey(path) == null)) WriteKey(missing, key);
            return key;
        }
    }

    private static byte[]? ReadKey(string path) => File.Exists(path) && File.ReadAllBytes(path) is { Length: KeyLength } key ? key : null;

    private void WriteKey(string path, byte[] key)
    {
        Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        file.Write(key);
        file.Flush(flushToDisk: true);
    }
}
