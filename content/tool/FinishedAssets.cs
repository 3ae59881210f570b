namespace Vorna.Content;

/// <summary>
/// Keeps the bytes of finished assets, each under a hash of all that went into them. Several builds may use a folder at once;
/// what none has asked for in a month is dropped.
/// </summary>
class FinishedAssets(string folder)
{
    private static readonly TimeSpan Kept = TimeSpan.FromDays(30), Fresh = TimeSpan.FromDays(1);

    private readonly DirectoryInfo _folder = Directory.CreateDirectory(folder);

    /// <summary>Shared by all copies of the repository on this machine: what one has built, the others take over.</summary>
    public static string OfThisUser => Path.Combine(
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

    public void Tidy()
    {
        foreach (var file in _folder.EnumerateFiles())
            if (Age(file) > Kept) file.Delete();
    }

    private static TimeSpan Age(FileInfo file) => Now - file.LastWriteTimeUtc;

#pragma warning disable RS0030 // the age of files on the disk
    private static DateTime Now => DateTime.UtcNow;
#pragma warning restore RS0030
}
