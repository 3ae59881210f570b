/*
 * Packs cached assets into bundle files and lists them for the content server. Write repacks a
 * bundle if its file is missing or its hash differs from the one kept in the cache folder, derives
 * versions from the previous versions.json, and replaces that file last. Shipped bundles and the
 * sample stay out of the list. WriteLoose puts assets into separate files instead. Both read the
 * bytes by key from the asset cache, so the assets must have been built before.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// Packs built assets into bundles and writes their lists, in the content server's layout: server/Android/versions.json and
/// server/Android/AssetBundles/, where the bundle "Android" is the manifest of all others. The bundle of the loader library's sample
/// goes to server/sample/Android/, so that no player downloads it.
/// </summary>
class BundlePublisher(string output, string cache, AssetCache finished)
{
    private const string Platform = "Android", SampleBundle = "cube";
    private const uint FirstVersion = 100;

    private string Folder => Path.Combine(output, "server", Platform, "AssetBundles");
    private string SampleFolder => Path.Combine(output, "server", "sample", Platform);
    private string VersionsFile => Path.Combine(output, "server", Platform, "versions.json");

    /// <summary>The path of a bundle's file.</summary>
    public string FileOf(string bundle) =>
        Path.Combine(IsShipped(bundle) ? output : bundle == SampleBundle ? SampleFolder : Folder, bundle);

    /// <summary>Comes with the program, not from the content server.</summary>
    private static bool IsShipped(string bundle) =>
        bundle is ContentFolder.BuiltIn or ContentFolder.BuiltIn + Bundle.HighResolutionSuffix or ContentFolder.Sounds;

    public void Write(Dictionary<string, List<(string Kind, string Path, string Key)>> bundles)
    {
        // Listing this folder below fails if it doesn't exist, as may happen when no bundle goes
        // there.
        Directory.CreateDirectory(Folder);
        Directory.CreateDirectory(SampleFolder);
        var known = KnownVersions();
        var versions = new List<BundleVersion>();
        foreach (var (name, assets) in bundles.OrderBy(pair => pair.Key, StringComparer.Ordinal))
        {
            string file = FileOf(name);
            // Covers the kind, path and key of the assets in their order. A key is itself a hash
            // of the asset's inputs, so a change is found without reading the built bytes.
            string hash = Hash(string.Join('\n', assets));
            string hashFile = Path.Combine(cache, name + ".hash");
            bool changed = !File.Exists(file) || !File.Exists(hashFile) || File.ReadAllText(hashFile) != hash;
            if (changed)
            {
                var bytes = assets.Select(asset => (asset.Kind, asset.Path, finished.Get(asset.Key))).ToList();
                Files.Write(file, stream => BundleFile.Write(stream, bytes));
                // Written after the bundle, so that a failed pack leaves the old hash and is
                // repeated by the next run.
                File.WriteAllText(hashFile, hash);
            }
            if (name == SampleBundle) WriteManifest(SampleFolder, [(name, hash)]);
            if (name == SampleBundle || IsShipped(name)) continue;
            var old = known.GetValueOrDefault(name);
            // An unchanged bundle keeps its entry, which saves reading the file for its checksum.
            if (old != null && !changed) { versions.Add(old); continue; }
            using var whole = File.OpenRead(file);
            uint crc = BundleFile.Crc(whole);
            // A bundle that is new to the list gets version 100. After repacking, a bundle at 100
            // stays there if checksum and size are the same, and goes to 101 if either differs.
            uint version = old == null ? FirstVersion
                : old.crc == crc && old.size == whole.Length ? old.version
                : old.version + 1;
            versions.Add(new(version, crc, whole.Length, name, hash));
        }
        // Removes bundles that are no longer built. The manifest isn't in the dictionary, so it
        // has to be spared by name.
        foreach (string file in Directory.GetFiles(Folder))
        {
            string name = Path.GetFileName(file);
            if (name != Platform && !bundles.ContainsKey(name)) File.Delete(file);
        }

        WriteManifest(Folder, versions.Select(version => (version.bundleName, version.hash)));
        var list = new
        {
            buildTarget = Platform,
            totalSize = versions.Sum(version => version.size),
            totalFileCount = (long)versions.Count,
            bundles = versions
        };
        Files.Write(VersionsFile, JsonSerializer.SerializeToUtf8Bytes(list, Layout));
    }

    /// <summary>Writes files that the content server serves individually, into a folder beside the platform's.</summary>
    public void WriteLoose(string folder, List<(string Kind, string Path, string Key)> files)
    {
        foreach (var (_, path, key) in files)
        {
            string file = Path.Combine(output, "server", folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            Files.Write(file, finished.Get(key));
        }
    }

    /// <summary>
    /// The manifest is a bundle named after the platform, with one asset: a line with name and hash
    /// per bundle.
    /// </summary>
    private static void WriteManifest(string folder, IEnumerable<(string Name, string Hash)> bundles)
    {
        byte[] manifest = Encoding.UTF8.GetBytes(string.Concat(bundles.Select(bundle => $"{bundle.Name} {bundle.Hash}\n")));
        Files.Write(Path.Combine(folder, Platform), stream => BundleFile.Write(stream, [("manifest", "AssetBundleManifest", manifest)]));
    }

    private static readonly JsonSerializerOptions Layout = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>
    /// Without an earlier list the result is empty, and each bundle counts as new.
    /// </summary>
    private Dictionary<string, BundleVersion> KnownVersions()
    {
        if (!File.Exists(VersionsFile)) return [];
        using var json = JsonDocument.Parse(File.ReadAllBytes(VersionsFile));
        return json.RootElement.GetProperty("bundles").Deserialize<List<BundleVersion>>()!.ToDictionary(version => version.bundleName);
    }

    /// <summary>
    /// Keeps 16 of the 32 bytes of the SHA-256, which gives 32 hexadecimal digits.
    /// </summary>
    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 16));

    /// <summary>One bundle in versions.json. The member names match the JSON.</summary>
    private record BundleVersion(uint version, uint crc, long size, string bundleName, string hash);
}
