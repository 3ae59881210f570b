/*
 * Encrypts and decrypts with AES in two ways that can't read each other's output. Texts derive key
 * and vector from a password and travel as Base64, while data folds the configured key and vector
 * to the sizes that AES needs. The file methods read a file, pass it through one of these ways and
 * write the result, and the folder methods repeat that for a whole tree.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Vorna.Engine;

namespace Vorna;

/// <summary>Prepares encrypted files: texts with a password, data with the keys of the build.</summary>
public static class DEncryptManager
{
    public enum Enum_EnryptType { AES }

    /// <summary>
    /// Read on each use, so a build without the key fails only when something is encrypted or
    /// decrypted with it.
    /// </summary>
    private static string _encryptKey => BuildSettings.Get("encryptKey") is { Length: > 0 } key
        ? key
        : throw new InvalidOperationException("The build has no setting 'encryptKey'.");
    private static string _assetBundleIV => BuildSettings.Get("assetBundleIV");

    /// <summary>
    /// The text is encrypted as UTF-16 bytes, and DecryptString has to decode it the same way.
    /// </summary>
    public static string? EncryptString(string inputText, string key, Enum_EnryptType enryptType) =>
        enryptType != Enum_EnryptType.AES ? null : Convert.ToBase64String(Cipher(key).Encrypt(Encoding.Unicode.GetBytes(inputText)));
    public static string? DecryptString(string inputText, string key, Enum_EnryptType enryptType) =>
        enryptType != Enum_EnryptType.AES ? null : Encoding.Unicode.GetString(Cipher(key).Decrypt(Convert.FromBase64String(inputText)));

    public static byte[]? EncryptData(byte[]? bytes, string key, string lv, Enum_EnryptType enryptType) =>
        bytes is not { Length: > 0 } || enryptType != Enum_EnryptType.AES
            ? null
            : Cipher(Encoding.UTF8.GetBytes(_encryptKey), Encoding.UTF8.GetBytes(lv)).Encrypt(bytes);

    /// <summary>
    /// Takes the vector from the build's settings, so it restores only data that was encrypted with
    /// that same vector, as EncryptDataFile does.
    /// </summary>
    public static byte[]? DecryptData(byte[]? bytes, Enum_EnryptType enryptType) =>
        bytes is not { Length: > 0 } || enryptType != Enum_EnryptType.AES
            ? null
            : Cipher(Encoding.UTF8.GetBytes(_encryptKey), Encoding.UTF8.GetBytes(_assetBundleIV)).Decrypt(bytes);

    /// <summary>
    /// The file is read as UTF-8 and the build's key serves as the password. The output is Base64
    /// text, for DecryptString and not for DecryptData.
    /// </summary>
    public static void EncryptStringFile(string filePath, string outputPath) =>
        Encrypt(filePath, outputPath, bytes =>
            Encoding.UTF8.GetBytes(EncryptString(Encoding.UTF8.GetString(bytes), _encryptKey, Enum_EnryptType.AES)!));

    public static void EncryptDataFile(string filePath, string outPut) =>
        Encrypt(filePath, outPut, bytes => EncryptData(bytes, "", _assetBundleIV, Enum_EnryptType.AES));

    /// <summary>Encrypts every file in a folder tree as binary data, into the same structure under another folder.</summary>
    public static void EncryptDataEachFileInThisFolder(string folderPath, string outputPath) =>
        Walk(folderPath, outputPath, EncryptDataFile);

    /// <summary>
    /// With folder "a" and output "b", "a/x/y.bin" goes to "b/x/y.bin". GetFiles returns the
    /// complete list before the first file is written, so new files don't join the walk.
    /// </summary>
    private static void Walk(string folderPath, string outputPath, Action<string, string> encrypt)
    {
        foreach (string file in Directory.GetFiles(folderPath, "*", SearchOption.AllDirectories))
            encrypt(file, Path.Combine(outputPath, Path.GetRelativePath(folderPath, file)));
    }

    private static void Encrypt(string filePath, string outputPath, Func<byte[], byte[]?> encrypt)
    {
        // Files ending in ".meta" are skipped and get no output. A null result, as for an empty
        // data file, is written as an empty file.
        if (!filePath.EndsWith(".meta", StringComparison.Ordinal))
            DFileIOUtil.BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst(
                encrypt(DFileIOUtil.FileConvertToBytes(filePath)) ?? [], outputPath);
    }

    /// <summary>Folds bytes to the given length by adding them up; null if the length isn't 1 to 1024.</summary>
    public static byte[]? ConvertBytesLength(byte[]? data, int length)
    {
        // Byte i is added to position i % length. When 40 bytes are folded to 32, bytes 32 to 39
        // land on positions 0 to 7; a shorter input leaves the remaining positions at zero.
        if (length is < 1 or > 1024) return null;
        var folded = new byte[length];
        for (int i = 0; i < data?.Length; i++) folded[i % length] += data[i];
        return folded;
    }

    // The key derivation must not change, or existing files can't be read.
    private static AesCipher Cipher(string password)
    {
        // The salt is the password's length in decimal digits, so a password of 12 characters has
        // the salt "12".
        using var derived =
            new PasswordDeriveBytes(password, Encoding.ASCII.GetBytes(password.Length.ToString(CultureInfo.InvariantCulture)));
        // GetBytes continues one stream, so the key must be drawn before the vector. Swapping the
        // calls would change both.
        return new(derived.GetBytes(32), derived.GetBytes(16));
    }

    private static AesCipher Cipher(byte[] key, byte[] vector)
    {
        // Folding accepts an empty array as well, so both checks have to come before it.
        if (key.Length == 0)
            throw new ArgumentException("A given key is an empty or a length error");
        if (vector.Length == 0)
            throw new ArgumentException("A given initial vector is an empty or a length error");
        // 32 bytes select AES-256 and 16 are the size of its block. Both lengths are within the
        // folding range, so neither result is null.
        return new(ConvertBytesLength(key, 32)!, ConvertBytesLength(vector, 16)!);
    }

    /// <summary>
    /// Pairs a key with its vector, so that both ways share the same AES calls.
    /// </summary>
    private readonly record struct AesCipher(byte[] Key, byte[] Vector)
    {
        public byte[] Encrypt(byte[] bytes)
        {
            using var aes = Aes.Create();
            aes.Key = Key;
            // The default PKCS7 padding always adds 1 to 16 bytes, so 16 bytes of input become 32.
            return aes.EncryptCbc(bytes, Vector);
        }

        public byte[] Decrypt(byte[] bytes)
        {
            using var aes = Aes.Create();
            aes.Key = Key;
            // Throws a CryptographicException if the length is no multiple of 16 or the padding
            // doesn't fit, as is usual with a wrong key.
            return aes.DecryptCbc(bytes, Vector);
        }
    }

    // Agreed names that nothing uses at present.
    /// <summary>Encrypts every file in a folder tree as text, into the same structure under another folder.</summary>
    public static void EncryptEachFileInThisFolder(string folderPath, string outputPath) => Walk(folderPath, outputPath, EncryptStringFile);
}
