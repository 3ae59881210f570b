namespace Vorna.Engine;

/// <summary>Lists all bundles of the content server, each with its hash and the bundles that must be open before it.</summary>
public sealed class BundleManifest
{
    private readonly Dictionary<string, (string Hash, string[] Dependencies)> _bundles = [];

    public IReadOnlyCollection<string> Bundles => _bundles.Keys;

    /// <summary>128 bits in hexadecimal digits; empty for an unknown bundle.</summary>
    public string Hash(string bundle) => _bundles.TryGetValue(bundle, out var known) ? known.Hash : "";

    /// <summary>A bundle's direct dependencies.</summary>
    public IReadOnlyList<string> Dependencies(string bundle) => _bundles.TryGetValue(bundle, out var known) ? known.Dependencies : [];

    /// <summary>A line for each bundle: its name, its hash, then what it depends on.</summary>
    internal static BundleManifest Read(AssetData data)
    {
        var manifest = new BundleManifest();
        foreach (string line in data.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = line.Split(' ');
            if (words.Length < 2)
                throw new InvalidDataException($"'{line}' names no bundle with its hash");
            manifest._bundles[words[0]] = (words[1], words[2..]);
        }
        return manifest;
    }
}
