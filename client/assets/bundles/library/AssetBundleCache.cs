using Vorna.Engine;

namespace GAssetBundle;

/// <summary>Bundles in the cache folder, each stored with its hash from the manifest.</summary>
public static class AssetBundleCache
{
    public static string AssetBundlesPath => Directory.CreateDirectory(Path.Combine(Storage.CacheFolder, "AssetBundles")).FullName;

    public static bool IsCached(string name, string hash) =>
        File.Exists(PathOf(name)) && File.Exists(HashOf(name)) && File.ReadAllText(HashOf(name)) == hash;

    /// <summary>Writes the hash last, so that a truncated file never has one.</summary>
    public static void Save(string name, string hash, byte[] bytes)
    {
        File.Delete(HashOf(name));
        Storage.Write(PathOf(name), bytes);
        Storage.Write(HashOf(name), hash);
    }

    public static Task<Bundle?> Load(string name) => Bundle.OpenAsync(PathOf(name));

    public static long GetCacheSize() =>
        new DirectoryInfo(AssetBundlesPath).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);

    private static string PathOf(string name) => Path.Combine(AssetBundlesPath, Path.GetFileName(name));
    private static string HashOf(string name) => PathOf(name) + ".hash";

    // Agreed names that nothing uses at present.
    public static void ClearCache(string name)
    {
        File.Delete(PathOf(name));
        File.Delete(HashOf(name));
    }
}
