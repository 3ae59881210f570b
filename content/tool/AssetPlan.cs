using System.Security.Cryptography;
using System.Text;

namespace Vorna.Content;

/// <summary>
/// An asset to be built: its bundle, kind and path, the source files and settings that it depends on, and how to make its bytes. It is
/// rebuilt only when one of those has changed.
/// </summary>
record AssetPlan(string Bundle, string Kind, string Path, IReadOnlyList<string> Inputs, string Settings, Func<byte[]> Make)
{
    /// <summary>Throws a ContentException. Runs even if the file is unchanged, because something it refers to may be gone.</summary>
    public Action? Check { get; init; }

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>The cache key of the built bytes.</summary>
    public string Key(ContentSource source)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{Kind}\n{Path}\n{Settings}\n"));
        foreach (string input in Inputs) hash.AppendData(source.Hash(input));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>A file that goes into the bundle as it is.</summary>
    public static AssetPlan Copy(ContentSource source, string bundle, string kind, string path, string file) =>
        new(bundle, kind, path, [file], "", () => source.Bytes(file));
}
