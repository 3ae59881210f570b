namespace Vorna.Content;

/// <summary>
/// Caches built assets under a hash of their inputs. Several builds may share a folder; entries unused for a month are deleted.
/// </summary>
class AssetCache(string folder)
{
    private static readonly TimeSpan MaxAge = TimeSpan.FromDays(30), Fresh = TimeSpan.FromDays(1);

    private readonly DirectoryInfo _folder = Directory.CreateDirectory(folder);

    /// <summary>The cache folder that all of this user's checkouts share.</summary>
    public static string UserFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        "Vorna", "FinishedAssets");

    private string FileOf(string key) => Path.Combine(folder, key);

    public bool Has(string key)
    {
        var file = new FileInfo(FileOf(key));
        if (!file.Exists) return false;
        if (Age(file) > Fresh) file.LastWriteTimeUtc = Now;
        return true;
    }

    public byte[] Get(string key) => File.ReadAllBytes(FileOf(key));
    public void Add(string key, byte[] bytes) => Files.Write(FileOf(key), bytes);

    public void DeleteUnused()
    {
        foreach (var file in _folder.EnumerateFiles())
            if (Age(file) > MaxAge) file.Delete();
    }

    private static TimeSpan Age(FileInfo file) => Now - file.LastWriteTimeUtc;

#pragma warning disable RS0030 // compared with file times on disk
    private static DateTime Now => DateTime.UtcNow;
#pragma warning restore RS0030
}
