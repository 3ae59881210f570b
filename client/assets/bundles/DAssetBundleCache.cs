using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The folder of downloaded bundles. Each has a metadata file, and is valid only if its length and checksum match that file, so that
/// truncated or damaged bundles are never used. A copy of the server's list marks the folder as valid.
/// </summary>
public sealed class DAssetBundleCache
{
    public const string MetaExtension = "info";
    private const string VersionFile = "versions.json";

    private Dictionary<string, DAssetBundleVesionData> _bundleMetaDict = [];

    public static string AssetBundlesPath => Path.Combine(Storage.DataFolder, "AssetBundles");

    /// <summary>The server's list as it was at the last start.</summary>
    public DAssetBundleVersion? Version { get; private set; }

    public DAssetBundleCache() => RefreshBundleMetaDict();

    /// <summary>Rereads the metadata files, skipping those that are unreadable or don't match their bundle.</summary>
    public void RefreshBundleMetaDict()
    {
        _bundleMetaDict = [];
        foreach (string meta in GetBundleMetaFiles())
        {
            try
            {
                var data = JSON.FromJson<DAssetBundleVesionData>(File.ReadAllText(meta));
                if (IsPlainName(data.bundleName) && ExistFile(data.bundleName))
                {
                    using var file = File.OpenRead(PathOf(data.bundleName));
                    if (Matches(data, file)) _bundleMetaDict.TryAdd(data.bundleName, data);
                }
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{Path.GetFileName(meta)} can't be read, so its bundle will be downloaded again: {error.Message}");
            }
        }
    }

    public static string[] GetBundleMetaFiles() =>
        Directory.Exists(AssetBundlesPath) ? Directory.GetFiles(AssetBundlesPath, "*." + MetaExtension) : [];

    public bool ExistFile(string fileName) => File.Exists(PathOf(fileName));
    public void DeleteFile(string fileName) => File.Delete(PathOf(fileName));

    public bool HasBundle(string bundleName) => _bundleMetaDict.ContainsKey(bundleName);
    public bool IsCached(DAssetBundleVesionData versionData) =>
        _bundleMetaDict.TryGetValue(versionData.bundleName, out var own) && CompareVersionData(own, versionData);

    /// <summary>The hash is ignored.</summary>
    public static bool CompareVersionData(DAssetBundleVesionData lData, DAssetBundleVesionData rData) =>
        (lData.version, lData.crc, lData.size, lData.bundleName) == (rData.version, rData.crc, rData.size, rData.bundleName);

    /// <summary>Returns the bundles that aren't cached in the given version.</summary>
    public List<DAssetBundleVesionData> FilterBundleList(List<DAssetBundleVesionData> compareList) => compareList.FindAll(data =>
    {
        if (IsPlainName(data.bundleName)) return !IsCached(data);
        Log.Warning($"'{data.bundleName}' is not a bundle name and is left out.");
        return false;
    });

    /// <summary>The copy of the server's list; null when it is missing or can't be read.</summary>
    public DAssetBundleVersion? LoadCacheVersions()
    {
        if (!ExistFile(VersionFile)) return null;
        try { return Version = JSON.FromJson<DAssetBundleVersion>(File.ReadAllText(PathOf(VersionFile))); }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of downloaded bundles can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Skips writing an unchanged list, so that the game can start on a full disk.</summary>
    public void SaveVesions(DAssetBundleVersion versionData)
    {
        string text = JSON.ToJson(versionData, prettyPrint: true) + "\n";
        if (!ExistFile(VersionFile) || File.ReadAllText(PathOf(VersionFile)) != text) Storage.Write(PathOf(VersionFile), text);
    }

    public void SaveBundleVersionInfo(string bundlename, DAssetBundleVesionData versionData) =>
        Storage.Write(MetaPathOf(bundlename), JSON.ToJson(versionData) + "\n");

    /// <summary>
    /// Deletes the old metadata first and writes the new one last, so that a crash never leaves metadata beside the wrong file.
    /// </summary>
    /// <exception cref="IOException">The bundle can't be written, or doesn't match the list.</exception>
    public void Save(DAssetBundleVesionData versionData, byte[] bytes)
    {
        string name = versionData.bundleName;
        if (!Matches(versionData, new MemoryStream(bytes)) || Bundle.Open(name, bytes) == null)
            throw new IOException($"What came as the bundle '{name}' is not what the list describes.");
        Directory.CreateDirectory(AssetBundlesPath);
        Remove(MetaPathOf(name));
        Remove(PathOf(name));
        Storage.Write(PathOf(name), bytes);
        SaveBundleVersionInfo(name, versionData);
    }

    /// <summary>Invalidates the bundle, so that the next check downloads it again.</summary>
    public void Forget(string bundleName)
    {
        if (_bundleMetaDict.Remove(bundleName)) Remove(MetaPathOf(bundleName));
    }

    public void RemoveVersionFile()
    {
        Version = null;
        DeleteFile(VersionFile);
    }

    public Bundle? Load(string assetBundleName) => Bundle.Open(PathOf(assetBundleName));
    public Task<Bundle?> LoadAsync(string assetBundleName) => Bundle.OpenAsync(PathOf(assetBundleName));

    public static void ClearAllCache()
    {
        Directory.CreateDirectory(AssetBundlesPath);
        foreach (string entry in Directory.GetFileSystemEntries(AssetBundlesPath)) Remove(entry);
    }

    private static bool Matches(DAssetBundleVesionData data, Stream bytes) =>
        bytes.Length == data.size && BundleFile.Crc(bytes) == data.crc;

    private static void Remove(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        else File.Delete(path);
    }

    private static string PathOf(string fileName) => Path.Combine(AssetBundlesPath, fileName);
    private static string MetaPathOf(string bundleName) => PathOf($"{bundleName}.{MetaExtension}");

    // The name comes from a server and is used as a file name.
    private static bool IsPlainName(string name) =>
        name.Length > 0 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.') && !name.Contains("..")
        && name != VersionFile && !name.EndsWith("." + MetaExtension, StringComparison.Ordinal);

    // Agreed names that nothing uses at present.
    public static long GetCacheSize() =>
        new DirectoryInfo(AssetBundlesPath).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
}
