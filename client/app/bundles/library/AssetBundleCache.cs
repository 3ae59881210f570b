using Vorna.Engine;

namespace GAssetBundle;

/// <summary>Bundles among the files that may be deleted at any time, each with the hash under which the manifest knew it.</summary>
public static class AssetBundleCache
{
    public static string AssetBundlesPath => Directory.CreateDirectory(Path.Combine(Storage.CacheFolder, "AssetBundles")).FullName;

    public static bool IsCached(string name, string hash) =>
        File.Exists(PathOf(name)) && File.Exists(HashOf(name)) && File.ReadAllText(HashOf(name)) == hash;

    /// <summary>The hash comes last, so that a file cut short never has one.</summary>
    public static void Save(string name, string hash, byte[] bytes)
    {
        File.Delete(HashOf(name));
        Storage.Write(PathOf(name), bytes);
        Storage.Write(HashOf(name), hash);
    }

    public static Task<Bundle?> Load(string name) => Bundle.OpenAsync(PathOf(name));

    public static void ClearCache(string name)
    {
        File.Delete(PathOf(name));
        File.Delete(HashOf(name));
    }

    public static long GetCacheSize() =>
        new DirectoryInfo(AssetBundlesPath).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);

    private static string PathOf(string name) => Path.Combine(AssetBundlesPath, Path.GetFileName(name));
    private static string HashOf(string name) => PathOf(name) + ".hash";
}
