namespace Vorna.Engine;

/// <summary>
/// The program's data folders. Files are written to a temporary file and then renamed, so a killed process loses nothing.
/// </summary>
public static class Storage
{
    private static string _data = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Vorna");

    public static string DataFolder => Folder(_data);
    public static string CacheFolder => Folder(Path.Combine(_data, "Cache"));

    /// <summary>Uses another folder from now on; the stored settings are read from there.</summary>
    public static void Use(string folder)
    {
        _data = Path.GetFullPath(folder);
        StoredSettings.ClearCache();
    }

    private static string Folder(string path)
    {
        Directory.CreateDirectory(path);
        return path;
    }

    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        string beside = file + ".new";
        using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, file, overwrite: true);
    }

    public static void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Checks that a small file can be written to the data folder, which fails if it is read-only or the disk is full.</summary>
    public static bool CanWrite()
    {
        try
        {
            using var probe = File.Create(Path.Combine(DataFolder, "probe"), 0, FileOptions.DeleteOnClose);
            probe.Write(new byte[1 << 20]);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
    }

    /// <summary>Renames an unreadable file, keeping it for inspection.</summary>
    public static void SetAside(string file, string why)
    {
        Log.Warning($"{Path.GetFileName(file)} can't be read and is set aside as {Path.GetFileName(file)}.bad: {why}");
        try { File.Move(file, file + ".bad", overwrite: true); }
        catch (IOException error) { Log.Warning(error.Message); }
    }
}
